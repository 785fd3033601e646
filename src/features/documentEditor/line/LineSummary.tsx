/*
 * Lists the amounts of a line and its total below them, all with the same currency symbol. It
 * calculates nothing: rows and total come from the caller, and a failure only changes how the
 * total looks and adds a message.
 */
import { StyleSheet, View } from 'react-native';
import { DocumentSummaryItem } from '@/component/document/DocumentSummaryItem';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { SummaryRow } from '@/features/documents/data/lines/lineTexts';

interface LineSummaryProps {
  /**
   * Each key serves as React key, label key and test id, so it has to be unique within the rows.
   */
  rows: SummaryRow[];
  /**
   * Without a total, 0 is formatted and shown.
   */
  total?: number;
  symbol: string;
  /** The amounts are not those of what was entered last. */
  failed: boolean;
}

export function LineSummary({ rows, total = 0, symbol, failed }: LineSummaryProps) {
  // After a failure the former amounts stay visible. The muted total and the message, announced
  // through its alert role, tell that they are out of date.
  return (
    <>
      <AppText kind="heading" role="heading" style={styles.heading}>
        {strings('Details')}
      </AppText>
      {rows.map(({ key, value, hideValue }) => (
        <DocumentSummaryItem key={key} summaryKey={key} summaryValue={value} hideSummaryValue={hideValue} currencySymbol={symbol} testID={key} />
      ))}
      <AppDivider />
      <View style={styles.total}>
        <AppText kind="heading">{strings('line_total')}</AppText>
        <AppText kind="heading" tone={failed ? 'muted' : 'primary'} testID="AddProductTotal">
          {convertCurrencyWithSymbol(total, symbol)}
        </AppText>
      </View>
      {failed && (
        <AppText kind="caption" tone="error" role="alert">
          {strings('line_tax_failed')}
        </AppText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  heading: { paddingBottom: dimension.verticalSmall },
  total: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: dimension.horizontalSmall,
    paddingVertical: dimension.verticalSmall,
  },
});
