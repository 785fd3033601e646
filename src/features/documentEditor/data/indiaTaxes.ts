import type { Contact } from '@/features/contacts/data/Contact';
import type { TDSRate } from '@/features/contacts/data/tdsRecords';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';

/** A rate of the tax that is collected at source. */
export interface TcsRate {
  id: number;
  taxName: string;
  ratePercentage: number;
  tcsCollectionNatureId: number | string;
  accountPayable: string;
  accountReceivable: string;
  /** The name of its nature of collection, which the list adds. */
  tcsCollectionName?: string;
}

export type TcsRateBody = Omit<TcsRate, 'id' | 'tcsCollectionName'>;

export interface TcsNature {
  id: number;
  name: string;
}

/** Where the accounts of a TCS rate are found in the chart. */
export const tcsAccountGroups = { payable: 'Other Current Liabilities', receivable: 'Other Current Assets' } as const;

export interface PayableAccount {
  code: string;
  name?: string;
}

export type SavedTdsRate = TDSRate & { payableAccountData: PayableAccount };

/** What the form of a TDS rate starts with. */
export interface TdsRateData extends Partial<Omit<TDSRate, 'tdsAccountPayable'>> {
  /** Without it the residence and the deductee type are fixed. */
  allowEdit?: boolean;
  payableAccountData?: PayableAccount;
}

export interface TdsCalculationParams {
  /** The line of a bill or an expense bill. */
  document: DocumentLine;
  /** The vendor. */
  contact: Pick<Contact, 'resident' | 'tdsInfoIndia'>;
  /** Of the document; the date is "DD-MM-YYYY". Without a currency the amounts carry the symbol of the organisation's own. */
  extraData: { type: string; documentDate: string; currencyCode?: string };
  /** Gets the line with its TDS. */
  callback(line: DocumentLine): void;
}
