/*
 * Lets the user fill in a leave type and saves it. The form holds the entered values; on submit
 * they become a request body, which is checked and then handed to the presenter. Two more states
 * decide what lies over the form: choosing names the open picker, and range holds the entry in the
 * years of service popup. Both write back through the form's change, so nothing is stored before
 * the user saves.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { ELeavesConstants, getBottomSheetTitle, getOptionText, getSelectLabel, prepareBSData, SelectType } from './ELeavesConstants';
import { leaveTypeInputField, leaveTypeMultiLineInput, leaveTypeSelectField, leaveTypeSwitchView, ltLabelColorSelectionView } from './formViews';
import { LeaveManagementCreatePresenter } from './LeaveManagementCreatePresenter';
import { isNumber, type LeaveTypeValues, leaveTypeRequest, newLeaveType, type RangeEntry, validLTRequest, valuesOf } from './leaveTypeRules';
import { createYOSRangeView } from './rangeViews';
import { YOSRangePopup } from './YOSRangePopup';

/** The value that each picker sets. */
const picked = {
  [SelectType.LeaveType]: 'leaveType',
  [SelectType.LeaveProrate]: 'leaveProrate',
  [SelectType.LeaveAccural]: 'leaveAccural',
  [SelectType.LeaveAccuralOn]: 'leaveAccuralOn',
  [SelectType.Gender]: 'gender',
  [SelectType.MaritalStatus]: 'maritalStatus',
} as const;

/**
 * Amounts of days are held as the text that was typed, not as numbers.
 */
type Days = 'daysPerYear' | 'carryForwardLeaveDays' | 'maxLeaveBalanceDays' | 'maxConsecutiveDays';
type Switch = 'carryForwardLeave' | 'allUser' | 'allowForUnPaid' | 'activeLeave' | 'applyBeforeConfirmation' | 'yosEntitlement';

