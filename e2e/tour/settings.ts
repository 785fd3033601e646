/*
 * Names ways through the settings: currencies, units, payment terms, withheld and collected taxes,
 * tax rates and agencies. Most begin at the settings list and tap a row; agencies come from the
 * American organisation's list. Screens that return a choice are opened directly with a callback.
 * List entries usually lead through an action sheet to the form, so the item is tapped before its
 * action.
 */
import { CurrencyListSelectionType } from '@/features/settings/data/CurrencyListSelectionType';
import { signedIn } from '../guide/way';

/**
 * The edit id belongs to the sheet that opens on tapping an item, so it follows the item's name,
 * as in 'Gram', edit.
 */
const [rightButton, edit] = ['actionsHeaderRightButtonAction', 'bottomActionsItemAction_Edit'];

const settings = signedIn().open('SettingsMainScreen');
const american = signedIn('unitedStates').open('SettingsStack');
const currencies = settings.tap('setting_Currency');
/**
 * Unlike the currencies way above, this opens the list as a picker, with AED ticked beforehand and
 * a callback for the result.
 */
const toTick = signedIn().open('CurrencyListScreen', { isCallbackType: CurrencyListSelectionType.MULTI_SELECTION, selectedItems: ['AED'], callbackData() {} });
const units = settings.tap('setting_UOM');
const terms = settings.tap('setting_PaymentTerms');
const tds = settings.tap('setting_TDS');
const rates = tds.tap('setting_TDS_RATES');
const natures = tds.tap('setting_NATURE_INCOME_PAYMENT');
const taxes = settings.open('TaxListScreen');
const newTax = taxes.tap(rightButton);
const agencies = american.tap('setting_TAX_AGENCY');

/**
 * For 'new tax, refused' the same button id is tapped twice in all: first on the list to open the
 * form, then on the form to save it with nothing filled in.
 */
export default {
  list: settings,
  'list, United States': american,
  'list, a switch asks': settings.tap('settingSwitch_FILTER_ACCOUNTING_SETTING'),
  'list, a switch moved': settings.tap('settingSwitch_NEGATIVE_INVENTORY', 'Confirm'),
  'negative inventory': settings.open('NegativeInventoryScreen'),

  currencies,
  'currencies, one ticked': currencies.type('searchBar', 'dollar').tap('currencyCheck_CAD'),
  'currencies, one activated': currencies.tap('currencyCheck_AFN', rightButton),
  'currencies, frequency': currencies.tap('updateFrequencySelectTextAction'),
  'exchange rate': currencies.type('searchBar', 'usd').tap('currency_USD'),
  'currencies to tick': toTick,
  'currencies, none found': toTick.type('searchBar', 'xyz'),
  'currency to pick': signedIn().open('CurrencyListScreen', { isCallbackType: CurrencyListSelectionType.SINGLE_SELECTION, callbackData() {} }),

  units,
  'units, actions': units.tap('Gram'),
  'units, deletion asks': units.tap('Gram', 'bottomActionsItemAction_Delete'),
  unit: units.tap('Gram', edit),
  terms,
  'new term': terms.tap(rightButton),

  TCS: settings.tap('setting_TCS'),
  TDS: tds,
  'TDS rates': rates,
  'TDS rates, actions': rates.tap('Purchase of goods'),
  'TDS rate': rates.tap('Purchase of goods', edit),
  'natures of payment': natures,
  'new nature of payment': natures.tap(rightButton),
  'deductee types': tds.tap('setting_DEDUCTEE_TYPE'),

  taxes,
  'new tax, refused': newTax.tap(rightButton),
  'new tax, type': newTax.tap('taxTypeSelectTextAction'),
  agencies,
  'new agency': agencies.tap(rightButton).type('agency', 'new'),
  'agencies, actions': agencies.tap('Florida'),
  agency: agencies.tap('California', edit),
  'agency, start date': agencies.tap('California', edit, 'startDateSelectTextAction'),
};
