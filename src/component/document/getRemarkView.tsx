/*
 * Builds the memo input without state of its own: the text comes from `value`, and edits go to
 * `onChangeText`.
 */
import { TextInputView } from '@/component/form/TextInputView';

/** The memo of a form. */
export function getRemarkView({ value, hint = '', onChangeText }: { value?: string | null; hint?: string; onChangeText(text: string): void }) {
  return <TextInputView value={value} placeholder={hint} onChange={onChangeText} autoCapitalize="sentences" wholeTestID="remarkTextInput" />;
}
