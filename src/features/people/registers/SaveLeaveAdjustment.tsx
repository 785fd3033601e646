/*
 * Lets an administrator pick an employee, then one of that employee's leave types, and then type
 * the days to add or subtract. The presenter fills `employees` and `leaveTypes` through the state
 * setters that serve as its view, while the choices and the typed days live in the form. Each
 * choice clears what depends on it: a new employee clears leave type and days, a new leave type
 * clears the days. On submit the presenter may put a newer balance into the form instead of
 * closing the screen.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { type Form, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { LeaveBalance } from '../data/leaveRecords';
import { type Employee, fullNameOf } from '../data/peopleRecords';
import { type AdjustmentValues, balanceAfter, days, figures } from './adjustmentValues';
import { LeaveAdjustmentPresenter } from './LeaveAdjustmentPresenter';

/** Adds days to one of an employee's balances, or takes some off. */
export default function SaveLeaveAdjustment({ route }: ScreenProps<'SaveLeaveAdjustment'>) {
  const close = useCloseScreen();
  const [employees, showEmployees] = useState<Employee[]>([]);
  // The sheet marks the chosen type by identity, so the form's `leaveType` must be an element of
  // this list. That also holds after a renewal, as the presenter takes the new balance from the
  // list it shows.
  const [leaveTypes, showLeaveTypes] = useState<LeaveBalance[]>([]);
  // This is the wish to see the sheet; it becomes visible only if there are leave types as well.
  const [offersTypes, offerTypes] = useState(false);
  // `renewBalance` refers to `form`, which is declared further down. That works because it is
  // called during a save, long after this render has finished; calling it while rendering would
  // throw.
  const [presenter, work] = usePresenter(
    LeaveAdjustmentPresenter,
    { showEmployees, showLeaveTypes, renewBalance: (balance) => form.change({ leaveType: balance }), close },
    (opened) => opened.loadEmployees(),
  );
  const form = useForm<AdjustmentValues>({
    start: { employee: undefined, leaveType: undefined, isAdded: true, adjustment: '' },
    checks: {
      // A check gives false when the value will do, and otherwise the message to show.
      employee: (chosen) => !chosen && strings('employee_required'),
      leaveType: (chosen) => !chosen && strings('leave_required'),
      adjustment: (typed) => !typed && strings('balance_required'),
    },
    faults: 'alert',
    alertTitle: strings('Error'),
    // The list's reload comes as a route param and may be absent; the screen then just closes
    // after saving.
    send: (values) => presenter.save(values, route.params?.onDataChanged),
  });
  const { employee, leaveType } = form.values;

  const chooseEmployee = (chosen: Employee) => {
    // Emptied before the new request, so that the previous employee's balances can't be picked
    // while it runs or after it has failed.
    showLeaveTypes([]);
    form.change({ employee: chosen, leaveType: undefined, adjustment: '' });
    presenter.loadLeaveTypes(chosen);
  };

  const chooseLeaveType = (chosen: LeaveBalance) => {
    offerTypes(false);
    // Days typed for another leave type were meant for its balance, so they don't carry over.
    form.change({ leaveType: chosen, adjustment: '' });
  };

  /** What failed to load when the employee was chosen is asked for again. */
  const offerLeaveTypes = async () => {
    if (!employee) return showSingleActionAlertDialog(strings('Error'), strings('employee_required'), strings('ok'));
    // Types already loaded are offered without a request. Otherwise the sheet waits for the
    // answer, and stays shut if loading fails.
    if (leaveTypes.length || (await presenter.loadLeaveTypes(employee))) offerTypes(true);
  };

  // Tells employees of the same name apart. If two are called "A B" and have the employee ids 12
  // and 15, they show as "A B (12)" and "A B (15)"; a name that occurs once, or an employee
  // without an id, shows the plain name.
  const nameOf = (one: Employee) => {
    const name = fullNameOf(one);
    const isShared = employees.some((other) => other !== one && fullNameOf(other) === name);
    return isShared && one.employeeId ? `${name} (${one.employeeId})` : name;
  };

  return (
    <ScreenFrame title={strings('create')} work={work} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FormScroll form={form}>
        <FormBlock last={!leaveType}>
          <SheetRow
            label={strings('Employee')}
            value={employee && nameOf(employee)}
            title={strings('select_employee')}
            options={employees}
            nameOf={nameOf}
            isChosen={(one) => one === employee}
            onChosen={chooseEmployee}
            testIdPrefix="userId"
          />
          <SelectTextView
            label={strings('leave_type')}
            value={leaveType?.leaveType}
            iconName="expand-more"
            onClick={offerLeaveTypes}
            testIdPrefix="leaveTypeId"
          />
        </FormBlock>
        {leaveType && <BalanceRows form={form} balance={leaveType} />}
      </FormScroll>
      <BottomActionView
        visibility={offersTypes && leaveTypes.length > 0}
        title={strings('select_leave_type')}
        dataSource={leaveTypes.map((record) => ({ name: record.leaveType, record, isSelected: record === leaveType }))}
        onItemClicked={({ record }) => chooseLeaveType(record)}
        onPickerClosed={() => offerTypes(false)}
      />
    </ScreenFrame>
  );
}

/** The balance as it stands, the change, and what comes of it. */
function BalanceRows({ form, balance }: { form: Form<AdjustmentValues>; balance: LeaveBalance }) {
  // The figures are read-only rows taken from the chosen balance, and the last row is worked out
  // anew at each render, so it follows the typing. Switching between adding and subtracting
  // empties the days, so a number typed for one direction is never applied in the other.
  return (
    <>
      <FormBlock>
        {figures.map(([label, figure]) => (
          <SelectTextView key={figure} label={strings(label)} value={days(balance[figure])} disableIcon testIdPrefix={figure} />
        ))}
      </FormBlock>
      <FormBlock last>
        <MultiTextSwitchView
          leftText={strings('subtract')}
          rightText={strings('add')}
          isSwitched={form.values.isAdded}
          onValueChange={(isAdded) => form.change({ isAdded, adjustment: '' })}
          testIdPrefix="isAdded"
        />
        <SelectTextInputView
          {...form.field('adjustment')}
          label={strings('adjust_leave_balance')}
          keyboardType="decimal-pad"
          placeHolder="0"
          isSingleLine
          testID="AdjustedLeaves"
        />
        <SelectTextView label={strings('leave_balance_after_adjustment')} value={balanceAfter(form.values)} disableIcon testIdPrefix="balanceAfterAdjustment" />
      </FormBlock>
    </>
  );
}
