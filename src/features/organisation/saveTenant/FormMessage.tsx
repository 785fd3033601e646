import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { strings } from '@/core/localisation/strings';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

/** A line above the form that says what is wrong with it. */
export const FormMessage = ({ text, onRetry }: { text: string; onRetry?(): void }) => (
  <View role="alert" style={styles.line} testID="formMessage">
    <Text style={styles.text}>{text}</Text>
    {onRetry && (
      <Touchable onPress={onRetry} style={styles.retry} testID="tryAgain">
        <Text style={[styles.text, styles.strong]}>{strings('try_again')}</Text>
      </Touchable>
    )}
  </View>
);

const { colors, dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: dimension.horizontalDefault, backgroundColor: colors.chipRed },
  text: { flexShrink: 1, fontSize: fontSizes.small, color: colors.red },
  retry: { minHeight: 44, justifyContent: 'center', marginLeft: 'auto', paddingLeft: dimension.horizontalDefault },
  strong: { fontWeight: AppFonts.InterSemiBold },
});
