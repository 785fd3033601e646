import { codeOf } from '../reference/accounts';
import { accountsOf, type Side } from './accounts';
import { amountOf } from './amounts';
import type { Journal, JournalLine } from './books';
import { type Closing, closingsOf, closingType } from './closings';
import { today, todayAt, turned } from './days';
import { documentKinds, linesOf, type Settled } from './documentKinds';
import { type Document, documentsOf } from './documents';
import { goodsRecordsOf, goodsSideOf } from './goodsShares';
import type { Move } from './ledger';
import { type Note, type NoteKind, noteKinds, notesOf } from './notes';
import { organisationsIn } from './organisations';
import { type Payment, type PaymentLine, type PaymentSide, paymentSides, paymentsOf } from './payments';
import { type Product, productsOf } from './products';
import { netOf, Purchases, rateOf } from './purchases';
import { returnKinds, returnsOf } from './returns';
import { stockAccountOf, stockCauses, UnitCosts } from './stockValues';
import type { Fields, Row, Store } from './store';
import { type TcsRate, tcsRatesOf } from './tcs';

/** An account and what it takes, in the record's currency. */
export type Share = [accountCode: unknown, amount: number];

export interface Cause {
  /** Sets its journal's id apart from those of other kinds of record. */
  kind: number;
  record: Row;
  type: string;
  day: unknown;
  /** The account that takes the whole, and on which side. */
  whole: Share;
  side: Side;
  /** The other side, in the record's currency. What these leave over goes to `rest`. */
  shares: Share[];
  rest: unknown;
}

const sides = {
  receive: { kind: 2, side: 'DEBIT', open: codeOf('Accounts Receivable'), tax: codeOf('Tax Payable'), type: 'RECEIVE_PAYMENT' },
  make: { kind: 3, side: 'CREDIT', open: codeOf('Accounts Payable'), tax: codeOf('Input Tax Credit'), type: 'MAKE_PAYMENT' },
} as const;
const [sales, bought, withheld, equity] = ['Sales', 'Purchases', 'TDS Payable', "Owner's Equity"].map(codeOf);
const [costOfGoods, sentBack, retained, exchange] = ['Cost of Goods Sold', 'Purchase Returns', 'Retained Earnings', 'Exchange Gain or Loss'].map(codeOf);

/** By their codes. */
type Stocked = Map<string, Product>;

/**
 * The journals of invoices, bills, what they are set off against, notes, payments, expenses, deposits, goods that move, and
 * closings. Read off these records, so they change and go with them.
 */
export function causedJournals(records: Store, tenantId: number): Row<Journal>[] {
  const names = new Map(accountsOf(records, tenantId).rows.map(({ code, name }) => [code, name]));
  const products = productsOf(records, tenantId).rows;
  const stocked: Stocked = new Map(products.flatMap((product) => (product.inventory ? [[product.productId, product]] : [])));
  const salesAccounts = new Map(products.map(({ productId, salesAccountCode }) => [productId, salesAccountCode]));
  const booked = documentsOf(records, tenantId).rows.filter((one) => documentKinds[one.documentType].isPayable && !one.draft);
  const purchases = new Purchases(records, tenantId);
  const cleared = clearedBy(booked);
  const payments = (['receive', 'make'] as const).flatMap((side) =>
    paymentsOf(records, tenantId, side).rows.map((payment) => ofPayment(side, payment, cleared.get(payment.code))),
  );
  const notes = (['credit', 'debit'] as const).flatMap((kind) => notesOf(records, tenantId, kind).rows.map((note) => ofNote(kind, note)));
  const organisation = organisationsIn(records).find(tenantId);
  // Money that is dated ahead moves when its day has come, for the organisation or for this machine.
  const now = [today(), todayAt(organisation?.timezone)].sort()[1] ?? '';
  const moved = payments.map((cause) => journalOf(cause, names)).filter(({ jeDate }) => turned(jeDate) <= now);
  const own = [...ofGoods(records, tenantId, stocked, purchases), ...closingsOf(records, tenantId).rows.map((closing) => ofClosing(closing, names))];
  const inOwnCurrency = own.map((cause) => ({ ...cause, record: { ...cause.record, currency: organisation?.currency, exchangeRate: 1 } }));
  const settled = booked.flatMap((document) => ofSettlements(records, tenantId, document));
  const causes = [
    ...booked.map((document) => ofDocument(document, purchases, salesAccounts, tcsRatesOf(records, tenantId).find(String(document.tcsRateId)))),
    ...notes,
    ...settled,
    ...inOwnCurrency,
  ];
  return [...causes.map((cause) => journalOf(cause, names)).filter(({ lineItems }) => lineItems.length), ...moved];
}

