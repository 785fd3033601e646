import { checkCustomFields } from '@/component/customFields/data/validation';
import type { FormDesign } from '@/component/form/FormModel';
import { type Form, required } from '@/component/form/useForm';
import { AppConstants } from '@/core/constants/AppConstants';
import { getCountryData, getCountryInfo } from '@/core/constants/countries';
import { getCurrencyCode } from '@/core/format/money';
import { ungroupedNumber } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { validateEmail } from '@/features/auth/data/validators';
import type { Contact, ContactTax, TDSDetails } from '../data/Contact';
import { defaultPaymentTerm, type PaymentTerm } from '../data/PaymentTerm';
import { hasContactTaxComponent, ignoreAddressValidation } from '../data/taxRules';

/** The record as it is being edited, and the term that its `paymentTermCode` will be made from. */
export type ContactValues = Contact & { chosenTerm?: PaymentTerm };

export interface ContactSections {
  tax: ContactTax;
  tds: TDSDetails;
}

export type ContactForm = Form<ContactValues, ContactSections>;

export const newContact = (name?: string): ContactValues => ({ name, currencyCode: getCurrencyCode(), chosenTerm: defaultPaymentTerm });

export const organisationCountry = () => TokenManager.shared().getSelectedTenant()?.country ?? '';

/** Whose dialling code stands beside the phone number. */
export const phoneCountry = () => getCountryInfo(organisationCountry().toUpperCase()) ?? getCountryData()[0];

export const hasOwnDialCode = (phone?: string | null) => !!phone?.trim().startsWith('+');

/** As it is stored: other clients know India's numbers by their ten digits alone. */
export const storedPhone = (phone?: string | null) => phone && ungroupedNumber(phone, phoneCountry()?.code);

/** In the order in which they run. A fault with a title is an alert; the others stand under their fields. */
export const contactChecks = (): FormDesign<ContactValues, ContactSections>['checks'] => ({
  name: required(strings('name_field_empty_error')),
  emailId: (email) => !!email?.trim() && validateEmail(email),
  contactNumber(phone) {
    const isChecked = !!phone?.trim() && phoneCountry()?.code === 'IN' && !hasOwnDialCode(phone);
    return isChecked && storedPhone(phone)?.length !== AppConstants.AllowedMobileNumberDigits && strings('contact_phone_invalid');
  },
  chosenTerm: (term) => !term && { title: '', message: strings('payment_term_is_empty_error') },
  customField: checkCustomFields,
  billingAddress(billing, { shippingAddress }) {
    const needed = hasContactTaxComponent() && !ignoreAddressValidation();
    return needed && !(billing?.length && shippingAddress?.length) && { title: strings('billing_and_shipping_address_required'), message: '' };
  },
});
