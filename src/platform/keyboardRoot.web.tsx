import type * as phone from './keyboardRoot';

// A browser keeps the focused field in view by itself.
export const KeyboardRoot: typeof phone.KeyboardRoot = () => null;

export const followKeyboard: typeof phone.followKeyboard = () => {};
