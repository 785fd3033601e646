/*
 * Opens the choice of countries with a callback that does nothing, then scrolls or searches it.
 */
import { signedIn } from '../e2e/guide/way';

const countries = signedIn().open('SelectCountryScreen', { countryCallback() {} });

export default {
  'scrolling all countries': countries.scroll(),
  'searching the countries': countries.type('searchBar', 'united'),
};
