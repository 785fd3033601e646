/*
 * Lets the user set the tax deducted on one document line and gives the caller a changed copy of
 * that line. The form starts from the line's own TDS or, without one, from its product or account
 * and the contact. The presenter then looks up what is lacking and answers through `view`, which
 * puts accounts and rates into the form. Another nature of payment starts a new look-up of the
 * rate, and a missing rate can be added on a further screen that reports back here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TextInputView } from '@/component/form/TextInputView';
import { beforeArrows } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppText, TextSpan } from '@/component/text/AppText';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { isResident } from '@/features/contacts/data/isResident';
import type { PayableAccount } from '../data/indiaTaxes';
import { lineWithTds, requiredNumber, tdsAmountOf, tdsValuesOf } from './lineTds';
import { TDSCalculationPresenter } from './TdsPresenter';
import { NatureRow, NumberRow, PayableAccountRow } from './TdsRows';

/** Works out the tax that is withheld from the vendor on one line. */
export function TDSCalculationScreen({ navigation, route: { params } }: ScreenProps<'TDSCalculationScreen'>) {
  const { document: line, contact, extraData, callback } = params;
  const close = useCloseScreen();
  // Starts as true so that the hint about a missing rate doesn't show before the look-up has
  // answered.
  const [rateFound, setRateFound] = useState(true);
  const form = useForm({
    start: () => tdsValuesOf(params),
    checks: { assessableAmount: requiredNumber(strings('missing_assessable_amount')), rate: requiredNumber(strings('missing_tds_rate')) },
    faults: 'alert',
    alertTitle: strings('alert'),
    // The caller gets the new line before the screen closes; `line` itself isn't changed.
    send(values) {
      callback(lineWithTds(line, values, extraData.type));
      close();
    },
  });
  const { values } = form;
  const done = useSingleTap(form.submit);

  // Answers arrive after the render that made these functions, so they ask the form for its
  // `latest()` state instead of reading `values`, which belongs to one render.
  const view = {
    showAccount: (account: PayableAccount) => form.fill({ account }),
    hasAccount: () => !!form.latest().account,
    hasRate: () => !!form.latest().rate,
    // An undefined rate and a rate of 0 both count as not found and bring up the hint. A found
    // rate of 2 is passed on as '2', but only while the form has none.
    showRate(rate?: number) {
      setRateFound(!!rate);
      // One that was typed meanwhile stays.
      if (!rate || !form.latest().rate) form.supplement(() => ({ rate: String(rate ?? '') }));
    },
  };
  // A line that already has TDS keeps its stored nature and rate, so only its account is looked
  // up, by code. A new line needs both the default account and the rate for the nature that the
  // form starts with.
  const [presenter, work] = usePresenter(TDSCalculationPresenter, view, (opened) => {
    const { tdsInfoIndia } = line;
    if (tdsInfoIndia?.payableAccount) opened.getAccountByCode(tdsInfoIndia.payableAccount);
    if (tdsInfoIndia) return;
    opened.getAccountDetails();
    opened.getTDSRateDetails(form.latest().nature, params);
  });

  // The old rate has to be emptied before the look-up, because `showRate` leaves a rate that is
  // there alone and the rate of the former nature would stay. Setting `rateFound` hides the hint
  // until the new answer comes.
  function changeNature(nature: string) {
    form.change({ nature, rate: '' });
    setRateFound(true);
    presenter.getTDSRateDetails(nature, params);
  }

  // The taxed part can't exceed the line: with a line of 1000.00, typing 1000.01 shows the message
  // and the form keeps its former value. Text that is no number yet, such as a lone point, counts
  // as 0 here and gets through, so that typing isn't interrupted; the check on saving refuses it.
  function changeAssessable(assessableAmount: string) {
    if ((Number(assessableAmount) || 0) <= Number(values.lineAmount)) form.change({ assessableAmount });
    else showMessage(strings('assessable_amnt_error'));
  }

  // The further screen starts with what is known here. Its answer sets the account and then goes
  // through `changeNature`, so the new rate reaches the form by the usual look-up and not straight
  // from the callback.
  const addRate = useSingleTap(() =>
    navigation.push('AddNewTDSRatesScreen', {
      data: {
        resident: isResident(contact),
        deducteeType: values.deducteeType,
        payableAccountData: values.account,
        natureOfPayment: values.nature,
        allowEdit: false,
      },
      callback({ natureOfPayment, payableAccountData }) {
        form.change({ account: payableAccountData });
        changeNature(natureOfPayment);
      },
    }),
  );

  const { currencyCode } = extraData;
  // While no rate is found the header gets no icon and shows no button, so typing a rate by hand
  // isn't enough to finish the line. The amount below is worked out anew on each render from the
  // typed values and can't be edited.
  return (
    <ScreenFrame title={strings('tds_calculation')} work={work} rightButtonIconName={rateFound ? 'done' : undefined} onRightButtonClick={done}>
      <FormScroll form={form} style={baseStyles.viewStylePadding}>
        <SelectTextView
          label={strings('deductee_type')}
          value={values.deducteeType}
          disabled
          disableIcon
          rightTextStyle={beforeArrows.inputFieldStyle}
          testIdPrefix="tdsDeductee"
        />
        <NumberRow label={strings('line_amount')} value={values.lineAmount} enableCurrency currencyCode={currencyCode} testID="TdsLineAmount" />
        <NumberRow
          label={strings('tds_assessable_amount')}
          value={values.assessableAmount}
          onChange={changeAssessable}
          enableCurrency
          currencyCode={currencyCode}
          testID="TdsAssessableAmount"
        />
        <NumberRow {...form.field('rate')} label={`${strings('tds_rate')} (%)`} testID="TdsRate" />
        {!rateFound && (
          <Touchable onPress={addRate} style={styles.notFound} testID="tdsAddRate">
            <AppText kind="detail" tone="error">
              {`${strings('msg_tds_rate_not_found')}  `}
              <TextSpan kind="label" tone="link">
                {strings('add_new')}
              </TextSpan>
            </AppText>
          </Touchable>
        )}
        <NumberRow label={strings('tds_amount')} value={tdsAmountOf(values)} enableCurrency currencyCode={currencyCode} testID="TdsAmount" />
        <PayableAccountRow value={values.account} onChange={(account) => form.change({ account })} />
        <NatureRow value={values.nature} onChange={changeNature} />
        <AppText kind="label" style={styles.remarks}>
          {strings('Remarks')}
        </AppText>
        <TextInputView
          {...form.field('remark')}
          label={strings('Remarks')}
          placeholder={strings('type_here')}
          numberOfLines={3}
          autoCapitalize="sentences"
          testID="TdsRemark"
        />
      </FormScroll>
    </ScreenFrame>
  );
}

/**
 * The minimum height keeps the link easy to hit although it may be a single line of text.
 */
const styles = StyleSheet.create({
  notFound: { minHeight: 44, justifyContent: 'center', paddingVertical: dimension.verticalSmall },
  remarks: { marginTop: dimension.verticalLarge },
});
