/*
 * Draws a pressable row for one document line: its name and total, then quantity times price, then
 * coloured chips for discount, taxes and TDS. The chip texts are worked out first by two plain
 * helpers, so the markup only decides whether there is anything to show. An account line has no
 * quantity, so it shows its amount instead. What differs by country comes from the rules that
 * `taxesIn` returns, not from country names tested here.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { getUOMSchemaView } from '@/component/document/getUOMSchemaView';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import { taxesIn } from '@/core/constants/countryRules';
import { convertCurrencyWithSymbol, priceWithSymbol, rateText, currencyFormatForConversion as withDecimals } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { getCGSTData, getIGSTData, getSGSTData } from '@/features/documents/data/lines/lineTexts';
import { getDocumentItemPrice, getDocumentItemQuantity } from '@/features/documents/data/lines/quantities';
import { getExciseAmount } from '../data/bodies/countryBodies';

/**
 * What is the same for all lines of a document. It is kept apart from the line itself so that the
 * list can hand it on whole.
 */
export interface LineLook {
  currencySymbol: string;
  country: TaxComplianceCode | '';
  isAccount: boolean;
  /** India: the contact pays cess, but no GST. */
  cessOnly: boolean;
}

/** One line of the document. */
export function DocumentItem({ item, onClick, ...look }: LineLook & { item: DocumentLine; onClick(): void }) {
  const { currencySymbol, isAccount } = look;
  const discount = discountText(item, currencySymbol);
  const taxes = taxTexts(item, look);
  // Zero and a missing amount are treated alike: neither gives a chip.
  const tds = item.tdsInfoIndia?.tdsAmount;
  // The `!!` before the chip conditions matters. A bare 0 or empty string would be handed to React
  // Native as a child to draw, and text outside a text element is an error there. The chip texts
  // also serve as keys, so the texts of one line must differ from each other.
  return (
    <Touchable onPress={onClick} style={styles.row} testID="documentItemClick">
      <View style={styles.head}>
        <AppText numberOfLines={2} style={styles.name} testID="documentItemNameText">
          {isAccount ? (item.accountName ?? item.account?.name) : (item.productName ?? item.product?.name)}
        </AppText>
        <AppText weight="bold" testID="documentItemTotalPriceText">
          {convertCurrencyWithSymbol(item.totalAmount, currencySymbol)}
        </AppText>
      </View>
      <AppText kind="detail" tone="secondary">
        {isAccount
          ? convertCurrencyWithSymbol(item.amount, currencySymbol)
          : `${withOwnPoint(withDecimals(getDocumentItemQuantity(item)))} x ${priceWithSymbol(getDocumentItemPrice(item), currencySymbol)}`}
      </AppText>
      {getUOMSchemaView(item)}
      {!!(discount || taxes.length || tds) && (
        <View style={styles.chips}>
          {!!discount && <Chip text={discount} colour="yellow" />}
          {taxes.map((text) => (
            <Chip key={text} text={text} colour="blue" />
          ))}
          {!!tds && <Chip text={`${strings('tds_title')}: ${convertCurrencyWithSymbol(tds, currencySymbol)}`} colour="red" />}
        </View>
      )}
    </Touchable>
  );
}

function discountText({ discount, discountInPercent }: DocumentLine, symbol: string) {
  // Written as "not above zero" so that a missing discount is caught too: `Number(undefined)` is
  // NaN, and NaN compared with 0 is false.
  if (!(Number(discount) > 0)) return undefined;
  // The same number is read in two ways: a discount of 10 is shown as 10% when `discountInPercent`
  // is set, and as an amount of money otherwise.
  return `${strings('Discount')}: ${discountInPercent ? `${withOwnPoint(withDecimals(discount))}%` : convertCurrencyWithSymbol(discount, symbol)}`;
}

function taxTexts(line: DocumentLine, { currencySymbol: symbol, country, isAccount, cessOnly }: LineLook): string[] {
  const taxes = taxesIn(country);
  // Account lines skip this branch even where tax is split by state, and get the single rate
  // below.
  if (taxes.splitByState && !isAccount) {
    const cess = line.cessAmount ? [`CESS: ${convertCurrencyWithSymbol(line.cessAmount, symbol)}`] : [];
    // Exemption is tested before any rate, so rates left on the line are not shown. Only an
    // explicit `false` exempts; an undefined preference goes on to the rates. Cess is added in
    // every case of this branch.
    if (cessOnly || line.taxPreference === false) return [strings('gst_exempt'), ...cess];
    if (line.igstRate) return [getIGSTData(line, symbol), ...cess];
    // IGST has already been ruled out here. CGST and SGST are shown as a pair, so a line with just
    // one of them shows neither.
    return line.cgstRate && line.sgstRate ? [getCGSTData(line, symbol), getSGSTData(line, symbol), ...cess] : cess;
  }
  const excise = taxes.excise && getExciseAmount(line);
  // Its product may have been exempt when it was sold.
  const isUntaxed = line.taxRate == null || (line.taxRate > 0 && line.taxAmount === 0 && Number(line.totalAmount) > 0);
  // A rate of 9 with no tax on a total of 100 counts as untaxed and gives no tax chip. With a
  // total of 0 the same rate is still shown, since no tax is then expected. A rate of 0 is shown
  // as 0%, while a missing rate shows nothing.
  return [
    ...(excise ? [`${strings('excise')}: ${convertCurrencyWithSymbol(excise, symbol)}`] : []),
    ...(isUntaxed ? [] : [`${strings('tax')}: ${withOwnPoint(rateText(line.taxRate))}%`]),
  ];
}

const styles = StyleSheet.create({
  row: {
    gap: 2,
    paddingVertical: dimension.verticalDefault,
    paddingHorizontal: dimension.horizontalDefault,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: ApplicationTheme.navigationColor,
  },
  head: { flexDirection: 'row', gap: dimension.horizontalDefault },
  name: { flex: 1 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: dimension.verticalExtraSmall },
});
