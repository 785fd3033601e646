import type { CustomFieldInput } from '@/component/customFields/data/records';
import { sumOf } from '@/core/format/quantity';
import type { Side } from '../accounts';

/** The kinds that the app writes. Stored journals have others too, which it only shows. */
export const JournalEntryType = { MANUAL_JE: 'NORMAL_JE', BANK_TRANSFER: 'BANK_TRANSFER' } as const;

export interface JournalLine {
  id?: number | null;
  cdType?: string | null;
  accountCode?: string | null;
  accountName?: string | null;
  description?: string | null;
  /** Stored in the organisation's currency; sent in the journal's. */
  amount?: number | null;
}

/** A journal as it is stored. */
export interface JournalEntry {
  id: number;
  jeCode: string;
  type?: string | null;
  /** DD-MM-YYYY */
  jeDate?: string | null;
  memo?: string | null;
  currency?: string | null;
  currencyExchangeRate?: number | null;
  customField?: CustomFieldInput[] | null;
  sequenceFormat?: number | string | null;
  /** The number that is shown; edits send `jeDocumentSequenceCode` back. */
  documentSequenceCode?: string | null;
  jeDocumentSequenceCode?: string | null;
  recurringJE?: boolean | null;
  lineItems?: JournalLine[] | null;

  /** Fund transfers only, from here on. The amount is in the transfer's currency. */
  amount?: number | string | null;
  exchangeRate?: number | null;
  baseExchangeRate?: number | null;
  toExchangeRate?: number | null;
  bankToBaseExchangeRate?: number | null;
  fromAccount?: number | null;
  toAccount?: number | null;
  fromBankCurrency?: string | null;
  toBankCurrency?: string | null;
  transferType?: string | null;
  transferNumber?: string | null;
  chequeDate?: string | null;
}

/** A journal as it is sent; a new one has neither id nor code. */
export interface JournalBody extends Omit<JournalEntry, 'id' | 'jeCode' | 'lineItems'> {
  id: number | null;
  jeCode: string | null;
  lineItems: (Omit<JournalLine, 'amount'> & { amount?: number | string | null })[];
}

export const fetchLimitPerPage = 20;

/** "CREDIT" in any case is credit, all else debit. Each side keeps its order. */
export function splitLines<Line extends Pick<JournalLine, 'cdType'>>(lines: Line[] | null | undefined): Record<Side, Line[]> {
  const sides: Record<Side, Line[]> = { DEBIT: [], CREDIT: [] };
  for (const line of lines ?? []) sides[line.cdType?.toUpperCase() === 'CREDIT' ? 'CREDIT' : 'DEBIT'].push(line);
  return sides;
}

/** The sides of a stored journal. A transfer's first line receives the money and the second gives it, whatever they are called. */
export function sidesOf({ type, lineItems }: Pick<JournalEntry, 'type' | 'lineItems'>): Record<Side, JournalLine[]> {
  if (type !== JournalEntryType.BANK_TRANSFER) return splitLines(lineItems);
  return { DEBIT: lineItems?.slice(0, 1) ?? [], CREDIT: lineItems?.slice(1) ?? [] };
}

export const totalOf = (lines: JournalLine[]) => sumOf(lines, ({ amount }) => amount);
