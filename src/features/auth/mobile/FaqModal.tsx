/*
 * Shows a card of advice for a user whose code has not arrived. The parent owns the visibility:
 * the button and the sheet are both given onClose, and the card stays until the parent passes
 * false. The advice is plain text in the code, while the label of the button comes from the
 * localised strings.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, dimension } from '@/core/theme/ThemeConstants';

/**
 * Used twice, as the visible heading and as the label of the sheet, so the two stay the same.
 */
const question = "I'm not receiving the code. What should I do?";
/**
 * The order gives the numbers, with index 0 shown as "1.", and each text is also the key of its
 * row, so no two may be equal.
 */
const conditions = [
  'The number that you entered is correct.',
  'Your network is strong enough and steady.',
  'Your number is not registered for do-not-disturb (DND).',
];

/** What to do when no code arrives. */
export function FaqModal({ visibility, onClose }: { visibility: boolean; onClose(): void }) {
  return (
    <Sheet visibility={visibility} onClose={onClose} place="centre" label={question} style={styles.card} testID="faqModal">
      <AppText tone="secondary" style={[styles.text, styles.question]}>
        {question}
      </AppText>
      <AppText tone="secondary" style={styles.text}>
        The code should arrive within 2 minutes after you have entered your number, if:
      </AppText>
      {conditions.map((condition, index) => (
        <View key={condition} style={styles.condition}>
          <AppText tone="secondary" style={styles.text}>
            {index + 1}.
          </AppText>
          <AppText tone="secondary" style={[styles.text, styles.fill]}>
            {condition}
          </AppText>
        </View>
      ))}
      <AppText tone="secondary" style={styles.text}>
        If it still does not come, please check with your network service provider.
      </AppText>
      <Touchable onPress={onClose} style={styles.button} testID="closeFaq">
        <AppText kind="heading" tone="brand">
          {strings('ok')}
        </AppText>
      </Touchable>
    </Sheet>
  );
}

/**
 * In a condition row, fill gives the text the width that the number leaves, so a long condition
 * wraps beside its number and not under it.
 */
const styles = StyleSheet.create({
  card: { width: '88%', maxWidth: 420, padding: dimension.horizontalMedium, paddingBottom: dimension.verticalDefault },
  text: { marginBottom: dimension.verticalDefault, lineHeight: 22 },
  question: { fontWeight: AppFonts.InterBold, color: ApplicationTheme.textPrimary },
  condition: { flexDirection: 'row', gap: dimension.horizontalSmall },
  fill: { flex: 1 },
  button: { alignSelf: 'flex-end', minWidth: 64, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
