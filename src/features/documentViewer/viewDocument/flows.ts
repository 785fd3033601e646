/*
 * Decides from a document's type and data what a tap should lead to, and hands the answer back as
 * plain data without carrying it out. The card's step is either settled at once or left to the
 * user through a sheet; the row picked there becomes a `Conversion`, the same shape that a settled
 * conversion has. Two further checks look at the lines for serial numbers and batches, to tell how
 * goods may come in or go out.
 */
import { ActionType, AppModules, type DocumentType, isOffer, isSalesDocument, natureOf } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getDocumentLines } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { SheetAction } from '../data/actions';
import { hasAdditionalCharges } from '../data/conversion/DocumentConvertUtils';
import type { ActionDetails } from '../data/ViewDataProvider';
import { type ActionItem, viewDesigns } from '../data/viewDesigns';

// Where a tap leads. The screen does what these decide.

const { SalesOrder, SalesInvoice, PurchaseInvoiceProduct: Bill } = AppModules;

/**
 * A sales order doesn't count here: it is handled as an offer, beside the quotation. That is why
 * `stepOfCard` can call the result `isPurchase`.
 */
const isOrder = (type: DocumentType) => natureOf(type).stage === 'order';

/**
 * The flags are independent: a sales order delivered in full and invoiced once before has both
 * set.
 */
export interface Conversion {
  target: DocumentType;
  isAutoFulfilled: boolean;
  partial: boolean;
}

/**
 * `does` tells the variants apart, and the caller has to handle each. No step at all is expressed
 * by undefined.
 */
export type CardStep =
  | { does: 'view'; type: DocumentType; code: string }
  | { does: 'warn'; about: 'invoice' | 'bill' }
  | { does: 'ask'; sheet: 'generateSalesOrder' | 'generateInvoice' }
  | ({ does: 'convert' } & Conversion)
  | { does: 'pay'; route: 'ReceivePaymentScreen' | 'MakePaymentScreen' };

const paymentRouteOf = (type: DocumentType) => (isSalesDocument(type) ? 'ReceivePaymentScreen' : 'MakePaymentScreen');

/**
 * The order of the checks is the rule: payment, an existing document, charges, access, and last
 * the kind of conversion. Moving one changes which answer wins.
 */
export function stepOfCard(document: BusinessDocument, details: ActionDetails & Partial<ActionItem>, toSalesOrder = false): CardStep | undefined {
  const { type } = details;
  const isPurchase = isOrder(type);
  // What is neither a purchase order nor an offer can only be paid. Once that is completed, the
  // tap leads nowhere.
  if (!isPurchase && !isOffer(type)) return details.actionCompleted ? undefined : { does: 'pay', route: paymentRouteOf(type) };

  const target = isPurchase ? Bill : toSalesOrder ? SalesOrder : SalesInvoice;
  // A purchase order knows its bill through its first link. For an offer the code comes in with
  // `details`, into which the tapped linked document can be merged.
  const code = isPurchase ? document.linkedDocument?.[0]?.purchaseInvoiceCode : details.documentSequenceCode;
  // Comes before the charges and the access, which matter for making a new document: an order
  // billed as B-1 opens B-1 even with freight on it.
  if (code) return { does: 'view', type: target, code };
  if (hasAdditionalCharges(document.additionalCharges)) return { does: 'warn', about: isPurchase ? 'bill' : 'invoice' };
  if (!details.hasAccess) return undefined;

  // The goods of a drop shipment never come in.
  if (isPurchase && document.dropShip) return { does: 'convert', target, isAutoFulfilled: false, partial: false };
  // Goods that have all moved already leave nothing to ask about them.
  const isAutoFulfilled = isPurchase ? document.receiptStatus === 'FULLY_RECEIVED' : document.fulfillmentStatus === 'FULLY_FULFILLED';
  // Earlier documents count only in the direction now taken, orders or invoices. A purchase order
  // is never partial here, as one with a linked bill code has returned above.
  const partial = !isPurchase && !!(toSalesOrder ? document.linkedSalesOrders : document.linkedSalesInvoices)?.length;
  if (isAutoFulfilled || partial) return { does: 'convert', target, isAutoFulfilled, partial };
  // Reached when the goods haven't all moved and nothing was made before. The invoice sheet serves
  // purchase orders too; `conversionOf` turns its rows into bills.
  return { does: 'ask', sheet: toSalesOrder ? 'generateSalesOrder' : 'generateInvoice' };
}

/** What a row of the two sheets that generate a document asks for. */
export function conversionOf(action: SheetAction, type: DocumentType): Conversion | undefined {
  const invoice = isOrder(type) ? Bill : SalesInvoice;
  // Both flags start as false, and a row below raises at most one of them.
  const plain = { isAutoFulfilled: false, partial: false };
  const conversions: Partial<Record<SheetAction, Conversion>> = {
    [ActionType.GenerateAutoFulfilledInvoice]: { ...plain, target: invoice, isAutoFulfilled: true },
    [ActionType.GenerateInvoiceOnly]: { ...plain, target: invoice },
    [ActionType.GeneratePartialInvoice]: { ...plain, target: invoice, partial: true },
    [ActionType.GenerateAutoFulfilledSO]: { ...plain, target: SalesOrder, isAutoFulfilled: true },
    [ActionType.GenerateSOOnly]: { ...plain, target: SalesOrder },
    [ActionType.GeneratePartialSO]: { ...plain, target: SalesOrder, partial: true },
  };
  // An action that isn't in the table gives undefined.
  return conversions[action];
}

/**
 * 'NONE' and a missing value both count as untracked.
 */
const isTracked = ({ advancedTracking }: DocumentLine) => advancedTracking === 'SERIAL' || advancedTracking === 'BATCH';

/** Goods that come in need their serial numbers or batches, which a bill that receives everything by itself doesn't ask for. */
export const comesInUnnamed = (type: DocumentType, document: BusinessDocument) =>
  isOrder(type) && document.receiptStatus !== 'FULLY_RECEIVED' && getDocumentLines(type, document).some(isTracked);

export type FulfilmentWay = 'pickPackShip' | 'dropShip' | 'direct' | 'ask';

/** How a sale's goods go out, unless the user has the choice. */
export function wayOfFulfilment(type: DocumentType, document: BusinessDocument): FulfilmentWay {
  // A way already set on the document wins before any line is looked at: a drop-shipped quotation
  // with serial goods still gives 'dropShip'.
  if (document.fulfillmentType === 'PICK_PACK_SHIP') return 'pickPackShip';
  if (document.fulfillmentType === 'DROP_SHIP') return 'dropShip';
  const lines = getDocumentLines(type, document);
  // Where the design is picked, a single line with serial numbers or batches rules out the
  // question.
  if (viewDesigns[type].isPicked && lines.some(isTracked)) return 'direct';
  // This looks at `productType`, not at the numbers. A document without tracked products, or
  // without lines, goes 'direct', and so does one whose delivery has begun.
  return lines.some(({ productType }) => productType === 'TRACKED') && document.fulfillmentStatus !== 'PARTIAL_FULFILLED' ? 'ask' : 'direct';
}

/**
 * Without `shipTo` the text is empty. Later parts that are missing are dropped, so they leave no
 * double blanks: 'A', city 'C' and postal code 'P' give 'A C P'.
 */
export function shipToText({ shipTo }: BusinessDocument) {
  const { address1, address2, city, state, country, postalCode } = shipTo ?? {};
  return [address1 ?? '', ...[address2, city, state, country, postalCode].filter(Boolean)].join(' ');
}
