import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';

const keys = ['address1', 'city', 'state', 'postalCode'] as const;
const isSame = (one: Address, other?: Address | null) => !!other && keys.every((key) => (one[key] ?? '').trim() === (other[key] ?? '').trim());

function ownAddresses() {
  const { shippingAddresses, billingAddresses } = TokenManager.shared().getSelectedTenant() ?? {};
  return [...(billingAddresses ?? []), ...(shippingAddresses ?? [])];
}

/** Whether a purchase goes past the organisation, to its customer. A location's address is both of the organisation's. */
export function isShippedElsewhere(shipTo?: Address | null, billTo?: Address | null) {
  return !!shipTo && !isSame(shipTo, billTo) && !ownAddresses().some((own) => isSame(shipTo, own));
}

/** The organisation's own address in a purchase: India's GST goes by its state, wherever the goods go. */
export const purchaserAddress = <Given extends Address | null | undefined>(shipTo: Given, billTo: Given): Given | Address =>
  isShippedElsewhere(shipTo, billTo) ? (billTo ?? ownAddresses()[0] ?? shipTo) : shipTo;
