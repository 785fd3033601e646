/*
 * Draws the buying or the selling block of the product form from the same rows. The side is turned
 * into the names of the form's fields, and the country decides whether a tax and an input tax
 * credit adjustment are offered. Choices open in sheets through `choices`, which writes the result
 * back to the form.
 */
import { FormBlock } from '@/component/form/FormBlock';
import { currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { ProductAnalytics } from '../data/ProductAnalytics';
import { getITCAdjustmentName } from '../data/productChoices';
import { AccountRow, InputRow, PickRow } from './rows';
import type { SectionProps } from './useProductForm';

/** The account, the price and the tax of one side. */
export function ProductBuySellView({ detail, isSell }: SectionProps & { isSell?: boolean }) {
  const { form, country, isViewMode, choices } = detail;
  // Prefix of the field names: `purchase` leads to `purchaseAccount`, `purchasePrice` and
  // `purchaseTax`. Without `isSell` the block is the buying one.
  const side = isSell ? 'sales' : 'purchase';
  // An empty name means that there is no adjustment: the row then shows the text for NA, and the
  // account row below it is left out.
  const adjustment = getITCAdjustmentName(form.values.itcAdjustment);
  return (
    <FormBlock title={strings(isSell ? 'sell' : 'buy')}>
      <AccountRow detail={detail} name={`${side}Account`} />
      <InputRow
        {...form.field(`${side}Price`)}
        label={`${strings(`${side}_price`)} (${currencyCodeToSymbol()})`}
        locked={isViewMode}
        isAmount
        onFocus={() => ProductAnalytics.onPriceFocus(!!isSell)}
        testID={isSell ? 'SalesPrice' : 'PurchasePrice'}
      />
      {country.taxes === 'perSide' && (
        <PickRow
          label={strings(`${side}_tax`)}
          value={form.values[`${side}Tax`]?.name}
          sheet
          locked={isViewMode}
          onPress={() => choices.showTaxes(side)}
          testID={`${side}Tax`}
        />
      )}
      {country.itcAndTds && !isSell && (
        <>
          <PickRow
            label={strings('itc_adjustment')}
            value={adjustment || strings('NA')}
            sheet
            locked={isViewMode}
            onPress={() => choices.open('itc')}
            testID="itcAdjustment"
          />
          {!!adjustment && <AccountRow detail={detail} name="itcAdjustmentAccount" />}
        </>
      )}
    </FormBlock>
  );
}
