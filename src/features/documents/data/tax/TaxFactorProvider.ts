/*
 * Gathers from a document's parties and addresses what its tax calculation depends on. The
 * organisation's own tax rules decide which factors apply: addresses and exemption where a service
 * calculates, the cess-only flag where tax is split by state. Elsewhere the result is undefined,
 * which the calculator treats as no factors.
 */
import { ownTaxes } from '@/core/session/ownTaxes';
import type { Address } from '@/core/session/records';
import { EXPORT_PAY_TYPE, SEZ_PAY_TYPE } from '@/features/contacts/data/taxClassifications';
import type { DocumentContact } from '../embeddedRecords';
import type { TaxFactors } from './TaxCalculator';

export interface FactorInput {
  isSell?: boolean;
  contact?: DocumentContact | null;
  /** The contact's. */
  shippingAddress?: Address | null;
  shippingAddressOrg?: Address | null;
  exemptionNo?: string | null;
  docDate?: Date | string;
}

export const TaxFactorProvider = {
  createUSTaxFactor(
    isSell?: boolean,
    shipTo?: Address | null,
    shipFrom?: Address | null,
    exemptionNo?: string | null,
    contact?: DocumentContact | null,
    docDate?: Date | string,
  ): TaxFactors {
    // With no factors the calculation finds no addresses and gives the lines no tax.
    if (!isSell || !shipTo || !shipFrom) return {};
    // The number counts only for a contact marked as exempt; null or empty text becomes undefined.
    return { exemptionNo: (contact?.taxExempted && exemptionNo) || undefined, shipTo, shipFrom, docDate };
  },

  /** Special economic zones and exports "without payment" bear cess, but no GST. */
  createINTaxFactor(isSell?: boolean, contact?: DocumentContact | null): TaxFactors {
    const type = isSell ? contact?.customerType : contact?.vendorType;
    // The zone rule holds for customers and vendors alike, the export rule only for sales.
    return { cessOnly: type === SEZ_PAY_TYPE.SEZ_WO_PAY || (!!isSell && type === EXPORT_PAY_TYPE.EXPORT_WO_PAY) };
  },
};

export function createTaxFactor({ isSell, contact, shippingAddress, shippingAddressOrg, exemptionNo, docDate }: FactorInput): TaxFactors | undefined {
  const { byService, splitByState } = ownTaxes();
  if (byService) return TaxFactorProvider.createUSTaxFactor(isSell, shippingAddress, shippingAddressOrg, exemptionNo, contact, docDate);
  if (splitByState) return TaxFactorProvider.createINTaxFactor(isSell, contact);
}
