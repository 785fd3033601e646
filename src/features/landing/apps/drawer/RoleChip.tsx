import { StyleSheet, Text } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { getOrgRoleFromRoleGroupsForTenant } from '@/core/permissions/tenants';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import type { OrganisationEntry } from '@/features/landing/data/records';

/** What the user is in an organisation. */
export function RoleChip({ entry }: { entry: OrganisationEntry }) {
  const role = getOrgRoleFromRoleGroupsForTenant(entry.roleGroups);
  const known = (['Owner', 'Admin', 'User'] as const).find((name) => role.includes(name));
  return <Text style={[styles.chip, looks[known ?? 'User']]}>{entry.isBookKeeperClient ? strings('client') : (known ?? role)}</Text>;
}

const { colors, dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  chip: {
    overflow: 'hidden',
    paddingVertical: 2,
    paddingHorizontal: dimension.horizontalSmall,
    fontSize: fontSizes.mediumSmall,
    fontWeight: AppFonts.InterMedium,
    borderRadius: dimension.border.normal,
  },
});

const looks = StyleSheet.create({
  Owner: { backgroundColor: colors.chipRed, color: colors.chipRedText },
  Admin: { backgroundColor: colors.chipBlue, color: colors.chipBlueText },
  User: { backgroundColor: colors.chipYellow, color: colors.chipYellowText },
});
