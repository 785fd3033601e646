import { checkForCameraPermission } from '@/core/files/devicePermissions';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { StockManagement } from '@/core/permissions/roles';
import { settings } from '@/core/settings';
import { isSuitePage } from '../data/webRoutes';
import { type PageAction, type PrintedDocument, readMessage, readPrintedDocument } from './pageMessages';

type Open = <Name extends RouteName>(name: Name, params?: RouteParams<Name>) => void;

/** What pages can have done. */
export interface Container {
  open: Open;
  /** Opens another copy of the screen, whatever lies open already. */
  push: Open;
  goBack(): void;
  openPage(address: string): void;
  switchTenant(tenantId: number): void;
  printDocument(document: PrintedDocument): void;
  /** Answers the page of this origin, and no other that has come to be shown since. */
  sendDataToWebView(data: object, origin: string): void;
}

/** Does what a page asks for. Whatever else it posts, and whatever other sites post, counts for nothing. */
export function actOnMessage(container: Container, text: string, origin: string) {
  const { open, push, goBack, openPage, switchTenant, printDocument, sendDataToWebView } = container;
  const message = isSuitePage(origin) ? readMessage(text) : undefined;
  if (!message) return;
  const answerAs = (key: string) => ({ onBarcodeRead: (read: unknown) => sendDataToWebView({ [key]: read }, origin) });
  const contactCallback = () => openPage(settings.CRM_VEXA_CONTACT_URL);

  const actions: Record<PageAction, (argument: string) => void> = {
    HOME: () => goBack(),
    SCANNER: () => checkForCameraPermission(() => open('BusinessCardScreen', { contactCallback })),
    ATTENDANCE: () => open('AttendanceStack'),
    CYCLE_COUNT: () => open('StockManagementList', { moduleName: StockManagement.INVENTORY_AUDIT }),
    DOC_BARCODE_SCANNER: () => push('BarcodeScannerScreen', answerAs('mobileAppScannedData')),
    APP_BARCODE_SCANNER: () => push('GlobalBarcodeScannerScreen', answerAs('productAppScannedData')),
    MRP: () => open('MRPStack', {}),
    APP_SETTINGS: () => open('TabletSettingsScreen'),
    SWITCH_TENANT(tenantId) {
      if (/^\d+$/.test(tenantId)) switchTenant(Number(tenantId));
    },
    MOBILE_PRINT(row) {
      const document = readPrintedDocument(row);
      if (document) printDocument(document);
    },
  };
  actions[message.action](message.argument);
}
