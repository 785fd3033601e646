/*
 * Draws the card for pending claims in one of two forms. An administrator gets a heading with the
 * count and a settings button, and the pending amount as the large figure. For others the large
 * figure is the count itself, with a caption below. The card keeps no state: its caller picks the
 * figures that suit the role, and the buttons only call back.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { convertPeopleCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { UserRoleDetails } from '../data/claims';
import type { Figures } from './figures';
import { CountBadge } from './StatusListView';

interface ManageAdminCardViewProps {
  userRoleDetails: UserRoleDetails;
  /** What is pending: everybody's for an administrator, else the user's own. */
  data: Figures;
  /**
   * Reached only from the administrator's heading.
   */
  onSettingsClicked(): void;
  /**
   * The button for this is drawn in both forms under different labels, so it is called for
   * ordinary users too.
   */
  onReviewClicked(): void;
}

export function ManageAdminCardView({ userRoleDetails: { isAdmin }, data, onSettingsClicked, onReviewClicked }: ManageAdminCardViewProps) {
  // Serves as the text key of the button and also as its test id, so a change to the key changes
  // what a test has to look for.
  const action = isAdmin ? 'review_now' : 'my_expense_claims';
  // The count is padded to two digits: 3 becomes 03, while 12 and 120 stay as they are.
  return (
    <View style={styles.card}>
      {isAdmin && (
        <View style={styles.head}>
          <Icon set="feather" name="file-text" size={20} color={colors.purple} />
          <AppText kind="heading" tone="brand">
            {strings('claims_to_review')}
          </AppText>
          <CountBadge count={data.count} />
          <IconButton
            name="settings"
            color={colors.purple}
            label={strings('admin_settings')}
            onPress={onSettingsClicked}
            style={styles.settings}
            testID="settings"
          />
        </View>
      )}
      <AppText kind="display" tone="brand" testID="claimsPending">
        {isAdmin ? convertPeopleCurrency(data.amount) : String(data.count).padStart(2, '0')}
      </AppText>
      {!isAdmin && <AppText tone="brand">{strings('claims_pending_approval')}</AppText>}
      <Touchable onPress={onReviewClicked} style={styles.button} testID={action}>
        <AppText kind="label" tone="brand">
          {strings(action)}
        </AppText>
      </Touchable>
    </View>
  );
}

/**
 * The negative margins pull the heading and its settings button into the card's padding, and the
 * automatic left margin pushes that button to the far end. The lower button's radius of 22 is half
 * its minimum height of 44, which rounds its ends fully.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: dimension.verticalSmall,
    padding: dimension.horizontalDefault,
    borderRadius: dimension.border.large,
    backgroundColor: colors.orange,
  },
  head: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, marginTop: -dimension.verticalSmall },
  settings: { marginLeft: 'auto', marginRight: -dimension.horizontalSmall },
  button: {
    justifyContent: 'center',
    minHeight: 44,
    marginTop: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalLarge,
    borderRadius: 22,
    backgroundColor: colors.white,
  },
});
