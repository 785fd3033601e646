import { useState } from 'react';

/** Whether a field has the focus, and what tells the field's owner as well. */
export function useFocus(onFocus?: () => void, onBlur?: () => void) {
  const [focused, setFocused] = useState(false);
  const handlers = {
    onFocus() {
      setFocused(true);
      onFocus?.();
    },
    onBlur() {
      setFocused(false);
      onBlur?.();
    },
  };
  return [focused, handlers] as const;
}
