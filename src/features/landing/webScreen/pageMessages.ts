import { WEB_VIEW_ACTIONS } from '@/core/constants/AppConstants';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';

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
  type: DocumentType;
  code: string;
  contactCode?: string;
}

/** What a page calls the rows that it can have printed. */
const rowTypes: Record<DocumentType, string | undefined> = {
  [AppModules.Quotation]: 'QUOTATION',
  [AppModules.SalesOrder]: 'SALES_ORDER',
  [AppModules.SalesInvoice]: 'INVOICE',
  [AppModules.PurchaseOrder]: 'PURCHASEORDER',
  [AppModules.PurchaseInvoiceProduct]: 'BILL',
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

/** The document that a page hands over as JSON. */
export function readPrintedDocument(argument: string): PrintedDocument | undefined {
  try {
    const row = JSON.parse(argument);
    const type = (Object.keys(rowTypes) as DocumentType[]).find((one) => row?.rowType && rowTypes[one] === row.rowType);
    const code = type && row[documentDesigns[type].codeKey];
    return code ? { type, code, contactCode: row.contactDto?.documentSequenceCode } : undefined;
  } catch {
    return undefined;
  }
}
