/*
 * Shows one currency's details and lets the user change its exchange rate alone. The rate is
 * edited as text in the organisation's own terms, starting from worthOf, and goes to the presenter
 * as a number, which inverts it for the service: a worth of 80 is sent as 1 / 80 = 0.0125. After a
 * save the caller's callback runs before the screen closes.
 */
import { StyleSheet } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText, textTones } from '@/component/text/AppText';
import { getDisplayDate } from '@/core/format/dates';
import { CurrencyUtils, getCurrencyCode } from '@/core/format/money';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { nameOfCode } from '../data/codeNames';
import { settingsStyles } from '../settingsStyles';
import { ExchangeRatePresenter, worthOf } from './ExchangeRatePresenter';

/** A currency, and what one unit of it is worth in the organisation's own. */
export function ExchangeRateScreen({ route: { params } }: ScreenProps<'ExchangeRateScreen'>) {
  const { currencyName, currencyCode, currencySymbol, currencyStatus, exchangeRateDate } = params.currencyData;
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(ExchangeRatePresenter, {});
  // Kept as text, since it is both the field's start value and what the send step compares with.
  // It is empty when the currency has no rate or a rate of 0.
  const stored = worthOf(params.currencyData);

  // Also when the screen has been left meanwhile: the list's reload brings the new rate to the rest of the app.
  const onSaved = () => {
    // The callback comes before the closing, so the list is told of the change whether or not this
    // screen is still on show.
    params.callback?.();
    if (params.callback) close();
  };
  // The check turns the text into a number and refuses what gives 0 or NaN: an empty field, "0"
  // and "abc" all get the message. This also keeps a zero away from the presenter, which divides 1
  // by the worth.
  const form = useForm({
    start: { rate: stored },
    checks: { rate: (rate) => !Number(rate) && strings('msg_enter_exchange_rate') },
    faults: 'alert',
    alertTitle: '',
    // An untouched rate closes the screen without a request or a callback. The comparison is
    // between texts, so "80.0" against a stored "80" counts as a change and is sent.
    send: ({ rate }) => (rate === stored ? close() : presenter.updateExchangeRate(params.currencyData, Number(rate), onSaved)),
  });
  const save = useSingleTap(form.submit);

  return (
    <ScreenFrame title={strings('edit_exchange_rate')} work={work} rightButtonIconName="done" onRightButtonClick={save}>
      <FormScroll form={form} style={settingsStyles.form}>
        <Fact label="currency_name" value={currencyName} />
        <Fact label="currency_code" value={currencyCode} />
        <SelectTextInputView
          {...form.field('rate')}
          label={strings('exchange_rate')}
          keyboardType="decimal-pad"
          decimalPrecision={CurrencyUtils.decimalPlaces}
          isSingleLine
          testID="ExchangeRate"
        />
        <Fact label="symbol" value={currencySymbol} />
        <Fact label="status" value={nameOfCode(currencyStatus)} />
        <Fact label="exchange_rate_date" value={getDisplayDate(exchangeRateDate ?? null)} />
        <AppText kind="caption" tone="secondary" style={styles.hint}>
          {strings('exchange_rate_meaning', { currency: currencyCode, own: getCurrencyCode() })}
        </AppText>
      </FormScroll>
    </ScreenFrame>
  );
}

/**
 * A read-only line of the form. The label's text key doubles as the prefix of the test id, so it
 * stays the same in every language.
 */
const Fact = ({ label, value }: { label: TextKey; value?: string | null }) => (
  <SelectTextView label={strings(label)} value={value} disableIcon rightTextStyle={textTones.muted} testIdPrefix={label} />
);

const styles = StyleSheet.create({
  hint: { marginTop: dimension.verticalDefault },
});
