import { isSalesDocument } from '@/core/constants/AppModules';
import type { Address } from '@/core/session/records';
import type { DocumentContact, LineTax } from '../embeddedRecords';
import { isIGSTApplicable } from '../tax/gst';
import type { Tax } from '../tax/Tax';
import { getTaxCalculator } from '../tax/TaxCalculatorImpl';
import { createTaxFactor } from '../tax/TaxFactorProvider';

/** What a line needs to know of its document. */
export interface LineContext {
  side: 'SALES' | 'PURCHASE';
  /** Prices include tax. */
  inclusive?: boolean;
  /** Its `chosenAddress` for shipping counts. */
  contact?: DocumentContact | null;
  /** The organisation's shipping address. */
  orgAddress?: Address | null;
  /** Units of the document's currency for one of the organisation's. */
  exchangeRate?: number;
  docDate?: Date | string;
  /** Canada and the United Kingdom: the contact's default tax, which takes the place of a product's. */
  contactTax?: LineTax | null;
  /** Singapore: the taxes that are valid on the document's date. */
  filteredTaxes?: Tax[] | null;
  /** India: whether GST is IGST, where the addresses shall not decide it. */
  interState?: boolean;
}

export const sideOf = (documentType: string): LineContext['side'] => (isSalesDocument(documentType) ? 'SALES' : 'PURCHASE');

/** The one that the user has selected, else the preferred one, else the first. */
export function chosenAddress<Entry extends Address & { isSelected?: boolean }>(addresses?: Entry[] | null): Entry | undefined {
  return addresses?.find(({ isSelected }) => isSelected) ?? addresses?.find(({ preferred }) => preferred) ?? addresses?.[0];
}

export const isSale = ({ side }: LineContext) => side === 'SALES';

export function isInterState({ interState, contact, orgAddress }: LineContext) {
  const address = chosenAddress(contact?.shippingAddress);
  return interState ?? isIGSTApplicable(address && { shippingAddress: [address] }, orgAddress);
}

export function factorsOf(context: LineContext) {
  const { contact, orgAddress: shippingAddressOrg, docDate } = context;
  const shippingAddress = chosenAddress(contact?.shippingAddress);
  return createTaxFactor({ isSell: isSale(context), contact, shippingAddress, shippingAddressOrg, exemptionNo: contact?.taxExemptionNo, docDate });
}

export function calculatorFor(context: LineContext) {
  const calculator = getTaxCalculator();
  calculator.setCalculationFactors(factorsOf(context));
  return calculator;
}
