/*
 * Holds the draft of a journal and runs its way from opening to saving, for entries and transfers
 * alike. A `design` turns a stored journal into a draft, checks it and turns it back into a
 * request body; `children` draws the rows between. On save, `useForm` runs the checks and then
 * calls `book`, which asks the budgets if the design has any and lets the presenter update or
 * create. After success the screen that opened the form is refreshed, and this one closes. Changes
 * to the draft go through the form's latest values, since pickers and requests answer after later
 * renders.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { checkCustomFields } from '@/component/customFields/data/validation';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { beforeArrows } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionEditView } from '@/component/sheet/BottomActionEditView';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { usePresenter } from '@/core/screen/usePresenter';
import { useNumberPicker } from '@/features/product/data/useNumberPicker';
import { NewJournalEntryCreateEvents } from '../data/events';
import type { JournalBody, JournalEntry } from '../data/journals/JournalEntry';
import type { JournalFormParams } from '../routes';
import { CreateJournalScreenPresenter } from './CreateJournalScreenPresenter';
import { asStored, type CommonDraft, type JournalFormDesign } from './design';

/** Changes the draft as it is then, also when a picker answers much later. */
export type Change<Draft> = (patch: (draft: Draft) => Partial<Draft>) => void;

interface JournalFormProps<Draft extends CommonDraft> {
  design: JournalFormDesign<Draft>;
  params?: JournalFormParams;
  /** What lies between the number and the custom fields. */
  children(draft: Draft, change: Change<Draft>): ReactNode;
}

