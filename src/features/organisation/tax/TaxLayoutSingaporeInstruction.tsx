import { StyleSheet, Text, View } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

const steps: TextKey[] = ['download_auth_letter', 'print_company_letter_head', 'sign_stamp_email', 'wait_to_receive'];

/** How an organisation in Singapore registers for electronic invoices. */
export function TaxLayoutSingaporeInstruction() {
  const close = useCloseScreen();
  return (
    <ScreenFrame title={strings('registration_instruction')} onBack={close}>
      <FormScroll style={styles.steps}>
        {steps.map((step, index) => (
          <View key={step} style={styles.step}>
            <View style={styles.badge}>
              <Text style={styles.number}>{index + 1}</Text>
            </View>
            <Text style={styles.text}>{strings(step)}</Text>
          </View>
        ))}
      </FormScroll>
    </ScreenFrame>
  );
}

const { dimension, fontSizes } = ThemeConstants;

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
  number: { fontSize: fontSizes.small, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.primary },
  text: { flex: 1, marginLeft: dimension.horizontalDefault, fontSize: fontSizes.medium, lineHeight: 22, color: ApplicationTheme.textPrimary },
});
