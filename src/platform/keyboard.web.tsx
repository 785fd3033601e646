import { ScrollView } from 'react-native';
import type * as phone from './keyboard';

// A browser keeps the focused field in view by itself.
export const ScrollAboveKeyboard: typeof phone.ScrollAboveKeyboard = (scroll) => <ScrollView {...scroll} />;
