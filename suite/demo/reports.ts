import { accountsOf, addOpening } from '../engines/accounts';
import { found } from '../engines/refusal';
import { trades } from './documents/trades';
import type { DemoRecords } from './records';

/** Gives the balance sheet a line in every group, and one business opening balances that don't agree. */
export const demoReports: DemoRecords = ({ records }, tenantIds) => {
  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const account = (wanted: string) => found(accountsOf(records, tenantIds[business]).rows.find(({ name }) => name === wanted));
    const advances = 15 * trades[business].pettyCash;
    addOpening(account('Customer Advances'), -advances);
    addOpening(account('Current Account'), advances + (business === 'unitedKingdom' ? 250 : 0));
  }
};
