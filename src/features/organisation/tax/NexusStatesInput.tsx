import { useNavigation } from '@react-navigation/native';
import { ChoiceRow } from '@/component/ChoiceRow';
import type { TaxInput } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import type { TaxRegistration } from '../data/TaxRegistration';
import type { State } from '../data/USTaxApiClient';

type Properties = TaxInput<TaxRegistration> & { states: State[] };

/** The states in which an organisation collects sales tax. */
export function NexusStatesInput({ field, values: { nexus = '' }, change, error, disabled, states }: Properties) {
  const navigation = useNavigation<ScreenProps<'SaveTenantScreen'>['navigation']>();
  const codes = nexus.split(',').map((code) => code.trim());
  const isSelected = ({ code }: State) => codes.includes(code);

  const choose = () =>
    navigation.push('SelectStatesScreen', {
      selectMultiple: true,
      states: states.map((state) => ({ ...state, isSelected: isSelected(state) })),
      stateCallback(chosen) {
        // Without the list of states, which may not have been loaded, nothing was chosen and nothing given up.
        if (states.length) change({ nexus: chosen.map(({ code }) => code).join(',') });
      },
    });

  const names = states.filter(isSelected).map(({ name }) => name);
  return (
    <ChoiceRow label={strings(field.label)} strong chosen={names.join(', ') || nexus} error={error} disabled={disabled} onPress={choose} testID={field.key} />
  );
}
