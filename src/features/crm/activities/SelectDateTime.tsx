/*
 * Lets the user settle when an activity takes place and hands the result back through the
 * `onDateTimeSet` of the route. The day comes from `useDay`, which also fetches what is booked on
 * it, while the time is kept here until it is saved. A picked length saves at once, and so does a
 * picked time if `isEdit` is set; otherwise the time waits for a length or for the button in the
 * header. Each way ends in `save`, which joins day, time and length and then closes the screen.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { DatePicker } from '@/component/picker/DatePicker';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { wordWidth } from '@/component/text/textWidth';
import { BottomSheetState } from '@/core/constants/AppModules';
import { getDisplayTime } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { durationOf } from '../data/activityTypes';
import type { DurationEntry } from '../routes';
import { DayAgenda } from './DayAgenda';
import { useDay } from './useDay';

/**
 * In whole hours; `durationOf` turns each into an entry of the list.
 */
const durations = [1, 2, 3, 4, 5, 6, 7, 8];

/** Picks an activity's day among what is booked, its time and its length. It returns as soon as a pick makes the length known, and by "Done" with the length that the activity had. */
export function SelectDateTime({ route }: ScreenProps<'SelectDateTime'>) {
  const { date, duration, isEdit, onDateTimeSet } = route.params;
  const close = useCloseScreen();
  const { day, activities, loading, select } = useDay(date);
  // Stays undefined until a time is confirmed, which is how the screen tells a pick from the time
  // it was opened with. Only its hours and minutes are used.
  const [pickedTime, setPickedTime] = useState<Date>();
  const { width, fontScale } = useWindowDimensions();
  // The buttons are stacked once the word needs more than half the window less 60: in a window 360
  // wide that is more than 120. The font scale counts, so large system text can stack them on a
  // wide window too.
  const isNarrow = wordWidth(strings('duration'), 1.1 * fontSizes.regular * fontScale) > width / 2 - 60;
  const [asking, ask] = useState<'time' | 'duration'>();
  const startTime = pickedTime ?? date;

  // A day that is tapped and then set back to the first one is no change, but a confirmed time
  // counts even if it equals the old one.
  const isChanged = !!pickedTime || !dayjs(day).isSame(date, 'day');
  useUnsaved(() => isChanged);

  // Takes the time as an argument because `startTime` still has its old value in the handler that
  // has just called `setPickedTime`.
  const save = (time: Date, length: DurationEntry) => {
    const chosen = dayjs(day);
    // Day and time are joined by their local calendar fields: 5 March and a time picked as 14:30
    // on another date give 5 March, 14:30, with no seconds. `isSelected` marks the length as
    // chosen, which the activity form passes back as `isEdit` when the schedule is opened again.
    onDateTimeSet(new Date(chosen.year(), chosen.month(), chosen.date(), time.getHours(), time.getMinutes()), { ...length, isSelected: true });
    close();
  };

  return (
    <ScreenFrame
      title={strings('select_schedule')}
      rightButtonTextName={isChanged ? strings('done') : undefined}
      onRightButtonClick={() => save(startTime, duration)}
    >
      <DayAgenda day={day} activities={loading ? [] : (activities ?? [])} loading={loading} onDay={select} />
      <View style={[styles.bar, isNarrow && styles.stacked]}>
        <WideButton
          outlined
          text={pickedTime || isEdit ? getDisplayTime(startTime) : strings('choose_time')}
          onPress={() => ask('time')}
          style={!isNarrow && styles.half}
          testID="startTime"
        />
        <WideButton
          outlined
          text={isEdit ? duration.value : strings('duration')}
          onPress={() => ask('duration')}
          style={!isNarrow && styles.half}
          testID="duration"
        />
      </View>
      {asking === 'time' && (
        <DatePicker
          mode="time"
          // On a day without a change of the clocks, which has every hour.
          date={new Date(2001, 0, 15, startTime.getHours())}
          twelveHours
          minuteInterval={15}
          confirmText={strings('ok')}
          onConfirm={(time) => {
            // Closes the picker first, since without `isEdit` the screen stays open after this.
            ask(undefined);
            setPickedTime(time);
            if (isEdit) save(time, duration);
          }}
          onCancel={() => ask(undefined)}
        />
      )}
      <FilterSelectionView
        visibility={asking === 'duration'}
        filterType={BottomSheetState.TAGS}
        titleText={strings('Select')}
        selectionMode={FilterSelectionMode.Single}
        listData={durations.map(durationOf)}
        delegate={{
          // Only the first entry matters in single selection. If nothing was chosen, the sheet
          // closes and nothing is saved.
          onDoneClicked([entry]) {
            ask(undefined);
            if (entry) save(startTime, entry);
          },
          onFilterPickerClosed: () => ask(undefined),
        }}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  bar: {
    ...pageColumn,
    flexDirection: 'row',
    gap: dimension.verticalDefault,
    paddingHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalDefault,
  },
  half: { flex: 1 },
  stacked: { flexDirection: 'column' },
});
