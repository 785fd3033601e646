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

export interface PayableAccount {
  code: string;
  name?: string;
}

/** A rate of the tax that is deducted at source, as it is saved. */
export interface TdsRateBody {
  id?: number;
  natureOfPayment: string;
  resident: boolean;
  tdsRate: number;
  tdsAccountPayable: string;
  /** What is exempt in a year. */
  thresholdLimit: number;
  deducteeType: string;
  /** "DD-MM-YYYY" */
  applicableFromDate: string;
}

export type SavedTdsRate = TdsRateBody & { payableAccountData: PayableAccount };

/** What the form of a TDS rate starts with. */
export interface TdsRateData extends Partial<Omit<TdsRateBody, 'tdsAccountPayable'>> {
  /** Without it the residence and the deductee type are fixed. */
  allowEdit?: boolean;
  payableAccountData?: PayableAccount;
}
