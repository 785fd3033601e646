/*
 * Draws the side menu of the home inside a sliding panel. The header shows the selected
 * organisation, and the space below switches between the user's apps and the list of
 * organisations. The drawer carries out no choice itself: taps go to callbacks, and the owner acts
 * and decides through isOpenDrawer whether it stays open. Only the apps on offer and whether the
 * organisations are shown are kept here; the user and the organisation's name are read from the
 * shared session at each render.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { OrganisationLogo } from '@/component/picture/OrganisationLogo';
import { useModalInsets } from '@/component/sheet/useModalInsets';
import { AppText } from '@/component/text/AppText';
import { type DrawerApp, type DrawerEntry, getDrawerApps } from '@/core/constants/drawerApps';
import { strings } from '@/core/localisation/strings';
import { hasERPAdminRole, hasOwnerRole } from '@/core/permissions/roles';
import type { Tenant } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, colors, dimension } from '@/core/theme/ThemeConstants';
import type { OrganisationEntry } from '@/features/landing/data/records';
import { CustomDrawerTenantsView } from './CustomDrawerTenantsView';
import { SlidingPanel } from './SlidingPanel';

interface DrawerContentProps {
  /**
   * Marks one row as chosen. It is read when the content mounts, so a change while the drawer is
   * open doesn't move the mark.
   */
  selectedApp: DrawerApp;
  /** The selected organisation. */
  tenantInfo?: Tenant;
  /**
   * Handed on as it is, so unlike the apps this list follows its prop while the drawer is open.
   */
  userTenants: OrganisationEntry[];
  /** How many tiles the user has in each app. */
  appsDetails: { booksCount: number; crmCount: number; peopleCount: number };
  /**
   * Gets the drawer's own copy of the entry, with isVisible and isSelected worked out here.
   */
  onAppItemClick(entry: DrawerEntry): void;
  /**
   * Can't be called for a user who is neither ERP admin nor owner, as the logo is then disabled.
   */
  onTenantImageClick(): void;
  onCreateTenantClicked(): void;
  /**
   * Choosing an organisation doesn't close the drawer or go back to the apps; that is left to the
   * owner.
   */
  onTenantSelected(entry: OrganisationEntry): void;
  onSignout(): void;
  /** The list of organisations opens. */
  onTenantsShown(): void;
  /**
   * Called by the round button and, through SlidingPanel, by a swipe, a touch beside the panel or
   * the back key. It is only a request: the drawer goes once the owner sets isOpenDrawer to false.
   */
  onCloseDrawer(): void;
}

/** The menu of the home: the user's apps, their other organisations, and the way out. */
export function CustomDrawer({ isOpenDrawer, ...content }: DrawerContentProps & { isOpenDrawer: boolean }) {
  // The panel takes 84 percent of the window up to 360. A window of 400 gives 336, while one of
  // 500 would give 420 and is held at 360.
  const { width } = useWindowDimensions();
  return (
    <SlidingPanel isOpen={isOpenDrawer} onClose={content.onCloseDrawer} label={strings('menu')} width={Math.min(width * 0.84, 360)}>
      <DrawerContent {...content} />
    </SlidingPanel>
  );
}

/**
 * The rest pattern gathers what remains of the props, which are the callbacks, under on.
 */
