/*
 * Serves two cases, told apart by whether a closing comes with the route: a new closing is filled
 * in and saved, while an existing one is shown locked and can only be deleted. The stored settings
 * decide the period type, the type and the user's choice give the date range, and each new range
 * loads a preview of the journal rows. Saving passes the form values together with that preview to
 * the presenter. After a save or a deletion the list that opened the screen is refreshed and the
 * screen closes.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { TickRow } from '@/component/form/TickRow';
import { typedRow } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { FactLine } from '@/component/text/FactLine';
import { showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { type ClosingJeRow, type ClosingSettings, checklistKeys } from '../data/yearClosing/closings';
import { ClosePeriodPresenter } from './ClosePeriodPresenter';
import { PeriodRows } from './PeriodRows';
import { type PeriodChoice, periodTypes, shownAmount } from './periodTypes';

/** Closes a period, or shows and deletes a closing that was made. */
export function ClosePeriodScreen({ route }: ScreenProps<'ClosePeriodScreen'>) {
  // "log" is set only for a closing that was made; nearly every difference between the two cases
  // below hangs on it.
  const { closingPeriodInfo: log, refreshData } = route.params;
  const close = useCloseScreen();
  const [settings, showSettings] = useState<ClosingSettings>();
  const [preview, showPreview] = useState<ClosingJeRow[]>([]);
  const [presenter, work] = usePresenter(
    ClosePeriodPresenter,
    {
      showSettings,
      showPreview,
      // The opener's list is told to reload before this screen goes away, so it doesn't keep
      // showing the old state.
      onDone() {
        refreshData();
        close();
      },
    },
    (opened) => opened.getClosingSettings(),
  );
  // Settings without an id have never been stored, so their period type doesn't count. No period
  // rows appear then, and the check of the choice fails with "select_close_period".
  const type = settings?.id != null ? settings.closingPeriod : undefined;
  const design = type ? periodTypes[type] : undefined;
  const form = useForm({
    start: { name: log?.name ?? '', choice: {} as PeriodChoice, checklist: log?.fyChecklist ?? {} },
    checks: {
      name: (name) => !name && strings('error_close_period_name'),
      // A choice is complete once the period type can make a period of it. Until then the type
      // names the part that is missing, and without a type the general request to select a period
      // stands in.
      choice: (choice) => !design?.periodOf(choice) && strings(design?.missing(choice) ?? 'select_close_period'),
    },
    faults: 'alert',
    send({ name, choice, checklist }) {
      // The period is worked out again from the submitted values. Without settings or a period
      // nothing is sent.
      const period = design?.periodOf(choice);
      return settings && period && presenter.createClosingLog({ name, period, settings, checklist }, preview);
    },
  });
  // The choice grows by patches that are merged into it: picking the year 2024 and then quarter 2
  // leaves both set, in either order.
  const { choice, checklist } = form.values;

  // The dates of an existing closing win over any choice, so its preview is loaded without the
  // user picking anything.
  const range = log ? { startDate: log.fromDate, endDate: log.toDate } : design?.periodOf(choice)?.range;
  const startDate = range?.startDate;
  const endDate = range?.endDate;
  // The effect depends on the two dates and not on the range, because the range can be a new
  // object on every render and would then request the preview again each time. An incomplete
  // choice has no dates and loads nothing.
  useEffect(() => {
    if (startDate && endDate) presenter.getJEData({ startDate, endDate });
  }, [presenter, startDate, endDate]);

  // The deletion is only the callback of the dialog, so the tap on the icon alone removes nothing.
  const askToDelete = (id: number) =>
    showAlertDialog(strings('alert'), strings('are_you_sure_delete_close_period'), strings('ok'), strings('cancel'), () => presenter.deleteClosingLog(id));
  // An existing closing gets the delete icon and no "Save"; a new one gets "Save" and nothing to
  // delete.
  const button = log
    ? { rightButton2IconName: 'delete' as const, onRightButton2Click: () => askToDelete(log.id) }
    : { rightButtonTextName: strings('save'), onRightButtonClick: form.submit };

  return (
    // Without the settings the rest of the form stays usable, and "Save" asks for them again.
    <ScreenFrame title={strings('close_period')} work={{ ...work, retry: undefined }} {...button}>
      <FormScroll form={form}>
        <FormBlock>
          <SelectTextInputView
            {...form.field('name')}
            {...(!log && typedRow)}
            label={strings('name')}
            placeHolder={strings('close_period')}
            editable={!log}
            wide
            testID="ClosingName"
          />
          {type && design && <PeriodRows type={type} choice={choice} onChange={(patch) => form.change({ choice: { ...choice, ...patch } })} log={log} />}
        </FormBlock>
        <FormBlock title={strings('check_all_applied_completed')} last={!preview.length}>
          {checklistKeys.map((key) => (
            <TickRow
              key={key}
              round
              text={strings(key)}
              ticked={!!checklist[key]}
              disabled={!!log}
              onChange={(ticked) => form.change({ checklist: { ...checklist, [key]: ticked } })}
              testID={key}
            />
          ))}
        </FormBlock>
        {preview.length > 0 && (
          <FormBlock title={strings('closing_je_preview')} last>
            {preview.map((row) => (
              <FactLine key={`${row.accountName} ${row.cdType}`} name={row.accountName} value={shownAmount(row)} style={styles.line} />
            ))}
          </FormBlock>
        )}
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  line: { paddingVertical: dimension.verticalSmall },
});
