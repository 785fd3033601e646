import { useContext, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { baseStatusBarStyle } from '@/component/styles/baseStyles';
import { handleError } from '@/core/errors/showErrors';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { device } from '@/platform/device';
import { AppsPresenter } from '../apps/AppsPresenter';
import { CreateOrganisationView } from '../apps/HomeMessage';
import { BOOKS_WEB_URL } from '../data/webRoutes';
import type { HomeNavigation } from '../homePages';
import { WebScreenView } from '../webScreen/WebScreenView';

/** The suite's own dashboard. The screens that it opens need the user, the organisation and the rights as those of a phone do. */
export function TabletHome({ navigation }: { navigation: HomeNavigation }) {
  const insets = useContext(SafeAreaInsetsContext);
  /** Counts the dashboards: each is signed in to one organisation. */
  const [opened, setOpened] = useState(0);
  const openDashboard = () => setOpened((before) => before + 1);
  const [presenter] = usePresenter(
    AppsPresenter,
    {
      showError: (error) => handleError(error, tryAgain),
      forgetTenant: openDashboard,
    },
    (created) => created.loadSession(),
  );

  /** The page and the session fail together, so they are loaded together. */
  const tryAgain = () => {
    openDashboard();
    presenter.loadSession();
  };
  const gotoSaveTenant = () => navigation.navigate('SaveTenantStack', { saveTenantCallback: () => device.restart() });
  return (
    <View style={[styles.screen, { paddingTop: insets?.top, paddingBottom: insets?.bottom }]}>
      <StatusBar barStyle={baseStatusBarStyle} backgroundColor={ApplicationTheme.navigationColor} />
      {TokenManager.shared().getIdTokenDecoded().tenantId === -1 && <CreateOrganisationView onPress={gotoSaveTenant} />}
      <WebScreenView key={opened} appType={BOOKS_WEB_URL.TABLET_DASHBOARD} onTryAgain={tryAgain} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ApplicationTheme.navigationColor },
});
