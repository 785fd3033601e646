/*
 * Lists a document's sums as rows of label and amount, in reading order down to the total. Nearly
 * all figures arrive finished in the view data or the document; only the tax of the lines and that
 * of the additional charges are added together here. Which rows appear depends on the document's
 * type, on the tax rules of the session and on what the charges contain. The tax details below the
 * tax row come in a plain form or, if the charges are taxed too, in one that folds.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { DocumentTaxDetails } from '@/component/document/DocumentTaxDetails';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { isBillDocument, natureOf } from '@/core/constants/AppModules';
import { convertCurrency, convertCurrencyWithSymbol, getCurrencyCode, getCurrencySymbol } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import { dimension } from '@/core/theme/ThemeConstants';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getTaxGroupDetails } from '@/features/documents/data/tax/taxBreakdown';
import type { ViewData } from '@/features/documentViewer/data/ViewDataProvider';
import { DocumentAdditionalTaxDetails } from './DocumentAdditionalTaxDetails';

/** From the sub-total to the total. */
export function AmountBreakup({ document, viewData, symbol, prefix }: { document: BusinessDocument; viewData: ViewData; symbol: string; prefix: string }) {
  // `charges` can be missing, hence the optional access below. `currencyCode` is the document's
  // own: where it differs from the user's, a second total in the base currency follows the first.
  const { summary, additionalCharges: charges, documentInfo, currencyCode } = viewData;
  const { type } = documentInfo;
  const { tdsAndTcs } = ownTaxes();
  const taxes = getTaxGroupDetails(viewData.documentItems);
  // A missing discount leaves both values undefined, and then neither discount row shows.
  // Otherwise exactly one does: above the tax row if the discount applies to the sub-total only,
  // below the tax details if not.
  const { amount: discount, isSubTotalOnly } = charges?.globalDiscount ?? {};
  // A plain function that returns an element, not a component. The test ID is the prefix and the
  // given ending, so all charge rows share one ID.
  const row = (label: string, amount: number | undefined, testId: string) =>
    getAmountBreakupItem(label, convertCurrencyWithSymbol(amount, symbol), prefix + testId);
  // The total tax is the tax of the lines and the tax of the charges: 18 and 9 show as 27, and a
  // missing charge tax counts as 0. The same charge tax picks the details beneath: any amount but
  // zero brings the folding view, which names each charge, and otherwise the plain one appears if
  // the lines have tax groups.
  return (
    <View style={styles.rows}>
      {row(strings('sub_total'), summary.subTotal, 'SubTotal')}
      {row(strings('total_discount'), summary.totalDiscount, 'TotalDiscount')}
      {tdsAndTcs && isBillDocument(type) && row(strings('tds_title'), document.totalTdsAmount, 'Tds')}
      {natureOf(type).roundsOff && row(strings('rounding_off'), document.roundOffAmountInDocumentCurrency, 'RoundOff')}
      {tdsAndTcs && row('TCS', document.tcsAmount, 'Tcs')}
      {charges?.additionalChargesDetails?.map(({ additionalCharge = '', isPercent, percent, chargeAmount }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two charges can bear one name, and the rows keep no state
        <Fragment key={place}>{row(isPercent ? `${additionalCharge} (${withOwnPoint(percent ?? 0)}%)` : additionalCharge, chargeAmount, 'Charge')}</Fragment>
      ))}
      {!!discount && isSubTotalOnly && row(strings('discount_pre_tax'), discount, 'GlobalDiscount')}
      {row(strings('total_tax_amount'), summary.taxAmount + (charges?.additionalChargeTaxAmount ?? 0), 'TotalTax')}
      {charges?.additionalChargeTaxAmount ? (
        <DocumentAdditionalTaxDetails taxDetails={taxes} additionalTaxDetails={charges} currencySymbol={symbol} />
      ) : (
        taxes.length > 0 && <DocumentTaxDetails taxDetails={taxes} taxDetailsView={false} currencySymbol={symbol} />
      )}
      {!!discount && !isSubTotalOnly && row(strings('discount_post_tax'), discount, 'GlobalDiscount')}
      <View style={styles.divider}>
        <AppDivider />
      </View>
      <View style={styles.total}>
        <AppText kind="title">{strings('total')}</AppText>
        <AppText kind="title" testID={`${prefix}Total`}>
          {convertCurrencyWithSymbol(summary.totalAmount, symbol)}
        </AppText>
      </View>
      {currencyCode !== getCurrencyCode() &&
        getAmountBreakupItem(`${strings('total')} (${getCurrencySymbol()})`, convertCurrency(summary.totalAmountInBaseCurrency), `${prefix}BaseTotal`)}
      {documentInfo.unitPriceGstInclusive && <AppText kind="caption" tone="secondary">{`*${strings('product_price_inclusive_tax')}`}</AppText>}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: dimension.horizontalDefault },
  divider: { marginVertical: dimension.verticalSmall },
  total: { flexDirection: 'row', justifyContent: 'space-between', gap: dimension.horizontalDefault, paddingVertical: dimension.verticalExtraSmall },
});
