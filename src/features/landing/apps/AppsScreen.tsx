/*
 * Lays out the home: the drawer, the title bar, the cards or a message in their place, and the
 * questions and loader above them. The state is held by `useHome`, and the parts get values from
 * it and hand back callbacks that end in `home.update` or in one of the home's own methods.
 * `HomeContent` decides what fills the page and runs the guideline. The guideline follows the
 * first-time hint, so the two never explain something at the same time.
 */
import { useContext, useEffect, useRef, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { AppDivider } from '@/component/frame/AppDivider';
import { baseStatusBarStyle } from '@/component/styles/baseStyles';
import { ViewState } from '@/core/constants/AppModules';
import { DrawerApps } from '@/core/constants/drawerApps';
import { UNIVERSAL_SCANNER } from '@/core/constants/gridItems';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppsGrid, type CardName, getCards } from './AppsGrid';
import { AppsTitleBar } from './AppsTitleBar';
import { DocumentDesignerModuleAlert } from './DocumentDesignerModuleAlert';
import { CustomDrawer } from './drawer/CustomDrawer';
import { getTenantSettingsModel } from './getTenantSettingsModel';
import { CreateOrganisationView, HomeMessage } from './HomeMessage';
import { DocumentScannerPicker, UniversalScannerPicker } from './ScannerPicker';
import { useFirstTimeHint } from './useFirstTimeHint';
import { useGuideline } from './useGuideline';
import { type AppsScreenProps, maySetUp, useHome } from './useHome';

/** The page on which the day starts: what the user can open in the selected organisation. */
export function AppsScreen(props: AppsScreenProps) {
  const home = useHome(props);
  const { tiles, zelkTenant, userTenants, selectedApp, question, displayTenantSettingsRequired } = home.state;
  // Despite its name, a true `isMenuClicked` means that the hint is still due. Only an exact
  // `false` says it has gone; any other empty value neither shows the hint nor starts the
  // guideline.
  const [isMenuClicked, hideHint] = useFirstTimeHint();
  // The context is null outside of a provider. Reading it directly gives no padding then, where
  // `useSafeAreaInsets` would throw.
  const insets = useContext(SafeAreaInsetsContext);
  const isLoading = home.viewState === ViewState.Loading;
  // `question` holds a single value, so no two of the sheets below can be open together, and
  // clearing it closes whichever is.
  const hideQuestion = () => home.update({ question: undefined });

  return (
    // Any touch ends the hint and still does what it was meant to.
    <View style={[styles.screen, { paddingTop: insets?.top }]} onStartShouldSetResponderCapture={hideHint}>
      <StatusBar barStyle={baseStatusBarStyle} />
      <CustomDrawer
        isOpenDrawer={home.state.isOpenDrawer}
        selectedApp={selectedApp}
        tenantInfo={zelkTenant}
        userTenants={userTenants}
        appsDetails={{
          booksCount: tiles?.businessApps.length ?? 0,
          crmCount: tiles?.crmApps.length ?? 0,
          peopleCount: tiles?.peopleApps.length ?? 0,
        }}
        onAppItemClick={({ id }) => home.setSelectedApp(id)}
        onTenantImageClick={home.onTenantImageClick}
        onCreateTenantClicked={home.onCreateTenantClicked}
        onTenantSelected={home.onTenantSelected}
        onSignout={home.signOut}
        onTenantsShown={home.presenter.renewTenants}
        onCloseDrawer={home.closeDrawer}
      />
      <AppsTitleBar
        titleText={zelkTenant?.name ?? strings('organisation')}
        tenantId={zelkTenant?.id}
        isHintVisible={!!isMenuClicked && !isLoading && !home.state.retry && !displayTenantSettingsRequired}
        onMenuClicked={() => home.update({ isOpenDrawer: true })}
        onAddTenantClick={home.onAddTenantClick}
        onScannerClick={() => home.onItemClick({ id: UNIVERSAL_SCANNER })}
      />
      <AppDivider wide />
      <HomeContent home={home} hasHintGone={isMenuClicked === false} />
      {question === 'documentDesigner' && <DocumentDesignerModuleAlert hideAlert={hideQuestion} />}
      {question === 'documentScanner' && <DocumentScannerPicker hide={hideQuestion} />}
      {question === 'universalScanner' && <UniversalScannerPicker hide={hideQuestion} />}
      {getTenantSettingsModel({
        visible: displayTenantSettingsRequired,
        setVisible: (visible) => home.update({ displayTenantSettingsRequired: visible }),
        // Hands over the selected organisation, so the form opens for that one. Without an
        // argument, as in `HomeContent`, it is for creating one.
        gotoSaveTenant: () => home.gotoSaveTenant(zelkTenant),
        accessRead: maySetUp(),
      })}
      {isLoading && <FullScreenLoader />}
    </View>
  );
}

