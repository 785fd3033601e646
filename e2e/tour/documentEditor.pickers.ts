/*
 * Ways through the pickers that a document's editor opens: items, currencies, and the rates for
 * TCS and TDS. The screens are opened directly, so the parameters stand in for the editor, and the
 * callbacks that would report a choice to it do nothing.
 */
import { AppModules } from '@/core/constants/AppModules';
import type { TcsRate } from '@/features/documentEditor/data/indiaTaxes';
import type { SearchItemParams } from '@/features/documentEditor/data/itemSearch';
import { signedIn } from '../guide/way';

/**
 * Supplies the callback that the screen expects. As params is spread after it, a caller can still
 * pass one of its own.
 */
const search = (params: SearchItemParams) => signedIn().open('SearchItemScreen', { callback() {}, ...params });
const customers = search({ type: AppModules.Customer, displayAddOption: true });
const codes = search({ type: AppModules.ProductHsnSacCodes, filterType: 'hsn', searchPlaceHolder: 'HSN code', noDataText: 'Type a code or a word' });

/**
 * The rate is about 0.01204, a long fraction whose inverse is the short 83.0625.
 */
const currencies = signedIn().open('CurrencyChooser', { docCurrency: 'USD', exchangeRate: 1 / 83.0625, onSetCurrency() {} });
const tcs = signedIn().open('TcsSetupScreen');
const newTcs = tcs.tap('actionsHeaderRightButtonAction');

/**
 * The ways differ just in the nature of the payment, which decides whether a rate is found for the
 * line. The subtotal of 45000, the resident company and the date stay the same, so nothing else
 * can account for a difference between them.
 */
const tds = (natureOfIncomePayment: string) =>
  signedIn().open('TDSCalculationScreen', {
    document: { subTotal: 45000, account: { code: 'rent', name: 'Rent', natureOfIncomePayment } },
    contact: { resident: true, tdsInfoIndia: { deducteeType: 'Company' } },
    extraData: { type: AppModules.PurchaseInvoiceExpense, documentDate: '01-06-2026' },
    callback() {},
  });
/**
 * No rate is found for dividends, and so the screen offers tdsAddRate, which a later way taps.
 * newTdsRate opens the form for a rate by itself, without a line behind it.
 */
const noTdsRate = tds('Dividends');
const newTdsRate = signedIn().open('AddNewTDSRatesScreen');

export default {
  customers,
  'customers, none found': customers.type('searchItemSearchBar', 'xyz'),
  products: search({ type: AppModules.Product, searchPlaceHolder: 'Search products', alwaysDisplayAddOption: true, addNewBtnText: 'Add a new product' }),
  'products, page by page': signedIn().open('SearchItemPaginationScreen', { type: AppModules.Product, searchPlaceHolder: 'Search products' }).scroll(),
  accounts: search({
    type: AppModules.Accounts,
    searchPlaceHolder: 'Search accounts',
    useSectionList: true,
    localFilterOnly: true,
    sortPriority: ['Income', 'Other Income'],
  }),
  'HSN codes': codes,
  'HSN codes, found': codes.type('searchItemSearchBar', 'tea'),
  currencies,
  'TCS rates': tcs,
  'TCS rate, new': newTcs,
  'TCS rate, natures': newTcs.tap('tcsNatureSelectTextAction'),
  'TCS rate, stored': signedIn().open('CreateTcsScreen', async ({ first, ask, tenantId }) => ({
    initialData: first('tcsRates') as TcsRate,
    tcsNature: await ask(`v1/tenants/${tenantId}/settings/tcs/nature`),
    callbackRefresh() {},
  })),
  'TDS of a line': tds('Rent of land, buildings or furniture'),
  'TDS of a line, no rate': noTdsRate,
  'TDS rate, for a line': noTdsRate.tap('tdsAddRate'),
  'TDS rate, new': newTdsRate,
  'TDS rate, deductee types': newTdsRate.tap('tdsDeducteeTypeSelectTextAction'),
};
