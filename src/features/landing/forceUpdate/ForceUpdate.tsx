/*
 * Shows the update screen and decides when it may be left. The store button leaves the app, so the
 * screen listens for the return to the foreground and then asks RemoteConfigUtils again whether an
 * update is still due. If none is, it goes on through maybeLater(), the same way as the button of
 * an optional update: the version is remembered, then the home or the onboarding opens.
 */
import { useContext, useEffect } from 'react';
import { ScrollView, StatusBar, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Touchable } from '@/component/button/Touchable';
import { WideButton } from '@/component/button/WideButton';
import { baseStatusBarStyle, baseStyles } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { openHome, openOnboarding } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { getTestProps } from '@/core/screen/testProps';
import { PreferenceKeys } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { appState } from '@/platform/appState';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { preferences } from '@/platform/preferences';
import { RemoteConfigUtils } from './RemoteConfigUtils';
import { UpdateDrawing } from './UpdateDrawing';

/** Asks for an update. Only an optional one can be put off. */
export function ForceUpdate({ route }: ScreenProps<'ForceUpdate'>) {
  const { optional, version } = route.params;
  // The context is null without a provider, where the library's hook would throw; the content then
  // keeps its ordinary padding.
  const insets = useContext(SafeAreaInsetsContext);

  useEffect(() => {
    // The previous state tells a return from a repeated report: background then active runs the
    // check, active then active doesn't.
    let before = appState.current();
    const subscription = appState.onChange((state) => {
      const cameBack = before !== 'active' && state === 'active';
      before = state;
      if (cameBack) checkIfUpdated(version);
    });
    // The listener holds the version it was made with, so a new version replaces it, and closing
    // the screen removes it.
    return () => subscription.remove();
  }, [version]);

  return (
    <ScrollView style={styles.screen} contentContainerStyle={[styles.content, { paddingTop: insets?.top, paddingBottom: insets?.bottom }]}>
      <StatusBar barStyle={baseStatusBarStyle} />
      <AppText kind="display" style={styles.title} role="heading">
        {strings('force_update_header')}
      </AppText>
      <AppText kind="message" tone="secondary" style={styles.message}>
        {strings(device.system === 'ios' ? 'force_update_message_ios' : 'force_update_message_and')}
      </AppText>
      <UpdateDrawing />
      <WideButton text={strings('update_now')} onPress={() => links.openStore()} style={baseStyles.continueButton} testID="updateNow" />
      {optional && (
        <Touchable style={styles.link} onPress={() => maybeLater(version)} {...getTestProps('maybeLater')}>
          <AppText kind="action" tone="brand">
            {strings('maybe_later')}
          </AppText>
        </Touchable>
      )}
    </ScrollView>
  );
}

/** The user has been to the store, or the offer was withdrawn meanwhile. When that can't be found out the screen stays. */
function checkIfUpdated(version?: number | string) {
  // A record keeps the screen, even one for another version. No record leaves it, also when the
  // update was required and no button offers that. A failed fetch or unreadable JSON ends in the
  // empty second handler.
  RemoteConfigUtils.shared()
    .fetchForceUpdate()
    .then(
      (record) => record ?? maybeLater(version),
      () => {},
    );
}

function maybeLater(version?: number | string) {
  // Stored as text, since the published version may be a number. Without a version nothing is
  // remembered, and a failed write doesn't keep the user here.
  if (version) void preferences.set(PreferenceKeys.KEY_LAST_UPDATE_DIALOG_VERSION, String(version)).catch(() => {});
  if (TokenManager.shared().getToken()) openHome();
  else openOnboarding();
}

/**
 * flexGrow on the content centres it on a tall display and still lets it grow and scroll on a
 * short one.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ApplicationTheme.primary },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: dimension.horizontalMedium },
  title: { textAlign: 'center' },
  message: { maxWidth: 420, marginTop: dimension.verticalDefault, textAlign: 'center', lineHeight: 24 },
  link: { minHeight: 48, justifyContent: 'center', marginTop: dimension.verticalSmall, paddingHorizontal: dimension.horizontalMedium },
});
