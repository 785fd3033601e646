/*
 * Lets the user enter a TDS rate, saves it through the presenter and hands the result to the
 * screen that opened it. The record is turned into form values on opening, with numbers as text,
 * and turned back on sending. The form and the presenter need each other: the form sends through
 * the presenter, and the presenter fills in the payable account through a small view object. The
 * form checks the entries, and a save that succeeds is meant to run the callback before the screen
 * closes.
 */
import { useState } from 'react';
import { DateRow } from '@/component/form/DateRow';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { beforeArrows } from '@/component/form/typedRow';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppModules } from '@/core/constants/AppModules';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { getResidentialStatus } from '@/features/contacts/data/taxRules';
import type { DeducteeType, TDSRate } from '@/features/contacts/data/tdsRecords';
import type { PayableAccount, TdsRateData } from '../data/indiaTaxes';
import { requiredNumber } from './lineTds';
import { AddNewTDSRatesPresenter } from './TdsPresenter';
import { NatureRow, NumberRow, PayableAccountRow } from './TdsRows';

/**
 * Turns a record into what the fields hold. A rate of 7.5 becomes "7.5", while 0 and a missing
 * rate both become an empty text. `resident` uses `??` so that a stored `false` survives; only a
 * missing value becomes `true`.
 */
const valuesOf = (data: TdsRateData = {}) => ({
  natureOfPayment: data.natureOfPayment ?? '',
  resident: data.resident ?? true,
  tdsRate: String(data.tdsRate || ''),
  thresholdLimit: String(data.thresholdLimit || ''),
  account: data.payableAccountData,
  deducteeType: data.deducteeType ?? '',
  applicableFromDate: data.applicableFromDate ?? '',
});

/**
 * The way back from `valuesOf`. The account is taken out because the record keeps only its code.
 * `Number('')` is 0, so an empty field would pass here as a zero; the checks of the form have to
 * come first. Without an `id` the rate is a new one.
 */
const rateOf = ({ account, tdsRate, thresholdLimit, ...rest }: ReturnType<typeof valuesOf>, id?: number): TDSRate => ({
  id,
  ...rest,
  tdsRate: Number(tdsRate),
  thresholdLimit: Number(thresholdLimit),
  tdsAccountPayable: account?.code ?? '',
});

