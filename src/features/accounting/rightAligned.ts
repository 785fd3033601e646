import { textKinds } from '@/component/text/AppText';
import { AppFonts } from '@/core/theme/ThemeConstants';

/** Makes a `SelectTextInputView` look like the picked rows above and below it. */
export const rightAligned = {
  inputLabelStyle: [textKinds.detail, { fontWeight: AppFonts.InterRegular }],
  inputFieldStyle: [textKinds.label, { textAlign: 'right' as const }],
};
