import type { Contact } from './Contact';

/** Whether a contact is resident in India. One that doesn't say is, unless it has a DTAA rate, which only non-residents have. */
export function isResident({ resident, tdsInfoIndia }: Pick<Contact, 'resident' | 'tdsInfoIndia'>): boolean {
  return resident === undefined ? !tdsInfoIndia?.dttaApplicable : resident === true;
}
