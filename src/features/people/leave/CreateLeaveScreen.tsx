/*
 * Lets the user apply for leave, or edit the application that the route brings as `initialData`.
 * What the user enters lives in the form, while the presenter holds the balances and the calendar
 * and hands them over through `showRules`. The range, its number of days and the list of days are
 * worked out from both at each render, so they are never stored and can't go stale. Saving judges
 * the values, asks about unpaid days where needed and leaves the sending to the presenter, whose
 * `onSaved` refreshes the caller before the screen closes.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TextInputView } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { OverlayDateRangePicker } from '@/component/picker/OverlayDateRangePicker';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { formatShownDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { alert } from '@/platform/alert';
import { AppliedLeaveDateDetails } from './AppliedLeaveDateDetails';
import { daysText } from './daysText';
import { LeaveApplicationPresenter, noRules } from './LeaveApplicationPresenter';
import { buildDayList } from './leaveRange';
import { DocumentRow, EndRows } from './leaveRows';
import { judge, type LeaveValues, optionsOf, rangeOf, startValues } from './leaveValues';

export default function CreateLeaveScreen({ route }: ScreenProps<'CreateLeaveScreen'>) {
  const { initialData, callbackRefresh } = route.params;
  const close = useCloseScreen();
  // The copy for drawing. `validateAndSave` reads `presenter.getRules()` instead, so it doesn't
  // depend on which render it was made in.
  const [rules, showRules] = useState(noRules);
  // One state for both overlays, so the types and the dates can't be open together; undefined
  // means neither.
  const [overlay, show] = useState<'types' | 'dates'>();
  const hide = () => show(undefined);
  const options = optionsOf(rules.balances, initialData);

  const form = useForm<LeaveValues>({ start: () => startValues(initialData) });
  const [presenter, work] = usePresenter(
    LeaveApplicationPresenter,
    {
      showRules,
      close,
      closePicker: hide,
      // The picker's `onSelect` gives the dates to the presenter, not to the form. They enter the
      // form here, when the presenter hands them over.
      takeDates: (dates) => form.change({ dates }),
      // Adds to the documents the form holds at that moment. Those of the render that started the
      // picking may be out of date by the time a file arrives.
      addDocument: (document) => form.change(({ documents }) => ({ documents: [...documents, document] })),
      onSaved() {
        callbackRefresh();
        close();
      },
    },
    (opened) => opened.open(),
  );

  // Judges twice. The first time leaves the balances out, and what is wrong even then stops the
  // save with an alert. The second time uses the known balances, but only to decide whether to ask
  // about unpaid days; a fault found there is not shown, and the presenter gets `judged` to apply
  // it to the rules it has by then.
  const validateAndSave = (latest: LeaveValues) => {
    // Fixes the values and the former application, so that only the rules differ between the two
    // runs here and any the presenter makes.
    const judged = (by: Parameters<typeof judge>[1]) => judge(latest, by, initialData);
    const known = presenter.getRules();
    // Balances and the rules of their types may have changed since, so these are judged when they have been asked for again.
    const { fault: ownFault, request } = judged({ ...known, balances: undefined });
    if (ownFault || !request) return alert(strings('alert'), ownFault, [{ text: strings('ok') }]);
    // With 3 unpaid days and no fault the user is asked about the 3 first. With none, or with a
    // fault, `submitLeave` runs at once, since a question built on a doubtful balance would be
    // premature.
    const { fault, unpaid } = judged(known);
    const submitLeave = () => presenter.submitLeave(judged, initialData);
    return unpaid && !fault ? confirmUnpaidLeave(unpaid, submitLeave) : submitLeave();
  };

  const { leaveType, dates, documents } = form.values;
  // Nothing about the range is drawn while this is empty. Where it has no `to`, one `EndRows`
  // stands for the whole range and goes without the "from" label.
  const range = rangeOf(form.values, rules);
  // While the date picker is open it shows the work through its own `busy`, so `sending` is kept
  // from the frame. The picker is opened from within `withCalendar`, because the dates are chosen
  // against the week and the holidays.
  return (
    <ScreenFrame
      title={strings('apply_leave')}
      // The form stays when week or holidays fail to load: what needs them asks again.
      work={{ ...work, retry: undefined, sending: work.sending && overlay !== 'dates' }}
      rightButtonTextName={strings('save')}
      onRightButtonClick={() => form.submitTo(validateAndSave)}
    >
      <FormScroll form={form}>
        <FormBlock>
          <SelectTextView label={strings('leave_type')} value={leaveType?.leaveType} onClick={() => show('types')} testIdPrefix="leaveTypeId" />
          <SelectTextView
            label={strings('date_range')}
            value={dates && written(dates)}
            onClick={() => presenter.withCalendar(() => show('dates'))}
            testIdPrefix="fromDate"
          />
          {range && (
            <EndRows
              name="fromDate"
              end={range.from}
              label={range.to && strings('leave_from_date')}
              onChange={(half) => form.change(({ from }) => ({ from: { ...from, ...half } }))}
            />
          )}
          {range?.to && (
            <EndRows name="toDate" end={range.to} label={strings('leave_to_date')} onChange={(half) => form.change(({ to }) => ({ to: { ...to, ...half } }))} />
          )}
          {!!range && range.days > 0 && (
            <SelectTextView label={strings('time_off_selected')} value={daysText(range.days)} disableIcon testIdPrefix="duration" />
          )}
        </FormBlock>
        <FormBlock last>
          <TextInputView {...form.field('leaveReason')} placeholder={strings('reason')} autoCapitalize="sentences" testID="LeaveReason" />
          <SelectTextView label={strings('attachments')} iconName="attachment" onClick={() => presenter.attach()} testIdPrefix="documents" />
          {documents.map((document, place) => (
            <DocumentRow
              key={document.relativePath}
              document={document}
              place={place}
              onOpen={() => presenter.openFile(document)}
              onRemove={() => form.change({ documents: documents.filter((other) => other !== document) })}
            />
          ))}
        </FormBlock>
        {range && <AppliedLeaveDateDetails allLeaves={buildDayList(range, rules)} />}
      </FormScroll>
      <BottomActionView
        visibility={overlay === 'types'}
        title={strings('actions')}
        type="days"
        dataSource={options}
        onPickerClosed={hide}
        onItemClicked={({ itemData }) => {
          hide();
          // The dates were handed to the presenter together with the former type, so they don't
          // hold for another one. Clearing them makes the user choose again, this time with the
          // new type.
          form.change({ leaveType: itemData, dates: undefined });
        }}
      />
      <OverlayDateRangePicker
        isVisible={overlay === 'dates'}
        chosen={dates}
        busy={work.sending}
        onSelect={(from, to) => presenter.onDateRangeSelected(from, to, leaveType, initialData?._id)}
        didTapOnClose={hide}
      />
    </ScreenFrame>
  );
}

/**
 * Uses the organisation's date format in capitals, so "dd/MM/yyyy" becomes "DD/MM/YYYY". A missing
 * or empty format falls back to "DD MMM".
 */
function written({ from, to }: { from: Date; to: Date }) {
  const pattern = TokenManager.shared().getSelectedTenant()?.dateFormat?.toUpperCase() || 'DD MMM';
  return strings('leave_from_to', { from: formatShownDate(from, pattern), to: formatShownDate(to, pattern) });
}

/**
 * Only "yes" carries `onPress`. "No" has no handler, so nothing is sent and the form stays as it
 * was.
 */
function confirmUnpaidLeave(count: number, onPress: () => void) {
  const buttons = [
    { text: strings('no'), style: 'cancel' as const },
    { text: strings('yes'), style: 'destructive' as const, onPress },
  ];
  alert(strings('alert'), strings('msg_confirm_unpaid_timeoff', { count }), buttons);
}
