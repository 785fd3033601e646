import { BrokenScreen } from '@/component/feedback/BrokenScreen';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';
import { AppRoot } from '@/core/start/AppRoot';
import { accountingScreens, journalScreens } from '@/features/accounting/routes';
import { accountScreens, onboardingScreens } from '@/features/auth/routes';
import { contactScreens } from '@/features/contacts/routes';
import { crmScreens } from '@/features/crm/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { documentListScreens } from '@/features/documentLists/routes';
import { documentScannerScreens } from '@/features/documentScanner/routes';
import { documentViewerScreens } from '@/features/documentViewer/routes';
import { expenseClaimScreens } from '@/features/expenseClaims/routes';
import { fulfilmentScreens } from '@/features/fulfilment/routes';
import { stockFormScreens, warehouseScreens } from '@/features/inventory/routes';
import { BiometricLockScreen } from '@/features/landing/biometricLock/BiometricLockScreen';
import { RemoteConfigUtils } from '@/features/landing/forceUpdate/RemoteConfigUtils';
import { HomePages } from '@/features/landing/homePages';
import { landingScreens, publicScreens } from '@/features/landing/routes';
import { mrpScreens } from '@/features/mrp/routes';
import { noteScreens } from '@/features/notes/routes';
import { organisationScreens } from '@/features/organisation/routes';
import { paymentScreens } from '@/features/payments/routes';
import { peopleScreens } from '@/features/people/routes';
import { productFormScreens, productScreens } from '@/features/product/routes';
import { assetScreens, reportScreens } from '@/features/reports/routes';
import { scannerScreens } from '@/features/scanner/routes';
import { settingsScreens } from '@/features/settings/routes';
import { ShopTabPage, shopScreens } from '@/features/shop/routes';
import { teamScreens } from '@/features/team/routes';

/** Everything that a signed-in user can open. */
const landing = {
  ...landingScreens,
  ...accountScreens,
  ...accountingScreens,
  ...journalScreens,
  ...documentEditorScreens,
  ...documentListScreens,
  ...documentScannerScreens,
  ...documentViewerScreens,
  ...expenseClaimScreens,
  ...fulfilmentScreens,
  ...mrpScreens,
  ...noteScreens,
  ...organisationScreens,
  ...peopleScreens,
  ...paymentScreens,
  ...productScreens,
  ...productFormScreens,
  ...contactScreens,
  ...crmScreens,
  ...reportScreens,
  ...assetScreens,
  ...scannerScreens,
  ...settingsScreens,
  ...shopScreens,
  ...stockFormScreens,
  ...warehouseScreens,
  ...teamScreens,
};
const onboarding = { ...onboardingScreens, ...publicScreens };
const homePages = {
  shop: ShopTabPage,
  profile: loadedWhenOpened(() => import('@/features/auth/profile/ProfileScreen')),
};

/** Puts the app together: the only file that knows both the core and the features. */
export function App() {
  return (
    <HomePages value={homePages}>
      <AppRoot
        onboarding={onboarding}
        landing={landing}
        overlays={[NoInternetAlert, BiometricLockScreen]}
        brokenScreen={BrokenScreen}
        fetchRemoteConfiguration={() => RemoteConfigUtils.shared().configure()}
        lock={() => BiometricLockScreen.lockScreen(true)}
      />
    </HomePages>
  );
}
