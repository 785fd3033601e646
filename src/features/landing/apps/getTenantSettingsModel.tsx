/*
 * Draws a centred sheet saying that the organisation still has to be set up. What it offers
 * depends on accessRead: with it there is a button to go on to the setup, without it another
 * message and only the way to close. The owner holds the visibility, and the sheet changes it only
 * through setVisible.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, dimension } from '@/core/theme/ThemeConstants';

interface TenantSettingsPrompt {
  visible: boolean;
  /**
   * Called here only with false. Opening the sheet is up to the owner.
   */
  setVisible(visible: boolean): void;
  gotoSaveTenant(): void;
  /** Whether the user may set the organisation up, or can only ask somebody to. */
  accessRead: boolean;
}

/** Says that the organisation isn't set up yet. */
export function getTenantSettingsModel({ visible, setVisible, gotoSaveTenant, accessRead }: TenantSettingsPrompt) {
  // Serves the cancel button as well as the sheet's own closing.
  const close = () => setVisible(false);
  const setUp = () => {
    // The sheet is closed before the setup opens, so it isn't left standing over the next screen.
    close();
    gotoSaveTenant();
  };
  // Used twice: as the visible heading and as the label of the sheet.
  const title = strings('setup_organisation');
  return (
    <Sheet visibility={visible} onClose={close} place="centre" label={title} style={styles.card} testID="tenantSettings">
      <AppText kind="title" role="heading">
        {title}
      </AppText>
      <AppText kind="message" tone="secondary" style={styles.message}>
        {strings(accessRead ? 'setup_organisation_message' : 'setup_organisation_message_for_user')}
      </AppText>
      <View style={styles.buttons}>
        <Touchable onPress={close} style={styles.button} testID="tenantSettingsCancel">
          <AppText kind="message" tone="secondary">
            {strings('cancel')}
          </AppText>
        </Touchable>
        {accessRead && (
          <Touchable onPress={setUp} style={styles.button} testID="tenantSettingsSetup">
            <AppText kind="message" tone="secondary" style={styles.main}>
              {strings('setup')}
            </AppText>
          </Touchable>
        )}
      </View>
    </Sheet>
  );
}

/**
 * The card takes 86 percent of the width up to 400. The negative right margin of the buttons
 * cancels the padding of the last one, so its text ends in line with the message above.
 */
const styles = StyleSheet.create({
  card: {
    width: '86%',
    maxWidth: 400,
    paddingTop: dimension.verticalMedium,
    paddingHorizontal: dimension.horizontalMedium,
    paddingBottom: dimension.verticalSmall,
  },
  message: { marginTop: dimension.verticalSmall, lineHeight: 23 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', marginTop: dimension.verticalDefault, marginRight: -dimension.horizontalDefault },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: dimension.horizontalDefault },
  main: { fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.highlighted },
});
