/*
 * Draws the form for an opening invoice or bill; the route's name picks the design that sets its
 * texts, its repository and its request body. The form holds what is shown and sent, while the
 * presenter's `currency` decides on currency and rate and writes them back through `showCurrency`.
 * Picking a contact may change the currency, and the amounts typed so far are then converted.
 * Saving runs the checks, and the presenter then reads the latest values itself.
 */
import { changeCurrencyView } from '@/component/document/changeCurrencyView';
import { getRemarkView } from '@/component/document/getRemarkView';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { InputItemClickable } from '@/component/form/InputItemClickable';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { TextInputView } from '@/component/form/TextInputView';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { CurrencyUtils, getCurrencyCode, isMultiCurrencyEnabled } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useRenewed } from '@/core/session/useRenewed';
import type { Contact } from '@/features/contacts/data/Contact';
import { contactSearch } from '../data/contactSearch';
import { CreateOpeningDocumentPresenter } from './CreateOpeningDocumentPresenter';
import { openingDesigns, startValues, totalOf } from './openingDesigns';

const figure = { placeHolder: '0', keyboardType: 'decimal-pad', isSingleLine: true } as const;

/** An invoice or a bill that was still open when the books began, as the route's name says. */
export function CreateOpeningDocumentScreen({ navigation, route }: ScreenProps<keyof typeof openingDesigns>) {
  const design = openingDesigns[route.name];
  const close = useCloseScreen();
  const hasCurrencies = useRenewed(isMultiCurrencyEnabled);
  const form = useForm({
    start: startValues,
    checks: {
      contact: (contact) => !contact && strings('create_opening_document_contact_required_error'),
      documentNumber: required(strings('create_opening_document_number_required_error')),
      // The text is checked, not `exchangeRate`: emptying the field leaves the former rate in the
      // form, and without this check the document would be saved at a rate that the field no
      // longer shows.
      rateText: (rate) => !toAmount(rate) && strings('msg_enter_exchange_rate'),
    },
  });
  const [presenter, work] = usePresenter(CreateOpeningDocumentPresenter, {
    close,
    showCurrency({ currencyCode, exchangeRate }, before) {
      form.change({ currencyCode, exchangeRate });
      // The text is rewritten only if the rate itself differs, so that a report with the same rate
      // leaves the user's typing as it is. `Object.is` also counts NaN as equal to NaN, which
      // `!==` would not.
      if (!Object.is(exchangeRate, before.exchangeRate)) form.change({ rateText: CurrencyUtils.rateInField(exchangeRate) });
    },
  });
  const { values } = form;

  // The field shows the inverse of the stored rate: typing 1.25 chooses 1 / 1.25 = 0.8 units of
  // the document's currency for one of the organisation's own. A text that reads as 0 keeps the
  // current rate, since dividing by it would give Infinity.
  const typeRate = (rateText: string) => {
    const { currency } = presenter;
    // An emptied field is the user's too: no look-up fills it again.
    currency.choose({ exchangeRate: toAmount(rateText) ? 1 / toAmount(rateText) : currency.current.exchangeRate });
    // Comes after `choose`, so that the text as typed has the last word should `showCurrency` have
    // written a formatted rate on the way.
    form.change({ rateText });
  };
  const pickCurrency = () => navigation.push('CurrencyChooser', presenter.currency.chooserParams());
  const pickContact = () =>
    navigation.push('SearchItemScreen', {
      ...contactSearch(),
      callback(contact: Contact) {
        // The amounts as they stood when the contact was picked. Each conversion starts from them
        // and not from the last result, so that roundings don't add up while a rate is typed digit
        // by digit.
        const typed = form.latest();
        // What the last conversion wrote, by which an amount the user has edited since can be
        // told. It starts as the typed values, so the first run takes both amounts unless they
        // were edited meanwhile.
        let converted: Partial<typeof typed> = typed;
        form.change({ contact });
        // Again with each digit of a rate that is typed.
        presenter.followContact(contact, (convert) => {
          const now = form.latest();
          // Converts just the amounts that still read as last written. If 100 became 80 and the
          // user then makes it 90, 90 differs from 80 and the amount is left out. It then has no
          // entry in `converted` either, so later rates leave it alone too, while an untouched tax
          // amount goes on being converted.
          const names = (['amount', 'taxAmount'] as const).filter((name) => now[name] === converted[name]);
          converted = Object.fromEntries(names.map((name) => [name, convert(typed[name])]));
          form.change(converted);
        });
      },
    });

  // The rate can be edited only with several currencies enabled and a document currency other than
  // the organisation's own. The total is worked out from the two amounts at each render and can't
  // be typed; it stays blank while both are empty, so that the placeholder shows instead of a 0.
  return (
    <ScreenFrame
      title={strings(design.title)}
      work={work}
      rightButtonTextName={strings('save')}
      onRightButtonClick={() => form.submitTo(() => presenter.create(design, form.latest, route.params.onCreated))}
    >
      <FormScroll form={form}>
        <FormBlock last>
          <InputItemClickable
            hint={strings('select_contact')}
            value={values.contact?.name}
            detail={values.contact?.documentSequenceCode}
            error={form.errors.contact}
            materialIcon="search"
            iconAtLeft
            click={pickContact}
            testID="Contact"
          />
        </FormBlock>
        {changeCurrencyView({ currencyCode: values.currencyCode, onClick: hasCurrencies ? pickCurrency : undefined })}
        <FormBlock>
          <DateRow
            label={strings('Date')}
            value={getDisplayDate(values.date)}
            iconName="date-range"
            date={values.date}
            maxDate={getDefaultMaxDate()}
            onChosen={(date) => form.change({ date })}
          />
          <DateRow
            label={strings('Due Date')}
            value={getDisplayDate(values.dueDate)}
            iconName="date-range"
            date={values.dueDate}
            minDate={getDefaultMinDate()}
            onChosen={(dueDate) => form.change({ dueDate })}
          />
          <TextInputView
            {...form.field('documentNumber')}
            placeholder={strings('create_opening_document_doc_num_placeholder')}
            required
            isSingleLine
            wholeTestID="openingNumber"
          />
          <TextInputView {...form.field('reference')} placeholder={strings(design.reference)} isSingleLine wholeTestID="openingReference" />
        </FormBlock>
        <FormBlock last>
          <SelectTextInputView
            label={strings('create_opening_document_ex_rate_placeholder')}
            {...figure}
            {...form.field('rateText')}
            onChange={typeRate}
            onBlur={presenter.currency.leaveRate}
            decimalPrecision={CurrencyUtils.decimalPlaces}
            editable={hasCurrencies && values.currencyCode !== getCurrencyCode()}
            wholeTestID="openingRate"
          />
          <SelectTextInputView {...figure} {...form.field('amount')} label={strings('amount')} wholeTestID="openingAmount" />
          <SelectTextInputView {...figure} {...form.field('taxAmount')} label={strings('tax_amount')} wholeTestID="openingTax" />
          <SelectTextInputView
            {...figure}
            label={strings('total_amount')}
            value={values.amount || values.taxAmount ? String(totalOf(values)) : ''}
            onChange={() => {}}
            editable={false}
            wholeTestID="openingTotal"
          />
          {getRemarkView({ value: values.memo, hint: strings('memo'), onChangeText: (memo) => form.change({ memo }) })}
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
