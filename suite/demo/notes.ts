/*
 * Gives each business in trades up to two opening invoices and two opening bills, then a run of
 * credit and debit notes. The opening documents have to come first, because writeNotes applies its
 * two oldest notes to them by code. They are made for the first two names of the same lists the
 * notes go through, so that a note and its opening document share a contact. Everything is written
 * into the shared records.
 */
import { currenciesOf } from '../engines/currencies';
import { daysAgo, turned } from '../engines/days';
import { documentsOf } from '../engines/documents';
import { type NoteKind, Notes, noteKinds } from '../engines/notes';
import { found } from '../engines/refusal';
import type { Payable } from '../engines/settlement';
import { Clerk } from './documents/Clerk';
import { trades } from './documents/trades';
import { inTurn } from './inTurn';
import type { DemoRecords } from './records';

const reasons = ['Damaged in transit', 'Short delivery', 'Price agreed afterwards', 'Wrong item sent'];

/** What was still open when the books began. It is older than all trade, and stands behind it in the lists. */
function writeOpening(clerk: Clerk, kind: Payable, name: string, documentSequenceCode: string, times: number) {
  const body = clerk.body({ kind, contact: clerk.contact(name), age: 425 }, []);
  // The body is made without lines, so the total is set here, and more is spread after body so
  // that its values win.
  const more = { documentSequenceCode, openingInvoice: true, totalAmount: clerk.trade.pettyCash * times };
  const document = clerk.documents.create(kind, { ...body, ...more, ...(kind === 'PURCHASE_INVOICE' && { purchaseInvoiceType: 'EXPENSE' }) });
  const { rows } = documentsOf(clerk.records, clerk.tenantId);
  // Moves the new document to the end of the rows, behind those already there.
  rows.push(...rows.splice(rows.indexOf(document), 1));
  return document;
}

/** Of each contact in turn, a week apart. The oldest is applied wholly, the next one by half, both to an opening document. */
function writeNotes(clerk: Clerk, kind: NoteKind, contacts: string[], count: number, opening: { code: string }[]) {
  const { records, tenantId, trade } = clerk;
  const notes = new Notes(records, tenantId, kind);
  const accounts = kind === 'credit' ? ['Sales', 'Service Income'] : ['Purchase Returns', 'Travel'];
  for (let turn = 0; turn < count; turn++) {
    const { code: contactCode, name, currencyCode: currency } = clerk.contact(inTurn(contacts, turn));
    const rate = currency === clerk.organisation.currency ? 1 : found(currenciesOf(records, tenantId).find(currency)).currencyExchangeRate;
    // With 14 notes the first is 7 * 14 - 5 = 93 days old and the last 2, so none falls in the
    // future.
    const day = turned(daysAgo(7 * (count - turn) - 5));
    const lineItems = accounts.slice(0, 1 + (turn % 2)).map((account, place) => ({
      accountCode: clerk.accountCode(account),
      amount: clerk.documents.round((trade.pettyCash * rate * (2 + ((turn * 3) % 7))) / (4 + 6 * place)),
    }));
    const contact = { name, address: 'N/A' };
    const note = notes.create({
      contactCode,
      contact,
      [noteKinds[kind].dateKey]: day,
      currency,
      currencyExchangeRate: rate,
      lineItems,
      memo: inTurn(reasons, turn),
    });
    const amount = clerk.documents.round(Number(note.amount) / (turn + 1));
    if (turn < 2) notes.knockOff([{ noteCode: note.code, documentCode: opening[turn]?.code, amount, knockOffDate: day }]);
  }
}

export const demoNotes: DemoRecords = ({ records }, tenantIds) => {
  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const clerk = new Clerk(records, tenantIds[business], trades[business]);
    const { customers, suppliers, abroad } = clerk.trade;
    const vendors = suppliers.map(([name]) => name);
    const invoices = customers.slice(0, 2).map((name, turn) => writeOpening(clerk, 'SALES_INVOICE', name, `OLD-${101 + turn}`, 6 + 3 * turn));
    const bills = vendors.slice(0, 2).map((name, turn) => writeOpening(clerk, 'PURCHASE_INVOICE', name, `OLD-${201 + turn}`, 5 + 2 * turn));
    // The contact abroad goes last, which leaves the first two places to the customers with
    // opening invoices.
    writeNotes(clerk, 'credit', abroad ? [...customers, abroad] : customers, 14, invoices);
    writeNotes(clerk, 'debit', vendors, 4, bills);
  }
};
