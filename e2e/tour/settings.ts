import { CurrencyListSelectionType } from '@/features/settings/data/CurrencyListSelectionType';
import { signedIn } from '../guide/way';

const [rightButton, edit] = ['actionsHeaderRightButtonAction', 'bottomActionsItemAction_Edit'];

const settings = signedIn().open('SettingsMainScreen');
const american = signedIn('unitedStates').open('SettingsStack');
const currencies = settings.tap('setting_Currency');
const toTick = signedIn().open('CurrencyListScreen', { isCallbackType: CurrencyListSelectionType.MULTI_SELECTION, selectedItems: ['AED'], callbackData() {} });
const units = settings.tap('setting_UOM');
const terms = settings.tap('setting_PaymentTerms');
const tds = settings.tap('setting_TDS');
const natures = tds.tap('setting_NATURE_INCOME_PAYMENT');
const taxes = settings.open('TaxListScreen');
const agencies = american.tap('setting_TAX_AGENCY');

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
  unit: units.tap('Gram', edit),
  terms,
  'new term': terms.tap(rightButton),

  TDS: tds,
  'TDS rates': tds.tap('setting_TDS_RATES'),
  'natures of payment': natures,
  'new nature of payment': natures.tap(rightButton),
  'deductee types': tds.tap('setting_DEDUCTEE_TYPE'),

  taxes,
  'new tax, refused': taxes.tap(rightButton, rightButton),
  agencies,
  'new agency': agencies.tap(rightButton).type('agency', 'new'),
  agency: agencies.tap('California', edit),
};
