/*
 * Shows a short text that can be pressed, in the highlight colour; the caller supplies the words,
 * the action and any extra layout.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/Touchable';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

interface TextLinkProps {
  text: string;
  onPress(): void;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

export function TextLink({ text, onPress, style, testID }: TextLinkProps) {
  return (
    <Touchable onPress={onPress} style={[styles.link, style]} testID={testID}>
      <Text style={styles.text}>{text}</Text>
    </Touchable>
  );
}

/**
 * The link is at least 44 high although its text is small, which leaves room for a finger.
 */
const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  text: { fontSize: ThemeConstants.fontSizes.small, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.Text.highlighted.primary },
});
