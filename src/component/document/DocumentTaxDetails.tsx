import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol, roundToScale } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import { dimension } from '@/core/theme/ThemeConstants';

export interface TaxAmountRow {
  code?: string | null;
  taxName?: string | null;
  taxAmount?: number | null;
}

interface DocumentTaxDetailsProps {
  taxDetails: readonly TaxAmountRow[];
  currencySymbol: string;
  /** False shows the rows at once, and no line to fold them. */
  taxDetailsView?: boolean;
}

/** Parts of a cent are shown so that the rows add up to the tax above them. The halves of India's GST stay alike. */
function inWholeCents(rows: readonly TaxAmountRow[]): readonly TaxAmountRow[] {
  if (ownTaxes().splitByState) return rows;
  let exact = 0;
  let shown = 0;
  return rows.map((row) => {
    exact += Number(row.taxAmount ?? 0);
    // Lifted by a trace, since half a cent is often stored as slightly less. That of `roundingOff` is too small for large sums.
    const taxAmount = roundToScale(roundToScale(exact * (1 + 1e-14)) - shown);
    shown += taxAmount;
    return { ...row, taxAmount };
  });
}

/** What each tax comes to. */
export function DocumentTaxDetails({ taxDetails, currencySymbol, taxDetailsView = true }: DocumentTaxDetailsProps) {
  const [open, setOpen] = useState(!taxDetailsView);
  return (
    <View testID="taxDetails">
      {taxDetailsView && (
        <Touchable onPress={() => setOpen(!open)} aria-expanded={open} hitSlop={6} style={styles.toggle} testID="taxDetailsToggle">
          <AppText kind="detail" tone="link">{`${open ? '-' : '+'} ${strings('tax_details')}`}</AppText>
        </Touchable>
      )}
      {open &&
        inWholeCents(taxDetails).map(({ code, taxName, taxAmount }) => (
          <View key={`${code} ${taxName}`} style={styles.row}>
            <AppText kind="caption" tone="secondary" style={styles.name}>
              {taxName}
            </AppText>
            <AppText kind="caption" tone="secondary">{`( ${convertCurrencyWithSymbol(taxAmount, currencySymbol)} )`}</AppText>
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: { minHeight: 32, justifyContent: 'center' },
  row: { flexDirection: 'row', gap: dimension.horizontalSmall, paddingVertical: dimension.verticalExtraSmall, paddingLeft: dimension.verticalDefault },
  name: { flex: 1 },
});
