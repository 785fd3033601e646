/*
 * Draws the rows for the currency, the two dates of the books and the number settings, all read
 * from the shared form. Values are written back with `change`, while `update` only sets which
 * picker or choice is open. One date picker serves both dates: a tapped row puts its field into
 * `openPicker`, which then decides the picker's day, its bounds and where the confirmed day goes.
 */
import { useNavigation } from '@react-navigation/native';
import { FormBlock } from '@/component/form/FormBlock';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { DatePicker } from '@/component/picker/DatePicker';
import { formatDate, getDateInYYYYMMDDFormat, getDefaultMaxDate, getDefaultMinDate, getTenantSelectedDateFormat, getYearStartDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { CurrencyListSelectionType } from '@/features/settings/data/CurrencyListSelectionType';
import { choices } from './choices';
import { FormRow } from './FormRow';
import { type DayField, getDay, getFinancialStart } from './formState';
import type { OrganisationForm } from './useSaveTenant';

/** The organisation's currency, its years and its numbers. */
export function BooksSection({ form, allowEdit }: { form: OrganisationForm; allowEdit: boolean }) {
  const { state, update, change, presenter, values: zelkTenant, errors } = form;
  const { openPicker, hasBooks } = state;
  const { chosenCountry: country, multiCurrencyItemSelected } = zelkTenant;
  const { id, currency, multicurrencyEnabled, decimalScale, numberFormat } = zelkTenant;
  // A format chosen in this form counts at once, before it is saved: "dd-mm-yyyy" shows both dates
  // as DD-MM-YYYY. The tenant's current format steps in when none is chosen.
  const dateFormat = zelkTenant.chosenDateFormat?.toUpperCase() ?? getTenantSelectedDateFormat();
  const navigation = useNavigation<ScreenProps<'SaveTenantScreen'>['navigation']>();

  // The switch is set before the list opens, so leaving the list without choosing keeps it on with
  // the codes as they were. Switching off passes only the flag and opens nothing.
  const switchMultiCurrency = (enabled: boolean) => {
    change({ multicurrencyEnabled: enabled });
    if (!enabled) return;
    // The list starts from the earlier choice, or from the country's own currency if there was
    // none. An emptied choice is still a choice, since `??` replaces only null and undefined.
    navigation.push('CurrencyListScreen', {
      isCallbackType: CurrencyListSelectionType.MULTI_SELECTION,
      selectedItems: multiCurrencyItemSelected ?? (country ? [country.currencyCode] : []),
      callbackData: (codes) => change({ multiCurrencyItemSelected: codes }),
    });
  };

  // Both dates are fixed once the organisation has books, even for a user who may edit. The
  // field's name is also its key in the values, the errors and `openPicker`, so the three must
  // stay in step.
  const day = (field: DayField, label: 'financial_start_year' | 'book_start_date') => (
    <FormRow
      label={strings(label)}
      value={zelkTenant[field] && formatDate(zelkTenant[field], dateFormat)}
      placeholder={strings('select')}
      required
      error={errors[field]}
      disabled={!allowEdit || hasBooks}
      onPress={() => update({ openPicker: field })}
      testID={field}
    />
  );

  const start = getDay(zelkTenant.financialStartDate);
  // The start of the financial year goes through `getFinancialStart`, with the current values and
  // the day a year on; the start of the books is stored directly as YYYY-MM-DD text.
  const chooseDay = (date: Date) => {
    if (openPicker === 'financialStartDate') change(getFinancialStart(zelkTenant, date, presenter.getPlusOneYearDate(date)));
    else change({ bookBeginningStartDate: getDateInYYYYMMDDFormat(date) });
    update({ openPicker: undefined });
  };
  // The books must start within a year of the financial year's start: with 2026-04-01 chosen, that
  // is the earliest day on offer. For the other field, or while no start is set, this is falsy and
  // the default bounds apply.
  const bounds = openPicker === 'bookBeginningStartDate' && start && { minDate: start, maxDate: presenter.getPlusOneYearDate(start) };

  // Several currencies are offered only for an organisation that has both an id and a currency.
  // The picker opens on the field's own day, else on the financial start, else on the start of the
  // year.
  return (
    <FormBlock title={strings('currency')}>
      <FormRow label={currency || country?.currencyCode || strings('currency')} value={strings('default')} testID="currency" />
      {day('financialStartDate', 'financial_start_year')}
      {day('bookBeginningStartDate', 'book_start_date')}
      {!!id && !!currency && (
        <SingleTextSwitchView
          text={strings('multi_currency')}
          description={multicurrencyEnabled ? multiCurrencyItemSelected?.join(', ') : undefined}
          isSwitched={multicurrencyEnabled}
          onValueChange={switchMultiCurrency}
          disabled={!allowEdit}
          testIdPrefix="multiCurrency"
        />
      )}
      <FormRow
        label={strings('decimal_places')}
        value={decimalScale}
        disabled={!allowEdit}
        onPress={() => update({ openChoice: 'decimalScale' })}
        testID="decimalScale"
      />
      <FormRow
        label={strings('number_format')}
        value={choices.numberFormat.rows.find(({ value }) => value === numberFormat)?.name}
        disabled={!allowEdit}
        onPress={() => update({ openChoice: 'numberFormat' })}
        testID="numberFormat"
      />
      {openPicker && (
        <DatePicker
          date={getDay(zelkTenant[openPicker]) ?? start ?? getYearStartDate()}
          {...(bounds || { minDate: getDefaultMinDate(), maxDate: getDefaultMaxDate() })}
          confirmText={strings('confirm')}
          onConfirm={chooseDay}
          onCancel={() => update({ openPicker: undefined })}
        />
      )}
    </FormBlock>
  );
}
