/*
 * Draws one expense claim as a pressable row of three lines: code and date, then merchant and user
 * name, then status, group, attachment mark and amount. The row keeps no state: a press hands the
 * whole claim back through clickListener, and whoever passed that function decides what follows.
 * User name, group and attachment mark are rendered only when they hold something.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { getDisplayDate } from '@/core/format/dates';
import { convertPeopleCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ExpenseClaim } from '../data/claims';
import { findStatus } from '../data/statuses';

export function ClaimsListItemView({ item, clickListener }: { item: ExpenseClaim; clickListener(claim: ExpenseClaim): void }) {
  // The lookup is made in upper case, so 'pending' and 'PENDING' find the same entry. Where no
  // entry is found, the row shows the claim's own word in lower case instead of a coloured chip.
  const status = findStatus(item.status?.toUpperCase());
  // The double negation before the attachments' length matters: a bare 0 would be rendered, and
  // React Native refuses text outside a text component. A group made of blanks is trimmed to
  // nothing and gets no tag.
  return (
    <ListRow onPress={() => clickListener(item)} testID={`claims_${item.id}`}>
      <View style={styles.lines}>
        <View style={styles.line}>
          <AppText kind="caption" tone="muted" style={styles.wide}>
            {item.code}
          </AppText>
          <AppText kind="caption" tone="secondary">
            {getDisplayDate(item.spendDate)}
          </AppText>
        </View>
        <View style={styles.line}>
          <AppText kind="record" style={styles.merchant}>
            {item.merchant}
          </AppText>
          {!!item.userName && <Tag text={item.userName} backgroundColor={colors.chipColor} />}
        </View>
        <View style={styles.line}>
          {status ? <Chip text={strings(status.label)} colour={status.colour} /> : <AppText kind="caption">{item.status?.toLowerCase()}</AppText>}
          {!!item.expenseGroup?.trim() && <Tag text={item.expenseGroup} backgroundColor={colors.chipOrange} />}
          {!!item.attachments?.length && <Icon name="attachment" size={18} />}
          <AppText kind="heading" style={styles.amount}>
            {convertPeopleCurrency(item.totalAmount)}
          </AppText>
        </View>
      </View>
    </ListRow>
  );
}

/** A chip that gives way when its line is full. */
const Tag = ({ text, backgroundColor }: { text: string; backgroundColor: string }) => (
  <AppText kind="caption" tone="secondary" numberOfLines={1} style={[styles.tag, { backgroundColor }]}>
    {text}
  </AppText>
);

/**
 * The automatic left margin pushes the amount to the right edge of whichever line it lands on
 * after wrapping. It doesn't shrink, while merchant and tags do.
 */
const styles = StyleSheet.create({
  lines: { flex: 1, gap: 6 },
  /** What has no room beside the rest goes below it. */
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: dimension.horizontalSmall, rowGap: dimension.verticalExtraSmall },
  wide: { flex: 1 },
  merchant: { flexShrink: 1 },
  amount: { marginLeft: 'auto', flexShrink: 0 },
  tag: { flexShrink: 1, overflow: 'hidden', paddingVertical: 2, paddingHorizontal: dimension.horizontalSmall, borderRadius: dimension.border.normal },
});