/** Adds a TDS rate, or changes one. */
export function AddNewTDSRatesScreen({ navigation, route: { params } }: ScreenProps<'AddNewTDSRatesScreen'>) {
  const { data, callback } = params ?? {};
  // True for an existing rate that does not allow editing. It locks the residential status and the
  // deductee type; the other rows do not look at it.
  const fixed = !!data && !data.allowEdit;
  const close = useCloseScreen();
  // Whether the sheet with the two residential statuses is open.
  const [asksResidence, askResidence] = useState(false);

  // `send` uses `presenter`, which is declared further down. That works because it runs only on
  // submitting, when the render has long given the constant its value. Calling it during the
  // render would throw.
  const form = useForm({
    start: valuesOf(data),
    checks: {
      natureOfPayment: required(strings('nop_is_empty_error')),
      tdsRate: requiredNumber(strings('missing_tds_rate')),
      thresholdLimit: requiredNumber(strings('basic_exemption_empty_error')),
      // The account is an object, so it has a check of its own: one without a code counts as
      // missing. `false` means no fault, a text is the message to show.
      account: (account) => !account?.code && strings('payable_account_empty_error'),
      deducteeType: required(strings('missing_deductee_type')),
      applicableFromDate: required(strings('tds_applicable_date_empty_error')),
    },
    faults: 'alert',
    alertTitle: strings('alert'),
    send(entered): Promise<boolean> | undefined {
      const { account } = entered;
      // The check above already demands an account. This line also tells the compiler so, and
      // sends nothing if there is none.
      if (!account) return undefined;
      const rate = rateOf(entered, data?.id);
      // The opener gets the whole account along with the rate, since the rate itself holds only
      // the code and could not show a name. It is told before the screen closes.
      return presenter.saveTDSRate(rate, () => {
        callback?.({ ...rate, payableAccountData: account });
        close();
      });
    },
  });
  const { values, change } = form;

  // What the presenter may do with the form. `hasAccount` asks for the latest values when it is
  // called, not those of the render that made this object, so an account chosen in the meantime is
  // noticed.
  const view = { showAccount: (account: PayableAccount) => form.fill({ account }), hasAccount: () => !!form.latest().account };
  const [presenter, work] = usePresenter(AddNewTDSRatesPresenter, view, (opened) => {
    // There are three cases on opening. A new rate asks for account details. An existing one with
    // a code but no name looks the account up by that code. One whose account already has a name,
    // or has no code, asks for nothing.
    const account = data?.payableAccountData;
    if (!data) opened.getAccountDetails();
    else if (account?.code && !account.name) opened.getAccountByCode(account.code);
  });

  // The search screen is pushed on top, so this form stays mounted beneath it and keeps what has
  // been entered.
  const pickDeducteeType = useSingleTap(() =>
    navigation.push('SearchItemScreen', {
      type: AppModules.ContactTDS,
      searchPlaceHolder: strings('deductee_type'),
      addNewBtnText: strings('add_deductee_type'),
      alwaysDisplayAddOption: true,
      // Only the name of the type is kept in the form, not the chosen record.
      callback: ({ type }: DeducteeType) => change({ deducteeType: type }),
    }),
  );

  // The title goes by the ID, so data that comes without one is still titled as adding. The date
  // is held as text: it is parsed only to be displayed, and a chosen day is written back in the
  // same day, month, year order. An empty date skips the parsing.
  return (
    <ScreenFrame
      title={strings(data?.id ? 'edit_tds_rates' : 'add_tds_rates')}
      work={work}
      rightButtonTextName={strings('save')}
      onRightButtonClick={form.submit}
    >
      <FormScroll form={form} style={baseStyles.viewStylePadding}>
        <NatureRow required value={values.natureOfPayment} onChange={(natureOfPayment) => change({ natureOfPayment })} />
        <SelectTextView
          label={strings('residential_status')}
          value={strings(values.resident ? 'resident' : 'non_resident')}
          disabled={fixed}
          disableIcon={fixed}
          rightTextStyle={fixed && beforeArrows.inputFieldStyle}
          onClick={() => askResidence(true)}
          testIdPrefix="tdsResidence"
        />
        <NumberRow {...form.field('tdsRate')} required label={`${strings('tds_rate')} (%)`} testID="TdsRatePercent" />
        <NumberRow {...form.field('thresholdLimit')} required label={strings('basic_exemption_per_annum')} enableCurrency testID="TdsExemption" />
        <PayableAccountRow required value={values.account} onChange={(account) => change({ account })} />
        <SelectTextView
          label={strings('deductee_type')}
          required
          value={values.deducteeType}
          disabled={fixed}
          disableIcon={fixed}
          rightTextStyle={fixed && beforeArrows.inputFieldStyle}
          onClick={pickDeducteeType}
          testIdPrefix="tdsDeducteeType"
        />
        <DateRow
          label={strings('tds_applicable_from')}
          required
          value={values.applicableFromDate && getDisplayDate(getDateFromDDMMYYString(values.applicableFromDate))}
          iconName="date-range"
          minDate={getDefaultMinDate()}
          maxDate={getDefaultMaxDate()}
          onChosen={(date) => change({ applicableFromDate: getDateInDDMMYYYYFormat(date) })}
          testIdPrefix="tdsApplicableFrom"
        />
      </FormScroll>
      <BottomActionView
        visibility={asksResidence}
        title={strings('residential_status')}
        dataSource={getResidentialStatus()}
        onItemClicked={({ action }) => {
          // Tests the type and not the truth of the value, because `false` is a real answer here:
          // it means non-resident. An action of any other kind changes nothing.
          if (typeof action === 'boolean') change({ resident: action });
          // Closes the sheet after any tap, also one that changed nothing.
          askResidence(false);
        }}
        onPickerClosed={() => askResidence(false)}
      />
    </ScreenFrame>
  );
}
