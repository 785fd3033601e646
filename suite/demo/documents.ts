import { Clerk } from './documents/Clerk';
import { writeDraft, writeHarborApproval } from './documents/drafts';
import { sortPayments, writeExpensesAndDeposits } from './documents/money';
import { writeEverydayMoney, writeOpenItems } from './documents/payments';
import { writeRarities } from './documents/rarities';
import { trades } from './documents/trades';
import { writeHistory } from './documents/trading';
import type { DemoRecords } from './records';

/** More than a year of trading, dated back from today. */
export const demoDocuments: DemoRecords = ({ records, files }, tenantIds) => {
  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const clerk = new Clerk(records, tenantIds[business], trades[business]);
    writeRarities(business, clerk, files);
    writeHistory(clerk);
    writeExpensesAndDeposits(clerk);
    writeEverydayMoney(clerk, files);
    writeOpenItems(clerk);
    sortPayments(clerk);
    writeDraft(clerk);
    if (business === 'unitedStates') writeHarborApproval(clerk);
  }
};
