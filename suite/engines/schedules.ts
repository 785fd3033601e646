import type { Fields, Store } from './store';

export interface Schedule extends Fields {
  documentType: string;
  documentCode: string;
  active: boolean;
}

/** When documents and journals recur: one schedule for each. Nobody makes the copies. */
export const schedulesOf = (records: Store, tenantId: number) => records.collection<Schedule>('schedules', tenantId);

export const scheduleOf = (records: Store, tenantId: number, type: string | undefined, code: string) =>
  schedulesOf(records, tenantId).rows.find(({ documentType, documentCode }) => documentType === type && documentCode === code);