function HomeContent({ home, hasHintGone }: { home: ReturnType<typeof useHome>; hasHintGone: boolean }) {
  const { tiles, selectedApp, showCreateTenant, retry } = home.state;
  // A card without an entry is folded. The record is kept here rather than in the grid, so it
  // survives a change of app or a message in the grid's place.
  const [expanded, expand] = useState<Partial<Record<CardName, boolean>>>({});
  const scrollView = useRef<ScrollView>(null);
  // Before the first load there are no tiles and so no cards. Later only those of the chosen app
  // remain, which is why an app can end up with none.
  const cards = tiles ? getCards(tiles).filter(({ app }) => app === selectedApp) : [];
  // The hook runs on every render, as hooks must. An empty list keeps it waiting until the hint
  // has gone, and afterwards it learns just the cards that are drawn.
  const guideline = useGuideline(home.presenter, hasHintGone ? cards.map(({ name }) => name) : []);

  // The organisation's card is the last, below the edge of a small phone.
  const explained = guideline?.card;
  // Depends on the card's name alone, so the page scrolls once when the step is reached and other
  // renders leave the user's position as it is.
  useEffect(() => {
    if (explained === 'organisation') scrollView.current?.scrollToEnd();
  }, [explained]);

  const toggle = (card: CardName) => {
    // `expanded` still holds the state before the tap, so this runs when the books are about to
    // fold. The page gets shorter then, and going to the top keeps their heading in view.
    if (card === 'books' && expanded.books) scrollView.current?.scrollTo({ y: 0 });
    expand({ ...expanded, [card]: !expanded[card] });
  };

  // The order of these checks matters. Cards come before the loading check, so a reload leaves
  // them standing beneath the loader. Loading comes before the messages, or "nothing to open"
  // would flash up while tiles are on their way. `retry` comes before CRM and the last message,
  // since after a failure an empty list says nothing about the user's rights.
  const getContent = () => {
    if (showCreateTenant) return <CreateOrganisationView onPress={() => home.gotoSaveTenant()} />;
    if (cards.length) return <AppsGrid cards={cards} expanded={expanded} guideline={guideline} onToggle={toggle} onItemClick={home.onItemClick} />;
    if (home.viewState === ViewState.Loading) return null;
    if (retry) return <HomeMessage icon="cloud-off" text={strings('apps_not_loaded')} buttonText={strings('try_again')} onPress={retry} testID="tryAgain" />;
    // CRM without tiles isn't an empty app here: the message leads to its own pages instead.
    if (selectedApp === DrawerApps.CRM) {
      return (
        <HomeMessage
          icon="handshake"
          text={strings('crm_has_own_pages')}
          buttonText={strings('open_crm')}
          onPress={home.goToCRMLandingScreen}
          testID="openCrm"
        />
      );
    }
    // Reached when the load went through but the chosen app has no cards. The menu is where the
    // user can pick another app or organisation.
    const openMenu = () => home.update({ isOpenDrawer: true });
    return <HomeMessage icon="widgets" text={strings('nothing_to_open')} buttonText={strings('open_menu')} onPress={openMenu} testID="openMenu" />;
  };

  return (
    <ScrollView ref={scrollView} style={styles.content} contentContainerStyle={styles.cards} showsVerticalScrollIndicator={false}>
      {getContent()}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ApplicationTheme.primary },
  content: { flex: 1, backgroundColor: colors.appBgColor },
  cards: { paddingBottom: dimension.cardBottom },
});
