import type { ReactNode, Ref } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef, KeyboardProvider } from 'react-native-keyboard-controller';

/** Follows the keyboard for the whole app. The root mounts it once. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  // Preloading would raise the keyboard unseen during the start, which it slows down.
  return <KeyboardProvider preload={false}>{children}</KeyboardProvider>;
}

/** Leaves room below the field for what is wrong with it, and for the top of the next one. */
const roomBelow = 72;

/** Makes room for the keyboard, and keeps the field that is typed in above it. */
export function ScrollAboveKeyboard({ ref, ...scroll }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  return <KeyboardAwareScrollView ref={ref as Ref<KeyboardAwareScrollViewRef>} bottomOffset={roomBelow} {...scroll} />;
}
