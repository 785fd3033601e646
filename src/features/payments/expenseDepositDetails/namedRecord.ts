import { CurrencyUtils, roundToScale } from '@/core/format/money';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { MoneySide } from '@/features/documents/data/MoneySide';
import type { PaymentLine, PaymentRecord } from '@/features/documents/data/PaymentRecord';
import type { Tax } from '@/features/documents/data/tax/Tax';
import type { DetailsDesign } from './detailsDesigns';

/** Any other line settles a document, and its record is changed from that document. */
export const booksOnAccount = ({ kinds }: MoneySide, { documentType }: PaymentLine) =>
  documentType === 'GENERAL_LEDGER' || documentType === kinds.direct || documentType === kinds.advance;

/** What it comes to in the organisation's own currency. A payment of documents names its rate the other way round. */
export function totalInBase(side: MoneySide, { amount = 0, exchangeRate, ...record }: PaymentRecord) {
  const paysDocuments = record[side.linesKey]?.some((line) => !booksOnAccount(side, line));
  return paysDocuments ? roundToScale(amount * (exchangeRate || 1)) : CurrencyUtils.convertToBase(amount, exchangeRate || 1);
}

/** The record with what the look-ups have told so far, as it is shown and as the editor gets it. */
export function withNames({ side, keepsStoredNames }: DetailsDesign, record: PaymentRecord, accounts?: AccountName[], taxes?: Tax[]): PaymentRecord {
  const nameOf = (code?: string) => accounts?.find((account) => account.code === code)?.name;
  const lines = (record[side.linesKey] ?? []).map((line) => {
    const tax = taxes?.find(({ code }) => code === line.taxCode);
    const stored = keepsStoredNames || !accounts ? line.accountName : undefined;
    return { ...line, accountName: nameOf(line.documentCode) ?? stored, taxName: tax?.name, taxRate: tax?.percent };
  });
  const ownName = nameOf(record[side.accountKey]) ?? (keepsStoredNames ? record.accountName : undefined);
  return { ...record, [side.accountNameKey]: ownName, [side.linesKey]: lines };
}
