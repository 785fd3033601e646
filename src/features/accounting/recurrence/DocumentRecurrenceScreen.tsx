/*
 * Shows the form in which a document's recurrence is switched on and set up. The presenter's
 * answer resets the form, the rows read its values and write their changes back to it, and the
 * done button submits it. What was submitted is turned into a schedule again and goes to the
 * presenter together with the route's parameters. After a save the view's `onSaved` closes the
 * screen.
 */
import { StyleSheet, View } from 'react-native';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SheetRow } from '@/component/form/SheetRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { TickRow } from '@/component/form/TickRow';
import { beforeArrows } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { getDisplayDate, getTodayPlusDays } from '@/core/format/dates';
import { capitalize } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { DocumentRecurrencePresenter, type RecurrenceView } from './DocumentRecurrencePresenter';
import {
  CustomRecurrenceInterval,
  countLabel,
  isCustom,
  noSchedule,
  RecurrenceInterval,
  type ScheduleValues,
  scheduleChecks,
  scheduleOf,
  scheduleValues,
  startingOn,
} from './scheduleValues';

/**
 * Switching recurrence off dims the rows below and blocks touches, but the values stay in the
 * form, so switching it on again brings the earlier choices back. The count field and the "never
 * ends" tick get no `disabled` here; it is the style of the view around them that keeps touches
 * away.
 */
export function DocumentRecurrenceScreen({ route: { params } }: ScreenProps<'DocumentRecurrenceScreen'>) {
  const close = useCloseScreen();
  // Until the presenter answers, the form holds the blank schedule, which is switched on.
  const form = useForm<ScheduleValues>({ start: noSchedule, checks: scheduleChecks, faults: 'alert', alertTitle: strings('missing_field') });
  // Only the first schedule of the list is shown. An empty list gives `undefined`, which
  // `scheduleValues` turns into a blank form that is switched on, whereas a stored schedule that
  // is off leaves the switch off.
  const view: RecurrenceView = { showSchedules: ([schedule]) => form.reset(scheduleValues(schedule)), onSaved: close };
  const [presenter, work] = usePresenter(DocumentRecurrencePresenter, view, (opened) => opened.getDetails(params));
  const { values, change } = form;
  const { active, interval, unit, first, infinite } = values;

  // Props that both date rows share. The first date can be tomorrow at the earliest, the ending
  // date no earlier than the first one: with 10 June as the first date and no ending yet, the
  // ending picker starts at 10 June and that day itself is allowed. Without a first date the
  // argument is undefined, so the default of tomorrow applies there too. A stored date that has
  // passed is still displayed, as only the picker is limited.
  const dateRow = (sets: 'first' | 'ending', earliest = getTodayPlusDays(1)) => ({
    value: values[sets] && getDisplayDate(values[sets]),
    placeholder: strings('select'),
    date: values[sets] ?? earliest,
    minDate: earliest,
    testIdPrefix: sets,
  });

  // The parameters go along with the save because the form's values don't say which document the
  // schedule belongs to or whether it goes to the server. The done icon is left out as long as the
  // work offers a retry.
  return (
    <ScreenFrame
      title={strings('set_recurring')}
      work={work}
      rightButtonIconName={work.retry ? undefined : 'done'}
      onRightButtonClick={() => form.submitTo((sent) => presenter.save(scheduleOf(sent), params))}
    >
      <FormScroll form={form}>
        <FormBlock>
          <SingleTextSwitchView text={strings('set_recurring_document')} isSwitched={active} onValueChange={(on) => change({ active: on })} hideDivider />
        </FormBlock>
        <View style={!active && styles.off}>
          <FormBlock title={strings('select_interval')}>
            <SheetRow
              label={strings('interval_type')}
              value={interval && strings(interval.text)}
              title={strings('select_interval')}
              options={RecurrenceInterval}
              nameOf={({ text }) => strings(text)}
              isChosen={(row) => row === interval}
              onChosen={(row) => change({ interval: row })}
              disabled={!active}
              testIdPrefix="interval"
            />
            {isCustom(values) && (
              <>
                <SheetRow
                  label={strings('custom_type')}
                  value={capitalize(strings(unit.text))}
                  title={strings('select_custom_interval')}
                  options={CustomRecurrenceInterval}
                  nameOf={({ text }) => capitalize(strings(text))}
                  isChosen={(row) => row === unit}
                  onChosen={(row) => change({ unit: row })}
                  disabled={!active}
                  testIdPrefix="unit"
                />
                <SelectTextInputView
                  {...beforeArrows}
                  label={countLabel(values)}
                  value={values.count || ''}
                  onChange={(count) => change({ count })}
                  keyboardType="numeric"
                  placeHolder="0"
                  testID="RecurrenceCount"
                />
              </>
            )}
          </FormBlock>
          <FormBlock title={strings('recurring_period')} last>
            <DateRow
              {...dateRow('first')}
              onChosen={(date) => change(startingOn(date, values.ending))}
              label={strings('first_document_date')}
              disabled={!active}
            />
            <View style={infinite && styles.off}>
              <DateRow
                {...dateRow('ending', first ?? undefined)}
                onChosen={(ending) => change({ ending })}
                label={strings('ending_date')}
                disabled={!active || infinite}
              />
            </View>
            <TickRow text={strings('never_ends')} ticked={infinite} onChange={(ticked) => change({ infinite: ticked })} testID="neverEnds" />
          </FormBlock>
        </View>
      </FormScroll>
    </ScreenFrame>
  );
}

/**
 * The opacity only shows that a part is off; `pointerEvents` is what stops the touches. The ending
 * date sits in two such views, so with recurrence off and "never ends" ticked it is drawn at 0.5 ×
 * 0.5 = 0.25.
 */
const styles = StyleSheet.create({
  off: { opacity: 0.5, pointerEvents: 'none' },
});