function ofDocument(document: Document, purchases: Purchases, salesAccounts: Map<string, unknown>, tcs?: TcsRate): Cause {
  const { isSale, dateKey } = documentKinds[document.documentType];
  const { side, open, tax } = sides[isSale ? 'receive' : 'make'];
  const trade = isSale ? sales : bought;
  const lines = linesOf(document).flatMap((line): Share[] => {
    const goods = isSale ? [] : purchases.ofBill(document, line);
    const own = line.productCode ? isSale && salesAccounts.get(line.productCode) : line.accountCode;
    return goods.length ? goods : [[own || trade, netOf(line)]];
  });
  const shares: Share[] = [...lines, [tax, amountOf(document.taxAmount)], [withheld, -amountOf(document.totalTdsAmount)]];
  if (tcs) shares.push([isSale ? tcs.accountPayable : tcs.accountReceivable, amountOf(document.tcsAmount)]);
  const whole: Share = [open, document.totalAmount];
  return {
    kind: 1,
    record: document,
    type: document.documentType,
    day: document[dateKey],
    whole,
    side,
    shares,
    // Charges and discounts count for the first line; of goods, for their stock.
    rest: document.openingInvoice ? equity : (lines[0]?.[0] ?? trade),
  };
}

/** What each record has settled, by its code: in the organisation's currency, at the rates of the invoices or bills. */
function clearedBy(documents: Document[]) {
  const cleared = new Map<string, number>();
  for (const document of documents) {
    for (const { documentCode, amount } of document.knockoffInfo ?? []) cleared.set(documentCode, (cleared.get(documentCode) ?? 0) + amount / rateOf(document));
  }
  return cleared;
}

/**
 * An advance leaves the account on which it waited, and an offset closes an invoice with a bill. Payments and notes have journals
 * of their own. Where the rates of the two differ, the document is cleared at its own.
 */
function ofSettlements(records: Store, tenantId: number, document: Document): Cause[] {
  const moneySide = documentKinds[document.documentType].isSale ? 'receive' : 'make';
  const { open, side } = sides[moneySide];
  const { advance, linesKey } = paymentSides[moneySide];
  const { documentType: noteType } = noteKinds[moneySide === 'receive' ? 'credit' : 'debit'];
  /** The account on which the other record stands, and its rate. */
  const standing = ({ documentType, documentCode }: Settled): [account: unknown, rate: number] | undefined => {
    // Once, for both documents.
    if (documentType === paymentSides.make.settles) return [sides.make.open, rateOf(documentsOf(records, tenantId).find(documentCode) ?? {})];
    const note = documentType === noteType ? notesOf(records, tenantId, moneySide === 'receive' ? 'credit' : 'debit').find(documentCode) : undefined;
    if (note) return [open, amountOf(note.currencyExchangeRate) || 1];
    const payment = documentType === advance ? paymentsOf(records, tenantId, moneySide).find(documentCode) : undefined;
    return payment && [(payment[linesKey] as PaymentLine[])[0]?.documentCode, rateOf(payment)];
  };
  return (document.knockoffInfo ?? []).flatMap((entry, place): Cause[] => {
    const [account, rate] = standing(entry) ?? [];
    if (!account || !rate) return [];
    const there = (entry.amount * rateOf(document)) / rate;
    const record = { ...document, id: document.id * 100 + place, code: `${document.code}-${place + 1}` };
    const [whole, shares]: [Share, Share[]] = account === open ? [[open, entry.amount - there], []] : [[open, entry.amount], [[account, there]]];
    const otherSide = side === 'DEBIT' ? 'CREDIT' : 'DEBIT';
    return [{ kind: 10, record, type: entry.documentType, day: entry.documentDate, whole, side: otherSide, shares, rest: exchange }];
  });
}

/** A note stands on the other side from the invoices or bills that it settles. */
function ofNote(kind: NoteKind, note: Row<Note>): Cause {
  const { documentType: type, dateKey } = noteKinds[kind];
  const isCredit = kind === 'credit';
  const { open, tax } = sides[isCredit ? 'receive' : 'make'];
  const shares = (note.lineItems ?? []).flatMap((line): Share[] => [
    [line.accountCode, amountOf(line.amount)],
    [tax, amountOf(line.taxAmount)],
  ]);
  const record = { ...note, exchangeRate: note.currencyExchangeRate };
  const whole: Share = [open, amountOf(note.amount)];
  return { kind: isCredit ? 4 : 5, record, type, day: note[dateKey], whole, side: isCredit ? 'CREDIT' : 'DEBIT', shares, rest: isCredit ? sales : bought };
}

