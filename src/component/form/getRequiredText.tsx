/*
 * Builds the caption that `TextInputView` shows over a required field once it holds text: the
 * label followed by its mark.
 */
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { RequiredMark } from './RequiredMark';

/** The small label above a required field. */
export function getRequiredText(label?: string, topSpacing = dimension.padding) {
  return (
    <AppText kind="detail" tone="muted" style={{ marginTop: topSpacing }}>
      {label}
      <RequiredMark />
    </AppText>
  );
}
