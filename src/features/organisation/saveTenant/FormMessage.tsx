/*
 * Shows one message in the error tone, with a button to try again only if the caller passes
 * `onRetry`. The alert role lets screen readers announce the message when it appears, without the
 * user moving to it.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { AppFonts, colors, dimension } from '@/core/theme/ThemeConstants';

/** A line above the form that says what is wrong with it. */
export const FormMessage = ({ text, onRetry }: { text: string; onRetry?(): void }) => (
  <View role="alert" style={styles.line} testID="formMessage">
    <AppText kind="detail" tone="error" style={styles.text}>
      {text}
    </AppText>
    {onRetry && (
      <Touchable onPress={onRetry} style={styles.retry} testID="tryAgain">
        <AppText kind="detail" tone="error" style={[styles.text, styles.strong]}>
          {strings('try_again')}
        </AppText>
      </Touchable>
    )}
  </View>
);

/**
 * The text may shrink, so a long message wraps instead of pushing the button out. The automatic
 * margin holds the button at the far end.
 */
const styles = StyleSheet.create({
  line: {
    ...pageColumn,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: dimension.horizontalDefault,
    backgroundColor: colors.chipRed,
  },
  text: { flexShrink: 1 },
  retry: { minHeight: 44, justifyContent: 'center', marginLeft: 'auto', paddingLeft: dimension.horizontalDefault },
  strong: { fontWeight: AppFonts.InterSemiBold },
});
