/*
 * Opens the currency list for multiple selection with AED already ticked, and once more with a
 * search that finds nothing.
 */
import { CurrencyListSelectionType } from '@/features/settings/data/CurrencyListSelectionType';
import { signedIn } from '../guide/way';

const currencies = signedIn().open('CurrencyListScreen', {
  isCallbackType: CurrencyListSelectionType.MULTI_SELECTION,
  selectedItems: ['AED'],
  callbackData() {},
});

export default {
  'currencies to tick': currencies,
  'currencies, none found': currencies.type('searchBar', 'xyz'),
};
