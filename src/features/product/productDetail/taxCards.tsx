/*
 * Draws the cards for tax preference, tax deducted at source and excise. Each has a switch that
 * decides whether its further rows show, and each reads and writes the shared form. Flipping a
 * switch passes on the flag alone and clears nothing else; what is sent for the rows then hidden
 * is settled by `toProduct` in the country's rules.
 */
import { View } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { getProductExciseName } from '../data/productChoices';
import { getTaxExemptionReasonType, getTaxExemptReasonValue } from '../data/productTaxes';
import { InputRow, PickRow, SwitchRow } from './rows';
import type { SectionProps } from './useProductForm';

/**
 * The switch is on for taxable, the right-hand text. The reason row needs two things: a product
 * that is not taxable, and a reason type from `getTaxExemptionReasonType`. The form stores just
 * the reason's code, which `getTaxExemptReasonValue` turns into the text shown.
 */
export function TaxPreferenceView({ detail: { form, isViewMode, search } }: SectionProps) {
  const { values, change } = form;
  return (
    <FormBlock title={strings('tax_preference')}>
      <MultiTextSwitchView
        leftText={strings('non_taxable')}
        rightText={strings('taxable')}
        isSwitched={values.isTaxable}
        disabled={isViewMode}
        onValueChange={(isTaxable) => change({ isTaxable })}
      />
      {!values.isTaxable && !!getTaxExemptionReasonType() && (
        <View {...form.place('taxExemptionReason')}>
          <PickRow
            label={strings('exemption_reason')}
            value={getTaxExemptReasonValue(values.taxExemptionReason)}
            required
            locked={isViewMode}
            onPress={() => search(AppModules.ProductExemptionReason, ({ code }: { code: string }) => change({ taxExemptionReason: code }))}
            testID="exemptionReason"
          />
        </View>
      )}
    </FormBlock>
  );
}

/** India's tax deducted at source. */
export function ProductTdsView({ detail: { form, isViewMode, navigation } }: SectionProps) {
  const { isTdsEnabled, natureOfIncomePayment: nop } = form.values;
  // The screen receives the present choice as `nop`, and of what it hands back only
  // `natureOfPayment` is kept. That same value is both shown in the row and sent with the product.
  const pick = () =>
    navigation.push('NatureOfPaymentsScreen', { nop, nopCallback: (chosen) => form.change({ natureOfIncomePayment: chosen.natureOfPayment }) });
  return (
    <FormBlock title={strings('tds_details')}>
      <SwitchRow text={strings('is_tds_enable')} isSwitched={isTdsEnabled} locked={isViewMode} onValueChange={(on) => form.change({ isTdsEnabled: on })} />
      {isTdsEnabled && <PickRow label={strings('select_nature_of_payment')} value={nop} locked={isViewMode} onPress={pick} testID="natureOfPayment" />}
    </FormBlock>
  );
}

/**
 * The type row only opens the 'exciseType' sheet; the choice itself is written by that sheet's
 * entry in `ProductSheets`. The rate is typed straight into the form. With the switch off both
 * rows go, and `exciseTo` sends a rate of 0.
 */
export function ProductExciseView({ detail: { form, isViewMode, choices } }: SectionProps) {
  const { isExciseProduct, exciseTypeSelected } = form.values;
  return (
    <FormBlock title={strings('excise')}>
      <SwitchRow
        text={strings('is_excise_product')}
        isSwitched={isExciseProduct}
        locked={isViewMode}
        onValueChange={(on) => form.change({ isExciseProduct: on })}
      />
      {isExciseProduct && (
        <>
          <PickRow
            label={strings('excise_type')}
            value={getProductExciseName(exciseTypeSelected)}
            sheet
            locked={isViewMode}
            onPress={() => choices.open('exciseType')}
            testID="exciseType"
          />
          <InputRow {...form.field('exciseRate')} label={strings('excise_rate')} placeHolder="0.0" locked={isViewMode} testID="ExciseRate" />
        </>
      )}
    </FormBlock>
  );
}
