import type { CustomFieldInput } from '@/component/customFields/data/records';
import { type DocumentType, isSalesDocument } from '@/core/constants/AppModules';
import { getDatePlusDays, getMaxOfTodayOrBBDate } from '@/core/format/dates';
import { currencyCodeToSymbol, getCurrencyCode } from '@/core/format/money';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { StoredContact } from '@/features/contacts/data/Contact';
import type { LinkedDocument } from '@/features/documents/data/BusinessDocument';
import { usualTermDays } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact } from '@/features/documents/data/embeddedRecords';
import { isDropShipOrder } from '@/features/documents/data/lines/goodsWay';
import { chosenAddress } from '@/features/documents/data/lines/LineContext';
import { prepareItems } from '@/features/documents/data/lines/prepareItems';
import { purchaserAddress } from '@/features/documents/data/lines/purchaseAddress';
import { pictureOf } from '@/features/documents/data/tables/draftPicture';
import { toNumber } from '@/features/documents/data/tax/amounts';
import type { DocumentSummary } from '@/features/documents/data/tax/TaxCalculator';
import type { FormCurrency } from '@/features/settings/data/DocumentCurrency';
import { getAddEditDataProvider } from '../data/AddEditDataProvider';
import type { AddDocumentParams } from '../data/editorParams';
import { hasTcs } from '../data/getDocumentInfo';
import type { TcsRate } from '../data/indiaTaxes';
import { isEditOf } from '../data/saveDocument';
import { withChosenTaxes } from './productTaxes';

/** All that the form shows. */
export interface EditorState extends FormCurrency {
  contact?: DocumentContact;
  contactList: StoredContact[];
  /** Only a scanned document can lack its dates. */
  docDate?: Date;
  dueDate?: Date;
  shippingAddressOrg?: Address;
  billingAddressOrg?: Address;
  inclusive: boolean;
  lines: DocumentLine[];
  /** Its total is without the round-off. */
  summary: DocumentSummary;
  /** As its field shows it. */
  roundOff: string;
  tcs?: Pick<TcsRate, 'id'> & Partial<TcsRate>;
  tcsAmount: number;
  /** Entered elsewhere for the whole of a stored document: charges with their tax, and a discount. An update keeps both. */
  extras: { charges: number; discount: number };
  memo: string;
  linkedDocument?: LinkedDocument;
  /** Absent where the document has no such field. */
  taxInvoiceNo?: string;
  customField?: CustomFieldInput[];
  /** The same, where it comes from a colleague and no longer from the form. */
  takenFields?: CustomFieldInput[];
  /** The user has changed something. */
  changed: boolean;
  /** A question about the save waits for an answer. */
  warned: boolean;
}

export const roundOffOf = ({ roundOff }: Pick<EditorState, 'roundOff'>) => Number.parseFloat(roundOff) || 0;

export function getOrgAddress() {
  const organisation = TokenManager.shared().getSelectedTenant();
  return [chosenAddress(organisation?.shippingAddresses), chosenAddress(organisation?.billingAddresses)] as const;
}

/** The organisation's own address, by which a document is taxed. A purchase may be shipped to a customer. */
export function ownAddressIn(type: DocumentType, { shippingAddressOrg, billingAddressOrg }: Pick<EditorState, 'shippingAddressOrg' | 'billingAddressOrg'>) {
  return isSalesDocument(type) ? shippingAddressOrg : purchaserAddress(shippingAddressOrg, billingAddressOrg);
}

/** What may be changed in a document that others are linked to. */
export function rulesOf({ type, document, isDropShip: asked, recordId }: AddDocumentParams) {
  const edit = isEditOf(document);
  const isLinked = !!document?.linkedDocuments?.length;
  const isDropShip = !!(asked || (!document?.id && isDropShipOrder(type, document)));
  const isPartialInvoice = !!(document?.isPartialInvoice || document?.isPartialSalesOrder);
  return {
    edit,
    isLinked,
    isDropShip,
    isPartialInvoice,
    isStored: !!document?.id,
    isDraft: !!(recordId || document?.cells),
    canChangeCustomer: isDropShip || (!edit && !isLinked),
    canChangeItems: !isLinked || isPartialInvoice,
    canChangeCurrency: isDropShip || !isLinked,
  };
}

/** Of a scan on which something was read, also where that was kept as a draft. */
export function paperOf({ paper, draftCells }: Pick<AddDocumentParams, 'paper' | 'draftCells'>) {
  const read = paper ?? pictureOf(draftCells)?.paper;
  return read?.total ? read : undefined;
}

const ifValid = (date?: Date) => (date && !Number.isNaN(date.getTime()) ? date : undefined);

/** The form as it opens. No amount is worked out anew, and the caller's document stays as it is. */
export function openingState({ type, document = {}, draftCells, isFromDocumentScanner }: AddDocumentParams): EditorState {
  const provider = getAddEditDataProvider(type);
  // No new document is sent with additional charges, so its total must not hold them.
  const additionalCharges = document.id ? document.additionalCharges : undefined;
  provider.setDocument({ ...document, additionalCharges });
  const info = provider.getDocumentInfo();
  const lines = withChosenTaxes(info.docItemSummary.documentItems, (document.cells ?? draftCells)?.chosenTaxes);
  prepareItems(lines);
  if (paperOf({ draftCells })) for (const line of lines) line.printed = true;
  const [shippingAddressOrg, billingAddressOrg] = document.id || info.orgAddress.some(Boolean) ? info.orgAddress : getOrgAddress();
  const docDate = ifValid(info.docDate) ?? (isFromDocumentScanner ? undefined : getMaxOfTodayOrBBDate());
  const currencyCode = info.currencyCode || getCurrencyCode();
  const tcsAmount = (hasTcs(type) && document.tcsAmount) || 0;
  return {
    contact: info.contact,
    contactList: [],
    docDate,
    dueDate: ifValid(info.docDueDate) ?? (docDate && !isFromDocumentScanner ? getDatePlusDays(docDate, usualTermDays) : undefined),
    shippingAddressOrg,
    billingAddressOrg,
    currencyCode,
    currencySymbol: currencyCodeToSymbol(currencyCode),
    exchangeRate: info.exchangeRate,
    inclusive: !!info.isInclusiveTax,
    lines,
    summary: info.documentSummary,
    roundOff: String(info.roundOff || ''),
    tcs: tcsAmount && document.tcsRateId ? { id: document.tcsRateId, ratePercentage: document.tcsPercentage || undefined } : undefined,
    tcsAmount,
    extras: {
      charges: toNumber(additionalCharges?.additionalChargeAmount) + toNumber(additionalCharges?.additionalChargeTaxAmount),
      discount: toNumber(additionalCharges?.globalDiscount?.amount),
    },
    memo: info.memo,
    linkedDocument: info.linkedDocument,
    taxInvoiceNo: provider.getCountrySpecificFields(),
    customField: info.customField ?? undefined,
    changed: false,
    warned: false,
  };
}
