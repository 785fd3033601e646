import { type AccountLine, getDocumentKey, newLocalId } from '@/component/accountLines/AccountLine';
import { getDateFromDDMMYYString, getMaxOfTodayOrBBDate, toServerFormat } from '@/core/format/dates';
import { CurrencyUtils, getCurrencyCode } from '@/core/format/money';
import { sumOf, toAmount } from '@/core/format/quantity';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { Tax } from '@/features/documents/data/tax/Tax';
import type { ConvertTyped } from '@/features/settings/data/DocumentCurrency';
import type { Note, NoteDesign, NoteLine, NoteListRow } from './notes';

export interface NoteFormLine extends AccountLine, NoteLine {
  taxRate?: number;
  /** The tax amount as it was typed, until it is worked out from the rate again. */
  taxText?: string;
  amountInBaseCurrency?: number;
}

export interface NoteForm {
  contact?: { code?: string; documentSequenceCode?: string; name?: string; address?: string | null; currencyCode?: string };
  date: Date;
  currencyCode: string;
  exchangeRate: number;
  accountItems: NoteFormLine[];
  memo?: string | null;
}

/** Nothing is rounded: only the display does that. */
function withTotal(line: NoteFormLine): NoteFormLine {
  const paymentAmount = toAmount(line.amount) + toAmount(line.taxAmount);
  return { ...line, paymentAmount, totalAmount: paymentAmount };
}

export const getDefaultItem = () => withTotal({ _localId: newLocalId(), amount: 0, taxAmount: 0 });

export const getAccountItems = ({ lineItems }: NoteListRow) => (lineItems ?? []).map((line) => withTotal({ ...line, _localId: newLocalId() }));

export const totalOf = (lines: NoteFormLine[]) => sumOf(lines, ({ paymentAmount }) => paymentAmount);

export function startValues(note?: NoteListRow): NoteForm {
  if (!note) return { date: getMaxOfTodayOrBBDate(), currencyCode: getCurrencyCode(), exchangeRate: 1, accountItems: [getDefaultItem()] };
  const lines = getAccountItems(note);
  return {
    contact: { code: note.contactCode, name: note.contactName, address: note.contact?.address },
    date: getDateFromDDMMYYString(note.documentDate),
    currencyCode: note.currency || getCurrencyCode(),
    exchangeRate: note.exchangeRate || 1,
    accountItems: lines.length ? lines : [getDefaultItem()],
    memo: note.memo,
  };
}

/** The tax is what was typed for it, else what the rate gives. A tax whose rate isn't known keeps its amount. */
export function recompute(line: NoteFormLine, typedTax?: string): NoteFormLine {
  if (typedTax !== undefined) return withTotal({ ...line, taxText: typedTax, taxAmount: toAmount(typedTax) });
  if (line.taxCode && line.taxRate === undefined) return withTotal(line);
  return withTotal({ ...line, taxText: undefined, taxAmount: (toAmount(line.amount) * (line.taxRate ?? 0)) / 100 });
}

export const updateAmountPerExchangeRate = (lines: NoteFormLine[], rate?: number) =>
  lines.map((line) => withTotal({ ...line, amount: CurrencyUtils.convertFromBase(line.amountInBaseCurrency ?? 0, rate || 1) }));

/** Lines that were typed in another currency. What has been typed since is in this one. */
export const withConverted = (lines: NoteFormLine[], typed: NoteFormLine[], convert: ConvertTyped) =>
  lines.map((line) => {
    const before = typed.find((other) => getDocumentKey(other) === getDocumentKey(line));
    if (!before || before.amount !== line.amount || before.taxText !== line.taxText) return line;
    return recompute({ ...line, amount: convert(line.amount) }, convert(line.taxText));
  });

export const withAccountNames = (lines: NoteFormLine[], accounts: AccountName[]) =>
  lines.map((line) => ({ ...line, accountName: accounts.find(({ code }) => code === line.accountCode)?.name ?? line.accountName }));

/** A stored tax amount stays, unless the line's amount was typed over while its rate was still being looked up. */
export const withTaxes = (lines: NoteFormLine[], taxes: Tax[], stored: NoteLine[]) =>
  lines.map((line) => {
    const tax = line.taxRate === undefined && taxes.find(({ code }) => code === line.taxCode);
    if (!tax) return line;
    const named = { ...line, taxName: tax.name, taxRate: tax.percent };
    return line.taxText === undefined && line.amount !== stored.find(({ id }) => id === line.id)?.amount ? recompute(named) : named;
  });

const getNewItem = ({ accountCode, amount, taxCode, taxAmount }: NoteFormLine): NoteLine => ({ accountCode, amount, taxCode, taxAmount });

const headOf = ({ type, dateKey }: NoteDesign, { contact, date, currencyCode, exchangeRate }: NoteForm): Note => ({
  contact: { name: contact?.name, address: contact?.address || 'N/A' },
  contactCode: contact?.code,
  [dateKey]: toServerFormat(date),
  type,
  currency: currencyCode,
  currencyExchangeRate: exchangeRate,
});

export function createBody(design: NoteDesign, form: NoteForm): Note {
  const total = totalOf(form.accountItems);
  return {
    ...headOf(design, form),
    lineItems: form.accountItems.map(getNewItem),
    memo: form.memo,
    linkedDocuments: null,
    unitPriceGstInclusive: false,
    amount: total,
    amountDue: total,
  };
}

/** The row goes back whole, the words of its chip as their code, with the totals that it came with: the server works them out anew. */
export function updateBody(design: NoteDesign, form: NoteForm, row: NoteListRow): Note {
  const kept = form.accountItems.filter(({ id }) => id).map((line) => ({ ...row.lineItems?.find(({ id }) => id === line.id), ...getNewItem(line) }));
  const added = form.accountItems.filter(({ id }) => !id).map(getNewItem);
  const shown: NoteListRow = { ...row, expiryDate: design.type };
  return { ...shown, ...headOf(design, form), lineItems: [...kept, ...added], memo: form.memo, amountDue: row.dueAmount };
}
