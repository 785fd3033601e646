import { AppModules, type DocumentType, hasAccountLines, isOffer, natureOf } from '@/core/constants/AppModules';
import { taxesIn } from '@/core/constants/countryRules';
import { toServerFormat } from '@/core/format/dates';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns, getDocumentLines, isDocumentType } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';
import { priceInBase } from '@/features/documents/data/lines/enteredAmounts';
import { getDocumentItemPrice } from '@/features/documents/data/lines/quantities';
import { offeredAmount } from '@/features/documents/data/tables/draftDocuments';
import { toNumber } from '@/features/documents/data/tax/amounts';
import { reArrangeDocumentItemForIN } from '@/features/documents/data/tax/gst';
import { countryBody, hasTaxInvoiceNumber } from './bodies/countryBodies';
import { type DocumentBody, pick } from './bodies/DocumentBody';
import { bill, expenseBill, purchaseOrder } from './bodies/purchaseBodies';
import { quotation, salesInvoice, salesOrder } from './bodies/salesBodies';
import type { DocumentEditorState } from './DocumentEditorState';
import { getDocumentInfo } from './getDocumentInfo';

const bodies: Record<DocumentType, DocumentBody> = {
  [AppModules.Quotation]: quotation,
  [AppModules.SalesOrder]: salesOrder,
  [AppModules.SalesInvoice]: salesInvoice,
  [AppModules.PurchaseOrder]: purchaseOrder,
  [AppModules.PurchaseInvoiceProduct]: bill,
  [AppModules.PurchaseInvoiceExpense]: expenseBill,
};

export function getAddEditDataProvider(type: DocumentType): AddEditDataProvider;
export function getAddEditDataProvider(type: string): AddEditDataProvider | undefined;
export function getAddEditDataProvider(type: string) {
  return isDocumentType(type) ? new AddEditDataProvider(type) : undefined;
}

/** Between the editor and the documents of one type, in the organisation's country. It changes nothing that it is given. */
export class AddEditDataProvider {
  private readonly country = TokenManager.shared().getTaxComplianceCode();
  /** The type's own body, and over it what the country adds. */
  private readonly bodies: Partial<DocumentBody>[];
  private document: BusinessDocument = {};

  constructor(private readonly type: DocumentType) {
    this.bodies = [bodies[type], countryBody(type, this.country)];
  }

  /** The document that the editor was opened with. */
  setDocument(document: BusinessDocument) {
    this.document = document;
  }

  getItemType() {
    return natureOf(this.type).itemType;
  }

  /** India: the lines with the GST rates for these addresses, of which one without a state counts as none. Calculate them afterwards. */
  reArrangeDocumentItem(lines: DocumentLine[], one?: Address | null, other?: Address | null) {
    if (!taxesIn(this.country).splitByState || hasAccountLines(this.type)) return lines;
    return reArrangeDocumentItemForIN(lines, one?.state ? one : undefined, other?.state ? other : undefined);
  }

  getNewDocumentItem(line: DocumentLine, position: number): DocumentLine {
    return this.merged((body) => body.line?.(line, position));
  }

  getNewDocument(state: DocumentEditorState): BusinessDocument {
    const { contactKey, linesKey } = documentDesigns[this.type];
    return {
      ...this.common(state),
      [contactKey]: state.contact?.code,
      unitPriceGstInclusive: !!state.documentInclusiveTax,
      ...this.merged((body) => body.create?.(state, this.document)),
      [linesKey]: state.documentItems?.map((line, position) => this.getNewDocumentItem(line, position)),
    };
  }

  getUpdatedDocumentItem(stored: DocumentLine = {}, line: DocumentLine, position: number, exchangeRate = 1, storedRate = exchangeRate): DocumentLine {
    return { ...stored, ...this.followingAmounts(stored, line, exchangeRate, storedRate), ...this.getNewDocumentItem(line, position) };
  }

  /** The stored document with what the editor may change, which is never the contact of an issued one. Lines that it had come before new ones. */
  getUpdatedDocument(stored: BusinessDocument, state: DocumentEditorState): BusinessDocument {
    const storedLines = new Map(getDocumentLines(this.type, stored).map((line) => [String(line.id), line]));
    const given = state.documentItems ?? [];
    const lines = [...given.filter(({ id }) => id), ...given.filter(({ id }) => !id)].map((line, position) =>
      this.getUpdatedDocumentItem(
        line.id ? storedLines.get(String(line.id)) : undefined,
        line,
        position,
        state.exchangeRate,
        EditDataProviderUtils.getExchangeRate(stored),
      ),
    );
    return {
      ...stored,
      // A colleague may have given a draft another contact, which also sets its taxes, and the user has not taken that over.
      ...(!stored.id && this.getNewDocument(state)),
      ...this.common(state),
      ...this.merged((body) => body.update?.(state)),
      [documentDesigns[this.type].linesKey]: lines,
    };
  }

  getDocumentInfo() {
    return getDocumentInfo(this.type, this.document);
  }

  /** The tax invoice number, where the document has such a field. */
  getCountrySpecificFields() {
    return hasTaxInvoiceNumber(this.type, this.country) ? (this.document.taxInvoiceNo ?? '') : undefined;
  }

  private common(state: DocumentEditorState): BusinessDocument {
    const { currencyKey, dateKey, dueDateKey } = documentDesigns[this.type];
    return {
      ...pick(state, 'shipTo', 'shipFrom', 'billTo', 'memo'),
      [currencyKey]: state.currency,
      exchangeRate: state.exchangeRate || 1,
      gstExchangeRate: state.gstExchangeRate || 1,
      [dateKey]: toServerFormat(state.docDate),
      [dueDateKey]: toServerFormat(state.dueOrValidDate),
      unitPriceGstInclusive: state.documentInclusiveTax,
      taxAmount: state.documentSummary?.taxAmount ?? 0,
      totalAmount: state.documentSummary?.totalAmount ?? 0,
      ...this.merged((body) => body.shared?.(state)),
    };
  }

  /** What a stored line also tells of its price and its total, which must not go back as it was before they or the rate changed. */
  private followingAmounts(stored: DocumentLine, line: DocumentLine, exchangeRate: number, storedRate: number): DocumentLine {
    const { unitPriceInBaseCurrency: price, amountInBaseCurrency: amount } = stored;
    const worth = (shown: number, before: number, edited?: number) =>
      priceInBase(shown, exchangeRate, exchangeRate === storedRate ? before : undefined, edited);
    return {
      ...(price && { unitPriceInBaseCurrency: worth(getDocumentItemPrice(line), price, line.unitPriceInBaseCurrency) }),
      ...(amount && { amountInBaseCurrency: worth(toNumber(line.amount), amount, line.amountInBaseCurrency) }),
      ...(isOffer(this.type) && stored.amount && offeredAmount(line)),
    };
  }

  private merged<Fields extends object>(fieldsOf: (body: Partial<DocumentBody>) => Fields | undefined): Fields {
    return Object.assign({}, ...this.bodies.map(fieldsOf));
  }
}
