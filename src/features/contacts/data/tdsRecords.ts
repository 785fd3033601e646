export interface DeducteeType {
  id?: number;
  code: string;
  /** The name, by which contacts and rates refer to it. */
  type: string;
}

/** The rate for a nature of payment, a residency and a deductee type, from a day on. */
export interface TDSRate {
  id?: number;
  natureOfPayment: string;
  resident: boolean;
  tdsRate: number;
  /** The code of an account. */
  tdsAccountPayable: string;
  /** The basic exemption per year. */
  thresholdLimit: number;
  deducteeType: string;
  /** DD-MM-YYYY */
  applicableFromDate: string;
}

export interface TDSRateQuery {
  deducteeType?: string;
  documentDate?: string;
  natureOfPayment?: string;
  /** As `isResident` tells it. */
  resident: boolean;
}
