/*
 * Supplies rows for the employee form: a date, a choice from a few options, and the address. The
 * date and address rows read and change the form they are given, while `OptionRow` knows no form
 * and reports through `onChange`. The address rows depend on the country, which decides whether
 * the rest shows at all, whether the state is picked or typed, and what the postal code is called.
 */
import { useNavigation } from '@react-navigation/native';
import { CaptionedDateRow } from '@/component/form/DateRow';
import { PickerRow } from '@/component/form/PickerRow';
import { CaptionedSheetRow } from '@/component/form/SheetRow';
import { TextRow } from '@/component/form/TextRow';
import { type Country, getCountryInfo } from '@/core/constants/countries';
import { getDisplayDate, validateDate } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { PeopleId } from '@/core/session/records';
import type { SelectableState } from '@/features/auth/data/places';
import type { EmployeeForm } from './employeeValues';

interface DateRowProps {
  form: EmployeeForm;
  name: 'dateOfJoining' | 'dateOfConfirmation';
  label: TextKey;
}

export function DateRow({ form, name, label }: DateRowProps) {
  // A missing or unusable date becomes undefined, so the row shows its placeholder instead of a
  // broken date.
  const date = validateDate(form.values[name]) || undefined;
  return (
    <CaptionedDateRow
      label={strings(label)}
      value={date && getDisplayDate(date)}
      placeholder={strings('select_date')}
      required
      icon="today"
      date={date}
      onChosen={(picked) => form.change({ [name]: picked.toISOString() })}
      testID={`${name}SelectTextAction`}
    />
  );
}

export interface Option<Id extends PeopleId = string> {
  id: Id;
  name: string;
}

interface OptionRowProps<Id extends PeopleId> {
  label: TextKey;
  /** Stands in the empty row, and above the options. */
  prompt: TextKey;
  options: Option<Id>[];
  /**
   * May be a value that none of the options has.
   */
  value: Id;
  onChange(id: Id): void;
  /**
   * Shows the value with a lock and keeps the sheet from opening.
   */
  locked?: boolean;
  testIdPrefix: string;
}

/** One of a few options, which must be chosen in a sheet. A stored value that is none of them shows as it is. */
export function OptionRow<Id extends PeopleId>({ label, prompt, options, value, onChange, locked, testIdPrefix }: OptionRowProps<Id>) {
  // Case is ignored, so a stored "male" finds the option "Male" and shows its name. Picking that
  // same option again reports nothing, and the stored spelling stays.
  const chosen = options.find(({ id }) => String(id).toLowerCase() === String(value).toLowerCase());
  return (
    <CaptionedSheetRow
      label={strings(label)}
      value={chosen?.name ?? String(value)}
      placeholder={strings(prompt)}
      required
      icon={locked ? 'lock-outline' : 'expand-more'}
      disabled={locked}
      title={strings(prompt)}
      options={options}
      nameOf={({ name }) => name}
      isChosen={(option) => option === chosen}
      onChosen={({ id }) => id !== chosen?.id && onChange(id)}
      testID={`${testIdPrefix}SelectTextAction`}
    />
  );
}

interface EmployeeAddressRowsProps {
  form: EmployeeForm;
  /**
   * The states to pick from; while this is empty, the state is a text field.
   */
  states: SelectableState[];
  onCountry(code: string): void;
}

/** An address is kept only with its country, so the other rows wait for that. */
export function EmployeeAddressRows({ form, states, onCountry }: EmployeeAddressRowsProps) {
  const navigation = useNavigation<ScreenProps<'ELeavesUserDetailScreen'>['navigation']>();
  const { country, state } = form.values;

  const countryCallback = ({ code }: Country) => {
    // Choosing the same country again must not clear the state.
    if (code === country) return;
    // The state belonged to the former country and goes with it; address lines and postal code
    // stay.
    form.change({ country: code, state: '' });
    // Told after the form has changed, so that the owner can supply the `states` of the new
    // country.
    onCountry(code);
  };
  const chooseCountry = useSingleTap(() => navigation.push('SelectCountryScreen', { countryCallback }));
  // The callback receives a list, of which the first entry counts; an empty one leaves the state
  // as it was. The form keeps the state's name, the same as when it is typed, so either kind of
  // row can show it.
  const chooseState = useSingleTap(() =>
    navigation.push('SelectStatesScreen', { states, stateCallback: ([chosen]) => chosen && form.change({ state: chosen.name }) }),
  );

  return (
    <>
      <PickerRow label={strings('country')} value={getCountryInfo(country)?.name ?? country} onPress={() => chooseCountry()} testID="countrySelectTextAction" />
      {!!country && (
        <>
          <TextRow {...form.field('addressLine1')} label={strings('employee_address_line_1')} autoCapitalize="words" testID="textInputViewAddressLine1" />
          <TextRow {...form.field('addressLine2')} label={strings('employee_address_line_2')} autoCapitalize="words" testID="textInputViewAddressLine2" />
          {states.length ? (
            <PickerRow label={strings('state')} value={state} onPress={() => chooseState()} testID="stateSelectTextAction" />
          ) : (
            <TextRow {...form.field('state')} label={strings('state')} autoCapitalize="words" testID="textInputViewState" />
          )}
          <TextRow
            {...form.field('zipCode')}
            label={strings(country === 'US' ? 'zip_code' : 'postal_code')}
            autoCapitalize="characters"
            testID="textInputViewZipCode"
          />
        </>
      )}
    </>
  );
}
