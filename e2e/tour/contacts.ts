/*
 * Ways through the contact list and the contact form as it looks in different countries. Three
 * demo businesses supply stored contacts for India, the United Kingdom and the United States. For
 * the other countries a business is moved there first, since the form's fields depend on where the
 * business is.
 */
import type { DemoPersonName } from '../../suite/demo/demo';
import { contactsOf } from '../../suite/engines/contacts';
import { signedIn } from '../guide/way';

/**
 * Reached without any change to the data, so the list shows the demo contacts; 'list, empty'
 * clears them before it opens the same stack.
 */
const list = signedIn().open('ContactsStack');
const form = signedIn().open('ContactFormScreen');

/**
 * Finds the contact by name in that person's business and opens the form with its code. The lookup
 * runs when the way is walked, and the name must be one that this business has: 'Severn
 * Landscapes' is asked of unitedKingdom.
 */
const stored = (person: DemoPersonName, name: string) =>
  signedIn(person).open('ContactForm', ({ first }) => ({ contactCode: first<{ code: string }>('contacts', { name }).code }));
const withCertificate = stored('india', 'Periyar Freight Carriers');
const british = stored('unitedKingdom', 'Severn Landscapes');
/**
 * This contact serves twice, for the form as it stands and for the list of exemption reasons
 * opened from it.
 */
const exempt = stored('unitedStates', 'Bayview Youth Riders');

/** Harbor Bikes, moved to a country that has no demo business. */
const formIn = (country: string) =>
  signedIn('unitedStates')
    .given(({ moveTo }) => moveTo(country, { peppolOptIn: true }))
    .open('ContactFormScreen', { preFillName: 'Acme Trading' });
/**
 * The switch is turned on before the two ways that follow from here: one saves the form, the other
 * opens the business units. The name is already filled in by formIn, so the refusal or success of
 * saving doesn't hang on an empty name.
 */
const government = formIn('SG').tap('singaporeGovtSingleTextSwitch');

export default {
  list,
  'list, none found': list.type('searchBar', 'xyz'),
  'list, empty': signedIn()
    .given(({ records, tenantId }) => contactsOf(records, tenantId).rows.splice(0))
    .open('ContactsStack'),
  'form, new': form,
  'form, refused': form.tap('Save'),
  'form, its end': form.scroll(),
  'form, number formats': form.tap('contactNumberFormatAction'),
  'form, TDS certificate': withCertificate.do((page) => page.getByTestId('noDeductionReason').scrollIntoViewIfNeeded()),
  'form, deductee types': withCertificate.tap('deducteeType'),
  'form, reasons for no deduction': withCertificate.tap('noDeductionReason'),
  'form, DTAA': stored('india', 'Thames Brand Studio').do((page) => page.getByTestId('textInputViewspecialRate').scrollIntoViewIfNeeded()),
  'form, payment terms': form.tap('paymentTermCode'),
  'form, currencies': form.tap('currencyCode'),
  'form, United States': exempt,
  'form, United Kingdom': british,
  'form, default tax': british.tap('ukDefaultSalesTaxRate'),
  'form, Emirates': formIn('AE').tap('taxTreatment'),
  'form, Indonesia': formIn('ID'),
  'form, Malaysia': formIn('MY').tap('exemptionCertificateMalaysiaSingleTextSwitch'),
  'form, Philippines': formIn('PH'),
  'form, Singapore': government.tap('Save'),
  'form, business units': government.tap('businessUnit'),
  'form, Australia': formIn('AU'),
  'form, New Zealand': formIn('NZ'),
  'form, Canada': formIn('CA'),
  'GST treatments': form.tap('gstTreatment'),
  'exemption reasons': exempt.tap('taxExemptionReason'),
  accounts: form.tap('receivableAccountCode'),
  'new deductee type': signedIn().open('AddDeducteeTypeScreen'),
};
