import { createContext, useContext, useEffect, useState } from 'react';
import { KeyboardAvoidingView, type KeyboardAvoidingViewProps, Platform } from 'react-native';

const Claims = createContext<((change: (claims: number) => number) => void) | undefined>(undefined);

/** Ends above the keyboard, unless something inside makes room for it by itself: the room would be left twice. */
export function KeyboardRoom({ children, ...view }: KeyboardAvoidingViewProps) {
  const [claims, count] = useState(0);
  return (
    <KeyboardAvoidingView behavior="padding" enabled={claims === 0} {...view}>
      <Claims value={count}>{children}</Claims>
    </KeyboardAvoidingView>
  );
}

/** Called by what makes room for the keyboard by itself. */
export function useOwnKeyboardRoom() {
  const count = useContext(Claims);
  useEffect(() => {
    // Browsers leave no room, and are spared the second drawing.
    if (!count || Platform.OS === 'web') return;
    count((claims) => claims + 1);
    return () => count((claims) => claims - 1);
  }, [count]);
}
