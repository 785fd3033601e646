/*
 * Draws one line of a document: its number, name and total, then quantity and price, the unit
 * details, and coloured chips for taxes and discount. `chipsOf` gathers the chips and leaves the
 * wording of the main tax to `taxNames`, which follows the tax rules of the session. Amounts are
 * formatted with the symbol that is handed in, as the line isn't asked for its currency.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getUOMSchemaView } from '@/component/document/getUOMSchemaView';
import { AppText, TextSpan } from '@/component/text/AppText';
import { Chip, type ChipColour } from '@/component/text/Chip';
import { convertCurrencyWithSymbol, priceWithSymbol } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { getCGSTData, getIGSTData, getSGSTData } from '@/features/documents/data/lines/lineTexts';
import { getDocumentItemPrice, getDocumentItemQuantity } from '@/features/documents/data/lines/quantities';

interface LineRowProps {
  line: DocumentLine;
  /**
   * The index in the list, not the printed line number; it is passed on to the unit view.
   */
  place: number;
  symbol: string;
  /** India: the contact pays cess, but no GST. */
  cessOnly: boolean;
  prefix: string;
}

/**
 * `memo` compares props by identity, so a row is skipped while it gets the same line object. A
 * line changed in place would not be drawn anew.
 */
export const LineRow = memo(function LineRow({ line, place, symbol, cessOnly, prefix }: LineRowProps) {
  const chips = chipsOf(line, symbol, cessOnly);
  // The quantity is compared with null, so a quantity of 0 still shows. Chips use their text as
  // key, so the texts within one line should differ.
  return (
    <View style={styles.row} testID={`${prefix}Item`}>
      <View style={styles.head}>
        {!!line.lineNumber && (
          <AppText kind="caption" tone="secondary" style={styles.number}>
            {`#${line.lineNumber}`}
          </AppText>
        )}
        <AppText numberOfLines={2} style={styles.name}>
          {line.productName}
        </AppText>
        <AppText weight="semiBold" testID={`${prefix}ItemTotal`}>
          {convertCurrencyWithSymbol(line.totalAmount, symbol)}
        </AppText>
      </View>
      {line.productQuantity != null && (
        <AppText kind="detail" tone="secondary" testID={`${prefix}ItemQuantity`}>
          {`${strings('qty').toUpperCase()} `}
          <TextSpan weight="bold">{getDocumentItemQuantity(line)}</TextSpan>
          {` x ${priceWithSymbol(getDocumentItemPrice(line), symbol)}`}
        </AppText>
      )}
      {getUOMSchemaView(line, place)}
      {chips.length > 0 && (
        <View style={styles.chips}>
          {chips.map(([text, colour]) => (
            <Chip key={text} text={text} colour={colour} />
          ))}
        </View>
      )}
    </View>
  );
});

/**
 * Null becomes 0 and undefined becomes NaN; neither is above 0, so missing amounts count as not
 * positive.
 */
const isPositive = (amount?: number | null) => Number(amount) > 0;

/**
 * The order of the pushes is the order on screen: excise, tax or exemption, cess, discount.
 */
function chipsOf(line: DocumentLine, symbol: string, cessOnly: boolean) {
  const money = (amount?: number) => convertCurrencyWithSymbol(amount, symbol);
  // A named tax that comes to zero doesn't count as taxed and gets no chip.
  const isTaxed = !!line.taxName && isPositive(line.taxAmount);
  const isExempt = !!line.taxExemptionReason || cessOnly;
  const chips: [string, ChipColour][] = [];
  if (line.exciseRate && isPositive(line.exciseAmount)) chips.push([`${strings('excise')}: ${money(line.exciseAmount)}`, 'blue']);
  // Exemption goes before tax: a line with both a reason for exemption and a tax amount shows just
  // the green chip.
  if (isExempt) chips.push([strings('gst_exempt'), 'green']);
  else if (isTaxed) for (const text of taxNames(line, symbol)) chips.push([text, 'blue']);
  // Cess can stand beside an exemption, which is the case of a contact who pays cess only. On a
  // line that is neither taxed nor exempt it isn't shown.
  if ((isTaxed || isExempt) && isPositive(line.cessAmount)) chips.push([strings('cess_colon') + money(line.cessAmount), 'blue']);
  // The same number reads as '10%' or as an amount of money, depending on `discountInPercent`.
  if (isPositive(line.discount))
    chips.push([`${strings('Discount')} ${line.discountInPercent ? `${withOwnPoint(line.discount ?? 0)}%` : money(line.discount)}`, 'yellow']);
  return chips;
}

function taxNames(line: DocumentLine, symbol: string) {
  if (!ownTaxes().splitByState) return [line.taxName ?? ''];
  // A positive IGST rate settles it, and the other two rates aren't looked at.
  if (isPositive(line.igstRate)) return [getIGSTData(line, symbol)];
  // SGST and CGST come as a pair: 9 and 9 give two chips, while only one of them gives none.
  return isPositive(line.sgstRate) && isPositive(line.cgstRate) ? [getSGSTData(line, symbol), getCGSTData(line, symbol)] : [];
}

/**
 * The row is set in by a margin instead of padding, so its bottom border is as wide as the text.
 */
const styles = StyleSheet.create({
  row: {
    gap: 2,
    marginHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalDefault,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: ApplicationTheme.navigationColor,
  },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: dimension.horizontalSmall },
  number: { overflow: 'hidden', paddingVertical: 2, paddingHorizontal: 6, borderRadius: dimension.border.small, backgroundColor: colors.chipColor },
  name: { flex: 1 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: dimension.verticalExtraSmall },
});
