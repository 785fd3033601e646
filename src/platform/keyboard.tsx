import { type Ref, useLayoutEffect } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  KeyboardContext,
  KeyboardProvider,
  useKeyboardContext,
} from 'react-native-keyboard-controller';
import { changeFollowing, useFollowing } from './keyboardRoot';

/** Stands beside the screens rather than round them, so that it can come later than they do. */
export function KeyboardFollower() {
  return (
    // Preloading would raise the keyboard unseen.
    <KeyboardProvider preload={false}>
      <Shared />
    </KeyboardProvider>
  );
}

function Shared() {
  const keyboard = useKeyboardContext();
  useLayoutEffect(() => changeFollowing({ keyboard }), [keyboard]);
  return null;
}

/** Leaves room below the field for what is wrong with it, and for the top of the next one. */
const roomBelow = 72;

/** Makes room for the keyboard, and keeps the field that is typed in above it. */
export function ScrollAboveKeyboard({ ref, ...scroll }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const { Follower, keyboard } = useFollowing();
  // A form that is opened at once doesn't wait for the follower: both are there before anything is painted.
  useLayoutEffect(() => {
    if (!Follower) changeFollowing({ Follower: KeyboardFollower });
  }, [Follower]);
  if (!keyboard) return null;
  return (
    <KeyboardContext value={keyboard}>
      <KeyboardAwareScrollView ref={ref as Ref<KeyboardAwareScrollViewRef>} bottomOffset={roomBelow} {...scroll} />
    </KeyboardContext>
  );
}
