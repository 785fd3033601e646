import { accountingScreens, journalScreens } from '@/features/accounting/routes';
import { accountScreens } from '@/features/auth/routes';
import { contactScreens } from '@/features/contacts/routes';
import { crmScreens } from '@/features/crm/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { documentListScreens } from '@/features/documentLists/routes';
import { documentScannerScreens } from '@/features/documentScanner/routes';
import { documentViewerScreens } from '@/features/documentViewer/routes';
import { expenseClaimScreens } from '@/features/expenseClaims/routes';
import { fulfilmentScreens } from '@/features/fulfilment/routes';
import { stockFormScreens, warehouseScreens } from '@/features/inventory/routes';
import { landingScreens } from '@/features/landing/routes';
import { mrpScreens } from '@/features/mrp/routes';
import { noteScreens } from '@/features/notes/routes';
import { organisationScreens } from '@/features/organisation/routes';
import { paymentScreens } from '@/features/payments/routes';
import { peopleScreens } from '@/features/people/routes';
import { productFormScreens, productScreens } from '@/features/product/routes';
import { assetScreens, reportScreens } from '@/features/reports/routes';
import { scannerScreens } from '@/features/scanner/routes';
import { settingsScreens } from '@/features/settings/routes';
import { shopScreens } from '@/features/shop/routes';
import { teamScreens } from '@/features/team/routes';

/** Everything that a signed-in user can open. It is loaded under the splash, so no route makes the first script grow. */
export const signedInScreens = {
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
