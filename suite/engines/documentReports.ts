/*
 * Turns stored documents into lists, figures per period and a ranking of products. Everything is
 * read through `Documents`, and no record is changed. A list is filtered and reshaped here before
 * `select` answers the rest of the question; a summary puts each document in one bucket of its
 * kind and then groups each bucket by period. Money is divided by the document's exchange rate
 * first, then added up, and rounded last.
 */
import { groupBy } from '../../src/core/format/collections';
import { amountOf } from './amounts';
import { today } from './days';
import { contactCodeOf, type DocumentKindName, dayOf, linesOf, type StoredDocument } from './documentKinds';
import type { Documents } from './documents';
import { type Question, select } from './query';
import type { Fields } from './store';

/** What the lists call some fields of the records. */
const conditionNames = { recurring: 'recurringActivated', receiptStatus: 'receiveGoodsStatus' };

/** The search looks in the number and the contact's name only. */
export function listDocuments(documents: Documents, kind: DocumentKindName, { search = '', customfield, ...question }: Question & { customfield?: string }) {
  // An empty search keeps every row that has a number or a contact name, as any string includes
  // ''. A row whose contact is gone can still be found by its number.
  const searched = search.trim().toLowerCase();
  // Comes as the JSON text of a list, and a document has to match all its entries. Without it the
  // list is empty, and `every` lets each document pass.
  const wanted: CustomValue[] = customfield ? JSON.parse(customfield) : [];
  const rows = documents
    .of(kind)
    .filter((document) => wanted.every((field) => hasCustomValue(document, field)))
    .map((document) => documents.listed(document))
    .filter(({ documentSequenceCode, contact }) => [documentSequenceCode, contact.name].some((text) => text?.toLowerCase().includes(searched)));
  return select(rows, question, conditionNames);
}

interface CustomValue {
  code?: string;
  value?: unknown;
}

/**
 * One match is enough, on the document itself or on any of its lines. Values are compared as text,
 * so 5 matches '5'.
 */
function hasCustomValue(document: StoredDocument, { code, value }: CustomValue) {
  const held = [document, ...linesOf(document)].flatMap(({ customField }) => (customField ?? []) as CustomValue[]);
  return held.some((field) => field.code === code && String(field.value) === String(value));
}

type Buckets = Record<string, (document: StoredDocument) => unknown>;

/**
 * Days are compared as strings, and strictly: what is due today is not late yet.
 */
const isLate = (document: StoredDocument) => dayOf(document, 'dueDateKey') < today();
const drafts = ({ draft }: StoredDocument) => draft;
/**
 * An invoice without `dueAmount` counts as paid, and so does one with a tiny remainder such as
 * 0.00005.
 */
const paid = ({ dueAmount = 0 }: StoredDocument) => dueAmount <= 0.0001;
const theRest = () => true;

/** A document counts in the first bucket that takes it. */
const buckets: Record<DocumentKindName, Buckets> = {
  QUOTATION: { drafts, processed: ({ status }) => status === 'PROCESSED', expired: isLate, open: theRest },
  SALES_ORDER: { drafts, closed: ({ status }) => status === 'CLOSED', expired: isLate, open: theRest },
  SALES_INVOICE: { drafts, paid, overdue: isLate, pendingReceipt: theRest },
  PURCHASE_INVOICE: { drafts, paid, overdue: isLate, pendingPayment: theRest },
  PURCHASE_ORDER: {
    drafts,
    // The order of these entries decides. Billed with goods still to come falls through to the
    // next one, unbilled with goods to come to `open`, and what is neither to the last.
    closed: ({ billed, pendingReceipt }) => billed && !pendingReceipt,
    billedNotReceived: ({ billed }) => billed,
    open: ({ pendingReceipt }) => pendingReceipt,
    receivedNotBilled: theRest,
  },
};

const months = ['JANUARY', 'FEBRUARY', 'MARCH', 'APRIL', 'MAY', 'JUNE', 'JULY', 'AUGUST', 'SEPTEMBER', 'OCTOBER', 'NOVEMBER', 'DECEMBER'];
/**
 * A rate of 0, or none, counts as 1. At a rate of 80, an amount of 4000 becomes 50.
 */
const inBase = (amount: unknown, { exchangeRate }: StoredDocument) => amountOf(amount) / (exchangeRate || 1);

/** The whole history by document date, month by month or day by day, in the organisation's currency. */
export function summarise(documents: Documents, kind: DocumentKindName, byDay: boolean, contactCode?: string) {
  const counted = documents.of(kind).filter((document) => !contactCode || contactCodeOf(document) === contactCode);
  // `find` stops at the first test that passes, in the order the buckets are written. `theRest`
  // therefore has to stay last in each kind.
  const sorted = groupBy(counted, (document) => Object.entries(buckets[kind]).find(([, takes]) => takes(document))?.[0]);
  const pointsOf = (bucket: StoredDocument[] = []) =>
    [...groupBy(bucket, (document) => dayOf(document, 'dateKey').slice(0, byDay ? 10 : 7))]
      .sort(([one], [other]) => one.localeCompare(other))
      .map(([period, held]) => {
        // Month by month the period has no third part, so `day` stays undefined. Month 3 reads
        // index 2, which is MARCH.
        const [year, month = 1, day] = period.split('-').map(Number);
        const total = (key: string) => documents.round(held.reduce((sum, document) => sum + inBase(document[key], document), 0));
        return { year, month: months[month - 1], day, count: held.length, amount: total('totalAmount'), due: total('dueAmount') };
      });
  // Goes through the names of the buckets rather than the groups found, so an empty bucket is
  // still there, with an empty `data`.
  return Object.fromEntries(Object.keys(buckets[kind]).map((name) => [name, { data: pointsOf(sorted.get(name)) }]));
}

/** The five products that this year's, or this month's, invoices sold most of: by their worth before tax, or by quantity. */
export function topProducts(documents: Documents, measure: 'sale' | 'volume', ofMonth: boolean, nameOf: (productCode: string) => unknown): Fields[] {
  // The first 7 characters of a day are its year and month, the first 4 its year; an invoice
  // counts when its day starts with them.
  const period = today().slice(0, ofMonth ? 7 : 4);
  const totals = new Map<string, number>();
  for (const invoice of documents.of('SALES_INVOICE')) {
    if (invoice.draft || !dayOf(invoice, 'dateKey').startsWith(period)) continue;
    for (const { productCode, productQuantity = 0, totalAmount = 0, taxAmount = 0 } of linesOf(invoice)) {
      const sold = measure === 'sale' ? inBase(totalAmount - taxAmount, invoice) : Number(productQuantity);
      // Lines without a product, such as those on an account, are left out of the ranking.
      if (productCode) totals.set(productCode, (totals.get(productCode) ?? 0) + sold);
    }
  }
  const best = [...totals].sort(([, one], [, other]) => other - one).slice(0, 5);
  return best.map(([productCode, total]) => ({ name: nameOf(productCode), [measure]: documents.round(total) }));
}
