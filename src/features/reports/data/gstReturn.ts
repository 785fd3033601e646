/*
 * Reshapes GST rows into the records of a report: `toGSTReport` runs each row through
 * `parseRecord`, keeping order and amounts.
 */
import type { Members } from './FinanceReport';

type Figures = Members<'displayName', string> &
  Members<'igstAmount' | 'cgstAmount' | 'sgstAmount' | 'cessAmount' | 'totalAmount' | 'totalTaxableAmount', number>;

export type GSTRow = Figures & Members<'description', string>;
export type GSTRecord = Figures & Members<'descriptionText', string>;

export interface GSTReport {
  records: GSTRecord[];
}

/**
 * Naming the members one by one leaves out whatever else a row carries; only `description` changes
 * its name.
 */
function parseRecord({ displayName, description, igstAmount, cgstAmount, sgstAmount, cessAmount, totalAmount, totalTaxableAmount }: GSTRow): GSTRecord {
  return { displayName, descriptionText: description, igstAmount, cgstAmount, sgstAmount, cessAmount, totalAmount, totalTaxableAmount };
}

export const toGSTReport = (rows: GSTRow[]): GSTReport => ({ records: rows.map(parseRecord) });
