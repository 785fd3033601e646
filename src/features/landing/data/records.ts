import type { IconName } from '@/component/picture/Icon';

/** An organisation as the list of a user's organisations names it. */
export interface OrganisationEntry {
  tenantId: number;
  tenantName: string;
  countryLookUpCode?: string;
  logoUrl?: string | null;
  memberCount?: number;
  /** The user's roles there. */
  roleGroups?: string[] | null;
  /** The role that the list shows. */
  role?: string;
  /** An organisation of which the user keeps the books. */
  isBookKeeperClient?: boolean;
}

/** A tile of the home. */
export interface AppItem {
  id: number;
  label: string;
  image: IconName;
}
