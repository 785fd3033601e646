import type { Fields, Store } from './store';

/** A line of a closing's journal. It names its account as people do. */
export interface ClosingLine {
  accountName: string;
  accountAmount: number;
  cdType: string;
}

export interface Closing extends Fields {
  name: string;
  fromDate: string;
  toDate: string;
  fySettings?: ClosingSettings;
  fyJEData?: ClosingLine[];
}

interface ClosingSettings extends Fields {
  retainedEarningAccount?: string | null;
}

/** What their journals are of. */
export const closingType = 'YEAR_CLOSING';

export const closingsOf = (records: Store, tenantId: number) => records.collection<Closing>('closings', tenantId);
export const closingSettingsOf = (records: Store, tenantId: number) => records.collection<ClosingSettings>('closingSettings', tenantId);
