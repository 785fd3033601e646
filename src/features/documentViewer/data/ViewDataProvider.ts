/*
 * Works out what the viewer shows of a document: prepared lines, summary, labels, statuses, and
 * which actions are offered. A provider is made for one document type and holds only that type's
 * two designs, one with the record's keys and one with the viewer's rules. The document itself is
 * passed to each call, so one provider can serve many of them. Most answers combine a rule of the
 * design, the state of the document and the user's rights.
 */
import { type DocumentType, hasAccountLines, isOffer, isProductInvoice, isSalesDocument, natureOf } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import type { BusinessDocument, LinkedDocument } from '@/features/documents/data/BusinessDocument';
import { type DocumentDesign, documentDesigns, getDocumentLines, isDocumentType } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';
import { createTaxFactor } from '@/features/documents/data/tax/TaxFactorProvider';
import type { ZelkDocumentType } from '@/features/documents/data/ZelkDocumentType';
import { getStatusColor, goodsColours } from './statuses';
import { rightsIn, type ViewDesign, viewDesigns } from './viewDesigns';

/**
 * These types follow what the methods return, so a field changed there changes for whoever uses
 * them.
 */
export type ViewData = ReturnType<ViewDataProvider['getDocumentDetails']>;
export type DocumentInfo = ReturnType<ViewDataProvider['documentInfo']>;
export type ActionDetails = ReturnType<ViewDataProvider['getActionDetails']>;
export type PaymentInfo = NonNullable<ReturnType<ViewDataProvider['getPaymentInfo']>>;

/** What a fulfilment or a goods receipt starts from. */
export interface FRGRequest {
  /**
   * Each field is optional, because a type that moves no goods is answered with an empty request.
   */
  code?: string;
  documentSequenceCode?: string;
  type?: ZelkDocumentType;
  items?: DocumentLine[];
  linkedDocuments?: LinkedDocument[];
  documentType?: DocumentType;
  isPartialInvoice?: boolean;
}

/**
 * A caller with a known document type gets a provider for certain; one with any other string has
 * to deal with undefined.
 */
export function getViewDataProvider(type: DocumentType): ViewDataProvider;
export function getViewDataProvider(type: string): ViewDataProvider | undefined;
export function getViewDataProvider(type: string) {
  return isDocumentType(type) ? new ViewDataProvider(type) : undefined;
}

/** All that the viewer shows of a document and that its record doesn't say outright. */
export class ViewDataProvider {
  private readonly design: ViewDesign;
  private readonly keys: DocumentDesign;

  constructor(private readonly type: DocumentType) {
    this.design = viewDesigns[type];
    this.keys = documentDesigns[type];
  }

  getItemType() {
    return natureOf(this.type).itemType;
  }

  /** Prepares the lines of the document that it is given. */
  getDocumentDetails(document: BusinessDocument) {
    const { type } = this;
    // For a type without TCS or TDS, the flag itself goes to the summary in place of the amount,
    // so an amount left on the record isn't passed on.
    const { prepare, hasTcs, hasTds } = this.design;
    const { exchangeRate, additionalCharges: charges, customerType, vendorType } = document;
    // The summary below is reckoned from these prepared lines and not from the record's own, so
    // both show the same figures.
    const documentItems = getDocumentLines(type, document).map((line) => prepare(line, document.unitPriceGstInclusive, exchangeRate));
    // Documents with account lines get neither additional charges nor cess data, though the
    // summary is still given the charges.
    const hasProducts = !hasAccountLines(type);
    return {
      documentItems,
      summary: EditDataProviderUtils.getSummaryWithTotalAmountInBaseCurrency(
        documentItems,
        exchangeRate,
        type,
        document.roundOffAmountInDocumentCurrency,
        hasTcs && document.tcsAmount,
        hasTds && document.totalTdsAmount,
        charges?.additionalChargeAmount,
        charges?.additionalChargeTaxAmount,
        charges?.globalDiscount,
        document.unitPriceGstInclusive,
      ),
      additionalCharges: hasProducts ? charges : undefined,
      documentInfo: this.documentInfo(document),
      currencyCode: EditDataProviderUtils.getCurrency(document),
      cessData: hasProducts
        ? createTaxFactor({ isSell: isSalesDocument(type), contact: { customerType, vendorType } as BusinessDocument['contact'] })
        : undefined,
    };
  }

