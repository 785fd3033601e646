import type { ChosenNumber } from '@/features/product/data/NumberPickerPresenter';
import type { Contact, ContactTax, TDSDetails } from '../data/Contact';
import type { PaymentTerm } from '../data/PaymentTerm';

/** What a save sends: the whole record, with what the form has changed. A tax key without a value takes that field off the contact. */
export function contactBody(
  record: Contact,
  taxDetails: ContactTax | undefined,
  tdsDetails: TDSDetails | undefined,
  term: PaymentTerm | undefined,
  currency: string | undefined,
): Contact {
  return { ...record, ...taxDetails, ...(tdsDetails && { tdsInfoIndia: tdsDetails }), paymentTermCode: term && String(term.id), currencyCode: currency };
}

/** How a new contact asks for its number. Where the user has left the field alone, the server takes its default format. */
export function numbering({ source, code, formatId }: ChosenNumber): Contact {
  if (source === 'default' || !code.trim()) return {};
  return { documentSequenceCode: code, sequenceFormat: source === 'picked' ? formatId : undefined };
}