/** Makes a leave type or edits one. What balances have been worked out from is locked once it is stored. */
export default function LeaveManagementCreateScreen({ route }: ScreenProps<'LeaveManagementCreateScreen'>) {
  const { item, callback } = route.params ?? {};
  // Depends on the id and not on the item alone, in line with the presenter, which creates
  // whatever has no id.
  const locked = !!item?._id;
  const close = useCloseScreen();
  const [choosing, choose] = useState(SelectType.None);
  // Undefined keeps the popup closed, an empty object opens it for a new entry, and a full entry
  // opens it for editing.
  const [range, openRange] = useState<Partial<RangeEntry>>();
  // The opener's callback runs before the screen closes.
  const [presenter, work] = usePresenter(LeaveManagementCreatePresenter, {
    onSaved() {
      callback?.();
      close();
    },
  });
  const form = useForm<LeaveTypeValues>({
    start: () => (item ? valuesOf(item) : newLeaveType),
    send(entered) {
      const body = leaveTypeRequest(item, entered);
      // A body that fails the check is reported through displayError, and the && then keeps the
      // presenter from being called. The stored item goes along because it decides between create
      // and update.
      return validLTRequest(body, displayError) && presenter.createUpdateLT(body, item);
    },
  });
  const { values, change } = form;

  // Shared props of the number fields. They are spread first, so a field can replace one by naming
  // it afterwards, as maxConsecutiveDays does with its placeholder.
  const days = (name: Days) => ({
    value: values[name],
    onChange: (text: string) => change({ [name]: text }),
    placeholder: '0',
    keyboardType: 'decimal-pad' as const,
  });
  const toggle = (name: Switch) => ({ value: values[name], onChange: (on: boolean) => change({ [name]: on }) });
  const picker = (id: string, kind: keyof typeof picked, disabled: boolean) => {
    // The fallback 'all' is an option of gender and marital status, so these show it while unset.
    // The other pickers don't offer that key and stay blank.
    const value = getOptionText(kind, values[picked[kind]] ?? 'all', values.leaveAccural);
    return leaveTypeSelectField({ id, label: getSelectLabel(kind), value, kind, onClick: choose, disabled });
  };
  // Undefined while no picker is open, which also hides the bottom sheet.
  const chosen = choosing === SelectType.None ? undefined : picked[choosing];

  function onPicked(id: string) {
    // The id is text, so choosing paid stores 'true' as a string. The sheet compares through
    // String and so marks the right row for a boolean as well.
    if (chosen) change({ [chosen]: id });
    // The old day belongs to the old accrual. Going from monthly to yearly sets first_day_of_year;
    // a last_day_of_month left behind is not offered for yearly and would show as blank.
    if (chosen === 'leaveAccural') change({ leaveAccuralOn: ELeavesConstants.LeaveAccuralOnDefault[id] });
    choose(SelectType.None);
  }

  // Handles adding, editing and removing a range: without a tapped entry it adds, with one it
  // edits, and with remove it deletes. Entries are matched by their own index field, not by their
  // place in the list.
  function onRangeAction(tapped?: RangeEntry, remove?: boolean) {
    // Days per year have to be a number before any of the three actions, removal included, since
    // the popup works with that figure.
    if (!isNumber(values.daysPerYear)) displayError({ title: strings('missing_field'), message: strings('el_error_days_per_year_first') });
    else if (remove) change(({ yosRange }) => ({ yosRange: yosRange.filter(({ index }) => index !== tapped?.index) }));
    else openRange(tapped ?? {});
  }

  // The carry forward fields are hidden while their switch is off, but their values stay in the
  // form. The switch for all users is always disabled and just shows its value. With no picker
  // open the sheet's options are an empty list. The popup gets '0' when the days per year are
  // empty, and hands back the whole list of ranges, which replaces the old one.
  return (
    <ScreenFrame
      title={strings(item ? 'el_edit_leave_type' : 'el_create_leave_type')}
      work={work}
      rightButtonTextName={strings('save')}
      onRightButtonClick={form.submit}
    >
      <FormScroll form={form}>
        <FormBlock>
          {ltLabelColorSelectionView(values.labelColor, (labelColor) => change({ labelColor }))}
          {leaveTypeInputField(
            {
              id: 'leaveType',
              label: strings('el_leave_type_name'),
              placeholder: strings('enter_name'),
              value: values.ltName,
              // Despite the field's id, this edits ltName. The value called leaveType is whether
              // the type is paid, and the picker below sets it.
              onChange: (ltName) => change({ ltName }),
            },
            true,
          )}
          {picker('isPaid', SelectType.LeaveType, false)}
          {leaveTypeInputField({
            ...days('daysPerYear'),
            id: 'daysPerYear',
            label: strings('el_days_per_year'),
            // Replaces the handler from the spread, so it has to come after it. Typing 14 also
            // sets the maximum of consecutive days to 14 and overwrites what was entered there;
            // that field can still be changed afterwards on its own.
            onChange: (text) => change({ daysPerYear: text, maxConsecutiveDays: text }),
            readOnly: locked,
          })}
          {picker('leaveProRate', SelectType.LeaveProrate, locked)}
          {picker('leaveAccrual', SelectType.LeaveAccural, locked)}
          {picker('leaveAccrualOn', SelectType.LeaveAccuralOn, locked)}
          {leaveTypeSwitchView({ ...toggle('carryForwardLeave'), id: 'isCarryForward', text: strings('el_leave_carry_forward') })}
          {values.carryForwardLeave && (
            <>
              {leaveTypeInputField({ ...days('carryForwardLeaveDays'), id: 'carryForwardDays', label: strings('el_leave_carry_forward_days') })}
              {leaveTypeInputField({ ...days('maxLeaveBalanceDays'), id: 'maxLeaveBalance', label: strings('el_maximum_balance') })}
            </>
          )}
          {leaveTypeMultiLineInput(strings('description'), values.ltDescription, (ltDescription) => change({ ltDescription }))}
        </FormBlock>
        <FormBlock title={strings('el_leave_applicability')}>
          {picker('gender', SelectType.Gender, locked)}
          {picker('maritalStatus', SelectType.MaritalStatus, locked)}
          {leaveTypeSwitchView({ ...toggle('allUser'), id: 'isApplicableToAll', text: strings('el_all_users'), disabled: true, hideDivider: true })}
        </FormBlock>
        <FormBlock title={strings('el_additional_configuration')}>
          {leaveTypeSwitchView({ ...toggle('allowForUnPaid'), id: 'isAllowForUnpaidLeave', text: strings('el_allow_for_unpaid') })}
          {leaveTypeInputField({ ...days('maxConsecutiveDays'), id: 'maxConsecutiveDays', label: strings('el_max_consecutive_days'), placeholder: '1' })}
          {leaveTypeSwitchView({ ...toggle('activeLeave'), id: 'leaveStatus', text: strings('el_active_leave') })}
          {leaveTypeSwitchView({
            ...toggle('applyBeforeConfirmation'),
            id: 'isApplyBeforeConfirmation',
            text: strings('el_apply_before_confirmation'),
            hideDivider: true,
          })}
        </FormBlock>
        <FormBlock title={strings('el_yos_title')} last>
          {leaveTypeSwitchView({ ...toggle('yosEntitlement'), id: 'yosBaseEntitlement', text: strings('el_yos_based_entitlement'), disabled: locked })}
          {createYOSRangeView(values.yosEntitlement, values.yosRange, onRangeAction)}
        </FormBlock>
      </FormScroll>
      <BottomActionView
        visibility={!!chosen}
        title={getBottomSheetTitle(choosing)}
        dataSource={prepareBSData(choosing, values.leaveAccural).map((option) => ({ ...option, isSelected: chosen && option.id === String(values[chosen]) }))}
        onItemClicked={({ id }) => onPicked(id)}
        onPickerClosed={() => choose(SelectType.None)}
      />
      <YOSRangePopup
        visible={!!range}
        data={values.yosRange}
        item={range}
        daysPerYear={values.daysPerYear || '0'}
        onDone={(yosRange) => change({ yosRange })}
        onClose={() => openRange(undefined)}
      />
    </ScreenFrame>
  );
}
