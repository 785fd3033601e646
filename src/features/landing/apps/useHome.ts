import { useEffect, useEffectEvent, useRef } from 'react';
import { ViewState } from '@/core/constants/AppModules';
import { type DrawerApp, DrawerApps } from '@/core/constants/drawerApps';
import { CRM } from '@/core/constants/gridItems';
import { handleError, showMessage } from '@/core/errors/showErrors';
import { on } from '@/core/events';
import { strings } from '@/core/localisation/strings';
import { ERP_SETUP, hasReadAccess } from '@/core/permissions/roles';
import type { Work } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { useReturnToApp } from '@/core/screen/useReturnToApp';
import { useScreenState } from '@/core/screen/useScreenState';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { Tenant } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { askToSignOut } from '@/features/auth/data/askToSignOut';
import { ShopDataManager } from '@/features/shop/data/ShopDataManager';
import { countTap } from '../countTap';
import type { AppItem, OrganisationEntry } from '../data/records';
import type { HomeNavigation } from '../homePages';
import { AppsPresenter } from './AppsPresenter';
import type { AppTiles } from './appTiles';
import { getUpdatedSelectedApp } from './selectedApp';
import { openTile, type Question } from './tileActions';

export interface AppsScreenProps {
  navigation: HomeNavigation;
  refreshProfileScreen(): void;
}

const nothingLoaded = {
  tiles: undefined as AppTiles | undefined,
  zelkTenant: undefined as Tenant | undefined,
  /** The user has no organisation. */
  showCreateTenant: false,
  /** Repeats the load that failed. */
  retry: undefined as (() => void) | undefined,
};

const initialState = () => ({
  ...nothingLoaded,
  signingOut: false,
  userTenants: [] as OrganisationEntry[],
  /** The one whose tiles show. It takes the place of the chosen one where the user has none there. */
  selectedApp: DrawerApps.BOOKS as DrawerApp,
  chosenApp: DrawerApps.BOOKS as DrawerApp,
  isOpenDrawer: false,
  question: undefined as Question | undefined,
  displayTenantSettingsRequired: false,
});

const isBusy = ({ loading, sending }: Work) => loading || sending;
const goToCRMLandingScreen = () => void openTile(CRM);

/** Whether the signed-in user may look into the set-up of the organisation. */
export const maySetUp = () => hasReadAccess(TokenManager.shared().getZelkUser()?.appUserRoleXrefs, ERP_SETUP);

