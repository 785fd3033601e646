import { StyleSheet } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, fontSizes } from '@/core/theme/ThemeConstants';
import { SelectTextView } from './SelectTextView';

interface ChoiceRowProps {
  /** What is to be chosen. */
  label: string;
  /** What has been chosen, in words. */
  chosen?: string;
  /** Draws the choice stronger than what is typed into the fields around it. */
  strong?: boolean;
  error?: string;
  disabled?: boolean;
  onPress(): void;
  testID: string;
}

/** A row that asks for a choice, and shows it in place of the question once it is made. */
export function ChoiceRow({ label, chosen, strong, error, disabled, onPress, testID }: ChoiceRowProps) {
  return (
    <SelectTextView
      label={chosen || label}
      spoken={chosen ? `${label}: ${chosen}` : undefined}
      onClick={onPress}
      disabled={disabled}
      disableIcon={disabled}
      iconName="expand-more"
      leftTextStyle={[styles.text, !chosen && styles.open, strong && chosen && styles.strong, disabled && styles.fixed]}
      error={error}
      testIdPrefix={testID}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: fontSizes.medium, fontWeight: 'normal' },
  open: { color: ApplicationTheme.hint },
  strong: { fontWeight: AppFonts.InterSemiBold },
  fixed: { color: ApplicationTheme.textSecondary },
});