/** What was sold leaves the stock for the cost of goods sold; returns go the other way, and those to a vendor wait for its note. Receipts wait for their bill. */
function ofGoods(records: Store, tenantId: number, stocked: Stocked, purchases: Purchases): Cause[] {
  const costs = new UnitCosts(records, tenantId, purchases);
  const worth = ({ productCode, quantity }: Move): Share => {
    const product = stocked.get(productCode);
    return [product && stockAccountOf(product), product ? quantity * costs.of(productCode) : 0];
  };
  const cause = (kind: number, record: Row<{ moves: Move[] }>, type: string, day: unknown, account: unknown, side: Side): Cause => {
    const shares = record.moves.map(worth);
    const total = shares.reduce((sum, [, share]) => sum + share, 0);
    return { kind, record, type, day, whole: [account, total], side, shares, rest: account };
  };
  const goods = goodsRecordsOf(records, tenantId).rows;
  const delivered = goods.filter(({ documentType }) => documentKinds[documentType].isSale);
  const received = goods.filter((record) => !delivered.includes(record));
  return [
    ...stockCauses(records, tenantId, costs),
    ...received.map((record): Cause => {
      const [day, shares] = [record[goodsSideOf(record).dateKey], purchases.ofReceipt(record)];
      return { kind: 14, record, type: 'GOODS_RECEIPT', day, whole: [undefined, 0], side: 'CREDIT', shares, rest: undefined };
    }),
    ...delivered.map((record) => cause(6, record, 'FULFILLMENT', record[goodsSideOf(record).dateKey], costOfGoods, 'DEBIT')),
    ...returnsOf(records, tenantId, 'sales').rows.map((record) => cause(7, record, 'SALES_RETURN', record[returnKinds.sales.dateKey], costOfGoods, 'CREDIT')),
    ...returnsOf(records, tenantId, 'purchase').rows.map((record) =>
      cause(8, record, 'PURCHASE_RETURN', record[returnKinds.purchase.dateKey], sentBack, 'DEBIT'),
    ),
  ];
}

/** What the period has earned goes to the account of the settings. */
function ofClosing(closing: Row<Closing>, names: Map<string, string>): Cause {
  const { id, name, toDate, fySettings, fyJEData = [] } = closing;
  const codes = new Map([...names].map(([code, account]) => [account, code]));
  const shares = fyJEData.map(
    ({ accountName, accountAmount, cdType }): Share => [codes.get(accountName), cdType === 'CREDIT' ? -accountAmount : accountAmount],
  );
  const earned = shares.reduce((sum, [, share]) => sum + share, 0);
  const account = fySettings?.retainedEarningAccount ?? retained;
  const record = { id, code: `CLOSING-${id}`, documentSequenceCode: name };
  return { kind: 9, record, type: closingType, day: toDate, whole: [account, earned], side: 'CREDIT', shares, rest: account };
}

/** What pays invoices or bills clears them at their own rates. The rest was won or lost since. */
function ofPayment(moneySide: PaymentSide, payment: Row<Payment>, cleared?: number): Cause {
  const { linesKey, accountKey, settles } = paymentSides[moneySide];
  const { kind, side, open, tax, type } = sides[moneySide];
  const onAccounts = ((payment[linesKey] ?? []) as PaymentLine[]).filter(({ documentType }) => documentType !== settles);
  const shares = onAccounts.flatMap((line): Share[] => [
    [line.documentCode, amountOf(line.paymentAmount) - (payment.unitPriceGstInclusive ? amountOf(line.taxAmount) : 0)],
    [tax, amountOf(line.taxAmount)],
  ]);
  const whole: Share = [payment[accountKey], amountOf(payment.amount)];
  // What pays a document names its rate the other way round from all other records.
  const record = onAccounts.length ? payment : { ...payment, exchangeRate: 1 / rateOf(payment) };
  const paysDocuments = !onAccounts.length && cleared !== undefined;
  if (paysDocuments) shares.push([open, cleared * rateOf(record)]);
  const rest = paysDocuments ? exchange : open;
  return { kind, record, type: onAccounts[0]?.documentType ?? type, day: payment.documentDate, whole, side, shares, rest };
}

function journalOf({ kind, record, type, day, whole, side, shares, rest }: Cause, names: Map<string, string>): Row<Journal> {
  const { code, documentSequenceCode = code, currency, memo, exchangeRate } = record as Row<Fields>;
  const rate = amountOf(exchangeRate) || 1;
  const id = kind * 1_000_000 + record.id;
  const known = shares.filter(([accountCode]) => names.has(String(accountCode)));
  const left = known.reduce((sum, [, share]) => sum - share, whole[1]);
  const others = new Map<unknown, number>();
  for (const [accountCode, share] of [[rest, left] as Share, ...known]) others.set(accountCode, (others.get(accountCode) ?? 0) - share);
  const lineItems = [whole, ...others]
    .filter(([, share]) => Math.abs(share) > 1e-6)
    .map(([accountCode, share], place): JournalLine => {
      const cdType = share > 0 === (side === 'DEBIT') ? 'DEBIT' : 'CREDIT';
      return { id: id * 100 + place, cdType, accountCode: String(accountCode), accountName: names.get(String(accountCode)), amount: Math.abs(share) / rate };
    });
  const jeDate = /^\d{4}/.test(String(day)) ? turned(String(day).slice(0, 10)) : String(day);
  const numbers = { jeCode: `JE-${code}`, documentSequenceCode: String(documentSequenceCode), jeDocumentSequenceCode: String(documentSequenceCode) };
  return {
    id,
    code: numbers.jeCode,
    ...numbers,
    type,
    jeDate,
    documentCode: code,
    memo: memo ?? '',
    currency: String(currency),
    currencyExchangeRate: rate,
    lineItems,
  };
}
