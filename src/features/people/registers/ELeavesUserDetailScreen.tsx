/*
 * Collects an employee's details in one long form, for a new employee or a stored one. The
 * presenter delivers the roles, teams and states that fill the choices, while `useForm` holds the
 * values entered. The employee number stands apart from the form: a number picker supplies it for
 * new employees, and it is joined to the values on saving. The presence of `userDetail` decides
 * between the two modes throughout.
 */
import { useState } from 'react';
import { IconButton } from '@/component/button/IconButton';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { TextRow } from '@/component/form/TextRow';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionEditView } from '@/component/sheet/BottomActionEditView';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { nameOfRole } from '@/core/permissions/roles';
import { usePresenter } from '@/core/screen/usePresenter';
import type { SelectableState } from '@/features/auth/data/places';
import { useNumberPicker } from '@/features/product/data/useNumberPicker';
import { ELeaveUserDetailPresenter, type RolesAndTeams } from './ELeaveUserDetailPresenter';
import { genderOptions, maritalOptions, residenceOptions } from './employeeOptions';
import { DateRow, EmployeeAddressRows, OptionRow } from './employeeRows';
import { changedEmployeeBody, type EmployeeValues, employeeValues, newEmployeeBody } from './employeeValues';

/** Adds an employee, or changes a stored one. */
export default function ELeavesUserDetailScreen({ route }: ScreenProps<'ELeavesUserDetailScreen'>) {
  // `userDetail` is missing for a new employee. `refreshList` isn't called here but handed to the
  // presenter, which passes it on with the write.
  const { userDetail, refreshList } = route.params;
  const close = useCloseScreen();
  // The stored employee's own teams serve as options until the full list arrives, so the team
  // already chosen can be shown by name from the first render. With one stored team the row offers
  // one option, then those of the answer. Roles have no such start and stay empty until then.
  const [{ roles, teams }, showRolesAndTeams] = useState<RolesAndTeams>({ roles: [], teams: userDetail?.teams ?? [] });
  // Empty both before a country's states arrive and when there are none, in which case the state
  // is typed instead of chosen.
  const [states, showStates] = useState<SelectableState[]>([]);
  // The two state setters serve directly as the presenter's view methods, so an answer renders the
  // form again without further code. `open` gets the stored employee, as its country decides
  // whether states are loaded at the start.
  const [presenter, work] = usePresenter(ELeaveUserDetailPresenter, { showRolesAndTeams, showStates, close }, (opened) => opened.open(userDetail));
  // Turned off for a stored employee, whose number is shown from the record and can't be edited.
  // For a new one the number can be typed or picked from the sheet, and `number.code` is what the
  // row shows.
  const number = useNumberPicker('PEOPLE_EMPLOYEE', { enabled: !userDetail });
  // Checks cover the fields that must be filled, and an empty one stops the save with an alert.
  // Designation, city, nationality, phone and the address have no check here, so they may be left
  // blank. The employee number isn't checked either, since it is no part of these values.
  const form = useForm<EmployeeValues>({
    // The values are made from the stored employee by a function, which also has to cope with
    // there being none.
    start: () => employeeValues(userDetail),
    checks: {
      firstName: required(strings('enter_first_name_msg')),
      lastName: required(strings('enter_last_name_msg')),
      emailId: required(strings('enter_email_msg')),
      dateOfConfirmation: required(strings('please_select_date_confirm')),
      dateOfJoining: required(strings('please_select_date_join')),
      gender: required(strings('please_select_gender')),
      maritalStatus: required(strings('please_select_marital_status')),
      residentialStatus: required(strings('please_select_residential_status')),
      role: required(strings('select_user_role')),
      teamId: required(strings('select_team')),
    },
    faults: 'alert',
    alertTitle: strings('alert'),
    // The mode decides the body as well: a change is built from the values and the stored record,
    // an addition from the values and the number. `number.latest()` is read at the moment of
    // sending, so a number typed or picked after the form was set up is the one used. `userDetail`
    // goes along a second time because the presenter chooses between updating and adding by it.
    send: (values) => presenter.save(userDetail ? changedEmployeeBody(values, userDetail) : newEmployeeBody(values, number.latest()), userDetail, refreshList),
  });

  // Loading of the number is passed to the frame apart from the presenter's `work`, as the picker
  // loads on its own. The role row is locked if any of the stored roles is named `ADMIN`: an
  // employee with that role among others is locked too, while a new employee has no roles and can
  // choose freely. Choosing a country asks the presenter for its states, which come back through
  // `showStates` to the address rows.
  return (
    <ScreenFrame
      title={strings(userDetail ? 'edit_employee' : 'new_employee')}
      work={work}
      loading={number.loading}
      rightButtonTextName={strings('save')}
      onRightButtonClick={form.submit}
    >
      <FormScroll form={form}>
        <FormBlock>
          <TextRow {...form.field('firstName')} label={strings('first_name')} required autoCapitalize="words" testID="textInputViewFirstName" />
          <TextRow {...form.field('lastName')} label={strings('last_name')} required autoCapitalize="words" testID="textInputViewLastName" />
          <TextRow {...form.field('emailId')} label={strings('email')} required keyboardType="email-address" testID="textInputViewEmailId" />
          <DateRow form={form} name="dateOfJoining" label="date_joining" />
          <DateRow form={form} name="dateOfConfirmation" label="date_confirm" />
          <TextRow {...form.field('designation')} label={strings('employee_designation')} autoCapitalize="words" testID="textInputViewDesignation" />
          <TextRow
            label={strings('employee_id')}
            value={userDetail ? userDetail.employeeId : number.code}
            onChange={number.type}
            editable={!userDetail}
            autoCapitalize="words"
            after={!userDetail && <IconButton name="expand-more" label={strings('custom_num_select')} onPress={number.open} />}
            testID="textInputViewEmployeeId"
          />
        </FormBlock>
        <FormBlock>
          <TextRow {...form.field('city')} label={strings('city')} autoCapitalize="words" testID="textInputViewCity" />
          <OptionRow
            {...form.field('role')}
            label="employee_role"
            prompt="select_user_role"
            options={roles.map(({ name }) => ({ id: name, name: nameOfRole(name) }))}
            locked={userDetail?.roles?.some(({ name }) => name === 'ADMIN')}
            testIdPrefix="roles"
          />
          <OptionRow
            {...form.field('maritalStatus')}
            label="el_marital_status"
            prompt="select_marital_status"
            options={maritalOptions()}
            testIdPrefix="maritalStatus"
          />
          <OptionRow
            {...form.field('residentialStatus')}
            label="residential_status"
            prompt="select_residential_status"
            options={residenceOptions()}
            testIdPrefix="residentialStatus"
          />
          <TextRow {...form.field('nationality')} label={strings('employee_nationality')} autoCapitalize="words" testID="textInputViewNationality" />
          <OptionRow
            {...form.field('teamId')}
            label="team"
            prompt="select_team"
            options={teams.map(({ teamId, name }) => ({ id: teamId, name: name ?? '' }))}
            testIdPrefix="teams"
          />
          <TextRow {...form.field('contact')} label={strings('phone')} keyboardType="phone-pad" testID="textInputViewContact" />
          <OptionRow {...form.field('gender')} label="el_gender" prompt="select_gender" options={genderOptions()} testIdPrefix="gender" />
        </FormBlock>
        <FormBlock title={strings('address')} last>
          <EmployeeAddressRows form={form} states={states} onCountry={(code) => presenter.getStatesForCountry(code)} />
        </FormBlock>
      </FormScroll>
      <BottomActionEditView {...number.sheet} />
    </ScreenFrame>
  );
}
