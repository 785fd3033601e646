/*
 * Gives a screen the handler for texts that its web page posts. A text passes the origin check, is
 * split by `readMessage` into an action and an argument, and then runs one entry of a table. The
 * entries open native screens or call back into the container, and a scanner's result travels back
 * to the page through `sendDataToWebView`.
 */
import type { WEB_VIEW_ACTIONS } from '@/core/constants/AppConstants';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { openRoute } from '@/core/navigation/navigation';
import { hasScreen, type RouteName, type RouteParams, type ScreenProps } from '@/core/navigation/routes';
import { StockManagement } from '@/core/permissions/roles';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { settings } from '@/core/settings';
import { isSuitePage } from '../webRoutes';
import { type PrintedDocument, readMessage, readPrintedDocument } from './pageMessages';

interface Container {
  navigation: Pick<ScreenProps<'WebScreen'>['navigation'], 'push'>;
  goBack(): void;
  openPage(address: string): void;
  switchTenant(tenantId: number): void;
  printDocument(document: PrintedDocument): void;
  /** Only the page that asked may get the answer. */
  sendDataToWebView(data: object, origin: string): void;
}

/** Does what the page asks of the app. Whatever else it posts, and whatever other sites post, is ignored. */
export function usePageMessages({ navigation, goBack, openPage, switchTenant, printDocument, sendDataToWebView }: Container) {
  // A screen that `hasScreen` doesn't report is skipped silently, so the page gets no answer about
  // it.
  const open = useSingleTap(<Name extends RouteName>(name: Name, params?: RouteParams<Name>) => {
    if (hasScreen(name)) openRoute(name, params);
  });
  // Pushing stacks a new scanner with its own `onBarcodeRead`, even over one that is open already.
  const openAnother = useSingleTap((name: 'BarcodeScannerScreen' | 'GlobalBarcodeScannerScreen', params: { onBarcodeRead(read: unknown): void }) => {
    if (hasScreen(name)) navigation.push(name, params);
  });

  return (text: string, origin: string) => {
    const message = isSuitePage(origin) ? readMessage(text) : undefined;
    if (!message) return;
    const { action, argument } = message;
    // Keeps the origin of the request, since the barcode is read later. The key becomes the
    // property name: `mobileAppScannedData` sends `{ mobileAppScannedData: read }`.
    const answerAs = (key: string) => ({ onBarcodeRead: (read: unknown) => sendDataToWebView({ [key]: read }, origin) });

    // The Record type makes the compiler demand an entry here for each action added to the
    // constants.
    const actions: Record<keyof typeof WEB_VIEW_ACTIONS, () => void> = {
      HOME: goBack,
      SCANNER: () => checkForCameraPermission(() => open('BusinessCardScreen', { contactCallback: () => openPage(settings.CRM_VEXA_CONTACT_URL) })),
      ATTENDANCE: () => open('AttendanceStack'),
      CYCLE_COUNT: () => open('StockManagementList', { moduleName: StockManagement.INVENTORY_AUDIT }),
      DOC_BARCODE_SCANNER: () => openAnother('BarcodeScannerScreen', answerAs('mobileAppScannedData')),
      APP_BARCODE_SCANNER: () => openAnother('GlobalBarcodeScannerScreen', answerAs('productAppScannedData')),
      MRP: () => open('MRPStack', {}),
      APP_SETTINGS: () => open('TabletSettingsScreen'),
      SWITCH_TENANT() {
        // `204` becomes the number 204; an empty argument or `me` does nothing, where Number('')
        // would have given tenant 0.
        if (/^\d+$/.test(argument)) switchTenant(Number(argument));
      },
      MOBILE_PRINT() {
        const document = readPrintedDocument(argument);
        if (document) printDocument(document);
      },
    };
    actions[action]();
  };
}
