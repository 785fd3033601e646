/*
 * Lists the user's claims by status with a count and an amount in each row, and supplies the badge
 * that the card for pending claims uses too. claimStatuses sets the order of the rows, their
 * labels and icons, and the filter that a press passes on. The figures are looked up in the
 * summary for each row, and are zero where it has no entry.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { convertPeopleCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ClaimStatusSummary } from '../data/claims';
import { type ClaimFilter, ClaimStatus, claimStatuses } from '../data/statuses';
import { figuresOf } from './figures';

/** The user's own claims by status. Without any claim the rows lead nowhere. */
export function StatusListView({ summary, clickListener }: { summary: ClaimStatusSummary[]; clickListener(status?: ClaimFilter): void }) {
  return (
    <View style={styles.rows}>
      {claimStatuses.map(({ status, label, filter, row }) => {
        // A status without row settings has no place on the dashboard.
        if (!row) return null;
        const { count, amount } = figuresOf(summary, status);
        // Drafts appear only when there are some, whereas the other rows stay with a count of 0.
        if (status === ClaimStatus.DRAFT && !count) return null;
        // Whether a row can be pressed depends on the whole summary, not on its own count. With a
        // single entry in the summary, a row that shows 0 still passes on its filter.
        return (
          <Touchable key={status} disabled={!summary.length} onPress={() => clickListener(filter)} style={styles.row} testID={`claimStatus_${status}`}>
            <Icon set="feather" name={row.icon} size={20} color={row.color} />
            <AppText tone="inverse">{strings(label)}</AppText>
            <CountBadge count={count} />
            <AppText kind="heading" tone="inverse" style={styles.amount}>
              {convertPeopleCurrency(amount)}
            </AppText>
          </Touchable>
        );
      })}
    </View>
  );
}

export const CountBadge = ({ count }: { count: number }) => (
  <AppText kind="caption" tone="inverse" style={styles.badge}>
    {count}
  </AppText>
);

/**
 * The badge needs the hidden overflow because iOS otherwise doesn't clip a text's background to
 * its rounded corners. The amount takes the rest of the row, so the figures line up on the right.
 */
const styles = StyleSheet.create({
  rows: { gap: dimension.verticalSmall },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    minHeight: 56,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.rowRecord,
  },
  amount: { flex: 1, textAlign: 'right' },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: dimension.horizontalSmall,
    paddingVertical: 2,
    borderRadius: dimension.border.normal,
    backgroundColor: colors.rowCount,
  },
});
