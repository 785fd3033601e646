import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { ApprovalStatus, BusinessDocument } from '../BusinessDocument';
import { documentDesigns, getDocumentDesign } from '../DocumentDesign';
import type { DocumentLine } from '../DocumentLine';
import type { DocumentContact } from '../embeddedRecords';
import { reopenedLine } from '../storedLines';

interface DraftForm {
  /** What a draft holds besides the request that would create its document. */
  header(body: BusinessDocument): BusinessDocument;
  /** What the editor expects of a stored line, and a draft's lacks. */
  line(line: DocumentLine): DocumentLine;
}

const unfulfilled = { paymentStatus: 'PENDING', fulfillmentStatus: 'UNFULFILLED' } as const;
const unreceived = { paymentStatus: 'PENDING', receiveGoodsStatus: 'UNRECEIVED' } as const;
const totalAsAmount = (line: DocumentLine) => ({ amount: line.totalAmount });
const allPending = (line: DocumentLine) => ({ pendingAmount: line.unitPrice, pendingQuantity: line.productQuantity });

/** In the United States the `amount` of a quotation's or a sales order's line is read as being before tax. */
export function offeredAmount(line: DocumentLine) {
  const { totalAmount, taxAmount = 0 } = line;
  return totalAmount && ownTaxes().byService ? { amount: totalAmount - taxAmount } : totalAsAmount(line);
}

const draftForms: Record<DocumentType, DraftForm | undefined> = {
  [AppModules.Quotation]: {
    header: (body) => ({ ...unfulfilled, items: body.quotationItemDtoList }),
    line: (line) => ({ ...offeredAmount(line), ...allPending(line) }),
  },
  [AppModules.SalesOrder]: { header: () => ({}), line: offeredAmount },
  [AppModules.SalesInvoice]: {
    header: (body) => ({ ...unfulfilled, items: body.salesInvoiceItems, documentDate: body.salesInvoiceDate, validTillDate: body.salesInvoiceDueDate }),
    line: (line) => ({ amount: line.unitPrice }),
  },
  [AppModules.PurchaseOrder]: {
    header: (body) => ({ ...unreceived, items: body.purchaseOrderItems }),
    line: (line) => ({ ...totalAsAmount(line), ...allPending(line) }),
  },
  [AppModules.PurchaseInvoiceProduct]: { header: (body) => ({ ...unreceived, items: body.purchaseInvoiceProducts }), line: totalAsAmount },
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

/** The request that would create a document, as a draft keeps it. */
export function toDraftDocument(type: DocumentType, body: BusinessDocument, approvalStatus: ApprovalStatus): BusinessDocument {
  const documentType = documentDesigns[type].serverType;
  return { ...body, approvalStatus, ...draftForms[type]?.header(body), dueAmount: 0, isDocumentTouched: true, documentType };
}

/** A draft as the editor opens it. Nothing for a type that has no drafts. */
export function getFormattedDocumentForDraft<Stored extends BusinessDocument>(
  type: string,
  items: DocumentLine[] | null | undefined,
  contact: DocumentContact | null | undefined,
  isEdit: boolean,
  draft: Stored,
): Stored | undefined {
  const design = getDocumentDesign(type);
  const form = design && draftForms[design.type];
  if (!design || !form) return undefined;
  const lines = (items ?? []).map((line) => {
    const taxAmount = line.taxAmount ?? 0;
    return reopenedLine({ ...line, taxAmount, otherTaxAmount: taxAmount, ...form.line(line) }, type);
  });
  return { ...draft, [design.linesKey]: lines, items: lines, contact: contact && { ...contact, code: draft.contactCode || draft.vendorCode }, isEdit };
}
