/*
 * Draws the records of a GST report as one scrolling list. Each record shows its name and
 * description, and AmountLines below them sets out the four taxes as plain lines and the two sums
 * as bold totals.
 */
import { FlatList, Platform, StyleSheet, View } from 'react-native';
import { accountingStyles } from '@/component/accounting/accountingStyles';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { GSTRecord, GSTReport } from '../data/gstReturn';
import type { BodyProps } from '../report/ReportDesign';
import { AmountLines } from './AmountLines';

/**
 * Rows are keyed by their position, so two records with the same name don't clash. Any state added
 * to a row would therefore stay with the position, not with the record.
 */
export function GSTReportList({ report }: BodyProps<GSTReport>) {
  return (
    <FlatList
      data={report.records}
      keyExtractor={(_, place) => String(place)}
      renderItem={({ item }) => <GSTReportItemView {...item} />}
      contentContainerStyle={styles.list}
    />
  );
}

function GSTReportItemView(record: GSTRecord) {
  return (
    <>
      <View style={styles.record} testID={`gstSection_${record.displayName}`}>
        <AppText kind="record">{record.displayName}</AppText>
        <AppText kind="detail" tone="secondary">
          {record.descriptionText}
        </AppText>
        <AmountLines
          lines={[
            ['IGST', record.igstAmount],
            ['CGST', record.cgstAmount],
            ['SGST', record.sgstAmount],
            ['CESS', record.cessAmount],
          ]}
          totals={[
            [strings('total'), record.totalAmount],
            [strings('statement_total_taxable'), record.totalTaxableAmount],
          ]}
        />
      </View>
      <View style={accountingStyles.sectionDivider} />
    </>
  );
}

/**
 * The bottom padding stands after the spread, so it wins over one that pageColumn may bring.
 */
const styles = StyleSheet.create({
  list: { ...pageColumn, paddingBottom: Platform.OS === 'ios' ? 75 : 100 },
  record: { gap: 2, padding: dimension.horizontalDefault },
});
