/*
 * Runs tables of small documents through the three decisions of the flows module: the step of the
 * card, the way goods go out, and whether a bill would leave numbers unasked. A row sets just the
 * fields its case turns on, so a failing title points at one rule. Expected steps are matched in
 * part, which lets a row leave out `does` or `target` where these aren't its point.
 */
import { expect, test } from 'vitest';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { comesInUnnamed, stepOfCard, wayOfFulfilment } from './flows';

const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill } = AppModules;
/**
 * Charges that are present but add up to nothing. They must not set off the warning that `freight`
 * does.
 */
const none = { additionalChargeTaxAmount: 0, globalDiscount: { amount: 0 } };
/**
 * Overrides the zero amount with 50 and leaves the tax at zero, so the charge has to be noticed by
 * its amount.
 */
const freight = { additionalCharges: { ...none, additionalChargeAmount: 50 } };

test.each<[string, DocumentType, BusinessDocument, object]>([
  ['charges of zero', Quotation, { additionalCharges: none }, { does: 'ask', sheet: 'generateInvoice' }],
  ['untaxed freight on a sales order', SalesOrder, freight, { does: 'warn', about: 'invoice' }],
  ['a billed order with freight', PurchaseOrder, { ...freight, linkedDocument: [{ purchaseInvoiceCode: 'B-1' }] }, { does: 'view', type: Bill, code: 'B-1' }],
  ['a received order', PurchaseOrder, { receiptStatus: 'FULLY_RECEIVED' }, { target: Bill, isAutoFulfilled: true, partial: false }],
  ['an order that goes to the customer', PurchaseOrder, { dropShip: true }, { does: 'convert', target: Bill, isAutoFulfilled: false }],
  ['delivered and half invoiced', SalesOrder, { fulfillmentStatus: 'FULLY_FULFILLED', linkedSalesInvoices: [{}] }, { isAutoFulfilled: true, partial: true }],
])('the card of %s', (_, type, document, step) => {
  // No third argument is given, so an offer heads for an invoice here, not for a sales order.
  expect(stepOfCard(document, { type, actionText: '', actionCompleted: false, hasAccess: true })).toMatchObject(step);
});

/**
 * The same line serves every row below, so the differing results come from the type and the two
 * statuses.
 */
const serial = [{ productType: 'TRACKED', advancedTracking: 'SERIAL' }];

test.each<[DocumentType, BusinessDocument, string]>([
  [SalesInvoice, { salesInvoiceItems: serial }, 'direct'],
  [SalesOrder, { salesOrderItems: serial }, 'ask'],
  [SalesOrder, { salesOrderItems: serial, fulfillmentStatus: 'PARTIAL_FULFILLED' }, 'direct'],
  [Quotation, { quotationItemDtoList: serial, fulfillmentType: 'DROP_SHIP' }, 'dropShip'],
])('the goods of %s %j go out by "%s"', (type, document, way) => {
  expect(wayOfFulfilment(type, document)).toBe(way);
});

test.each<[string, BusinessDocument, boolean]>([
  ['with a batch to name', { purchaseOrderItems: [{ advancedTracking: 'BATCH' }] }, true],
  ['that has all been received', { receiptStatus: 'FULLY_RECEIVED', purchaseOrderItems: [{ advancedTracking: 'BATCH' }] }, false],
  ['without numbers', { purchaseOrderItems: [{ advancedTracking: 'NONE' }] }, false],
])('an order %s is billed without its goods: %s', (_, document, alone) => {
  // The first two rows hold the same batch line; the receipt status alone turns the answer.
  expect(comesInUnnamed(PurchaseOrder, document)).toBe(alone);
});
