/** An account of the chart. */
export interface Account {
  id: number;
  /** What other records refer to it by. */
  code: string;
  /** The code that the user gave it. */
  accountCode?: string | null;
  name: string;
  description?: string | null;
  accountGroup?: string | null;
  accountGroupId?: number | null;
  accountNature?: string | null;
  currency?: string | null;
  exchangeRate?: number | null;
  status?: string | null;
  taxCode?: string | null;
  /** India: tax is deducted at source from what is booked here. */
  isTdsApplicable?: boolean | null;
  natureOfIncomePayment?: string | null;
}

/** Asks for the accounts of the groups named in `data`. */
export interface AccountsByGroups {
  url?: string;
  data: string[];
}