function DrawerContent({ selectedApp, tenantInfo, userTenants, appsDetails, ...on }: DrawerContentProps) {
  // SlidingPanel unmounts this content once it has slid out, so the next opening starts with the
  // apps. Opened again before the slide has ended, it keeps its state.
  const [showsTenants, showTenants] = useState(false);
  // What the drawer offers stays as it was when it opened.
  const [entries] = useState(() => {
    // Keyed by the ids of the drawer's entries, so an app added there needs its count here to be
    // shown.
    const counts = { BOOKS: appsDetails.booksCount, CRM: appsDetails.crmCount, PEOPLE: appsDetails.peopleCount };
    // The entries are copied, not changed. With 12 tiles in books, 0 in CRM and 3 in people, the
    // rows for BOOKS and PEOPLE remain, in the order of getDrawerApps.
    return getDrawerApps()
      .map((entry) => ({ ...entry, isVisible: counts[entry.id] > 0, isSelected: entry.id === selectedApp }))
      .filter(({ isVisible }) => isVisible);
  });
  const toggleTenants = () => {
    // Called on opening only, not on hiding, and before the list is drawn. The owner can use it to
    // bring userTenants up to date.
    if (!showsTenants) on.onTenantsShown();
    showTenants(!showsTenants);
  };
  // The panel reaches to the top, bottom and left edges of the screen, so its content is padded by
  // those insets. The right edge lies inside the screen and needs none.
  const insets = useModalInsets();
  // Read again at each render for the check on the logo. The name beside it comes from the session
  // too, but the logo's picture comes from tenantInfo, so both must stand for the same
  // organisation.
  const user = TokenManager.shared().getZelkUser();
  return (
    <View style={[styles.panel, { paddingTop: insets.top, paddingBottom: insets.bottom, paddingLeft: insets.left }]}>
      <View style={styles.header}>
        <Touchable
          onPress={on.onTenantImageClick}
          disabled={!hasERPAdminRole(user) && !hasOwnerRole(user)}
          aria-label={strings('org_info')}
          testID="drawerTenantLogo"
        >
          <OrganisationLogo tenantId={tenantInfo?.id} logoUrl={tenantInfo?.logoUrl} size={dimension.avatarLarge} round />
        </Touchable>
        <View style={styles.headerTexts}>
          <AppText kind="heading" style={styles.name} numberOfLines={3}>
            {TokenManager.shared().getSelectedTenant()?.name}
          </AppText>
          <Touchable style={styles.toggle} onPress={toggleTenants} aria-expanded={showsTenants} testID="drawerTenantsToggle">
            <AppText kind="detail" tone="link">
              {strings(showsTenants ? 'hide_companies' : 'change_company')}
            </AppText>
            <Icon name={showsTenants ? 'keyboard-arrow-up' : 'keyboard-arrow-down'} size={20} color={ApplicationTheme.highlighted} />
          </Touchable>
        </View>
      </View>
      <AppDivider />
      <View style={styles.body}>
        {showsTenants ? (
          <CustomDrawerTenantsView dataSource={userTenants} onCreateTenantClicked={on.onCreateTenantClicked} onTenantSelected={on.onTenantSelected} />
        ) : (
          <ScrollView showsVerticalScrollIndicator={false}>
            {entries.map((entry) => (
              <AppRow key={entry.id} entry={entry} onPress={() => on.onAppItemClick(entry)} />
            ))}
          </ScrollView>
        )}
      </View>
      <AppDivider />
      <Touchable style={styles.row} onPress={on.onSignout} testID="drawerSignOut">
        <Icon name="logout" color={ApplicationTheme.textSecondary} />
        <AppText kind="message" style={styles.label}>
          {strings('sign_out')}
        </AppText>
      </Touchable>
      <IconButton
        name="chevron-left"
        color={colors.purple}
        label={strings('icon_close')}
        onPress={on.onCloseDrawer}
        style={[styles.back, { top: insets.top + 30 }]}
        testID="drawerClose"
      />
    </View>
  );
}

/**
 * Besides the colour and weight, the chosen row is marked through accessibility props, since a
 * screen reader can't tell it by its looks. The styles that depend on isSelected become false for
 * other rows, which React Native ignores.
 */
const AppRow = ({ entry: { id, name, icon, isSelected }, onPress }: { entry: DrawerEntry; onPress(): void }) => (
  <ListRow
    style={isSelected && styles.selected}
    onPress={onPress}
    aria-current={isSelected}
    accessibilityState={{ selected: isSelected }}
    testID={`drawerApp_${id}`}
  >
    <Icon set="ionicon" name={icon} color={colors.purple} />
    <AppText kind="message" style={[styles.label, isSelected && styles.selectedLabel]}>
      {name}
    </AppText>
    <Icon name="chevron-right" color={colors.grey4} />
  </ListRow>
);

/**
 * The round button lies half on the panel and half beyond it. In a panel 360 wide the coloured
 * part ends at 342 and the button runs from 324 to 360, so it stays within the parent that slides.
 * The margin, the offset and the radius below all follow from this size.
 */
const backSize = 36;

const styles = StyleSheet.create({
  // narrower than its parent by what the round button reaches beyond it
  panel: { flex: 1, marginRight: backSize / 2, backgroundColor: ApplicationTheme.primary },
  header: { flexDirection: 'row', alignItems: 'center', gap: dimension.verticalDefault, minHeight: 96, padding: dimension.horizontalDefault },
  headerTexts: { flex: 1, paddingRight: dimension.horizontalDefault },
  name: { lineHeight: 21 },
  toggle: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', minHeight: 32 },
  body: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, minHeight: 56, paddingHorizontal: dimension.horizontalDefault },
  selected: { backgroundColor: colors.itemColor },
  label: { flex: 1 },
  selectedLabel: { fontWeight: AppFonts.InterSemiBold },
  back: {
    position: 'absolute',
    right: -backSize / 2,
    minWidth: backSize,
    width: backSize,
    minHeight: backSize,
    height: backSize,
    backgroundColor: ApplicationTheme.primary,
    borderRadius: backSize / 2,
    boxShadow: '0 2px 8px rgba(44, 31, 71, 0.24)',
  },
});
