/*
 * Draws the editor for one job card and passes what the user does on to a presenter. Typed and
 * chosen values live in the form, while the card, its sibling cards, the clock and a status
 * already sent come from the presenter's store. Costs, instructions and the closed state are
 * worked out from these on each render. Saving, starting or completing, and choosing a status hand
 * over form.latest(), and the presenter answers through the small view object given to it.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppText } from '@/component/text/AppText';
import { currencyFormat, getCurrencySymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useStore } from '@/core/screen/Store';
import { useLatest } from '@/core/screen/useLatest';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { allowEditJobCard } from '../data/access';
import { designOf, getDisplayStatus, isClosed, jobCardStatuses, jobCardStatusOrder } from '../data/statuses';
import { JobCardEditPresenter, type JobCardEditView } from './JobCardEditPresenter';
import { JobChoices } from './JobChoices';
import { costsOf, instructionsOf, valuesOf } from './jobCardValues';
import { LiveCounters } from './LiveCounters';

/**
 * The two cost blocks differ only in these entries: "of" picks the half of the costsOf result,
 * "field" the form value to type into. "as const" keeps the literal types, without which costs[of]
 * and form.field(field) would not type-check.
 */
const costBlocks = [
  { of: 'operation', title: 'jc_operation_cost', field: 'operationAdditionalCost', testID: 'OperationAdditionalCost' },
  { of: 'operator', title: 'jc_operator_cost', field: 'operatorAdditionalCost', testID: 'OperatorAdditionalCost' },
] as const;

/**
 * A missing amount is shown as zero, so a card without stored costs still gets a figure.
 */
const money = (amount?: number | null) => `${getCurrencySymbol()} ${currencyFormat(amount ?? 0)}`;

/**
 * The params do two jobs: they name the card to edit, and they are handed whole to valuesOf,
 * costsOf and JobChoices as the master lists.
 */
export function JobCardEditScreen({ route: { params } }: ScreenProps<'JobCardEditScreen'>) {
  const close = useCloseScreen();
  const [choosing, setChoosing] = useState(false);
  // The start values come from the card as the route passed it. What the presenter learns later
  // reaches the form through fill and change below.
  const form = useForm({ start: valuesOf(params.jobCard, params) });
  // A tap on the status row doesn't open the sheet itself. It asks the presenter, and the sheet
  // appears once that calls offerStatuses.
  const [presenter, work] = usePresenter(
    { create: (view: JobCardEditView) => new JobCardEditPresenter(view, params) },
    { fill: form.fill, change: form.change, offerStatuses: () => setChoosing(true), close },
    (opened) => opened.loadWorkOrderJobCards(),
  );
  const { card, cards, clock, sentStatus } = useStore(presenter.held);
  // However the editor is left, also by the system's back key, the list behind it is out of date.
  const onBackPressed = useLatest(params.onBackPressed);
  // The effect does nothing when it is set up; only its clean-up calls back. The first call
  // fetches the latest handler, the second runs it. Were onBackPressed to change its identity, the
  // clean-up would run before the editor is left.
  useEffect(() => () => void onBackPressed()(), [onBackPressed]);

  // A status that was sent outranks the one on the card: with OPEN on the card and IN_PROGRESS
  // sent, the row, the buttons and the ticked entry of the sheet all go by IN_PROGRESS. The live
  // counters get the card itself and go by its own status.
  const status = sentStatus ?? card.status;
  const closed = isClosed(status);
  // A status without a main action leaves the second header button without a title.
  const { main } = designOf(status);
  const editable = allowEditJobCard() && !closed;
  // Worked out from the unsaved form values, so the cost rows follow the typing before anything is
  // stored.
  const costs = costsOf(card, form.values, params);
  const instructions = instructionsOf(card);
  // Shared by the three number inputs. A closed card gets an empty placeholder, so that it doesn't
  // invite typing.
  const typed = { keyboardType: 'decimal-pad', isSingleLine: true, editable: !closed, placeHolder: closed ? '' : strings('type_here') } as const;

  return (
    <ScreenFrame
      title={card.documentSequenceCode}
      work={work}
      loading={work.refreshing}
      rightButtonTextName={editable ? strings('save') : undefined}
      onRightButtonClick={() => presenter.applyStatusChange(form.latest())}
      rightButton2TextName={main && strings(main.label)}
      onRightButton2Click={() => presenter.startOrCompleteJobCard(form.latest())}
    >
      <FormScroll form={form}>
        <FormBlock>
          <SelectTextView label={strings('jc_status')} value={getDisplayStatus(status)} onClick={() => presenter.openStatusChooser()} testIdPrefix="status" />
          <JobChoices
            card={card}
            cards={cards}
            masters={params}
            listedPredecessor={params.jobCard.dependentOprData}
            values={form.values}
            editable={editable}
            onChange={form.change}
            onPredecessor={(chosen) => presenter.choosePredecessor(chosen)}
          />
        </FormBlock>
        {!!instructions && (
          <FormBlock title={strings('jc_instructions')}>
            <AppText selectable style={styles.text} testID="instructions">
              {instructions}
            </AppText>
          </FormBlock>
        )}
        <FormBlock title={strings('jc_time')}>
          <LiveCounters card={card} clock={clock} />
          <SelectTextView label={strings('jc_planned_time')} value={String(card.plannedTime ?? 0)} disableIcon testIdPrefix="plannedTime" />
          <SelectTextInputView {...form.field('actualTime')} {...typed} label={strings('jc_actual_time')} testID="ActualTime" />
          {!closed && (
            <AppText kind="caption" tone="secondary" style={styles.text}>
              {strings('jc_actual_time_kept')}
            </AppText>
          )}
        </FormBlock>
        {costBlocks.map(({ of, title, field, testID }) => (
          <FormBlock key={of} title={strings(title)} last={of === 'operator'}>
            <SelectTextView label={strings('jc_planned_cost')} value={money(costs[of].plannedCost)} disableIcon testIdPrefix={`${of}PlannedCost`} />
            <SelectTextInputView {...form.field(field)} {...typed} label={strings('jc_additional_cost')} testID={testID} />
            <SelectTextView label={strings('jc_actual_cost')} value={money(costs[of].actualCost)} disableIcon testIdPrefix={`${of}ActualCost`} />
          </FormBlock>
        ))}
      </FormScroll>
      <BottomActionView
        visibility={choosing}
        title={strings('jc_status')}
        dataSource={jobCardStatusOrder.map((value) => ({ value, name: strings(jobCardStatuses[value].choice), isSelected: value === status }))}
        onItemClicked={({ value }) => {
          // The sheet closes whatever was tapped. The status that is already shown, a sent one
          // included, is not sent again.
          setChoosing(false);
          if (value !== status) presenter.chooseStatus(value, form.latest());
        }}
        onPickerClosed={() => setChoosing(false)}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  text: { paddingTop: dimension.verticalSmall },
});
