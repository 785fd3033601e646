import { found, Refusal } from './refusal';
import { type Numbering, Sequences } from './sequences';
import type { Fields, Row, Store } from './store';

export interface Contact extends Fields, Numbering {
  name: string;
  documentSequenceCode?: string;
  emailId?: string;
  contactNumber?: string;
  currencyCode?: string;
  paymentTermCode?: string;
  customer?: boolean;
  vendor?: boolean;
}

export interface PaymentTerm {
  termName: string;
  termDays: number;
  systemGenerated: boolean;
}

export interface TdsRate {
  natureOfPayment: string;
  deducteeType: string;
  resident: boolean;
  tdsRate: number;
  /** DD-MM-YYYY */
  applicableFromDate: string;
  tdsAccountPayable?: string;
  thresholdLimit?: number;
}

export const contactsOf = (records: Store, tenantId: number) => records.collection<Contact>('contacts', tenantId);
/** Their ids begin at 2, so that the third, "NET 30", has the 4 on which the app relies. */
export const paymentTermsOf = (records: Store, tenantId: number) => records.collection<PaymentTerm>('paymentTerms', tenantId, 2);
export const businessUnitsOf = (records: Store, tenantId: number) => records.collection<{ businessUnitName: string }>('businessUnits', tenantId);
export const deducteeTypesOf = (records: Store, tenantId: number) => records.collection<{ code: string; type: string }>('deducteeTypes', tenantId);
export const tdsRatesOf = (records: Store, tenantId: number) => records.collection<TdsRate>('tdsRates', tenantId);

/** A contact is a customer and a vendor unless it says otherwise. A format numbers it, whatever number came with it. */
export function addContact(records: Store, tenantId: number, sent: Contact): Row<Contact> {
  const contacts = contactsOf(records, tenantId);
  const { code: _code, ...fields } = checked(sent);
  const numbering = sent.sequenceFormat ? { sequenceFormat: sent.sequenceFormat } : sent;
  const isTaken = (number: string) => contacts.rows.some((other) => other.documentSequenceCode === number);
  const documentSequenceCode = new Sequences(records, tenantId).take('CONTACT', numbering, isTaken);
  return contacts.add({ customer: true, vendor: true, ...fields, status: 'ACTIVE', documentSequenceCode });
}

/** What is not sent is gone afterwards. */
export function replaceContact(records: Store, tenantId: number, id: string, sent: Contact): Row<Contact> {
  return found(contactsOf(records, tenantId).replace(id, checked(sent)), 'This contact does not exist.');
}

function checked({ taxExemptionNo, ...contact }: Contact): Contact {
  if (!contact.name?.trim()) throw new Refusal(400, 'A contact needs a name.');
  return contact.taxExempted ? { ...contact, taxExemptionNo: taxExemptionNo || 'EX-204518' } : contact;
}
