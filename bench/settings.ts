/*
 * Opens three long pages around the settings: the currencies as they are, the units with 988 more,
 * and a contact form with 50 custom fields.
 */
import { signedIn } from '../e2e/guide/way';
import { addCustomField } from '../suite/engines/customFields';

const currencies = signedIn().open('SettingsMainScreen').tap('setting_Currency');

const units = signedIn()
  .given(({ multiply }) => multiply('units', 988, (index) => ({ name: `Crate ${index}`, description: `Holds ${index % 48} bottles` })))
  .open('SettingsMainScreen')
  .tap('setting_UOM');

/**
 * One array supplies both the fields' definitions and the contact's values, so that their codes
 * match; note0 is also the end of the typed input's id.
 */
const values = Array.from({ length: 50 }, (_, index) => ({ code: `note${index}`, label: `Note ${index}`, value: '' }));
const form = signedIn('unitedKingdom')
  .given(({ records, tenantId, first }) => {
    // A field must be defined for CONTACT before a contact's value can belong to it.
    for (const { code, label } of values) addCustomField(records, tenantId, { code, label, fieldType: 'TEXT', maxLength: '80', modules: ['CONTACT'] });
    first('contacts').customField = values;
  })
  .open('ContactForm', ({ first }) => ({ contactCode: first<{ code: string }>('contacts').code }));

export default {
  'managing all currencies': currencies,
  'searching all currencies': currencies.type('searchBar', 'dollar'),
  'opening 1000 units': units,
  'searching 1000 units': units.type('searchBar', 'crate 7'),
  'typing among 50 custom fields': form.type('textInputViewnote0', 'Leave it at the side gate'),
};
