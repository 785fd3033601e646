import { FOUR_SIX, THREE_FIVE } from '@/core/constants/AppConstants';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';

/** A look in which a document can be printed. */
export interface PrintTemplate {
  /** The service's own default look has none. */
  id?: number | string;
  appName: string;
  templateName: string;
  /** Designed in a word processor; such a document is printed by another request. */
  wordDoc?: boolean;
  pageFormat?: string;
}

export interface PrintTemplateAnswer {
  /** By which the service knows the document when it prints it. */
  code: string;
  templates?: { templates?: { id: number | string; module: string; name: string }[] | null }[] | null;
  documentTemplates?: PrintTemplate[] | null;
}

interface DocumentKind {
  category: string;
  documentType: string;
}

const bill: DocumentKind = { category: 'BILLS', documentType: 'PURCHASE_INVOICE' };

/** How the template service names the type of a document. */
export const documentKinds: Record<DocumentType, DocumentKind> = {
  [AppModules.Quotation]: { category: 'QUOTE', documentType: 'QUOTATION' },
  [AppModules.SalesInvoice]: { category: 'INVOICE', documentType: 'SALES_INVOICE' },
  [AppModules.PurchaseOrder]: { category: 'ORDER', documentType: 'PURCHASE_ORDER' },
  [AppModules.SalesOrder]: { category: 'SALES_ORDER', documentType: 'SALES_ORDER' },
  [AppModules.PurchaseInvoiceProduct]: bill,
  [AppModules.PurchaseInvoiceExpense]: bill,
};

const designerDefault: PrintTemplate = { appName: 'Default Designer Template', templateName: 'Default Designer Template', wordDoc: false };
const thermalDefault: PrintTemplate = {
  appName: 'Default Thermal Template',
  templateName: 'Default Thermal Template',
  pageFormat: THREE_FIVE,
  wordDoc: false,
};

const defaultNames = new Map<string, TextKey>([
  [designerDefault.templateName, 'template_of_designer'],
  [thermalDefault.templateName, 'template_for_receipts'],
]);

/** What the user calls a template. */
export function nameOfTemplate({ templateName }: PrintTemplate) {
  const key = defaultNames.get(templateName);
  return key ? strings(key) : templateName;
}

/** What the user can choose from, in the order in which it is offered. */
export function getPrintTemplates({ templates, documentTemplates }: PrintTemplateAnswer): PrintTemplate[] {
  const defaults = [designerDefault, thermalDefault];
  const ownTemplates = templates?.[0]?.templates ?? [];
  if (!ownTemplates.length) return defaults;
  return [
    ...(documentTemplates ?? []),
    ...defaults,
    ...ownTemplates.map(({ id, module, name }) => ({ id, appName: module, templateName: name, wordDoc: true })),
  ];
}

/** Receipt printers take these formats; they fill no page. */
export const isReceipt = ({ pageFormat }: PrintTemplate) => pageFormat === THREE_FIVE || pageFormat === FOUR_SIX;