/** What the home knows, and what can be done there. */
export function useHome({ navigation, refreshProfileScreen }: AppsScreenProps) {
  const [state, update] = useScreenState(initialState);
  const promptedTenant = useRef<number>(undefined);
  /** The selected organisation has been deleted, or the user doesn't belong to it any more. */
  const isTenantGone = useRef(false);

  const [presenter, work] = usePresenter(
    AppsPresenter,
    {
      showError(error, retry) {
        const repeat = () => {
          update({ retry: undefined });
          retry();
        };
        update({ retry: repeat });
        handleError(error, repeat);
      },
      showTenantDetails(zelkTenant) {
        update({ zelkTenant });
        refreshProfileScreen();
      },
      // The next organisation starts with the app that shows now.
      forgetTenant: () => update(({ selectedApp }) => ({ ...nothingLoaded, chosenApp: selectedApp })),
      showAllTenants: (userTenants) => update({ userTenants, showCreateTenant: false }),
      showCreateTenant: () => update({ ...nothingLoaded, showCreateTenant: true }),
      showApps(tiles) {
        const { selectedApp, zelkTenant } = update((latest) => ({
          tiles,
          showCreateTenant: false,
          retry: undefined,
          selectedApp: getUpdatedSelectedApp(latest.selectedApp, tiles),
        }));
        if (selectedApp === DrawerApps.CRM) goToCRMLandingScreen();
        if (TokenManager.shared().isOrgSetupCompleted() || promptedTenant.current === zelkTenant?.id) return;
        promptedTenant.current = zelkTenant?.id;
        update({ displayTenantSettingsRequired: true });
      },
      renewApps: (tiles, zelkTenant) => update(({ chosenApp }) => ({ tiles, zelkTenant, selectedApp: getUpdatedSelectedApp(chosenApp, tiles) })),
    },
    (opened) => opened.loadData(),
  );

  const loadData = () => {
    update({ retry: undefined });
    presenter.loadData();
  };

  // A first shop brings an organisation along.
  useEffect(() => ShopDataManager.setTenantCreationCallback(loadData));

  const confirmTenant = useEffectEvent(() => {
    const { zelkTenant } = update({});
    if (!zelkTenant || isBusy(presenter.work.get())) return;
    // A web page that was open above may have moved the session to another organisation.
    const isSame = zelkTenant.id === TokenManager.shared().getIdTokenDecoded().tenantId;
    if (isSame && !isTenantGone.current) return void presenter.confirmCurrencies();
    if (isSame) showMessage(strings('organisation_left', { name: zelkTenant.name ?? '' }));
    isTenantGone.current = false;
    update(nothingLoaded);
    loadData();
  });
  useEffect(() => navigation.addListener('focus', confirmTenant), [navigation]);

  const renew = useEffectEvent(({ isGone }: { isGone: boolean }) => {
    isTenantGone.current = isGone;
    if (!isGone) presenter.renewTiles();
    // Whoever is in a form above keeps what is entered there until they come back.
    else if (navigation.isFocused()) confirmTenant();
  });
  useEffect(() => on('OrganisationRenewed', renew).remove, []);
  // Whoever has an organisation hears of others in the menu, whose list is read when it opens.
  useReturnToApp(() => state.showCreateTenant && presenter.renewTenants());

  /** Opens the form of the organisation, or of a new one. */
  const gotoSaveTenant = useSingleTap((tenant?: Tenant) => {
    if (tenant && !(tenant.id && maySetUp())) return;
    navigation.push('SaveTenantStack', { saveTenantCallback: loadData, tenantId: tenant?.id });
  });

  const openApp = (selectedApp: DrawerApp) => {
    update({ selectedApp, isOpenDrawer: false });
    if (selectedApp === DrawerApps.CRM) goToCRMLandingScreen();
  };

  return {
    state,
    presenter,
    viewState: isBusy(work) || state.signingOut ? ViewState.Loading : ViewState.Normal,
    update,
    gotoSaveTenant,
    goToCRMLandingScreen,
    setSelectedApp(chosenApp: DrawerApp) {
      update({ chosenApp });
      openApp(chosenApp);
    },
    closeDrawer: () => openApp(state.selectedApp),

    onAddTenantClick() {
      countTap('newOrgButtonTapped');
      gotoSaveTenant();
    },
    onCreateTenantClicked() {
      update({ isOpenDrawer: false });
      countTap('addNewOrgCellTapped');
      gotoSaveTenant();
    },
    onTenantImageClick() {
      update({ isOpenDrawer: false });
      countTap('orgInfoButtonTapped');
      gotoSaveTenant(state.zelkTenant);
    },
    onTenantSelected({ tenantId }: OrganisationEntry) {
      update({ isOpenDrawer: false });
      countTap('orgSelectionTableCellTapped');
      void presenter.switchTenant(tenantId);
    },
    onItemClick: useSingleTap(({ id }: Pick<AppItem, 'id'>) => {
      const question = openTile(id, { bookKeeperCallback: () => presenter.getTeamDetail(), onAccessChanged: () => presenter.getAllTenants(false) });
      if (question === 'organisation') gotoSaveTenant(state.zelkTenant);
      else update({ question });
    }),
    signOut: () => askToSignOut(() => update({ isOpenDrawer: false, signingOut: true })),
  };
}
