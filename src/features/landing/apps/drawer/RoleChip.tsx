/*
 * Shows a user's role in one organisation as a coloured chip.
 */
import { Chip } from '@/component/text/Chip';
import { strings } from '@/core/localisation/strings';
import { nameOfRole } from '@/core/permissions/roles';
import { getOrgRoleFromRoleGroupsForTenant } from '@/core/permissions/tenants';
import type { OrganisationEntry } from '@/features/landing/data/records';

const colours = { Owner: 'red', Admin: 'blue', User: 'yellow' } as const;

/** What the user is in an organisation. */
export function RoleChip({ entry }: { entry: OrganisationEntry }) {
  // Clients of a bookkeeper get their own text, but their colour still follows this role.
  const role = getOrgRoleFromRoleGroupsForTenant(entry.roleGroups);
  // The first match in this order wins, so Owner goes before Admin. A role with none of the three
  // keeps its own name and takes the yellow of User.
  const known = (['Owner', 'Admin', 'User'] as const).find((name) => role.includes(name));
  return <Chip text={entry.isBookKeeperClient ? strings('client_organization') : nameOfRole(known ?? role)} colour={colours[known ?? 'User']} />;
}
