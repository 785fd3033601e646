/*
 * Writes the trading documents of each business in trades. One Clerk, bound to the business's
 * records, tenant and trade, passes through all the writers, so later steps can work on what
 * earlier ones left. Two steps at the end belong to a single business each.
 */
import { Clerk } from './documents/Clerk';
import { writeDraft, writeHarborApproval } from './documents/drafts';
import { sortPayments, writeExpensesAndDeposits } from './documents/money';
import { writeMovements } from './documents/movements';
import { writeEverydayMoney, writeOpenItems } from './documents/payments';
import { writeWarehouseWork } from './documents/pickPackShip';
import { writeRarities } from './documents/rarities';
import { trades } from './documents/trades';
import { writeHistory } from './documents/trading';
import type { DemoRecords } from './records';

/** Two of three invoices name who looks after the customer, in a custom field. */
function noteManagers(clerk: Clerk) {
  for (const [turn, invoice] of clerk.documents.of('SALES_INVOICE').entries()) {
    // Goes by the remainder: invoice 0 gets nothing, 1 Tom Ashworth, 2 Asha Nair, 3 nothing again.
    // Both names are options of the accountManager field.
    const value = [undefined, 'Tom Ashworth', 'Asha Nair'][turn % 3];
    if (value) invoice.customField = [{ code: 'accountManager', label: 'Account manager', module: 'INVOICE', value }];
  }
}

/** More than a year of trading, dated back from today. */
export const demoDocuments: DemoRecords = ({ records, files }, tenantIds) => {
  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const clerk = new Clerk(records, tenantIds[business], trades[business]);
    writeRarities(business, clerk, files);
    writeWarehouseWork(business, clerk);
    writeMovements(business, clerk);
    writeHistory(clerk);
    writeExpensesAndDeposits(clerk);
    writeEverydayMoney(clerk, files);
    writeOpenItems(clerk);
    sortPayments(clerk);
    writeDraft(clerk);
    // Comes after the writers above because it changes only invoices that exist by then. The field
    // it fills is defined for this business alone.
    if (business === 'unitedKingdom') noteManagers(clerk);
    if (business === 'unitedStates') writeHarborApproval(clerk);
  }
};
