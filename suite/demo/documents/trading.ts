/*
 * Writes the regular run of sales and purchase documents for one demo business. `writeHistory`
 * keeps a list of waiting steps and takes the oldest each time; a step without a source is built
 * by `fresh`, and a follow-up by `converted` from the document it continues. Both end in `create`,
 * which settles status, type and goods before storing. Choices rest on the turn number and not on
 * chance, so the same history and trade give the same products and quantities.
 */
import { documentKinds, type Line, linesOf } from '../../engines/documentKinds';
import type { Document } from '../../engines/documents';
import { found } from '../../engines/refusal';
import { inTurn } from '../inTurn';
import type { Clerk, Deal } from './Clerk';
import { moveHalf, openWith } from './goods';
import { history, type Step, type Story } from './history';
import { pay } from './money';

/** One to three products; now and then the first has a discount. */
export function soldLines(clerk: Clerk, deal: Deal, turn: number, count = 1 + (turn % 3)): Line[] {
  return Array.from({ length: count }, (_, place) => {
    // Turns start three products apart, which is the largest default count, so consecutive turns
    // carry on through the list without overlapping.
    const [name, most] = inTurn(clerk.trade.sells, turn * 3 + place);
    // The factor runs from 4/14 to 14/14 of `most`, rounded up. For a `most` of 48, turn 0 gives
    // 48 × 4 / 14 = 13.7, so 14. The quantity never exceeds `most`.
    return clerk.productLine(deal, name, Math.ceil((most * (4 + ((turn * 4 + place) % 11))) / 14), place === 0 && turn % 4 === 2 ? 10 : 0);
  });
}

/** Oldest first, so that the numbers rise with the dates. */
export function writeHistory(clerk: Clerk) {
  const usesOrders = (clerk.organisation.additionalSettings as { ENABLE_SO?: boolean }).ENABLE_SO;
  // The filter comes before the numbering, so dropping sales orders shifts the turns, and with
  // them the customers and products, of later steps.
  const waiting = history.filter(([kind]) => usesOrders || kind !== 'SALES_ORDER').map((step, turn) => ({ step, write: () => fresh(clerk, step, turn) }));
  while (waiting.length) {
    // Sorted by rising age, so `pop` takes the oldest. The sort is repeated on each round because
    // follow-ups join the list at the end.
    const { step, write } = found(waiting.sort((one, other) => one.step[1] - other.step[1]).pop());
    const [, age, { paid, next, firstLine, partly, recurring } = {}] = step;
    const document = write();
    if (recurring) document.recurringActivated = true;
    if (partly) moveHalf(clerk, document);
    // The payment's age is 12 less than the document's but not below 0: age 30 gives 18, age 5
    // gives 0.
    if (paid) pay(clerk, document, paid, Math.max(0, age - 12));
    // Without sales orders, the step after the order is attached straight to the document before
    // it.
    const following = next?.[0] === 'SALES_ORDER' && !usesOrders ? next[2]?.next : next;
    if (following) waiting.push({ step: following, write: () => converted(clerk, following, document, firstLine) });
  }
}

function fresh(clerk: Clerk, [kind, age, story = {}]: Step, turn: number) {
  const { customers, suppliers, contractors, abroad } = clerk.trade;
  if (documentKinds[kind].isSale) {
    // A business without a customer abroad falls back to the customer whose turn it is.
    const deal = { kind, age, contact: clerk.contact((story.abroad && abroad) || inTurn(customers, turn)) };
    // Two lines when only the first will be carried over, so that something is left; `undefined`
    // lets the default count apply.
    return create(clerk, deal, soldLines(clerk, deal, turn, story.firstLine || story.abroad ? 2 : undefined), story);
  }
  if (story.forWork) {
    const [vendor, account, amount] = inTurn(contractors, turn);
    const deal = { kind, age, contact: clerk.contact(vendor) };
    return create(clerk, deal, [clerk.accountLine(deal, account, amount)], story);
  }
  const [vendor, lot, ...products] = inTurn(suppliers, turn);
  const deal = { kind, age, contact: clerk.contact(vendor) };
  // Lots are multiplied by 1 to 3: with a lot of 12 on turn 0, the first product gets 12 and the
  // second 24.
  const lines = products.map((name, place) => clerk.productLine(deal, name, lot * (1 + ((turn + place) % 3))));
  return create(clerk, deal, lines, story);
}

function converted(clerk: Clerk, [kind, age, story = {}]: Step, source: Document, firstLine?: true) {
  const deal = { kind, age, contact: clerk.contact(found(clerk.documents.listed(source).contact.name)) };
  const { lineCodeKey, isSale } = documentKinds[source.documentType];
  // `slice(0, undefined)` keeps all lines, `slice(0, true && 1)` just the first. The source line's
  // own code is dropped and its id kept as the link back.
  const lines = linesOf(source)
    .slice(0, firstLine && 1)
    .map(({ id, [lineCodeKey]: _code, ...line }) => ({ ...line, [isSale ? 'linkedQuoteItem' : 'linkedOrderItem']: id }));
  const linkedDocuments = [{ documentType: source.documentType, documentCode: source.code, documentSequenceCode: source.documentSequenceCode }];
  const links = { linkedDocuments, ...(kind === 'SALES_ORDER' && { linkedQuotationDocuments: linkedDocuments }), isPartialInvoice: firstLine };
  // Goods that moved with the source must not be moved again, hence the last argument.
  return create(clerk, deal, lines, story, links, clerk.documents.goods.of(source).length > 0);
}

function create(clerk: Clerk, deal: Deal, lines: Line[], { draft, delivered, forWork, memo = '' }: Story, more?: object, hasMoved = false) {
  const { isSale, isPayable } = documentKinds[deal.kind];
  const ofPurchases = isPayable ? { purchaseInvoiceType: forWork ? 'EXPENSE' : 'INVENTORY' } : { orderType: 'INVENTORY' };
  // Stock is seen to before the document is created, and just for delivered documents whose source
  // moved nothing.
  if (delivered && !hasMoved) openWith(clerk, isSale, lines);
  // `more` comes last, so the links of a converted document override the defaults. Sales that
  // aren't payable carry their draft state as a status, other kinds as a flag.
  return clerk.documents.create(deal.kind, {
    ...clerk.body(deal, lines, forWork && 'purchaseInvoiceAccounts'),
    ...(isSale && !isPayable ? { status: draft ? 'DRAFT' : 'OPEN' } : { draft }),
    ...(isSale ? { fulfillmentComplete: !!delivered } : { receivedComplete: !!delivered, ...ofPurchases }),
    memo,
    ...more,
  });
}
