/*
 * Checks the books against figures worked out by hand. A test founds an empty company, writes
 * documents, payments or stock movements for it, and then reads the accounts that are not at 0.
 * Compared with toEqual, that list also fails for an account that was not expected, so it shows
 * that nothing is left behind elsewhere; toMatchObject looks at the named accounts alone. The
 * helpers from foundCompany share one organisation and one contact, who is customer and vendor at
 * once.
 */
import { expect, test } from 'vitest';
import { people } from '../demo/demo';
import { codeOf } from '../reference/accounts';
import { useSuite } from '../testing';
import { Books } from './books';
import { ContactBalances } from './contactBalances';
import { addContact } from './contacts';
import { today, turned } from './days';
import { type Line, linesOf, type SentDocument } from './documentKinds';
import { type Document, Documents } from './documents';
import { Notes } from './notes';
import { Products } from './products';
import { found } from './refusal';
import { Settlement } from './settlement';
import { Statements } from './statements';
import { StockRecords } from './stockRecords';

const { suite } = useSuite();
/**
 * Documents, notes and receipts take the day as DD-MM-YYYY; payments, offsets and stock
 * adjustments take today() as it is.
 */
const day = turned(today());

/** A company in Malaysia without any history, so that each figure can be worked out by hand. */
function foundCompany() {
  const { records } = suite;
  const form = { name: 'Kedai Kopi', country: 'MY', currency: 'MYR', currencyCodesToActivate: ['MYR', 'EUR'] };
  const { id } = suite.organisations.create(suite.sessions.called(people.unitedStates.email), form);
  const contact = addContact(records, id, { name: 'Hotel Melaka', currencyCode: 'MYR' });
  const documents = new Documents(records, id);
  const products = new Products(records, id);
  // The opening value is given apart from the price of 8, so a stock can come in at another cost:
  // 176 cups worth 352 are 2 each.
  const stocked = (name: string, openingQuantity: number, openingValuation: number) =>
    products.create({
      name,
      type: 'TRACKED',
      purchasePrice: 8,
      inventory: { openingQuantity, openingValuation },
      purchaseAccountCode: codeOf('Goods Received Not Billed'),
    });
  const invoice = (lines: Line[], more?: Partial<SentDocument>) =>
    documents.create('SALES_INVOICE', { contactCode: contact.code, currency: 'MYR', salesInvoiceDate: day, salesInvoiceItems: lines, ...more });
  const bill = (lines: Line[], more?: Partial<SentDocument>) =>
    documents.create('PURCHASE_INVOICE', { contactCode: contact.code, currency: 'MYR', purchaseInvoiceDate: day, purchaseInvoiceProducts: lines, ...more });
  /** Those that are not 0, positive on their usual side. */
  const balances = () => {
    // Runs at each call, so a test that asks for the balances also proves that the balance sheet
    // has no opening difference.
    expect(new Statements(records, id).balanceSheet({ from: '', to: today() }).diffOpeningBalance).toBe(0);
    const held = new Books(records, id).withBalances().map(({ name, totalCOABalance }) => [name, totalCOABalance] as const);
    return Object.fromEntries(held.filter(([, balance]) => balance));
  };
  return { records, id, contact, documents, products, stocked, invoice, bill, balances };
}

test('what the products were worth at the opening stands in the books, also after a correction', () => {
  const { products, stocked, balances } = foundCompany();
  const [beans, cups] = [stocked('Beans', 395, 3160), stocked('Cups', 176, 352)];
  expect(balances()).toEqual({ Inventory: 3512, "Owner's Equity": 3512 });
  // The correction takes 3160 down to 3000, and removing the cups takes out their 352, on both
  // accounts.
  products.update(beans.id, { ...beans, inventory: { ...beans.inventory, openingValuation: 3000 } });
  products.remove(cups.id);
  expect(balances()).toEqual({ Inventory: 3000, "Owner's Equity": 3000 });
});

test('what is sold is earned on the account of its product', () => {
  const { products, invoice, balances } = foundCompany();
  const service = products.create({ name: 'Maintenance', type: 'NONTRACKED', salesAccountCode: codeOf('Service Income') });
  const other = products.create({ name: 'Delivery', type: 'NONTRACKED' });
  // The totals are 100 and 101, so amounts on swapped accounts would show. The total is what
  // counts, not the unit price, which is 100 on both lines.
  invoice([service, other].map(({ productId }, place) => ({ productCode: productId, productQuantity: 1, unitPrice: 100, totalAmount: 100 + place })));
  expect(balances()).toEqual({ 'Accounts Receivable': 201, 'Service Income': 100, Sales: 101 });
});

