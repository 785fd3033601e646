import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ChoiceRow } from '@/component/form/ChoiceRow';
import type { TaxInput } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import type { TaxRegistration } from '../data/TaxRegistration';
import { loadStates, type State } from '../data/USTaxApiClient';

type Properties = TaxInput<TaxRegistration> & { states: State[] };

/** The states in which an organisation collects sales tax. */
export function NexusStatesInput({ field, values: { nexus = '' }, change, error, disabled, states: given }: Properties) {
  const navigation = useNavigation<ScreenProps<'SaveTenantScreen'>['navigation']>();
  const [loaded, showLoaded] = useState<State[]>([]);
  const [waiting, setWaiting] = useState(false);
  const states = given.length ? given : loaded;
  const codes = nexus.split(',').map((code) => code.trim());
  const isSelected = ({ code }: State) => codes.includes(code);

  const choose = async () => {
    // What could not be loaded at first is asked for again: without a state the organisation can't be saved.
    setWaiting(true);
    const offered = states.length ? states : ((await loadStates('US')) ?? []);
    setWaiting(false);
    showLoaded(offered);
    navigation.push('SelectStatesScreen', {
      selectMultiple: true,
      states: offered.map((state) => ({ ...state, isSelected: isSelected(state) })),
      stateCallback(chosen) {
        // Without a list nothing was chosen, and nothing given up.
        if (offered.length) change({ nexus: chosen.map(({ code }) => code).join(',') });
      },
    });
  };

  const names = states.filter(isSelected).map(({ name }) => name);
  return (
    <ChoiceRow
      label={strings(field.label)}
      strong
      chosen={names.join(', ') || nexus}
      error={error}
      disabled={disabled || waiting}
      onPress={choose}
      testID={field.key}
    />
  );
}
