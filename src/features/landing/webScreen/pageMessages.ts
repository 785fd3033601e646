import { WEB_VIEW_ACTIONS } from '@/core/constants/AppConstants';
import { type AppModule, AppModules } from '@/core/constants/AppModules';

export type PageAction = keyof typeof WEB_VIEW_ACTIONS;

export interface PageMessage {
  action: PageAction;
  /** What follows the first colon, for the actions that need more than their name. */
  argument: string;
}

const withArgument = [WEB_VIEW_ACTIONS.SWITCH_TENANT, WEB_VIEW_ACTIONS.MOBILE_PRINT];

/** What a page asks of the app; nothing when the text means nothing to it. */
export function readMessage(text: string): PageMessage | undefined {
  const argument = text.includes(':') ? text.slice(text.indexOf(':') + 1) : '';
  const action = withArgument.find((name) => text.includes(name)) ?? Object.values(WEB_VIEW_ACTIONS).find((name) => name === text);
  return action && { action, argument };
}

export interface PrintedDocument {
  type: AppModule;
  code: string;
  contactCode?: string;
}

/** The type of each row that a page can have printed, and the field with its code. */
const rowTypes = new Map<unknown, [type: AppModule, codeField: string]>([
  ['BILL', [AppModules.PurchaseInvoiceProduct, 'purchaseInvoiceCode']],
  ['INVOICE', [AppModules.SalesInvoice, 'salesInvoiceCode']],
  ['SALES_ORDER', [AppModules.SalesOrder, 'salesOrderCode']],
  ['PURCHASEORDER', [AppModules.PurchaseOrder, 'poCode']],
  ['QUOTATION', [AppModules.Quotation, 'quotationCode']],
]);

/** The document that a page hands over as JSON. */
export function readPrintedDocument(argument: string): PrintedDocument | undefined {
  try {
    const row = JSON.parse(argument);
    const [type, codeField] = rowTypes.get(row?.rowType) ?? [];
    const code = codeField && row[codeField];
    return type && code ? { type, code, contactCode: row.contactDto?.documentSequenceCode } : undefined;
  } catch {
    return undefined;
  }
}
