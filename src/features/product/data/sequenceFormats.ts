import { CacheConstants } from '@/core/cache/CacheConstants';
import { cacheKey } from '@/core/cache/cacheKey';
import { ActionType, AppModules, type DocumentType, isSalesDocument } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';

/** Kinds of records that are numbered. Documents and employees name their own. */
export const SequenceNumberType = { PRODUCT: 'PRODUCT', BUY: 'BUY', SELL: 'SELL', CONTACT: 'CONTACT', FIXED_ASSET: 'FIXED_ASSET', JOURNAL: 'JE' } as const;

/** The kind, as requests name it. */
export interface SequenceKind {
  module: string;
  application: 'ERP' | 'PEOPLE';
}

export interface NewSequenceFormat extends SequenceKind {
  isDefault?: boolean | null;
  /** The digits of its counter. */
  sequenceLength?: number | null;
  prefix?: string | null;
  prefixSeparator?: string | null;
  suffix?: string | null;
  suffixSeparator?: string | null;
}

/** How the server numbers new records of one kind. */
export interface SequenceFormat extends NewSequenceFormat {
  id: number | string;
  /** The number that stands for it. */
  sequenceCode: string;
}

export interface ActiveFormats {
  sequenceFormats?: SequenceFormat[] | null;
}

export interface SequenceRow {
  action: typeof ActionType.ItemSelection | typeof ActionType.CustomSequence;
  name: string;
  detail?: SequenceFormat;
  isField?: boolean;
}

const { BUY, SELL, PRODUCT } = SequenceNumberType;

/** What requests about number formats call each type of document. */
export const numberedDocuments = {
  [AppModules.Quotation]: 'QUOTE',
  [AppModules.SalesOrder]: 'SALES_ORDER',
  [AppModules.SalesInvoice]: 'SALES_INVOICE',
  [AppModules.PurchaseOrder]: 'Order',
  [AppModules.PurchaseInvoiceProduct]: 'PURCHASE_INVOICE',
  [AppModules.PurchaseInvoiceExpense]: 'PURCHASE_INVOICE',
} as const satisfies Record<DocumentType, string>;
export type DocumentModuleName = (typeof numberedDocuments)[DocumentType];

const sides = new Map<string, string>(Object.entries(numberedDocuments).map(([type, kind]) => [kind, isSalesDocument(type) ? SELL : BUY]));

/** The documents of one side share their formats, unless the organisation numbers each kind on its own. */
export function sequenceModuleOf(kind: string): string {
  return TokenManager.shared().getSelectedTenant()?.useSeparateSequenceFormat ? kind : (sides.get(kind) ?? kind);
}

export const sequenceKind = (module: string): SequenceKind => ({ module, application: module === 'PEOPLE_EMPLOYEE' ? 'PEOPLE' : 'ERP' });

export const sequenceFormatsKey = (module: string) =>
  cacheKey(CacheConstants.SequenceFormatClient.getSequenceFormat, { module }, { plain: { module: PRODUCT } });

/** The rows of a number picker, the last of which adds a format, and the default among them. */
export function getSequenceNumberList({ data }: { data?: ActiveFormats | null }) {
  const formats = data?.sequenceFormats ?? [];
  const usual = formats.findLast(({ isDefault }) => isDefault);
  const seqNumberList: SequenceRow[] = [
    ...formats.map((detail) => ({ action: ActionType.ItemSelection, name: detail.sequenceCode, detail })),
    { action: ActionType.CustomSequence, name: strings('custom_num_format'), isField: true },
  ];
  return { seqNumberList, defaultSeqId: usual?.id, defaultSeqNumber: usual?.sequenceCode };
}
