/*
 * Lets the user choose a state's agency and set its start date, filing frequency and reporting
 * method. The presenter loads the states on opening, and the form keeps plain texts and codes that
 * can be sent as they are. When an existing agency is edited, its name is locked and the save
 * becomes an update. The tax period's start is shown as January and can't be changed.
 */
import { useState } from 'react';
import { DateRow } from '@/component/form/DateRow';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SuggestionField } from '@/component/form/SuggestionField';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { textKinds } from '@/component/text/AppText';
import { getDateInDDMMYYYYFormat, getDisplayDate, stringToDate } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { nameOfCode } from '../data/codeNames';
import { settingsStyles } from '../settingsStyles';
import { AddTaxAgencyPresenter, type AgencyOption, agencyValues } from './AddTaxAgencyPresenter';

/**
 * Written as the form stores and sends them; what the user reads comes from nameOfCode.
 */
const frequencies = ['MONTHLY', 'QUARTERLY', 'YEARLY'];
const methods = ['ACCRUAL', 'CASH'];

/**
 * Makes a check for a value that has to be chosen: an empty string gives the message, anything
 * else gives false, which means no fault.
 */
const needs = (message: TextKey) => (value: string) => !value && strings(message);

/** Adds the agency of a state, or changes how the organisation files to one. */
export function AddTaxAgencyScreen({ route: { params } }: ScreenProps<'AddTaxAgencyScreen'>) {
  const edited = params?.data;
  const close = useCloseScreen();
  // Undefined until the states have arrived, which is different from an empty list: the other two
  // choices also wait for it.
  const [states, showStates] = useState<AgencyOption[]>();
  // The third argument runs with the new presenter and starts the loading. The states count as
  // needed only when no agency is being edited.
  const [presenter, work] = usePresenter(AddTaxAgencyPresenter, { showStates, onSaved: close }, (opened) => opened.getStatesForCountry('US', !edited));

  const form = useForm({
    // A new agency starts as active, with period month 1 and the rest empty, so four checks cover
    // what the user must fill in. The code has no check of its own because it is set and cleared
    // together with the name.
    start: () => agencyValues(edited),
    checks: {
      name: needs('please_select_agency'),
      startDate: needs('please_select_start_date'),
      filingFrequency: needs('please_select_filling_frequency'),
      basisType: needs('please_reporting_method'),
    },
    faults: 'alert',
    alertTitle: '',
    send: (agency) => presenter.saveAgency(agency, edited, params?.callback),
  });
  const { name, startDate } = form.values;

  // Builds the shared props of the two code fields. Until the states are there they offer no
  // entries, though a stored value already shows its name.
  const choice = (field: 'filingFrequency' | 'basisType', codes: string[]) => ({
    entries: states ? codes.map((code) => ({ id: code.toLowerCase(), title: nameOfCode(code) })) : [],
    value: nameOfCode(form.values[field]),
    // Entry ids are in lower case and are turned back here: MONTHLY is offered as monthly and
    // stored as MONTHLY again. This works only for codes that are entirely in upper case.
    onSelect: ({ id }: AgencyOption) => form.change({ [field]: id.toUpperCase() }),
    onClear: () => form.change({ [field]: '' }),
    testID: field,
  });

  return (
    <ScreenFrame
      title={strings(edited ? 'edit_agency' : 'add_agency')}
      work={work}
      loading={work.refreshing}
      rightButtonTextName={strings('save')}
      onRightButtonClick={form.submit}
    >
      <FormScroll form={form} style={settingsStyles.form}>
        <SuggestionField
          entries={states ?? []}
          value={name}
          onSelect={({ id, title }) => form.change({ name: title, code: id })}
          onClear={() => form.change({ name: '', code: '' })}
          placeholder={strings('select_agency')}
          disabled={!!edited}
          testID="agency"
        />
        <SelectTextView
          label={strings('start_of_tax_period')}
          value={strings('month_january')}
          disableIcon
          leftTextStyle={textKinds.body}
          testIdPrefix="periodStart"
        />
        <DateRow
          label={strings('agency_start_date')}
          value={startDate && getDisplayDate(stringToDate(startDate))}
          placeholder={strings('select')}
          leftTextStyle={textKinds.body}
          date={stringToDate(startDate)}
          onChosen={(day) => form.change({ startDate: getDateInDDMMYYYYFormat(day) })}
          testIdPrefix="startDate"
        />
        <SuggestionField {...choice('filingFrequency', frequencies)} placeholder={strings('filling_frequency')} />
        <SuggestionField {...choice('basisType', methods)} placeholder={strings('reporting_methods')} />
      </FormScroll>
    </ScreenFrame>
  );
}
