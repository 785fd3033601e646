import type { AddressEntry, ManageAddressType } from '@/core/format/addressList';
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { Address } from '@/core/session/records';
import type { SelectableState } from '@/features/auth/data/places';
import type { OrganisationEntry } from '@/features/landing/data/records';

interface AddressOptions {
  countryCode?: string;
  states?: SelectableState[];
}

interface SaveTenantParams {
  /** Absent for a new organisation. */
  tenantId?: number;
  readMode?: boolean;
  /** Whether the user owns the organisation, where that is known; else the rights in the selected one decide who may delete. */
  isOwner?: boolean;
  /** The form of a bookkeeper's client sends nothing: it hands back what would be sent. */
  isBookKeeperClient?: boolean;
  saveTenantCallback(request?: object): void;
  closeCallback?(): void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    SaveTenantStack: SaveTenantParams;
    SaveTenantScreen: SaveTenantParams;
    UserTenantsScreen: { userTenants: OrganisationEntry[]; type: string };
    ManageAddressScreen: AddressOptions & {
      billingAddresses?: Address[];
      shippingAddresses?: Address[];
      callback?(lists: { billingAddresses: Address[]; shippingAddresses: Address[] }): void;
    };
    SaveAddressScreen: AddressOptions & {
      addressData?: AddressEntry;
      addressType?: ManageAddressType;
      markDefault?: boolean;
      updateCallback?(entry: AddressEntry): void;
    };
    SearchAddressScreen: { query?: string; addressType?: unknown; addressCallback?(addressType: unknown, address: Address): void };
    ReviewAddressScreen: { billingAddress: Address; shippingAddress: Address };
    TaxLayoutSingaporeInstruction: undefined;
  }
}

/** Every form with addresses opens these. */
export const addressScreens = screens({
  ManageAddressScreen: () => import('./addresses/ManageAddressScreen'),
  SaveAddressScreen: () => import('./addresses/SaveAddressScreen'),
  SearchAddressScreen: () => import('./addresses/SearchAddressScreen'),
});

/** What the organisation form opens; the form itself is where the stack opens. */
const formScreens = screens({
  SaveTenantScreen: () => import('./saveTenant/SaveTenantScreen'),
  ReviewAddressScreen: () => import('./addresses/ReviewAddressScreen'),
  TaxLayoutSingaporeInstruction: () => import('./tax/TaxLayoutSingaporeInstruction'),
});

export const organisationScreens = {
  ...screens({ UserTenantsScreen: () => import('./userTenants/UserTenantsScreen') }),
  ...addressScreens,
  SaveTenantStack: nestedStack({ ...formScreens, ...addressScreens }, 'SaveTenantScreen'),
};
