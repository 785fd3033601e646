/*
 * Draws a form's main button, which swaps its title for a spinner while a request runs.
 */
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { colors } from '@/core/theme/ThemeConstants';
import { loginStyles } from './loginStyles';

interface SubmitButtonProps {
  title: string;
  onPress(): void;
  /** Shows a spinner and takes no taps. */
  loading?: boolean;
  /**
   * Also gives the inactive look; `loading` alone blocks taps but keeps the usual colour.
   */
  disabled?: boolean;
  /**
   * Replaces the default look. The inactive style still lies over it, so a side margin set here
   * survives being disabled.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function SubmitButton({ title, onPress, loading, disabled, style = loginStyles.submitButton, testID = 'submitButton' }: SubmitButtonProps) {
  return (
    <Touchable testID={testID} onPress={onPress} disabled={loading || disabled} style={[style, disabled && loginStyles.submitButtonInActive]}>
      {loading ? (
        <ActivityIndicator color={colors.white} />
      ) : (
        <AppText kind="action" tone="inverse">
          {title}
        </AppText>
      )}
    </Touchable>
  );
}
