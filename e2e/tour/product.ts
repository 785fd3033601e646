/*
 * Names ways through the product list, its search and report, de-listing, and the product number
 * format. The list is opened by several people, so that it is seen under other countries, roles
 * and an empty stock. The format screen is opened directly, with and without an existing format.
 */
import { signedIn } from '../guide/way';

const list = signedIn().open('ProductStack');
const search = list.tap('actionsHeaderRightButton2Action');
const report = list.tap('actionsHeaderRightButton3Action');
/**
 * Both products are ticked but not yet de-listed; 'list, after de-listing' adds the final tap.
 */
const selecting = list.tap('De-list', 'Masala Chai Blend 250 g', 'Munnar Green Tea 100 g');
const format = signedIn().open('CustomNumberFormatScreen', { module: 'PRODUCT', updateNumberFormat() {} });
/**
 * The sample is consistent in itself: prefix P and length 4 fit P-0026. The const assertion keeps
 * values such as 'PRODUCT' as literal types.
 */
const stored = { id: 1, module: 'PRODUCT', application: 'ERP', sequenceCode: 'P-0026', prefix: 'P', sequenceLength: 4, isDefault: true } as const;

export default {
  list,
  'list, its end': list.scroll(),
  'list, United States': signedIn('unitedStates').open('ProductStack'),
  'list, United Kingdom': signedIn('unitedKingdom').open('ProductStack'),
  'list, auditor': signedIn('auditor').open('ProductStack'),
  'list, no products': signedIn('bookkeeper').open('ProductStack'),
  'list, de-listed': list.tap('De-listed'),
  'list, selecting': selecting,
  'list, after de-listing': selecting.tap('De-list products'),
  search,
  'search, found': search.type('searchBar', 'tea'),
  'search, none found': search.type('searchBar', 'xyz'),
  report,
  'report, month': report.tap('Current Month'),
  'number format': format.type('textInputViewPrefix', 'TEA').type('textInputViewDigits', '0'),
  'number format, separators': format.tap('prefixSeparatorSelectTextAction'),
  'number format, stored': signedIn().open('CustomNumberFormatScreen', { module: 'PRODUCT', editItem: stored, updateNumberFormat() {} }),
};
