/*
 * Renders an error text, and passes the error on to the announcement and fault-place hooks whether
 * or not there is one.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { useAnnouncement } from '@/component/text/useAnnouncement';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { fontSizes } from '@/core/theme/ThemeConstants';
import { useFaultPlace } from './FormScroll';

interface FieldErrorProps {
  error?: string;
  /**
   * Replaces the default style instead of adding to it, so it has to bring its own colour, size
   * and margin.
   */
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** What is wrong with a field, under it; nothing while nothing is. */
export function FieldError({ error, style = styles.error, testID }: FieldErrorProps) {
  const place = useFaultPlace<Text>(!!error);
  useAnnouncement(error);
  // This has to stay below the hooks, which React needs in the same order on every render. An
  // empty string counts as no error.
  if (!error) return null;
  return (
    <Text ref={place} aria-live="polite" testID={testID} style={style}>
      {error}
    </Text>
  );
}

const styles = StyleSheet.create({
  error: { marginTop: 4, color: ApplicationTheme.error, fontSize: fontSizes.small },
});
