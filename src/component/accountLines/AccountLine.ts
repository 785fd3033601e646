import type { TaxAmountRow } from '@/component/document/DocumentTaxDetails';
import type { Suggestion } from '@/component/form/SuggestionField';
import type { Amount } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';

/** An amount on an account: a line of an expense, a deposit or a note. */
export interface AccountLine {
  /** A stored line has the first, a new one the second. */
  id?: number;
  _localId?: number;
  accountCode?: string;
  accountName?: string;
  /** As typed. */
  amount?: Amount;
  paymentAmount?: number;
  taxName?: string;
  totalAmount?: number;
  taxDetails?: readonly TaxAmountRow[];
}

/** An account that a line offers while the user types. */
export interface AccountEntry extends Suggestion {
  /** The account's `code`. */
  id: string;
}

export const getDocumentKey = ({ id, _localId }: AccountLine) => id ?? _localId;

let lastLocalId = 0;

/** The time, but never the same twice. */
export function newLocalId() {
  lastLocalId = Math.max(Date.now(), lastLocalId + 1);
  return lastLocalId;
}

export const withChangedLine = <Line extends AccountLine>(lines: Line[], changed: AccountLine, patch: Partial<Line>) =>
  lines.map((line) => (getDocumentKey(line) === getDocumentKey(changed) ? { ...line, ...patch } : line));

export const withoutLine = <Line extends AccountLine>(lines: Line[], removed: AccountLine) =>
  lines.filter((line) => getDocumentKey(line) !== getDocumentKey(removed));

/** What the first incomplete line lacks, for a form's check. */
export function findLineFault(lines: readonly AccountLine[]) {
  const place = lines.findIndex(({ paymentAmount, accountCode }) => !paymentAmount || !accountCode);
  const line = lines[place];
  return line && strings(line.paymentAmount ? 'select_account_at' : 'enter_amount_at', { number: place + 1 });
}
