/*
 * Renders a label with an amount at its right. Two entry points share one private row: the
 * component formats a raw amount with its currency symbol, while the function takes a text that is
 * ready to show. Both leave the layout to the row and differ otherwise in how they build their
 * test ids.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { type Amount, convertCurrencyWithSymbol } from '@/core/format/money';
import { dimension } from '@/core/theme/ThemeConstants';

interface DocumentSummaryItemProps {
  summaryKey: string;
  summaryValue?: Amount;
  /**
   * Leaves out the amount but keeps the label, so the row can serve as a caption.
   */
  hideSummaryValue?: boolean;
  currencySymbol: string;
  keyStyle?: StyleProp<TextStyle>;
  /**
   * Put behind the fixed test ids, whereas `getAmountBreakupItem` puts its prefix in front.
   */
  testID?: string;
}

/** A row of the totals in a form. */
export function DocumentSummaryItem({ summaryKey, summaryValue, hideSummaryValue, currencySymbol, keyStyle, testID = '' }: DocumentSummaryItemProps) {
  return (
    <AmountRow
      label={summaryKey}
      value={hideSummaryValue ? undefined : convertCurrencyWithSymbol(summaryValue, currencySymbol)}
      labelStyle={keyStyle}
      labelTestID={`DocumentSummaryItemKeyText${testID}`}
      valueTestID={`DocumentSummaryItemValueText${testID}`}
    />
  );
}

/** The same row for a value that is written already. */
export function getAmountBreakupItem(label: string, value: string, testIdPrefix = '') {
  // Called as a plain function, so it must stay free of hooks. It offers no way to hide the value.
  return <AmountRow label={label} value={value} labelTestID={`${testIdPrefix}Label`} valueTestID={`${testIdPrefix}Value`} />;
}

interface AmountRowProps {
  label: string;
  /**
   * Undefined leaves out the value's element altogether; an empty text still renders it, with its
   * minimum width.
   */
  value?: string;
  labelStyle?: StyleProp<TextStyle>;
  labelTestID: string;
  valueTestID: string;
}

function AmountRow({ label, value, labelStyle, labelTestID, valueTestID }: AmountRowProps) {
  return (
    <View style={styles.row}>
      <AppText kind="detail" tone="secondary" style={[styles.label, labelStyle]} testID={labelTestID}>
        {label}
      </AppText>
      {value !== undefined && (
        <AppText kind="label" style={styles.value} testID={valueTestID}>
          {value}
        </AppText>
      )}
    </View>
  );
}

/**
 * In a row 300 wide the value gets between 105 and 195, and the label what is left after the gap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, paddingVertical: 6 },
  label: { flex: 1 },
  // A long amount takes room from the label rather than break in two.
  value: { minWidth: '35%', maxWidth: '65%', textAlign: 'right' },
});
