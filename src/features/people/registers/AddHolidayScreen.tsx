/*
 * Shows one form for both new and stored holidays, with name, day, recurrence and description.
 * `useForm` holds the values, and the controls read from it and write back to it. Saving goes
 * through the form's checks to the presenter, while deleting skips the form and asks for
 * confirmation first. Both pass on `callbackRefresh`, which comes from the screen that opened this
 * one.
 */
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { TextInputView } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dayOf } from '../data/workCalendar';
import { askBeforeDeleting } from './askBeforeDeleting';
import { HolidayPresenter } from './HolidayPresenter';
import { HolidayType, type HolidayValues, holidayValues } from './holidayValues';

/** Adds a holiday, or changes or deletes a stored one. */
export default function AddHolidayScreen({ route }: ScreenProps<'AddHolidayScreen'>) {
  // `item` decides the mode: without it the title is that of a new holiday, the delete icon is
  // absent and its handler does nothing.
  const { item, callbackRefresh } = route.params;
  const close = useCloseScreen();
  // The presenter gets `close` as its view, so leaving the screen is up to the presenter and not
  // to the button handlers here.
  const [presenter, work] = usePresenter(HolidayPresenter, { close });
  // The name is the one field checked here, and an empty one yields the message instead of a send.
  // The day, recurrence and description go on as they stand.
  const form = useForm<HolidayValues>({
    start: () => holidayValues(item),
    checks: { name: (name) => !name && strings('holiday_name_missing') },
    // The stored `item` goes along with the values, so the presenter can tell a change from an
    // addition.
    send: (values) => presenter.saveHoliday(values, item, callbackRefresh),
  });

  // The switch has two positions for two values: switched on is `ONCE`, off is `RECURRING`. The
  // date picked is turned by `dayOf` into the form's own kind of day before it is kept, and
  // `getDisplayDate` turns that into the text shown.
  return (
    <ScreenFrame
      title={strings(item ? 'edit_holiday' : 'new_holiday')}
      work={work}
      rightButtonTextName={strings('save')}
      onRightButtonClick={form.submit}
      rightButton2IconName={item && 'delete'}
      onRightButton2Click={() => item && askBeforeDeleting('holiday_delete_alert', () => presenter.deleteHoliday(item.id, callbackRefresh))}
    >
      <FormScroll form={form}>
        <FormBlock last>
          <TextInputView {...form.field('name')} placeholder={strings('holiday_name')} autoCapitalize="words" isSingleLine testID="HolidayType" />
          <DateRow
            label={strings('holiday_date')}
            value={getDisplayDate(form.values.day)}
            placeholder={strings('select')}
            iconName="today"
            onChosen={(date) => form.change({ day: dayOf(date) })}
            testIdPrefix="holidayDate"
          />
          <MultiTextSwitchView
            leftText={strings('recurring_yearly')}
            rightText={strings('one_time')}
            isSwitched={form.values.recurrence === HolidayType.ONCE}
            onValueChange={(once) => form.change({ recurrence: once ? HolidayType.ONCE : HolidayType.RECURRING })}
            testIdPrefix="recurringType"
          />
          <TextInputView
            {...form.field('description')}
            placeholder={strings('description')}
            autoCapitalize="sentences"
            numberOfLines={4}
            testID="HolidayDescription"
          />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
