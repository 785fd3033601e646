import { type ReactNode, type Ref, useContext, useLayoutEffect, useState } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  KeyboardContext,
  KeyboardProvider,
  KeyboardStickyView,
  useKeyboardContext,
} from 'react-native-keyboard-controller';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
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

/** Makes room for the keyboard, and keeps the field that is typed in above it. The footer rises with the keyboard. */
export function ScrollAboveKeyboard({ ref, footer, ...scroll }: ScrollViewProps & { ref?: Ref<ScrollView>; footer?: ReactNode }) {
  const [footerHeight, setFooterHeight] = useState(0);
  // The footer stands above the lower inset, which the keyboard covers too.
  const inset = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const { Follower, keyboard } = useFollowing();
  // A form that is opened at once doesn't wait for the follower: both are there before anything is painted.
  useLayoutEffect(() => {
    if (!Follower) changeFollowing({ Follower: KeyboardFollower });
  }, [Follower]);
  if (!keyboard) return null;
  return (
    <KeyboardContext value={keyboard}>
      <KeyboardAwareScrollView ref={ref as Ref<KeyboardAwareScrollViewRef>} bottomOffset={roomBelow + (footer ? footerHeight : 0)} {...scroll} />
      {!!footer && (
        <KeyboardStickyView offset={{ opened: inset }} onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>
          {footer}
        </KeyboardStickyView>
      )}
    </KeyboardContext>
  );
}
