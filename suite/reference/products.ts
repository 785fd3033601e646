/*
 * Gives a new organisation its primary warehouse and, in India, the usual natures of payment.
 */
import type { Seed } from '../engines/engines';
import { saveWarehouse } from '../engines/warehouses';
import { naturesOfPaymentOf, usualNaturesOfPayment } from './productCodes';

export const seedProducts: Seed = ({ records }, { id, country, shippingAddresses }) => {
  // Only the first shipping address is used, under the organisation's country; without one the
  // list is empty.
  const address = (shippingAddresses as object[] | undefined)?.slice(0, 1).map((first) => ({ ...first, country })) ?? [];
  saveWarehouse(records, id, { name: 'Primary Warehouse', location: { address } });
  if (country !== 'IN') return;
  // Reversed because the collection puts each added row in front.
  for (const [sectionCode, natureOfPayment] of usualNaturesOfPayment.toReversed()) {
    naturesOfPaymentOf(records, id).add({ sectionCode, natureOfPayment, status: 'ACTIVE' });
  }
};
