import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { TickRow } from '@/component/form/TickRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { DatePicker } from '@/component/picker/DatePicker';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { textTones } from '@/component/text/AppText';
import { getDisplayDate, getTodayPlusDays } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { rightAligned } from '../rightAligned';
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

export function DocumentRecurrenceScreen({ route: { params } }: ScreenProps<'DocumentRecurrenceScreen'>) {
  const close = useCloseScreen();
  const [sheet, setSheet] = useState<'interval' | 'unit'>();
  const [calendar, setCalendar] = useState<{ sets: 'first' | 'ending'; minDate: Date }>();
  const form = useForm<ScheduleValues>({ start: noSchedule, checks: scheduleChecks, faults: 'alert', alertTitle: strings('missing_field') });
  const view: RecurrenceView = { showSchedules: ([schedule]) => form.reset(scheduleValues(schedule)), onSaved: close };
  const [presenter, work] = usePresenter(DocumentRecurrencePresenter, view, (opened) => opened.getDetails(params));
  const { values, change } = form;
  const { active, interval, unit, first, infinite } = values;

  const choose = (patch: Partial<ScheduleValues>) => {
    change(patch);
    setSheet(undefined);
    setCalendar(undefined);
  };
  const dateRow = (sets: 'first' | 'ending') => ({
    value: values[sets] ? getDisplayDate(values[sets]) : strings('select'),
    rightTextStyle: !values[sets] && textTones.secondary,
    onClick: () => setCalendar({ sets, minDate: (sets === 'ending' && first) || getTodayPlusDays(1) }),
    testIdPrefix: sets,
  });
  const picked = { iconName: 'expand-more', disabled: !active } as const;

  return (
    <ScreenFrame
      title={strings('set_recurring')}
      onBack={close}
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
            <SelectTextView
              {...picked}
              label={strings('interval_type')}
              value={interval && strings(interval.text)}
              onClick={() => setSheet('interval')}
              testIdPrefix="interval"
            />
            {isCustom(values) && (
              <>
                <SelectTextView {...picked} label={strings('custom_type')} value={strings(unit.text)} onClick={() => setSheet('unit')} testIdPrefix="unit" />
                <SelectTextInputView
                  {...rightAligned}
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
            <SelectTextView {...dateRow('first')} label={strings('first_document_date')} disabled={!active} />
            <View style={infinite && styles.off}>
              <SelectTextView {...dateRow('ending')} label={strings('ending_date')} disabled={!active || infinite} />
            </View>
            <TickRow text={strings('never_ends')} ticked={infinite} onChange={(ticked) => change({ infinite: ticked })} testID="neverEnds" />
          </FormBlock>
        </View>
      </FormScroll>
      <BottomActionView
        visibility={sheet === 'interval'}
        title={strings('select_interval')}
        dataSource={RecurrenceInterval.map((row) => ({ name: strings(row.text), row, isSelected: row === interval }))}
        onItemClicked={({ row }) => choose({ interval: row })}
        onPickerClosed={() => setSheet(undefined)}
      />
      <BottomActionView
        visibility={sheet === 'unit'}
        title={strings('select_custom_interval')}
        dataSource={CustomRecurrenceInterval.map((row) => ({ name: strings(row.text), row, isSelected: row === unit }))}
        onItemClicked={({ row }) => choose({ unit: row })}
        onPickerClosed={() => setSheet(undefined)}
      />
      {calendar && (
        <DatePicker
          date={values[calendar.sets] ?? calendar.minDate}
          minDate={calendar.minDate}
          onConfirm={(date) => choose(calendar.sets === 'first' ? startingOn(date, values.ending) : { ending: date })}
          onCancel={() => setCalendar(undefined)}
        />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  off: { opacity: 0.5, pointerEvents: 'none' },
});
