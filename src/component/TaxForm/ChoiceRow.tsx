import { StyleSheet } from 'react-native';
import { FieldError } from '@/component/FieldError';
import { SelectTextView } from '@/component/SelectTextView';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

interface ChoiceRowProps {
  /** What is to be chosen. */
  label: string;
  /** What has been chosen, in words. */
  chosen?: string;
  error?: string;
  disabled?: boolean;
  onPress(): void;
  testID: string;
}

/** A row that asks for a choice, and shows it in place of the question once it is made. */
export function ChoiceRow({ label, chosen, error, disabled, onPress, testID }: ChoiceRowProps) {
  return (
    <>
      <SelectTextView
        label={chosen || label}
        onClick={onPress}
        disabled={disabled}
        iconName="arrow-drop-down"
        leftTextStyle={chosen ? styles.chosen : styles.open}
        viewStyle={styles.arrow}
        testIdPrefix={testID}
      />
      <FieldError error={error} testID={`${testID}Error`} />
    </>
  );
}

const { colors, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  chosen: { fontSize: fontSizes.medium, fontWeight: AppFonts.InterSemiBold },
  open: { fontSize: fontSizes.medium, color: colors.grey3 },
  arrow: { flex: 0 },
});
