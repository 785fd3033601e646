/*
 * Shows the user's name and role, a card with what is pending, and the user's own claims by
 * status. The presenter fills three states that start out empty, so the screen first renders as
 * for an ordinary user and changes when a role arrives. The claims list and the flow for a new
 * claim are both given the presenter's refresh, with which they can bring these figures up to
 * date.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { dashboardStyles } from '@/component/dashboard/dashboardStyles';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getZelkUserResolvedName } from '@/core/format/text';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ClaimStatusSummary, UserRoleDetails } from '../data/claims';
import { type ClaimFilter, ClaimStatus } from '../data/statuses';
import { useNewClaim } from '../useNewClaim';
import { ExpenseClaimsDashboardPresenter } from './ExpenseClaimsDashboardPresenter';
import { figuresOf } from './figures';
import { ManageAdminCardView } from './ManageAdminCardView';
import { StatusListView } from './StatusListView';

/**
 * Looked up by the name in the role details. A name that isn't listed gives undefined, and the
 * line for the role then stays blank but keeps its minimum height, so the panel hardly moves when
 * a role comes in.
 */
const roleNames: Record<string, TextKey | undefined> = { admin: 'role_admin', manager: 'role_manager', employee: 'Employee' };

/** The user's claims in figures; for an administrator also what waits for a decision. */
export function ExpenseClaimsDashboardScreen({ navigation }: ScreenProps<'ExpenseClaimsDashboardScreen'>) {
  // Starts without administrator rights, so nothing meant for administrators is drawn until an
  // answer grants them.
  const [userRoleDetails, showRole] = useState<UserRoleDetails>({ name: '', isAdmin: false });
  const [personal, showPersonal] = useState<ClaimStatusSummary[]>([]);
  // Filled only for an administrator. It isn't emptied when the role is lost, but the choice by
  // isAdmin below then keeps it out of sight.
  const [everybody, showAdmin] = useState<ClaimStatusSummary[]>([]);
  // The state setters are themselves the presenter's view, so each answer leads straight to a
  // render. The last argument starts the first refresh.
  const [presenter, work] = usePresenter(ExpenseClaimsDashboardPresenter, { showRole, showPersonal, showAdmin }, (opened) => opened.refresh());
  const { isAdmin } = userRoleDetails;
  const role = roleNames[userRoleDetails.name];
  // refresh is an arrow function held in a property, so it can be passed about like this without
  // losing its presenter.
  const newClaim = useNewClaim(isAdmin, presenter.refresh);
  // With 2 pending claims of their own and 7 in everybody's summary, an administrator gets 7 here
  // and another user 2. A summary without a pending entry gives 0.
  const pending = figuresOf(isAdmin ? everybody : personal, ClaimStatus.PENDING);

  // Called with nothing, as from the link to the user's own claims, it passes no status and asks
  // for no review. The status rows give only a filter, so they ask for no review either.
  const openList = (status?: ClaimFilter, areClaimsTobeReviewed = false) =>
    navigation.navigate('ClaimsListScreen', { callback: presenter.refresh, data: { isAdmin, status, areClaimsTobeReviewed } });

  // The camera button comes after the scroll view, so it is drawn above the page and stays in its
  // corner while the page moves.
  return (
    <ScreenFrame title={strings('expense_claims')} work={work} rightButtonIconName="add" onRightButtonClick={newClaim.offer}>
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <View style={[dashboardStyles.card, styles.panel]}>
          <View>
            <AppText kind="headline" tone="inverse">
              {getZelkUserResolvedName(TokenManager.shared().getZelkUser())}
            </AppText>
            <AppText kind="detail" color={colors.grey4} style={styles.role} testID="claimRole">
              {role && strings(role)}
            </AppText>
          </View>
          {isAdmin && (
            <View>
              <Touchable onPress={() => openList()} style={styles.link} testID="my_expense_claims">
                <AppText kind="heading" tone="inverse">
                  {strings('my_expense_claims')}
                </AppText>
                <Icon name="chevron-right" color={colors.white} />
              </Touchable>
              <AppText kind="detail" color={colors.grey4}>
                {strings('claims_pending_count', { count: pending.count })}
              </AppText>
            </View>
          )}
          <ManageAdminCardView
            userRoleDetails={userRoleDetails}
            data={pending}
            onSettingsClicked={() => navigation.navigate('AdminSettingsScreen')}
            onReviewClicked={() => openList(ClaimStatus.PENDING, true)}
          />
          <AppText kind="heading" tone="inverse" role="heading">
            {strings('my_claims_report')}
          </AppText>
          <StatusListView summary={personal} clickListener={openList} />
        </View>
      </ScrollView>
      <IconButton
        name="photo-camera"
        color={colors.white}
        label={strings('Scan Receipt')}
        onPress={newClaim.scan}
        style={styles.camera}
        testID="photo-camera"
      />
      {newClaim.sheet}
    </ScreenFrame>
  );
}

/**
 * The page's lower padding of 88 covers the camera's height of 56 and leaves 32 for its distance
 * from the edge, so these values belong together. The camera's radius of 28 is half its width,
 * which makes it round.
 */
const styles = StyleSheet.create({
  /** Its last row can be scrolled clear of the camera. */
  page: { ...dashboardStyles.page, paddingBottom: 88 },
  panel: { gap: dimension.verticalLarge, padding: dimension.horizontalDefault },
  role: { minHeight: 20 },
  link: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  camera: {
    position: 'absolute',
    right: dimension.horizontalDefault,
    bottom: dimension.verticalLarge,
    width: 56,
    height: 56,
    borderRadius: 28,
    backgroundColor: colors.orange,
  },
});