export function JournalForm<Draft extends CommonDraft>({ design, params, children }: JournalFormProps<Draft>) {
  const { journalEntryToDisplay: stored, refreshDashboardCallback, refreshViewOnUpdate } = params ?? {};
  const close = useCloseScreen();
  // The initialiser runs once for the life of the screen. Opening the design at each render would
  // build a new draft each time, with new keys for the lines.
  const [start] = useState(() => ({ draft: design.open(stored) }));
  const [definitions, setDefinitions] = useState<CustomFieldDimension[]>([]);
  // A stored journal keeps its number, so the picker is enabled for new ones alone.
  const number = useNumberPicker('JE', { enabled: !stored });

  const displaySuccess = (body: JournalBody) => {
    // The screen before gets the journal rebuilt from the sent body. `asStored` divides the line
    // amounts by the rate: 100 sent at rate 2 is shown as 50, in the organisation's currency.
    if (stored) refreshViewOnUpdate?.(asStored(body, stored, design.rateOf(body)));
    else refreshDashboardCallback?.();
    close();
  };
  // Refers to `form`, which is declared further down. That works because the function is called
  // later; a call during render before that declaration would throw.
  const needsRates = () => !!design.needsRates?.(form.latest().draft);
  const [presenter, work] = usePresenter(CreateJournalScreenPresenter, { displaySuccess, needsRates }, (opened) => opened.loadRates());
  const logFinish = () => MixPanelManager.shared().trackWithInfo(MixPanelAnalyticsConstant.Finishjournalentrycreation, { type: design.finishType });

  // Runs after the checks have passed. `again` repeats all of it with the same draft, budget
  // question included.
  const book = async (draft: Draft) => {
    const again = () => void book(draft);
    // Read at the time of booking, because the number can change after the render that made this
    // function.
    const { code, formatId, source } = number.latest();
    // A stored journal keeps its format and code. A new one sends the chosen format, and a code
    // only if the user typed it: a code from any other source is left out of the body.
    const bodyOf = (written: Draft, journal?: JournalEntry): JournalBody => ({
      ...design.body(written, journal),
      sequenceFormat: journal ? journal.sequenceFormat : formatId,
      jeDocumentSequenceCode: journal ? journal.jeDocumentSequenceCode : source === 'typed' ? code : undefined,
    });
    const body = bodyOf(draft, stored);
    // Stops here without a message of its own, as `checkBudget` has already shown the error or
    // asked the question. A design without `budget` skips the step.
    if (design.budget && !(await presenter.checkBudget(design.budget(body, definitions), design.rateOf(body), again))) return;
    if (!design.logsSave) logFinish();
    // `unchanged` sends a journal through the same `open` and `body` as the edit. Whatever that
    // round trip alters, such as a missing rate becoming 1, then looks alike on both sides and
    // does not count as the user's change.
    if (stored) await presenter.change(stored, body, (journal) => bodyOf(design.open(journal), journal));
    else await presenter.create(body, draft.recurringData);
  };
  // The design's own checks come first; custom fields are looked at once those pass.
  const check = (draft: Draft) => {
    const title = design.problem(draft);
    return title ? { title, message: '' } : checkCustomFields(draft.customField);
  };
  const form = useForm<{ draft: Draft }>({ start, checks: { draft: check }, send: ({ draft }) => book(draft) });
  const { draft } = form.values;
  // Merges one level deep: a patch with `DEBIT` replaces the whole list, so it must contain the
  // lines that are to stay. Reading the latest draft lets two patches in a row both take effect.
  const change: Change<Draft> = (patch) => {
    const now = form.latest().draft;
    form.change({ draft: { ...now, ...patch(now) } });
  };
  // The cast is needed because `Draft` may narrow the common fields, which the compiler cannot
  // rule out.
  const set = (patch: Partial<CommonDraft>) => change(() => patch as Partial<Draft>);

  const save = () => {
    // Entries are counted at the tap, even if a check then refuses the draft. Other designs are
    // counted in `book`, after the checks.
    if (design.logsSave) {
      NewJournalEntryCreateEvents.track('navSaveButtonTapped');
      logFinish();
    }
    return form.submit();
  };
  const back = () => {
    NewJournalEntryCreateEvents.track('navBackButtonTapped');
    close();
  };

  // A problem found by the design withholds `place` from the custom fields, so they are not taken
  // for the spot of an error that lies further up. For a new journal `startNew` completes the
  // custom fields in the draft held by then, keeping what was entered meanwhile; a stored journal
  // gets no such completion. Of a stored journal's two numbers, those that are empty are not
  // drawn.
  return (
    <ScreenFrame
      title={strings(design.title)}
      onBack={back}
      // While a save waits for the custom fields, they stay drawn: taken away, they would no longer be waited for.
      work={{ ...work, loading: number.loading && !work.sending && !design.showsWhileLoading }}
      inScreenLoader
      rightButtonTextName={strings('save')}
      onRightButtonClick={save}
    >
      <FormScroll form={form}>
        <FormBlock>
          <DateRow
            label={strings('date')}
            value={getDisplayDate(draft.date)}
            iconName="date-range"
            minDate={getDefaultMinDate()}
            maxDate={getDefaultMaxDate()}
            onChosen={(date) => set({ date })}
            testIdPrefix="journalDate"
          />
          <SelectTextInputView
            keyboardType="default"
            {...beforeArrows}
            wide
            label={strings('memo')}
            placeHolder={strings('memo')}
            value={draft.memo}
            onChange={(memo) => set({ memo })}
            testID="Memo"
          />
          {stored ? (
            [stored.jeCode, stored.documentSequenceCode].map(
              (code, place) => !!code && <SelectTextView key={place ? 'number' : 'code'} label="#" value={code} disableIcon />,
            )
          ) : (
            <View style={styles.number}>
              <View style={styles.field}>
                <SelectTextInputView
                  keyboardType="default"
                  hideDivider
                  label={strings('document_code')}
                  placeHolder={strings('je_code_hint')}
                  autoCapitalize="words"
                  value={number.code}
                  onChange={number.type}
                  testID="JournalNumber"
                />
              </View>
              <IconButton name="expand-more" label={strings('custom_num_select')} onPress={number.open} style={styles.formats} testID="journalNumberFormats" />
            </View>
          )}
        </FormBlock>
        {children(draft, change)}
        <FormBlock last>
          <CustomFieldIntegrationComponent
            // The last of what is checked.
            place={design.problem(draft) ? undefined : form.place('draft')}
            moduleName="JOURNAL"
            appName="ERP"
            inputList={draft.customField}
            mainList={setDefinitions}
            needed
            onDataChanged={(customField) => set({ customField })}
            startNew={
              stored ? undefined : (complete) => form.supplement(({ draft: held }) => ({ draft: { ...held, customField: complete(held.customField) } }))
            }
          />
        </FormBlock>
      </FormScroll>
      <BottomActionEditView {...number.sheet} />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  number: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1 },
  formats: { marginRight: -10 },
});