test('an open note is off the balance of its contact, as it is off the receivables and payables', () => {
  const { records, id, contact, invoice, bill, balances } = foundCompany();
  // 60.90 less the credit note of 39.05 leaves 21.85 receivable, and 50 less the debit note of 20
  // leaves 30 payable.
  const sold = invoice([{ accountCode: codeOf('Sales'), totalAmount: 60.9 }]);
  bill([{ accountCode: codeOf('Rent'), totalAmount: 50 }]);
  const [credit, debit] = [new Notes(records, id, 'credit'), new Notes(records, id, 'debit')];
  const note = { contactCode: contact.code, currency: 'MYR', currencyExchangeRate: 1 };
  const { code: noteCode } = credit.create({ ...note, cnDate: day, lineItems: [{ accountCode: codeOf('Sales Returns'), amount: 39.05 }] });
  debit.create({ ...note, dnDate: day, lineItems: [{ accountCode: codeOf('Rent'), amount: 20 }] });
  const owed = () => new ContactBalances(records, id).owed(contact);
  expect(owed()).toEqual({ theyOweYou: 21.85, youOweThem: 30 });
  expect(balances()).toMatchObject({ 'Accounts Receivable': 21.85, 'Accounts Payable': 30 });

  // Setting the note against its invoice must not change what is owed, because the note was
  // already taken off while it was open.
  credit.knockOff([{ noteCode, documentCode: sold.code, amount: 39.05, knockOffDate: day }]);
  expect(owed().theyOweYou).toBe(21.85);
  expect(balances()).toMatchObject({ 'Accounts Receivable': 21.85 });
});

test('what a currency has lost or won until the payment is an exchange difference, and nothing stays open', () => {
  const { records, id, contact, invoice, bill, balances } = foundCompany();
  const settlement = new Settlement(records, id);
  // A euro cost 1.25 when the invoice of 400 was written, and 0.85 when it was paid.
  const sold = invoice([{ accountCode: codeOf('Sales'), totalAmount: 400 }], { currency: 'EUR', exchangeRate: 0.8 });
  // A payment's rate is the price of one euro, while a document's is the euros for one ringgit:
  // 400 × 0.85 = 340 comes in for 400 ÷ 0.8 = 500 receivable. The missing 160 is the loss.
  const payment = {
    contactCode: contact.code,
    currency: 'EUR',
    exchangeRate: 0.85,
    amount: 400,
    documentDate: today(),
    accountCodePayTo: codeOf('Current Account'),
  };
  // The rate of 1 on the line has no part in the expected figures.
  const line = { documentType: 'SALES_INVOICE', documentCode: sold.code, paymentAmount: 400, exchangeRate: 1 };
  settlement.savePayment('receive', { ...payment, receivePaymentItemDtoList: [line] });
  expect(sold.paymentStatus).toBe('RECEIVED');
  expect(balances()).toEqual({ 'Current Account': 340, Sales: 500, 'Exchange Gain or Loss': -160 });

  // An advance of 100 came in at 1.00, and is applied to an invoice at 1.25. A bill at 2.00 is offset with the rest of it.
  const other = invoice([{ accountCode: codeOf('Sales'), totalAmount: 300 }], { currency: 'EUR', exchangeRate: 0.8 });
  // An advance pays no document yet, so documentCode holds the code of the account where the money
  // waits.
  const advance = { documentType: 'DEPOSIT_ADVPAYMENT', documentCode: codeOf('Customer Advances'), paymentAmount: 100 };
  const { code: paymentCode } = settlement.savePayment('receive', { ...payment, exchangeRate: 1, amount: 100, receivePaymentItemDtoList: [advance] });
  settlement.knockOff('receive', [{ amount: '100', documentCode: other.code, paymentCode, knockOffDate: day }]);
  const bought = bill([{ accountCode: codeOf('Rent'), totalAmount: 200 }], { currency: 'EUR', exchangeRate: 0.5 });
  // After the advance, 200 of the 300 are still open. The advance loses 100 × (1.25 − 1.00) = 25
  // and the offset wins 200 × (2.00 − 1.25) = 150, which makes 125 and turns −160 into −35.
  settlement.offset(other, [{ document: bought, amount: 200 }], today());
  // 375 were receivable, 100 waited as an advance, and 400 were payable: 125 more won.
  expect(balances()).toEqual({ 'Current Account': 440, Sales: 875, Rent: 400, 'Exchange Gain or Loss': -35 });
});

