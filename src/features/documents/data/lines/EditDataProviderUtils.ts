import { hasAccountLines } from '@/core/constants/AppModules';
import { getDateFromDDMMYYString } from '@/core/format/dates';
import { type Amount, CurrencyUtils } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { ExciseType } from '@/features/product/data/productEnums';
import type { AdditionalCharges, BusinessDocument } from '../BusinessDocument';
import { isDocumentType } from '../DocumentDesign';
import type { DocumentLine } from '../DocumentLine';
import type { DocumentContact } from '../embeddedRecords';
import { summaryOf, toNumber } from '../tax/amounts';
import { gstRateOf } from '../tax/DocumentItemCalculationUtils';
import { priceInBase } from './enteredAmounts';
import { getDocumentItemPrice, getDocumentItemQuantity } from './quantities';

type Rate = number | null | undefined;
type Amounts = [
  roundOff?: Amount,
  tcsAmount?: Amount,
  tdsAmount?: Amount,
  additionalChargeAmount?: number,
  additionalChargeTaxAmount?: number,
  globalDiscount?: AdditionalCharges['globalDiscount'],
  inclusive?: boolean,
];

const inBase = (amount: Amount, exchangeRate: Rate) => CurrencyUtils.convertToBase(toNumber(amount), exchangeRate || 1);

/** The excise that a line's total holds; a percentage is stored as that of the price with its tax. */
function exciseIn({ exciseAmount, exciseType }: DocumentLine, taxRate: number) {
  if (!ownTaxes().excise?.inTotals) return 0;
  return toNumber(exciseAmount) / (exciseType === ExciseType.PERCENT ? 1 + taxRate / 100 : 1);
}

/** Reads a stored document for the screens. It works nothing out anew; the line operations change the line they are given. */
export const EditDataProviderUtils = {
  /** The contact, changed to hold the document's addresses as its only ones. */
  getContacts(contact?: DocumentContact | null, shippingAddress?: Address | null, billingAddress?: Address | null): DocumentContact | undefined {
    if (!contact) return undefined;
    return Object.assign(contact, { shippingAddress: shippingAddress ? [shippingAddress] : [], billingAddress: billingAddress ? [billingAddress] : [] });
  },

  getTenantAddress: (shipping?: Address | null, billing?: Address | null) => [shipping ?? undefined, billing ?? undefined] as const,

  parseDate: (text?: string | null) => (text ? getDateFromDDMMYYString(text) : undefined),

  /** Quotations and sales orders: `amount` is the line's total, in the United States before tax. */
  prepareItemTotalASAmount(line: DocumentLine, inclusive?: boolean, exchangeRate?: Rate): DocumentLine {
    if (line.amount) line.totalAmount = line.amount + (ownTaxes().byService ? toNumber(line.taxAmount) : 0);
    line.unitPriceInBaseCurrency = inBase(line.unitPrice, exchangeRate);
    return EditDataProviderUtils.prepareItem(line, inclusive, exchangeRate);
  },

  /** Account lines. */
  prepareItemUnitPriceASAmount(line: DocumentLine, inclusive?: boolean, exchangeRate?: Rate): DocumentLine {
    line.unitPrice = line.amount;
    line.amountInBaseCurrency = inBase(line.amount, exchangeRate);
    return EditDataProviderUtils.prepareItem(line, inclusive, exchangeRate);
  },

  /** The discount is what the stored total lacks; `discount` only tells whether there is one. */
  prepareItem(line: DocumentLine, inclusive?: boolean, exchangeRate?: Rate): DocumentLine {
    const price = getDocumentItemPrice(line);
    // In Malaysia an exempt product's line names a tax, too, which its price doesn't hold. `exemptedMalaysia` marks what is taxed.
    const isExempt = ownTaxes().onlyMarked && !line.taxAmount && !line.exemptedMalaysia;
    const rate = inclusive && !isExempt ? line.taxRate || gstRateOf(line) : 0;
    const cost = (price / (1 + rate / 100)) * getDocumentItemQuantity(line);
    // Older updates have sent back the price before the change.
    line.unitPriceInBaseCurrency = priceInBase(price, exchangeRate || 1, line.unitPriceInBaseCurrency);
    line.subTotal = toNumber(line.totalAmount) - toNumber(line.taxAmount);
    line.totalDiscount = toNumber(line.discount) ? cost + exciseIn(line, rate) - line.subTotal : 0;
    return line;
  },

  /** What a prepared line counts in a document's sub-total: its price without tax, before its discount, and the excise that its total holds. */
  costOf(line: DocumentLine, type: string, inclusive?: boolean) {
    if (inclusive || ownTaxes().excise?.inTotals) return toNumber(line.subTotal) + toNumber(line.totalDiscount);
    return hasAccountLines(type) ? toNumber(line.amount) : toNumber(line.unitPrice) * toNumber(line.productQuantity);
  },

  /** Unlike a calculator's, its `subTotal` is before discounts, and its `totalAmount` holds the round-off. */
  getSummary(lines: DocumentLine[], type: string, ...amounts: Amounts) {
    const [roundOff, tcsAmount, tdsAmount, additionalChargeAmount, additionalChargeTaxAmount, globalDiscount, inclusive] = amounts;
    const { totalDiscount, taxAmount, totalAmount } = summaryOf(lines);
    const added = sumOf([roundOff, tcsAmount, additionalChargeAmount, additionalChargeTaxAmount], toNumber);
    return {
      totalDiscount: Math.abs(totalDiscount),
      subTotal: isDocumentType(type) ? sumOf(lines, (line) => EditDataProviderUtils.costOf(line, type, inclusive)) : 0,
      taxAmount,
      additionalChargeAmount,
      additionalChargeTaxAmount,
      globalDiscount,
      totalAmount: totalAmount - toNumber(tdsAmount) + added - toNumber(globalDiscount?.amount),
    };
  },

  getSummaryWithTotalAmountInBaseCurrency(lines: DocumentLine[], exchangeRate: Rate, type: string, ...amounts: Amounts) {
    const [roundOff, tcsAmount, tdsAmount, charge, chargeTax, ...others] = amounts;
    const summary = EditDataProviderUtils.getSummary(lines, type, roundOff, tcsAmount, tdsAmount, charge ?? 0, chargeTax ?? 0, ...others);
    return { ...summary, totalAmountInBaseCurrency: inBase(summary.totalAmount, exchangeRate), totalTdsAmount: toNumber(tdsAmount) };
  },

  getCurrency({ currency, currencyCode }: Pick<BusinessDocument, 'currency' | 'currencyCode'>) {
    return currency || currencyCode || TokenManager.shared().getSelectedTenant()?.currency;
  },

  getExchangeRate: ({ exchangeRate }: Pick<BusinessDocument, 'exchangeRate'>) => exchangeRate || 1,
};
