import { signedIn } from '../e2e/guide/way';

const currencies = signedIn().open('SettingsMainScreen').tap('setting_Currency');

const units = signedIn()
  .given(({ multiply }) => multiply('units', 988, (index) => ({ name: `Crate ${index}`, description: `Holds ${index % 48} bottles` })))
  .open('SettingsMainScreen')
  .tap('setting_UOM');

export default {
  'managing all currencies': currencies,
  'searching all currencies': currencies.type('searchBar', 'dollar'),
  'opening 1000 units': units,
  'searching 1000 units': units.type('searchBar', 'crate 7'),
};