test.each([
  ['after the order', ['order', 'bill'], { Inventory: 20, 'Goods Received Not Billed': 20 }],
  ['before anything has come', ['bill', 'order'], { 'Goods Received Not Billed': -60, 'Accounts Payable': 60 }],
] as const)('received goods wait for their bill, and the stock bears its higher price: billed %s', (_, steps, between) => {
  const { contact, documents, stocked, bill, balances } = foundCompany();
  const { productId: productCode } = stocked('Beans', 0, 0);
  // 10 pieces at 5, plus tax; the bill says 6.
  const goods = { productCode, productQuantity: 10, taxAmount: 3, totalAmount: 53 };
  const head = { vendorCode: contact.code, currencyCode: 'MYR', documentDate: day };
  const order = documents.create('PURCHASE_ORDER', { ...head, purchaseOrderItems: [goods] });
  const [ordered = {}] = linesOf(order);
  const linkedDocuments = [{ documentType: order.documentType, documentCode: order.code }];
  const receive = (document: Document, quantity: number) => {
    const items = linesOf(document).map((line) => documents.goods.lineFor(document, line, quantity));
    documents.goods.add(document, { receiptDate: day, items });
  };
  const make = {
    order: () => receive(order, 4),
    bill: () => bill([{ ...goods, taxAmount: 0, totalAmount: 60, linkedOrderItem: ordered.id }], { linkedDocuments }),
  };

  // After the order, 4 pieces at 5 are in stock and wait for their bill; the tax is left out.
  // Billed first, the whole 60 is payable while nothing has come, hence the negative figure.
  make[steps[0]]();
  expect(balances()).toEqual(between);
  // Both ways end in the same state: the 4 pieces received are worth 6 each, so 24, and the 6 to
  // come leave 36 waiting.
  make[steps[1]]();
  // Six pieces are billed, and still to come.
  expect(balances()).toEqual({ Inventory: 24, 'Goods Received Not Billed': -36, 'Accounts Payable': 60 });
  // The bill receives the rest, so the waiting account comes to 0 and drops out of the list.
  receive(found(documents.of('PURCHASE_INVOICE')[0]), 6);
  expect(balances()).toEqual({ Inventory: 60, 'Accounts Payable': 60 });
});

test('goods leave the stock at what they have cost, whatever price their product names', () => {
  const { records, id, stocked, bill, invoice, balances } = foundCompany();
  const { productId: productCode } = stocked('Cups', 10, 40);
  // 10 at 4, 20 at 7 and 10 found, at 6: 40 at 6 each, and the product says 8.
  bill([{ productCode, productQuantity: 20, totalAmount: 140 }], { receivedComplete: true });
  new StockRecords(records, id).adjust({
    warehouseCode: 'WH-1',
    adjustmentDate: today(),
    adjustmentType: 'STOCK_IN',
    adjustmentReason: 'FOUND',
    stockAdjustmentItems: [{ productVariantCode: productCode, quantity: 10, perUnitValue: 6 }],
  });
  // Sold for 0, so neither sales nor receivables appear among the figures.
  const sell = (productQuantity: number) => invoice([{ productCode, productQuantity, totalAmount: 0 }], { fulfillmentComplete: true });
  // 15 × 6 = 90 leaves 240 − 90 = 150; at the product's price of 8 the cost would be 120.
  sell(15);
  expect(balances()).toMatchObject({ Inventory: 150, 'Cost of Goods Sold': 90 });
  // The last 25 cost 150 and bring the stock to exactly 0, so Inventory is gone from the list. The
  // −60 is the value of the 10 found cups.
  sell(25);
  expect(balances()).toEqual({ 'Cost of Goods Sold': 240, 'Accounts Payable': 140, 'Stock Adjustment': -60, "Owner's Equity": 40 });
});

test('what a vendor sends to the customer straight away never enters the stock', () => {
  const { stocked, bill, balances } = foundCompany();
  const { productId: productCode } = stocked('Beans', 0, 0);
  // The 50 go straight to the cost of goods sold; an entry for Inventory would fail the exact
  // comparison.
  bill([{ productCode, productQuantity: 10, totalAmount: 50 }], { dropShip: true, receivedComplete: true });
  expect(balances()).toEqual({ 'Cost of Goods Sold': 50, 'Accounts Payable': 50 });
});
