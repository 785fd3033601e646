/*
 * Gives the line editor its labels, titles, actions and starting values, and a line its summary
 * rows. The choices depend on the item type, the side of the trade and the country's tax rules.
 * Nothing is stored here: texts are looked up at each call, and the country and currency symbol
 * come from the session unless the caller passes them.
 */
import { AppModules } from '@/core/constants/AppModules';
import { taxCountries, taxesIn } from '@/core/constants/countryRules';
import { convertCurrencyWithSymbol, currencyFormatForConversion, getCurrencySymbol } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from '../DocumentLine';
import type { DocumentContact } from '../embeddedRecords';
import type { TaxFactors } from '../tax/TaxCalculator';
import { createTaxFactor } from '../tax/TaxFactorProvider';
import { getDocumentItemPrice, getDocumentItemQuantity } from './quantities';

// What the line editor says and offers. An item type is `AppModules.Product` or `AppModules.Accounts`.

type CustomLabels = Record<string, string> | null | undefined;

/**
 * Any type but `Accounts` gets the product's labels. Accounts have no quantity, hence its empty
 * label.
 */
export function addDocumentItemFormLabel(itemType: string) {
  return itemType === AppModules.Accounts
    ? { name: strings('account_name'), description: strings('account_description'), amount: strings('amount'), quantity: '' }
    : { name: strings('product_name'), description: strings('product_desc'), amount: strings('unit_price'), quantity: strings('quantity') };
}

/**
 * `viewing` counts only together with `editing`; alone it still gives the "add" title. The text's
 * key is put together here, as in `view_account` or `add_product`, so a search for a whole key
 * won't find this use.
 */
export function addDocumentItemTitle(itemType: string, editing?: boolean, viewing?: boolean) {
  const opened = viewing ? 'view' : 'edit';
  return strings(`${editing ? opened : 'add'}_${itemType === AppModules.Accounts ? 'account' : 'product'}`);
}

/** The organisation's own word for a field such as "PRODUCTS.DISCOUNT", where it has one for this side. */
export function getFieldLabel(key: string, fallback: string, customLabels: CustomLabels, isSell: boolean) {
  // An empty label falls back too. For a sale the key looked up is "PRODUCTS.DISCOUNT.SELL".
  return customLabels?.[`${key}.${isSell ? 'SELL' : 'BUY'}`] || fallback;
}

export const DocumentItemActions = { EDIT_ITEM: 'EDIT_ITEM', DEDUCT_TDS: 'DEDUCT_TDS', DELETE_ITEM: 'DELETE_ITEM', CANCEL: 'CANCEL' } as const;

/**
 * The order here is the order in which the actions are offered.
 */
const actions = [
  [DocumentItemActions.EDIT_ITEM, 'edit_item'],
  [DocumentItemActions.DEDUCT_TDS, 'deduct_tds'],
  [DocumentItemActions.DELETE_ITEM, 'delete_item'],
  [DocumentItemActions.CANCEL, 'Cancel'],
] as const;

export function getDocumentItemActions(hasTds?: boolean) {
  return actions
    .filter(([action]) => hasTds || action !== DocumentItemActions.DEDUCT_TDS)
    .map(([action, label]) => ({ action, name: strings(label), isCancel: action === DocumentItemActions.CANCEL }));
}

/**
 * Accounts go by a flag of the country alone. For products split by state, a tax can be added
 * unless the line is explicitly exempt or the factors leave only cess; a missing line counts as
 * taxable. Elsewhere it takes the mark on the line, or a country whose tax doesn't come from a
 * service.
 */
export function hasAddTaxAction(
  itemType: string,
  line?: DocumentLine | null,
  factors?: TaxFactors,
  country = TokenManager.shared().getTaxComplianceCode(),
): boolean {
  if (itemType !== AppModules.Product) return taxCountries[country].taxesAccounts;
  const { splitByState, onlyMarked, byService } = taxesIn(country);
  if (splitByState) return line?.taxPreference !== false && !factors?.cessOnly;
  return onlyMarked ? !!line?.exemptedMalaysia : !byService;
}

/** What the editor's fields start with. */
export function getDocumentDetails(line: DocumentLine, itemType: string) {
  // An account line keeps its price in `amount`, not in `unitPrice`. Other types that aren't
  // products start empty.
  if (itemType === AppModules.Accounts) return { name: line.accountName, price: line.amount ?? 0, description: line.accountDescription, quantity: 0 };
  if (itemType !== AppModules.Product) return { name: '', price: 0, description: '', quantity: 0 };
  return { name: line.productName, price: getDocumentItemPrice(line), description: line.productDescription, quantity: getDocumentItemQuantity(line) };
}

/** "IGST: 18%", or with the amount where the user has typed it. */
const gstText = (part: 'igst' | 'sgst' | 'cgst') => (line: DocumentLine, symbol: string) =>
  `${strings(`${part}_colon`)} ${line.userSetTaxes ? convertCurrencyWithSymbol(line[`${part}Amount`], symbol) : `${withOwnPoint(line[`${part}Rate`] ?? 0)}%`}`;

/**
 * `gstText` forms its names from the part: `igst` reads `igstAmount`, `igstRate` and the text
 * `igst_colon`. Fields and texts have to keep that pattern.
 */
export const getIGSTData = gstText('igst');
export const getSGSTData = gstText('sgst');
export const getCGSTData = gstText('cgst');

export interface SummaryRow {
  key: string;
  /**
   * Empty or 0 where the row has no figure of its own to show; `hideValue` is true for those.
   */
  value: number | '';
  /** The key says it all. */
  hideValue: boolean;
}

/** The rows under a line. `symbol` is that of the line's amounts. */
export function getSummaryDetails(
  line: DocumentLine,
  isSell: boolean,
  contact?: DocumentContact | null,
  customLabels?: CustomLabels,
  symbol = getCurrencySymbol(),
): SummaryRow[] {
  // These three come first for every line, with 0 for a missing amount.
  const rows: SummaryRow[] = [
    { key: getFieldLabel('PRODUCTS.DISCOUNT', strings('Discount'), customLabels, isSell), value: line.totalDiscount ?? 0, hideValue: false },
    { key: strings('sub_total'), value: line.subTotal ?? 0, hideValue: false },
    { key: strings('total_tax_amount'), value: line.taxAmount ?? 0, hideValue: false },
  ];
  // An account line, or a product at a price of 0, has no tax rows.
  if (!line.unitPrice) return rows;
  const isExempt = createTaxFactor({ isSell, contact })?.cessOnly || line.taxPreference === false;
  // A rate that is missing or 0 is falsy and drops out below. At 18 % within a state that leaves
  // SGST 9 % and CGST 9 %.
  const taxes = isExempt
    ? [strings('gst_exempt')]
    : [line.igstRate && getIGSTData(line, symbol), line.sgstRate && getSGSTData(line, symbol), line.cgstRate && getCGSTData(line, symbol)];
  for (const key of taxes) if (key) rows.push({ key, value: '', hideValue: true });
  // Cess is added for exempt lines as well, since it can be due where GST isn't. The amount is
  // part of the key.
  if (line.cessAmount)
    rows.push({ key: `${strings('cess_colon')}${symbol} ${withOwnPoint(currencyFormatForConversion(line.cessAmount))}`, value: 0, hideValue: true });
  return rows;
}
