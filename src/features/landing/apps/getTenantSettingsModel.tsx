import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Sheet } from '@/component/sheet/Sheet';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

interface TenantSettingsPrompt {
  visible: boolean;
  setVisible(visible: boolean): void;
  gotoSaveTenant(): void;
  /** Whether the user may set the organisation up, or can only ask somebody to. */
  accessRead: boolean;
}

/** Says that the organisation isn't set up yet. */
export function getTenantSettingsModel({ visible, setVisible, gotoSaveTenant, accessRead }: TenantSettingsPrompt) {
  const close = () => setVisible(false);
  const setUp = () => {
    close();
    gotoSaveTenant();
  };
  const title = strings('setup_organisation');
  return (
    <Sheet visibility={visible} onClose={close} place="centre" label={title} style={styles.card} testID="tenantSettings">
      <Text style={styles.title} role="heading">
        {title}
      </Text>
      <Text style={styles.message}>{strings(accessRead ? 'setup_organisation_message' : 'setup_organisation_message_for_user')}</Text>
      <View style={styles.buttons}>
        <Touchable onPress={close} style={styles.button} testID="tenantSettingsCancel">
          <Text style={styles.label}>{strings('cancel')}</Text>
        </Touchable>
        {accessRead && (
          <Touchable onPress={setUp} style={styles.button} testID="tenantSettingsSetup">
            <Text style={[styles.label, styles.main]}>{strings('setup')}</Text>
          </Touchable>
        )}
      </View>
    </Sheet>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  card: {
    width: '86%',
    maxWidth: 400,
    paddingTop: dimension.verticalMedium,
    paddingHorizontal: dimension.horizontalMedium,
    paddingBottom: dimension.verticalSmall,
  },
  title: { fontSize: fontSizes.extraMedium, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textPrimary },
  message: { marginTop: dimension.verticalSmall, fontSize: fontSizes.regular, lineHeight: 23, color: ApplicationTheme.textSecondary },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', marginTop: dimension.verticalDefault, marginRight: -dimension.horizontalDefault },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: dimension.horizontalDefault },
  label: { fontSize: fontSizes.regular, fontWeight: AppFonts.InterMedium, color: ApplicationTheme.textSecondary },
  main: { fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.highlighted },
});
