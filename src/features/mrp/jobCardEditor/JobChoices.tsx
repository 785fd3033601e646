/*
 * Draws the drop-downs of the editor and turns each pick into a change of the form values. The
 * entries come from the master lists, from the operation of the card and from the other cards of
 * the work order. Each entry carries its own action, so the shared DropDown only has to run it. A
 * picked predecessor goes to onPredecessor as a whole card, while the other picks and the clearing
 * go straight to onChange.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SuggestionField } from '@/component/form/SuggestionField';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { type JobCard, sameId } from '../data/records';
import { type JobCardValues, type Masters, operationOf } from './jobCardValues';

interface JobChoicesProps {
  card: JobCard;
  /**
   * Undefined until they have arrived; an empty list means that there are none.
   */
  cards?: JobCard[];
  masters: Masters;
  /** The predecessor as the list knew it, until the cards have arrived. */
  listedPredecessor?: JobCard | null;
  values: JobCardValues;
  editable: boolean;
  onChange(values: Partial<JobCardValues>): void;
  onPredecessor(card: JobCard): void;
}

/**
 * One shape for all drop-downs, whatever the pick changes.
 */
interface Choice {
  id: string;
  title: string;
  choose(): void;
}

/**
 * The id of the entry for no predecessor. The form value behind it is the empty string, not this
 * word.
 */
const none = 'None';

/** The five drop-downs. The work order and the operation only tell: cards, predecessor and costs belong to them. */
export function JobChoices({ card, cards, masters, listedPredecessor, values, editable, onChange, onPredecessor }: JobChoicesProps) {
  const { height } = useWindowDimensions();
  // An operation missing from the master list comes back with just its id and name, and then there
  // are no operators to offer.
  const operation = operationOf(card, masters);
  const workstations = masters.workStationList.map(({ id, workstationName = '' }) => ({
    id: String(id),
    title: workstationName,
    // Hands on the id as the master list has it, not the text made of it for the entry.
    choose: () => onChange({ workstationId: id }),
  }));
  const operators = (operation?.operators ?? []).map((operator) => ({
    id: String(operator.operatorId),
    title: operator.operatorName ?? '',
    // The whole record is kept, since the costs may need its rates later.
    choose: () => onChange({ operator }),
  }));
  // The card itself is left out, as it can't wait for itself. The entries go by jobCardCode
  // because that is what values.predecessor holds.
  const others = (cards ?? [])
    .filter(({ id }) => !sameId(id, card.id))
    .map((other) => ({ id: other.jobCardCode, title: other.operationName || other.documentSequenceCode, choose: () => onPredecessor(other) }));
  // With no other card there is nothing to decide, so even the entry for no predecessor is left
  // out.
  const predecessors = others.length ? [...others, { id: none, title: strings('jc_no_predecessor'), choose: () => onChange({ predecessor: '' }) }] : [];
  // Once the cards are there, the title follows the chosen code. The value has three states: a
  // code, the empty string for a deliberate "None", and undefined after clearing, which
  // validateJobCard reports if the card had a predecessor.
  const predecessorTitle = cards ? others.find(({ id }) => id === values.predecessor)?.title : listedPredecessor?.operationName;

  return (
    <>
      <DropDown caption={strings('jc_work_order')} value={card.workOrderSequenceCode} entries={[]} disabled testID="workOrder" />
      <DropDown
        caption={strings('jc_operation')}
        placeholder={strings('jc_select_operation')}
        value={operation?.name}
        entries={[]}
        disabled
        testID="operation"
      />
      <DropDown
        caption={strings('jc_workstation')}
        placeholder={strings('jc_select_workstation')}
        value={workstations.find(({ id }) => sameId(id, values.workstationId))?.title}
        entries={workstations}
        onClear={() => onChange({ workstationId: undefined })}
        disabled={!editable}
        maxHeight={height * 0.4}
        testID="workstation"
      />
      <DropDown
        caption={strings('jc_operator')}
        placeholder={strings('jc_select_operator')}
        value={values.operator?.operatorName}
        entries={operators}
        onClear={() => onChange({ operator: undefined })}
        disabled={!editable}
        testID="operator"
      />
      <DropDown
        caption={strings('jc_dependent_on')}
        placeholder={strings('jc_select_dependent_on')}
        value={values.predecessor === '' ? strings('jc_no_predecessor') : predecessorTitle}
        entries={predecessors}
        onClear={() => onChange({ predecessor: undefined })}
        disabled={!editable}
        testID="dependentOn"
      />
    </>
  );
}

/**
 * Takes the props of SuggestionField except onSelect, which is fixed here to run the action of the
 * picked entry.
 */
function DropDown({ caption, ...field }: { caption: string } & Omit<ComponentProps<typeof SuggestionField<Choice>>, 'onSelect'>) {
  return (
    <View style={styles.dropDown}>
      <AppText kind="caption" tone="secondary">
        {caption}
      </AppText>
      <SuggestionField {...field} onSelect={({ choose }) => choose()} staysOpen />
    </View>
  );
}

const styles = StyleSheet.create({
  dropDown: { paddingTop: dimension.verticalSmall },
});
