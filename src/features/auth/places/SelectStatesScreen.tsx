/*
 * Lets the user choose from the states in the route's parameters and reports the choice to the
 * opener's callback.
 */
import { ChoiceList } from '@/component/picker/ChoiceList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import type { SelectableState } from '../data/places';

/** Chooses one or several of the states that the opener hands over. */
export function SelectStatesScreen({ route }: ScreenProps<'SelectStatesScreen'>) {
  const { states = [], selectMultiple, stateCallback } = route.params;
  const list = { title: strings('select_state'), rows: states, text: ({ name }: SelectableState) => name, testID: 'state' };
  // A single choice is wrapped in an array, so the callback takes a list in both modes.
  return selectMultiple ? <ChoiceList {...list} several onChoose={stateCallback} /> : <ChoiceList {...list} onChoose={(state) => stateCallback([state])} />;
}
