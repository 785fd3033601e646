/*
 * Lists the user's organisations below a row for creating a new one. Taps go straight to the
 * owner's callbacks, and nothing is kept here. The creating row is the list's header, so it
 * scrolls along and is there even when the user has no organisations. A windowSize of 5 keeps
 * about two screens of rows mounted on either side of the visible one, where the default would
 * keep ten.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { OrganisationLogo } from '@/component/picture/OrganisationLogo';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { memberCount } from '@/features/landing/data/memberCount';
import type { OrganisationEntry } from '@/features/landing/data/records';
import { RoleChip } from './RoleChip';

interface CustomDrawerTenantsViewProps {
  /**
   * The tenantId is the key of a row, so it must not occur twice.
   */
  dataSource: OrganisationEntry[];
  onCreateTenantClicked(): void;
  /**
   * Gets the whole entry, not just its id.
   */
  onTenantSelected(entry: OrganisationEntry): void;
}

/** The user's organisations, to switch to one. A bookkeeper can have hundreds. */
export const CustomDrawerTenantsView = ({ dataSource, onCreateTenantClicked, onTenantSelected }: CustomDrawerTenantsViewProps) => (
  <FlatList
    data={dataSource}
    keyExtractor={({ tenantId }) => String(tenantId)}
    showsVerticalScrollIndicator={false}
    // Each row asks for its logo.
    windowSize={5}
    ListHeaderComponent={
      <>
        <Touchable style={styles.row} onPress={onCreateTenantClicked} testID="drawerNewTenant">
          <View style={styles.add}>
            <Icon name="add" color={colors.purple} />
          </View>
          <AppText kind="label">{strings('new_organisation')}</AppText>
        </Touchable>
        <AppDivider />
      </>
    }
    renderItem={({ item }) => <TenantRow entry={item} onPress={() => onTenantSelected(item)} />}
  />
);

/**
 * The divider belongs to the row, so the last organisation has one below it too. A long name takes
 * up to two lines, and the member count and role wrap when they don't fit side by side.
 */
const TenantRow = ({ entry, onPress }: { entry: OrganisationEntry; onPress(): void }) => (
  <>
    <Touchable style={styles.row} onPress={onPress} testID={`drawerTenant_${entry.tenantId}`}>
      <OrganisationLogo tenantId={entry.tenantId} logoUrl={entry.logoUrl} size={logoSize} round />
      <View style={styles.texts}>
        <AppText kind="label" numberOfLines={2}>
          {entry.tenantName}
        </AppText>
        <View style={styles.details}>
          <AppText kind="caption" tone="secondary">
            {memberCount(entry)}
          </AppText>
          <RoleChip entry={entry} />
        </View>
      </View>
    </Touchable>
    <AppDivider />
  </>
);

/**
 * Shared by the logos and the round add button, so the texts beside them line up. The rows above
 * may use it because they read it only when they render, but the styles below read it at once, so
 * it must stay in front of them.
 */
const logoSize = dimension.avatar;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.verticalDefault,
    minHeight: 64,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
  },
  add: { width: logoSize, height: logoSize, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.itemColor, borderRadius: logoSize / 2 },
  texts: { flex: 1, gap: dimension.verticalExtraSmall },
  details: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: dimension.horizontalSmall },
});
