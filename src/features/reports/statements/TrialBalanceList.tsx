/*
 * Draws a trial balance as a list of accounts under fixed column titles, with both totals at the
 * end. The shape of a record decides how it is drawn: one with a `subTitle` is an account, one
 * without is the opening difference. An amount in `value` is a credit and one in `subValue` a
 * debit. Titles, account amounts and totals share one pair of colours to tell the two apart.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { accountingStyles } from '@/component/accounting/accountingStyles';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { convertCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { FinanceReport, ReportFooter, ReportRecord } from '../data/FinanceReport';
import type { BodyProps } from '../report/ReportDesign';
import { shownTitle } from './shownTitle';

/**
 * Read once when the module loads, and used by all the components below.
 */
const { tertiary: debitColor, primary: creditColor } = ApplicationTheme.Text.highlighted;

/** Every account, with a debit at the left or a credit at the right. */
export function TrialBalanceList({ report }: BodyProps<FinanceReport>) {
  // Only the first section is drawn. If there is none, the list is empty and the footer gets an
  // empty array.
  const [section] = report.sections;
  // The column titles stand outside the list and stay put while it scrolls; the totals are the
  // list's footer and scroll with it. Rows are keyed by place, so two accounts of the same name
  // don't clash.
  return (
    <>
      <View style={[accountingStyles.totalRow, pageColumn]}>
        <ColumnTitle title={strings('debit')} color={debitColor} />
        <ColumnTitle title={strings('credit')} color={creditColor} />
      </View>
      <View style={pageColumn}>
        <Divider />
      </View>
      <FlatList
        data={section?.records}
        keyExtractor={(_, place) => String(place)}
        renderItem={({ item }) => (item.subTitle === undefined ? <TrialBalanceDifferenceItemView {...item} /> : <TrialBalanceItemView {...item} />)}
        ItemSeparatorComponent={Divider}
        ListFooterComponent={<TrialBalanceFooterView footers={section?.footers ?? []} />}
        contentContainerStyle={styles.list}
        windowSize={7}
      />
    </>
  );
}

const Divider = () => <View style={accountingStyles.divider} />;

/**
 * Only undefined gives an empty text; an amount of zero is still written out.
 */
const amountText = (amount?: number) => (amount === undefined ? '' : convertCurrency(amount));

const ColumnTitle = ({ title, color }: { title: string; color: string }) => (
  <View style={styles.columnTitle}>
    <View style={[styles.dot, { backgroundColor: color }]} />
    <AppText kind="label">{title}</AppText>
  </View>
);

/**
 * The test is for undefined, so a credit of zero still counts as a credit. A record with `value`
 * 1000 is drawn at the right in the credit colour, one with `subValue` 850 at the left in the
 * debit colour.
 */
const TrialBalanceItemView = ({ title, subTitle, subValue, value }: ReportRecord) => (
  <View style={styles.row} testID={`trialBalance_${title}`}>
    <AppText kind="label">{title}</AppText>
    <AppText kind="caption" tone="secondary">
      {subTitle}
    </AppText>
    <AppText kind="label" color={value === undefined ? debitColor : creditColor} style={value !== undefined && styles.right}>
      {amountText(value ?? subValue)}
    </AppText>
  </View>
);

/**
 * Its title goes through `shownTitle`, unlike an account's name. The amount is at the right in
 * either case, and only a credit is given a colour.
 */
const TrialBalanceDifferenceItemView = ({ title, subValue, value }: ReportRecord) => (
  <View style={styles.row} testID="trialBalanceDifference">
    <AppText kind="label">{shownTitle(title)}</AppText>
    <AppText kind="label" color={value === undefined ? undefined : creditColor} style={styles.right}>
      {amountText(value ?? subValue)}
    </AppText>
  </View>
);

/**
 * Footers are told apart by place, debit first and credit second; their titles aren't read.
 * Whoever builds the report must keep that order.
 */
function TrialBalanceFooterView({ footers: [debit, credit] }: { footers: ReportFooter[] }) {
  return (
    <>
      <View style={accountingStyles.sectionDivider} />
      <View style={[styles.row, styles.totals]}>
        <View>
          <AppText kind="heading" color={debitColor} testID="totalDebit">
            {convertCurrency(debit?.value)}
          </AppText>
          <AppText kind="caption" tone="secondary">
            {strings('statement_total_debit')}
          </AppText>
        </View>
        <View>
          <AppText kind="heading" color={creditColor} style={styles.right} testID="totalCredit">
            {convertCurrency(credit?.value)}
          </AppText>
          <AppText kind="caption" tone="secondary" style={styles.right}>
            {strings('statement_total_credit')}
          </AppText>
        </View>
      </View>
    </>
  );
}

/**
 * A row stacks its texts at full width, which is why `textAlign` is enough to move an amount to
 * the right edge. `totals` is applied after `row` and lays the two sums side by side.
 */
const styles = StyleSheet.create({
  list: { ...pageColumn, paddingBottom: 90 },
  columnTitle: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall },
  dot: { width: 8, height: 8, borderRadius: 4 },
  row: { gap: 2, paddingVertical: 10, paddingHorizontal: dimension.horizontalDefault },
  totals: { flexDirection: 'row', justifyContent: 'space-between' },
  right: { textAlign: 'right' },
});
