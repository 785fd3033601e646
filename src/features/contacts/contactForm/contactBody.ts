import { untouched } from '@/component/TaxForm/taxValues';
import { TokenManager } from '@/core/session/TokenManager';
import type { ChosenNumber } from '@/features/product/data/NumberPickerPresenter';
import type { Contact, ContactTax, TDSDetails } from '../data/Contact';
import { isResident } from '../data/isResident';
import { withoutLeadingZeros } from '../data/longNumbers';
import type { PaymentTerm } from '../data/PaymentTerm';
import { hasContactTDSComponent } from '../data/taxRules';
import { contactTaxLayouts } from '../tax/contactTaxLayouts';
import { ContactTDSLayoutIndia } from '../tds/ContactTDSLayoutIndia';
import { tdsValues } from '../tds/tdsDetails';
import { storedPhone } from './contactValues';

/** What a save sends: the whole record, with what the form has changed. A tax key without a value takes that field off the contact. */
export function contactBody(
  record: Contact,
  taxDetails: ContactTax | undefined,
  tdsDetails: TDSDetails | undefined,
  term: PaymentTerm | undefined,
  currency: string | undefined,
): Contact {
  const body = { ...record, ...taxDetails, ...(tdsDetails && { tdsInfoIndia: tdsDetails }) };
  return withoutLeadingZeros({ ...body, paymentTermCode: term && String(term.id), currencyCode: currency });
}

/** What a save would send if the user had changed nothing. */
export function unchangedBody(contact: Contact): Contact {
  const code = TokenManager.shared().getTaxComplianceCode();
  const tds = hasContactTDSComponent() ? untouched(ContactTDSLayoutIndia, tdsValues(contact.tdsInfoIndia, isResident(contact))) : undefined;
  return {
    ...contact,
    contactNumber: storedPhone(contact.contactNumber),
    ...(code && untouched(contactTaxLayouts[code], contact)),
    ...(tds && { tdsInfoIndia: tds }),
  };
}

/** How a new contact asks for its number. Where the user has left the field alone, the server takes its default format. */
export function numbering({ source, code, formatId }: ChosenNumber): Contact {
  if (source === 'default' || !code.trim()) return {};
  return { documentSequenceCode: code, sequenceFormat: source === 'picked' ? formatId : undefined };
}
