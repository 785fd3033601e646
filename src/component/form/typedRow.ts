import { StyleSheet } from 'react-native';
import { textKinds } from '@/component/text/AppText';
import { AppFonts } from '@/core/theme/ThemeConstants';

const styles = StyleSheet.create({
  // Ends where the values of the picked rows end, before their arrows.
  field: { textAlign: 'right', paddingRight: 24 },
  label: { fontWeight: AppFonts.InterRegular },
});

/** Gives a `SelectTextInputView` the look of the `SelectTextView`s beside it. */
export const typedRow = { isSingleLine: true, inputLabelStyle: [textKinds.detail, styles.label], inputFieldStyle: styles.field };
