import { addContact } from '../engines/contacts';
import { financeAccounts } from '../reference/accounts';
import { businesses } from './businesses';
import { indianContacts } from './contacts/india';
import { britishContacts } from './contacts/unitedKingdom';
import { americanContacts } from './contacts/unitedStates';
import type { DemoRecords } from './records';

const lists = { india: indianContacts, unitedStates: americanContacts, unitedKingdom: britishContacts };

/** Lists show the newest first, so the contacts are added from the end: they then stand as they are written. */
export const demoContacts: DemoRecords = ({ records }, tenantIds) => {
  const { payableAccountCode, receivableAccountCode } = financeAccounts;
  for (const business of ['india', 'unitedStates', 'unitedKingdom'] as const) {
    const usual = { currencyCode: businesses[business].form.currency, paymentTermCode: '4', payableAccountCode, receivableAccountCode };
    for (const contact of lists[business]().toReversed()) addContact(records, tenantIds[business], { ...usual, ...contact });
  }
};
