import { StyleSheet, Text } from 'react-native';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

/** The label above a field that holds something. Its room is kept while it is empty, so that nothing moves when typing begins. */
export function Caption({ text, shown }: { text: string; shown: boolean }) {
  return (
    <Text aria-hidden style={styles.caption}>
      {shown ? text : ' '}
    </Text>
  );
}

const { colors, dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  caption: { marginTop: dimension.padding, color: colors.grey3, fontSize: fontSizes.small, fontWeight: AppFonts.InterRegular },
});
