import { type ReactNode, type Ref, useContext, useState } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef, KeyboardProvider, KeyboardStickyView } from 'react-native-keyboard-controller';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** Follows the keyboard for the whole app. The root mounts it once. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  // Preloading would raise the keyboard unseen during the start, which it slows down.
  return <KeyboardProvider preload={false}>{children}</KeyboardProvider>;
}

/** Leaves room below the field for what is wrong with it, and for the top of the next one. */
const roomBelow = 72;

/** Makes room for the keyboard, and keeps the field that is typed in above it. The footer rises with the keyboard. */
export function ScrollAboveKeyboard({ ref, footer, ...scroll }: ScrollViewProps & { ref?: Ref<ScrollView>; footer?: ReactNode }) {
  const [footerHeight, setFooterHeight] = useState(0);
  // The footer stands above the lower inset, which the keyboard covers too.
  const inset = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  return (
    <>
      <KeyboardAwareScrollView ref={ref as Ref<KeyboardAwareScrollViewRef>} bottomOffset={roomBelow + (footer ? footerHeight : 0)} {...scroll} />
      {!!footer && (
        <KeyboardStickyView offset={{ opened: inset }} onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>
          {footer}
        </KeyboardStickyView>
      )}
    </>
  );
}
