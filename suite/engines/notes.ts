/*
 * Keeps credit and debit notes and applies them to invoices. Creating and updating both go through
 * workedOut, which validates a note, numbers its lines and computes its totals. knockOff settles
 * sales or purchase invoices with notes and lowers what is due on each note. How much of a note
 * has been applied is read back from the settlements, and limits later updates and removal.
 */
import { amountOf, sumOf } from './amounts';
import { contactsOf } from './contacts';
import { turned } from './days';
import { contactCodeOf } from './documentKinds';
import { found, Refusal } from './refusal';
import { Settlement } from './settlement';
import type { Fields, Row, Store } from './store';

/**
 * Everything that differs between the two kinds. The rest of the code looks it up here by kind.
 */
export const noteKinds = {
  credit: { prefix: 'CN', type: 'SALES', dateKey: 'cnDate', documentType: 'CREDIT_NOTE', settles: 'SALES_INVOICE' },
  debit: { prefix: 'DN', type: 'PURCHASE', dateKey: 'dnDate', documentType: 'DEBIT_NOTE', settles: 'PURCHASE_INVOICE' },
} as const;

export type NoteKind = keyof typeof noteKinds;

export interface NoteLine extends Fields {
  id?: number;
  accountCode?: string;
  amount?: number | string;
  taxAmount?: number | string;
}

export interface Note extends Fields {
  contactCode?: string;
  currency?: string;
  currencyExchangeRate?: number;
  lineItems?: NoteLine[];
  amount?: number;
  amountDue?: number;
}

export interface NoteKnockOff {
  noteCode?: string;
  documentCode?: string;
  amount?: number | string;
  /** "DD-MM-YYYY". */
  knockOffDate?: string;
}

export const notesOf = (records: Store, tenantId: number, kind: NoteKind) => records.collection<Note>(`notes/${kind}`, tenantId);

/** One organisation's credit notes, or its debit notes. Their totals follow from their lines, whatever was sent. */
export class Notes {
  private readonly settlement: Settlement;
  /**
   * Taken off the documents object and called on this one, so the function can't depend on its
   * original `this`.
   */
  private readonly round: (amount: number) => number;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
    private readonly kind: NoteKind,
  ) {
    this.settlement = new Settlement(records, tenantId);
    this.round = this.settlement.documents.round;
  }

  get all() {
    return notesOf(this.records, this.tenantId, this.kind);
  }

  create(sent: Note) {
    // The code contains the id, so the note has to be added first. Id 7 gives CN-0000007 or
    // DN-0000007.
    const note = this.all.add(this.workedOut(sent, 0));
    note.code = `${noteKinds[this.kind].prefix}-${String(note.id).padStart(7, '0')}`;
    return note;
  }

  /** Merges, but lines that aren't named are gone. */
  update(id: string, sent: Note) {
    const before = this.get(id);
    // A sent line is laid over the stored line with the same id and keeps the fields it doesn't
    // name. If no lines are sent at all, the stored ones stay.
    const lineItems = (sent.lineItems ?? before.lineItems)?.map((line) => ({ ...before.lineItems?.find((old) => old.id === line.id), ...line }));
    return found(this.all.replace(before.id, this.workedOut({ ...before, ...sent, lineItems }, this.appliedOf(before))));
  }

  remove(id: string) {
    const note = this.get(id);
    if (this.appliedOf(note)) throw new Refusal(400, `${note.code} has been applied, and can't be deleted.`);
    this.all.remove(note.id);
    return note;
  }

  knockOff(sent: NoteKnockOff[]) {
    const { settles, documentType } = noteKinds[this.kind];
    const items = sent.map(({ noteCode, documentCode, amount, knockOffDate = '' }) => ({
      note: this.get(noteCode),
      document: this.settlement.documents.get(settles, documentCode),
      amount: Number(amount),
      documentDate: turned(knockOffDate),
    }));
    // Written as a negation so that NaN, which Number gives for a missing amount, is refused like
    // zero and negative ones.
    if (!items.length || items.some(({ amount }) => !(amount > 0))) throw new Refusal(400, 'Enter an amount to apply.');
    for (const { note, document } of items) {
      if (note.contactCode !== contactCodeOf(document) || note.currency !== document.currency)
        throw new Refusal(400, `${note.code} has another contact or currency.`);
      // Amounts for the same document are added up first: two items of 60 are checked as 120,
      // though each alone would fit an invoice of 100. The note's own limit below works the same
      // way.
      this.settlement.check(document, sumOf(items.map((item) => item.document === document && item.amount)));
      if (this.round(sumOf(items.map((item) => item.note === note && item.amount))) > Number(note.amountDue))
        throw new Refusal(400, `Only ${note.amountDue} is left of ${note.code}.`);
    }
    // Settling starts only when every item has passed, so a refusal above leaves nothing half
    // applied.
    for (const { note, document, amount, documentDate } of items) {
      this.settlement.settle(document, { documentCode: note.code, documentType, documentDate, amount });
      note.amountDue = this.round(Number(note.amountDue) - amount);
    }
  }

  private get(key?: string) {
    return found(this.all.find(key), 'This note does not exist.');
  }

  private appliedOf({ code }: Row<Note>) {
    // Summed from the settlements rather than taken as amount less amountDue.
    return this.round(sumOf(this.settlement.settledBy(noteKinds[this.kind].settles, code).map(({ entry }) => entry.amount)));
  }

  private workedOut(note: Note, applied: number): Note {
    const { type, dateKey } = noteKinds[this.kind];
    if (!contactsOf(this.records, this.tenantId).find(note.contactCode))
      throw new Refusal(400, note.contactCode ? "This contact doesn't exist any more. Choose another one." : 'A note needs one of your contacts.');
    if (!/^\d\d-\d\d-\d{4}$/.test(String(note[dateKey]))) throw new Refusal(400, 'A note needs a date.');
    if (!note.lineItems?.length || note.lineItems.some(({ accountCode }) => !accountCode)) throw new Refusal(400, 'A note needs lines with accounts.');
    // Lines without an id continue after the highest one: ids 1, 4 and none become 1, 4 and 5. The
    // check above rules out an empty list, for which Math.max would give -Infinity.
    let lastId = Math.max(...note.lineItems.map(({ id = 0 }) => id));
    const lineItems = note.lineItems.map((line) => ({ ...line, id: line.id ?? ++lastId, amount: amountOf(line.amount), taxAmount: amountOf(line.taxAmount) }));
    const amount = this.round(sumOf(lineItems.flatMap((line) => [line.amount, line.taxAmount])));
    // With 40 applied, lines that now add up to 30 are refused, as amountDue would become −10.
    if (amount < applied) throw new Refusal(400, `${applied} of this note has been applied already.`);
    return { ...note, type, lineItems, amount, amountDue: this.round(amount - applied) };
  }
}
