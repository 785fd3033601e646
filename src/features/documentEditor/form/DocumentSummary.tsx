/*
 * Shows the totals of a document from figures that are worked out elsewhere; nothing is added up
 * here. Discount, subtotal and tax come first, then the optional rows, then the TCS row, the
 * rounding field and the grand total. Which optional parts appear depends on the props: some on an
 * amount, some on a flag and some on whether an object was given at all. The only ways back to the
 * owner are the TCS callbacks and the change of the rounding text.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { DocumentSummaryItem } from '@/component/document/DocumentSummaryItem';
import { DocumentTaxDetails } from '@/component/document/DocumentTaxDetails';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText, textTones } from '@/component/text/AppText';
import { convertCurrencyWithSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { TaxDetail } from '@/features/documents/data/tax/Tax';
import type { DocumentSummary as Summary } from '@/features/documents/data/tax/TaxCalculator';

interface DocumentSummaryProps {
  summary: Summary;
  /**
   * These belong to the document as a whole and are shown apart from `summary.totalDiscount`. Zero
   * hides the row.
   */
  extras: { charges: number; discount: number };
  /**
   * Shown as given. It is not checked against the rows above it, so the owner must pass a new
   * total whenever the charges, TCS or rounding change.
   */
  total: number;
  currencySymbol: string;
  taxDetails: TaxDetail[];
  /**
   * A flag and not a test of the amount, so that the row can stand at 0 before any TDS has been
   * worked out.
   */
  showsTds: boolean;
  /** India. Without `onSelect` the type bears none. */
  tcs?: { taxName?: string; amount: number; onSelect?(): void; onRemove?(): void };
  /**
   * The value stays text while it is typed, because a beginning such as "-" or "0." is not yet the
   * number that is meant. Leaving the object out hides the field.
   */
  roundOff?: { value: string; onChange(text: string): void };
}

/** The totals under the lines. */
export function DocumentSummary({ summary, extras, total, currencySymbol, taxDetails, showsTds, tcs, roundOff }: DocumentSummaryProps) {
  // These three rows are always there, with a missing value shown as 0. The label doubles as the
  // React key, so the three texts must differ. The position becomes the test ID: discount is "0",
  // subtotal "1" and tax "2", so a row put in between renames those after it.
  const rows = [
    { key: strings('Discount'), value: summary.totalDiscount },
    { key: strings('sub_total'), value: summary.subTotal },
    { key: strings('total_tax_amount'), value: summary.taxAmount },
  ];
  // The conditions differ on purpose of the data: charges of 0 vanish, while TDS of 0 stays if its
  // flag is set. In the TCS row the arrow appears only with `onSelect` and the cross only with
  // `onRemove`, so each control is offered just where it has something to call. The TCS amount is
  // shown even at 0. `roundOff` is spread into the field and so supplies both its value and its
  // change handler.
  return (
    <View>
      <View style={styles.sums}>
        {rows.map(({ key, value }, place) => (
          <DocumentSummaryItem key={key} summaryKey={key} summaryValue={value ?? 0} currencySymbol={currencySymbol} testID={String(place)} />
        ))}
        {taxDetails.length > 0 && <DocumentTaxDetails taxDetails={taxDetails} currencySymbol={currencySymbol} />}
        {!!extras.charges && (
          <DocumentSummaryItem summaryKey={strings('document_charges')} summaryValue={extras.charges} currencySymbol={currencySymbol} testID="Charges" />
        )}
        {!!extras.discount && (
          <DocumentSummaryItem summaryKey={strings('document_discount')} summaryValue={extras.discount} currencySymbol={currencySymbol} testID="Discount" />
        )}
        {showsTds && (
          <DocumentSummaryItem summaryKey={strings('tds_title')} summaryValue={summary.totalTdsAmount ?? 0} currencySymbol={currencySymbol} testID="Tds" />
        )}
      </View>
      {tcs && (
        <View style={styles.tcs}>
          <ListRow onPress={tcs.onSelect} style={styles.tcsRate} testID="tcsRow">
            <AppText kind="detail" tone="secondary" style={styles.shrinks}>
              {tcs.taxName ?? 'TCS'}
            </AppText>
            {tcs.onSelect && <Icon name="expand-more" size={20} />}
          </ListRow>
          {tcs.onRemove && <IconButton name="close" size={20} label={strings('remove_tcs')} onPress={tcs.onRemove} testID="removeTcs" />}
          <AppText kind="label" testID="tcsAmount">
            {convertCurrencyWithSymbol(tcs.amount, currencySymbol)}
          </AppText>
        </View>
      )}
      {roundOff && (
        <View style={styles.margins}>
          <SelectTextInputView
            {...roundOff}
            label={strings('rounding_off')}
            placeHolder="0"
            keyboardType="decimal-pad"
            allowNegativeInput
            isSingleLine
            inputLabelStyle={textTones.secondary}
            testID="RoundOff"
          />
        </View>
      )}
      <ListRow style={styles.total}>
        <AppText weight="bold">{strings('total')}</AppText>
        <AppText kind="title" weight="bold" style={styles.amount} testID="documentTotal">
          {convertCurrencyWithSymbol(total, currencySymbol)}
        </AppText>
      </ListRow>
    </View>
  );
}

/**
 * `tcsRate` and `total` clear their own bottom border. For the first, the `tcs` box around it
 * draws one line under the whole row, including the amount. `shrinks` lets a long tax name give
 * way, so the arrow beside it keeps its place. `amount` grows to fill the row and so sets the
 * total against the right edge.
 */
const styles = StyleSheet.create({
  sums: {
    paddingHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalSmall,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: colors.navigationColor,
  },
  margins: { marginHorizontal: dimension.horizontalDefault },
  tcs: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: dimension.horizontalDefault,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: colors.navigationColor,
  },
  tcsRate: { flex: 1, gap: dimension.horizontalExtraSmall, minHeight: 48, borderBottomWidth: 0 },
  shrinks: { flexShrink: 1 },
  amount: { flexGrow: 1, textAlign: 'right' },
  total: { borderBottomWidth: 0, backgroundColor: colors.surface },
});
