/*
 * Shows the steps of the registration as a numbered, scrollable list. The link field of the
 * Singapore layout leads here through the route name 'TaxLayoutSingaporeInstruction', so the route
 * and that call have to agree.
 */
import { StyleSheet, View } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { strings, type TextKey } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

/**
 * The order of the keys is the order of the steps, and the numbers follow from it. A key must not
 * occur twice, because it also serves as the React key.
 */
const steps: TextKey[] = ['download_auth_letter', 'print_company_letter_head', 'sign_stamp_email', 'wait_to_receive'];

/** How an organisation in Singapore registers for electronic invoices. */
export function TaxLayoutSingaporeInstruction() {
  return (
    <ScreenFrame title={strings('registration_instruction')}>
      <FormScroll style={styles.steps}>
        {steps.map((step, index) => (
          <View key={step} style={styles.step}>
            <View style={styles.badge}>
              <AppText kind="label" tone="inverse">
                {index + 1}
              </AppText>
            </View>
            <AppText style={styles.text}>{strings(step)}</AppText>
          </View>
        ))}
      </FormScroll>
    </ScreenFrame>
  );
}

/**
 * `flex: 1` gives the text the width left beside the badge, so that a long step wraps there.
 */
const styles = StyleSheet.create({
  steps: { padding: dimension.horizontalDefault, gap: dimension.verticalMedium },
  step: { flexDirection: 'row', alignItems: 'center' },
  badge: {
    width: dimension.horizontalLarge,
    height: dimension.horizontalLarge,
    borderRadius: dimension.border.large,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ApplicationTheme.secondary,
  },
  text: { flex: 1, marginLeft: dimension.horizontalDefault, lineHeight: 22 },
});
