import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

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
      <AppText kind="label" weight="bold" tone="accent" color={onLight ? ApplicationTheme.Text.highlighted.primary : undefined}>
        {text}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
});
