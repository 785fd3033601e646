import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { loginStyles } from './loginStyles';

interface LinkTextProps {
  text: string;
  onPress(): void;
  /** Orange can't be read on white. */
  onLight?: boolean;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

/** Leads to another page, or does something beside what the page is for. */
export function LinkText({ text, onPress, onLight, style, testID }: LinkTextProps) {
  return (
    <Touchable role="link" testID={testID} onPress={onPress} style={[styles.link, style]}>
      <Text style={[loginStyles.orangeButtonLabel, onLight && styles.onLight]}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  onLight: { color: ApplicationTheme.Text.highlighted.primary },
});
