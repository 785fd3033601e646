import { useEffect, useRef } from 'react';
import { Platform, type TextInput } from 'react-native';

const android = Platform.OS === 'android';

/** Gives the focus to the field with which a dialog starts. Android opens the keyboard only for a dialog that has come to the front. */
export function useFirstField() {
  const ref = useRef<TextInput>(null);
  useEffect(() => {
    if (!android) return;
    const timer = setTimeout(() => ref.current?.focus(), 200);
    return () => clearTimeout(timer);
  }, []);
  return { ref, autoFocus: !android };
}