  documentInfo(document: BusinessDocument) {
    const { type, design } = this;
    const { may, goods, payments } = design;
    const status = design.statusOf(document);
    // Undefined where the type moves no goods, which is not the same as 'none', where goods could
    // move but haven't.
    const goodsState = goods?.stateOf(document);
    // Only part of the rule: showNote below also wants a document that is no draft and has
    // something left to pay.
    const hasNotes = isProductInvoice(type) && hasPermissionFor(PERMISSIONS_BY_MODULE.CREDIT_DEBIT_NOTES.APPLY_INV_BILL);
    // Editing is one flag, joined from the right and the document's state. Deleting is two:
    // showDelete is the user's right, allowDelete whether this document permits it. A design
    // without recordsGoods counts as recording them, so showFrgDetails then rests on the goods'
    // state and the right alone.
    return {
      type,
      id: document[this.keys.codeKey],
      customerName: document.contact?.name,
      docDate: { label: strings(design.dateLabel), value: document[this.keys.dateKey] },
      dueDate: { label: strings('Due Date'), value: document[this.keys.dueDateKey] },
      amount: { label: strings('amount'), value: document.totalAmount },
      dueAmount: payments && { label: strings('due_amount'), value: document.dueAmount },
      status,
      statusColor: getStatusColor(status),
      frgStatus: this.getFRGStatus(document),
      frgStatusColor: this.getFRGStatusColor(document),
      showFrgDetails: !!goods && goodsState !== 'none' && may.seeGoods() && (design.recordsGoods?.(document) ?? true),
      showEdit: may.edit() && design.isEditable(document),
      showDelete: may.delete(),
      allowDelete: design.isDeletable(document),
      unitPriceGstInclusive: document.unitPriceGstInclusive,
      showFRG: may.moveGoods() && this.getShowFRGIcon(document),
      showNote: hasNotes && !design.isDraft(document) && (document.dueAmount ?? 0) > 0,
      hasWritePermission: may.edit(),
      hasCreatePermission: may.create(),
      hasPrintPermission: may.print(),
      showRecurring: natureOf(type).recurs && !!document.recurringActivated,
      returnTitle: goods && design.hasReturns && this.goodsHaveMoved(document) ? strings(goods.returnLabel) : undefined,
      taxInvoiceNo: payments && goods ? document.taxInvoiceNo : undefined,
      isOpeningInvoice: !!payments && !!document.openingInvoice,
    };
  }

  getActionDetails(document: BusinessDocument) {
    return { type: this.type, ...this.design.nextStep(document) };
  }

  getPaymentInfo({ knockoffInfo }: BusinessDocument) {
    const { payments } = this.design;
    // Null means that the type takes no payments. One that does gets an object even where nothing
    // has been paid, and its items may then be undefined.
    return payments ? { items: knockoffInfo, ...rightsIn(payments) } : null;
  }

  getFRGStatus(document: BusinessDocument) {
    const { goods, handsOnGoods, isDraft } = this.design;
    // No status where the type moves no goods or a drop shipment passes by. Where goods can be
    // handed on to another document, drafts and documents that have done so show none either.
    if (!goods || this.passesBy(document) || (handsOnGoods && (isDraft(document) || handsOnGoods(document)))) return null;
    return goods.chipOf(goods.stateOf(document));
  }

  getFRGStatusColor(document: BusinessDocument) {
    // Doesn't ask whether a status is shown, so a colour comes back even where getFRGStatus
    // answers null.
    return goodsColours[this.design.goods?.stateOf(document) ?? 'unknown'];
  }

  getLinkedDocumentDetails(document: BusinessDocument) {
    const { source } = this.design;
    // Only the first linked document counts; a missing or empty list gives null.
    return (source && document[source.key]?.[0]) ?? null;
  }

  /** Whether goods can still go out, or come in, through this document. */
  getShowFRGIcon(document: BusinessDocument) {
    const { goods, handsOnGoods, isDraft } = this.design;
    // Goods that have moved in part can still move, so only 'all' rules the icon out here.
    if (!goods || this.passesBy(document) || isDraft(document) || goods.stateOf(document) === 'all') return false;
    // A type that can't hand its goods on needs no further check. The others lose the icon once
    // they have handed them on or are PROCESSED.
    return !handsOnGoods || !(handsOnGoods(document) || document.status === 'PROCESSED');
  }

  isAutoFulfillReceiveEnabled(document: BusinessDocument = {}) {
    // Types with payments answer true whatever has moved. For the rest it holds until the first
    // goods have moved, so an empty document depends on what stateOf makes of it.
    return !!this.design.payments || !this.goodsHaveMoved(document);
  }

  getFRGRequestDetails(document: BusinessDocument): FRGRequest {
    const { type, keys } = this;
    if (!this.design.goods) return {};
    // The lines are read from the record by its key, without the design's prepare being run on
    // them here.
    return {
      code: document[keys.codeKey],
      ...(isOffer(type) && { documentSequenceCode: document.documentSequenceCode }),
      type: keys.serverType,
      items: document[keys.linesKey],
      linkedDocuments: document.linkedDocuments,
      documentType: type,
      ...(natureOf(type).stage === 'invoice' && { isPartialInvoice: document.isPartialInvoice }),
    };
  }

  /** The vendor sends the goods straight to the customer, so none come in. */
  private passesBy({ dropShip }: BusinessDocument) {
    return !!dropShip && !isSalesDocument(this.type);
  }

  private goodsHaveMoved(document: BusinessDocument) {
    // A type without goods gives undefined here and so counts as not moved.
    const state = this.design.goods?.stateOf(document);
    return state === 'part' || state === 'all';
  }
}
