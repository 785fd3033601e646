import type { Ref } from 'react';
import { TaxForm, type TaxFormHandle } from '@/component/TaxForm/TaxForm';
import type { Contact, TDSDetails } from '../data/Contact';
import { ContactTDSLayoutIndia } from './ContactTDSLayoutIndia';
import { type TDSValues, tdsValues } from './tdsDetails';

interface ContactTDSLayoutProps {
  ref?: Ref<TaxFormHandle<TDSValues, TDSDetails>>;
  /** As it is stored. The section starts from it. */
  contact: Contact;
  /** As the tax section has it now. */
  isResident: boolean;
}

/** How India's tax deducted at source applies to the contact. */
export function ContactTDSLayout({ ref, contact, isResident }: ContactTDSLayoutProps) {
  return <TaxForm ref={ref} layout={ContactTDSLayoutIndia} record={tdsValues(contact.tdsInfoIndia, isResident)} allowEdit />;
}
