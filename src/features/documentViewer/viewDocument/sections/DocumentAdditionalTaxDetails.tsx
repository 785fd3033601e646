/*
 * Shows a toggle that unfolds the taxes in groups, first those of the lines and then one group for
 * each additional charge. The groups are worked out on every render, open or not; the only state
 * is whether they are unfolded, and it is lost when the component is unmounted.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { DocumentTaxDetails, type TaxAmountRow } from '@/component/document/DocumentTaxDetails';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { AdditionalCharge, AdditionalCharges } from '@/features/documents/data/BusinessDocument';

interface Props {
  taxDetails: readonly TaxAmountRow[];
  additionalTaxDetails: AdditionalCharges;
  currencySymbol: string;
}

function taxesOf(charge: AdditionalCharge): TaxAmountRow[] {
  // Where taxes aren't split by state, the charge itself is used as the one tax row, since it has
  // the fields of one.
  if (!ownTaxes().splitByState) return [charge];
  // The order here is the order on screen. A missing part becomes NaN, which isn't above 0, and
  // drops out: sgst 9, cgst 9 and igst 0 give two rows.
  return (['sgst', 'cgst', 'igst', 'cess'] as const)
    .filter((part) => Number(charge[part]) > 0)
    .map((part) => ({ code: part.toUpperCase(), taxName: part.toUpperCase(), taxAmount: charge[part] }));
}

/** Folded at first: the taxes of the lines, and those of each additional charge. */
export function DocumentAdditionalTaxDetails({ taxDetails, additionalTaxDetails, currencySymbol }: Props) {
  const [open, setOpen] = useState(false);
  const ofCharges = (additionalTaxDetails.additionalChargesDetails ?? []).map((charge) => ({ name: charge.additionalCharge, taxData: taxesOf(charge) }));
  // Groups without rows are dropped, so that no name stands over an empty table.
  const groups = [{ name: strings('tax_details_sub_totals'), taxData: taxDetails }, ...ofCharges].filter(({ taxData }) => taxData.length);
  return (
    <View>
      <Touchable onPress={() => setOpen(!open)} aria-expanded={open} hitSlop={6} style={styles.toggle} testID="taxDetailsToggle">
        <AppText kind="detail" tone="link">{`${open ? '-' : '+'} ${strings('tax_details')}`}</AppText>
      </Touchable>
      {open &&
        groups.map(({ name, taxData }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two charges can bear one name
          <View key={place} testID="taxGroup">
            <AppText kind="caption" weight="semiBold">
              {name}
            </AppText>
            <DocumentTaxDetails taxDetails={taxData} taxDetailsView={false} currencySymbol={currencySymbol} />
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: { minHeight: 32, justifyContent: 'center' },
});
