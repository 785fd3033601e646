import { StyleSheet } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { getOrgRoleFromRoleGroupsForTenant } from '@/core/permissions/tenants';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { OrganisationEntry } from '@/features/landing/data/records';

/** What the user is in an organisation. */
export function RoleChip({ entry }: { entry: OrganisationEntry }) {
  const role = getOrgRoleFromRoleGroupsForTenant(entry.roleGroups);
  const known = (['Owner', 'Admin', 'User'] as const).find((name) => role.includes(name));
  return (
    <AppText kind="caption" style={[styles.chip, looks[known ?? 'User']]}>
      {entry.isBookKeeperClient ? strings('client') : (known ?? role)}
    </AppText>
  );
}

const { colors, dimension } = ThemeConstants;

const styles = StyleSheet.create({
  chip: { overflow: 'hidden', paddingVertical: 2, paddingHorizontal: dimension.horizontalSmall, borderRadius: dimension.border.normal },
});

const looks = StyleSheet.create({
  Owner: { backgroundColor: colors.chipRed, color: colors.chipRedText },
  Admin: { backgroundColor: colors.chipBlue, color: colors.chipBlueText },
  User: { backgroundColor: colors.chipYellow, color: colors.chipYellowText },
});
