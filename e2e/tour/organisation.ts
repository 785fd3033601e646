/*
 * Names ways through the app to the screens for saving an organisation, listing one's own and
 * handling addresses. A way starts from a signed-in person and opens a screen with parameters,
 * given outright or computed from the demo. Shared ways appear both bare and extended, so a step
 * must not alter the way it is called on.
 */
import type { DemoPersonName } from '../../suite/demo/demo';
import { signedIn } from '../guide/way';

/**
 * Passing the person's tenantId sets these forms apart from 'new organisation', which opens the
 * same stack with the callback alone.
 */
const formOf = (person: DemoPersonName) => signedIn(person).open('SaveTenantStack', ({ tenantId }) => ({ tenantId, saveTenantCallback() {} }));
const form = formOf('india');
const address = { address1: '12 Princess Street', city: 'Kochi', state: 'Kerala', postalCode: '682001', country: 'India', preferred: true };
const owner = signedIn();

export default {
  'new organisation': owner.open('SaveTenantStack', { saveTenantCallback() {} }),
  'organisation, India': form,
  'organisation, India, its end': form.scroll(),
  'organisation, United States': formOf('unitedStates').scroll(),
  'organisation, United Kingdom': formOf('unitedKingdom').scroll(),
  'own organisations': owner.open('UserTenantsScreen', async ({ ask }) => ({ userTenants: await ask('v1/users/tenants'), type: 'Owner' })),
  addresses: owner.open('ManageAddressScreen', { countryCode: 'IN', billingAddresses: [address], shippingAddresses: [address] }),
  'new address': owner.open('SaveAddressScreen', { countryCode: 'IN' }),
  'address search': owner.open('SearchAddressScreen', { query: 'Mar' }),
  'address review': form.open('ReviewAddressScreen', { billingAddress: address, shippingAddress: address }),
  'instruction for Singapore': form.open('TaxLayoutSingaporeInstruction'),
};
