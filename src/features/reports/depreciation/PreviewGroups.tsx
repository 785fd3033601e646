/*
 * Draws the groups in the previews of posting and rolling back. A posted group lists its entries
 * by day, with a debit and a credit column; a rolled-back group is a single row with the codes of
 * its journal entries. Both views take just a `group`, as `PreviewDesign` demands of its `Group`
 * component, and `RollBackHeading` needs no props, so it can serve as a `Heading`.
 */
import { StyleSheet, View } from 'react-native';
import { ColumnHeads } from '@/component/list/ColumnHeads';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate } from '@/core/format/dates';
import { convertCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { PostedGroup, RolledBackGroup } from '../data/fixedAssets/fixedAssets';

function Line({
  name,
  debit,
  credit,
  kind = 'detail',
  shaded,
}: {
  name: string;
  debit?: string;
  credit?: string;
  kind?: 'detail' | 'label';
  shaded?: boolean;
}) {
  // The name takes the left half, debit and credit the two ends of the right half. Both texts are
  // placed even if one is undefined, because under `space-between` a lone child would move to the
  // left end and a credit would look like a debit.
  return (
    <View style={[styles.line, shaded && styles.shaded]}>
      <AppText kind={kind} style={styles.half}>
        {name}
      </AppText>
      <View style={[styles.half, styles.sides]}>
        <AppText kind={kind}>{debit}</AppText>
        <AppText kind={kind}>{credit}</AppText>
      </View>
    </View>
  );
}

/** The journal entries that a posting would write for one group. */
export function PostedGroupView({ group }: { group: PostedGroup }) {
  return (
    <View style={styles.group} testID={`previewGroup_${group.assetGroupName}`}>
      <View role="heading" style={styles.head}>
        <Line kind="label" name={group.assetGroupName} debit={strings('Dr')} credit={strings('Cr')} />
      </View>
      {group.depreciationItems?.map(({ jeDate, depreciationLineItems }, place) => {
        // The lines are told apart by their place alone: the first is taken as credit, the second
        // as debit. Without line items both are undefined and only the date is drawn.
        const [credit, debit] = depreciationLineItems ?? [];
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the entries have no ids yet, and never move
          <View key={place}>
            <AppText kind="caption" tone="secondary" style={styles.day}>
              {getDisplayDate(jeDate)}
            </AppText>
            {credit && <Line name={credit.accountName} credit={convertCurrency(credit.amount, false)} />}
            {debit && <Line name={debit.accountName} debit={convertCurrency(debit.amount, false).trim()} shaded />}
          </View>
        );
      })}
    </View>
  );
}

/**
 * Names the two columns of `RolledBackGroupView`, which has no heads of its own, unlike a posted
 * group.
 */
export const RollBackHeading = () => <ColumnHeads left={strings('asset_group')} right={strings('journal_entries')} />;

/**
 * Each code gets a line of its own, so three codes make the row three lines high. The name takes
 * the width that the codes leave.
 */
export const RolledBackGroupView = ({ group }: { group: RolledBackGroup }) => (
  <ListRow testID={`previewGroup_${group.assetGroupName}`}>
    <AppText kind="record" style={styles.half}>
      {group.assetGroupName}
    </AppText>
    <AppText kind="detail" tone="secondary" style={styles.codes}>
      {group.jeCodeList?.join('\n')}
    </AppText>
  </ListRow>
);

const styles = StyleSheet.create({
  group: { paddingBottom: dimension.verticalDefault },
  head: { borderBottomWidth: 2, borderBottomColor: ApplicationTheme.navigationColor },
  day: { paddingTop: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault },
  line: { flexDirection: 'row', gap: dimension.horizontalDefault, paddingVertical: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault },
  shaded: { backgroundColor: ApplicationTheme.navigationColor },
  half: { flex: 1 },
  sides: { flexDirection: 'row', justifyContent: 'space-between' },
  codes: { textAlign: 'right' },
});
