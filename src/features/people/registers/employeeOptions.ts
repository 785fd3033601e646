import { strings } from '@/core/localisation/strings';
import { prepareBSData, SelectType } from '../leaveTypes/ELeavesConstants';

/** The service knows a gender by its English name, whatever the app's language. */
export const genderOptions = () => [
  { id: 'Male', name: strings('el_male') },
  { id: 'Female', name: strings('el_female') },
];

export const maritalOptions = () => prepareBSData(SelectType.MaritalStatus).filter(({ id }) => id !== 'all');

export const residenceOptions = () => (['resident', 'non_resident'] as const).map((id) => ({ id: id as string, name: strings(id) }));
