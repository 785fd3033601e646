/*
 * Draws a finance report as a scrolling column of sections, each with a header, its lines and its
 * totals. The report and the chosen sort are handed down unchanged until `Records` puts the lines
 * in order. The only state is whether a section is open, kept by each section for itself. Titles
 * are translated at the moment of drawing, while keys and test ids keep the English ones.
 */
import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AccountingItemView } from '@/component/accounting/AccountingItemView';
import { accountingStyles } from '@/component/accounting/accountingStyles';
import { ExpandableSectionHeaderView } from '@/component/accounting/ExpandableSectionHeaderView';
import type { Sort } from '@/component/documentList/SortModalComponent';
import { reportStyles } from '@/component/styles/reportStyles';
import { AppText } from '@/component/text/AppText';
import { SortState } from '@/core/constants/AppModules';
import { convertCurrency } from '@/core/format/money';
import { AppFonts, dimension } from '@/core/theme/ThemeConstants';
import { differenceTitle } from '../data/balanceSheet';
import type { FinanceReport, ReportFooter, ReportRecord, ReportSection } from '../data/FinanceReport';
import type { BodyProps } from '../report/ReportDesign';
import { shownTitle } from './shownTitle';

/** Sections that fold. Their totals always show. */
export function FinanceSections({ report, sort }: BodyProps<FinanceReport>) {
  // Sections are keyed by title, so titles must differ within a report. A section also stays open
  // when new figures arrive under the same title.
  return (
    <ScrollView contentContainerStyle={reportStyles.scrollViewContent}>
      {report.sections.map((section) => (
        <ExpandableFinanceSectionView key={section.title} section={section} sortOption={sort} />
      ))}
    </ScrollView>
  );
}

/**
 * A section can hold groups, which have records and totals of their own, and records that belong
 * to no group; these come after the groups. With neither, the header can't be expanded and only
 * the footers show. A group's totals are hidden along with its records.
 */
function ExpandableFinanceSectionView({ section: { title, groups, records, footers }, sortOption }: { section: ReportSection; sortOption?: Sort }) {
  const [isExpanded, expand] = useState(false);
  return (
    <View testID={`reportSection_${title}`}>
      <ExpandableSectionHeaderView
        title={shownTitle(title)}
        isExpandable={records.length + groups.length > 0}
        isExpanded={isExpanded}
        onPress={() => expand(!isExpanded)}
        testIDSuffix={title}
      />
      {isExpanded &&
        groups.map((group) => (
          <Fragment key={group.title}>
            <AccountingItemView title={shownTitle(group.title)} />
            <Records records={group.records} sortOption={sortOption} indented />
            {group.footers.map((footer) => (
              <AccountingItemView key={footer.title} title={shownTitle(footer.title)} value={convertCurrency(footer.value)} style={styles.indented} />
            ))}
          </Fragment>
        ))}
      {isExpanded && <Records records={records} sortOption={sortOption} />}
      {footers.map((footer) => (
        <ExpandableSectionFooterView key={footer.title} {...footer} />
      ))}
      <View style={accountingStyles.sectionDivider} />
    </View>
  );
}

/** Smallest first unless asked otherwise; equal amounts keep the server's order. */
function Records({ records, sortOption, indented }: { records: ReportRecord[]; sortOption?: Sort; indented?: boolean }) {
  // Any other sort option, or none, counts as smallest first. For 250.5, -1234.5 and 1000 the
  // factor -1 gives 1000, 250.5, -1234.5.
  const direction = sortOption === SortState.SORT_AMOUNT_LARGEST ? -1 : 1;
  // `sort` changes an array in place, so it works on a copy and leaves the report's own records
  // alone. A record without a value is ordered as zero, though no amount is shown for it.
  const sorted = [...records].sort((one, other) => direction * ((one.value ?? 0) - (other.value ?? 0)));
  // Only the difference line is the report's own wording. Other titles are shown as they came, so
  // an account that happens to be called Cash isn't translated.
  return sorted.map(({ title, value }, place) => (
    <AccountingItemView
      key={title}
      title={title === differenceTitle ? shownTitle(title) : title}
      value={value === undefined ? undefined : convertCurrency(value)}
      showDivider={place < sorted.length - 1}
      style={indented && styles.indented}
      titleStyle={styles.plain}
      valueStyle={styles.plain}
    />
  ));
}

/**
 * Receives a footer's fields spread as props, so its parameters follow `ReportFooter`.
 */
function ExpandableSectionFooterView({ title, value }: ReportFooter) {
  return (
    <>
      <View style={accountingStyles.divider} />
      <View style={accountingStyles.totalRow}>
        <AppText kind="label" style={styles.name}>
          {shownTitle(title)}
        </AppText>
        <AppText kind="label" testID={`reportTotal_${title}`}>
          {convertCurrency(value)}
        </AppText>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  indented: { paddingLeft: dimension.horizontalLarge },
  plain: { fontWeight: AppFonts.InterMedium },
  name: { flex: 1 },
});
