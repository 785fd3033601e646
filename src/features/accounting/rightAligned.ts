import { textKinds } from '@/component/text/AppText';
import { AppFonts } from '@/core/theme/ThemeConstants';

/** Makes a `SelectTextInputView` look like the picked rows above and below it. */
export const rightAligned = {
  inputLabelStyle: [textKinds.detail, { fontWeight: AppFonts.InterRegular }],
  inputFieldStyle: [textKinds.label, { textAlign: 'right' as const }],
};

/** Makes a `SelectTextView` the row of a day. */
export const dateRow = { iconName: 'date-range', iconSize: 20, iconStyle: { marginLeft: 8 } } as const;
