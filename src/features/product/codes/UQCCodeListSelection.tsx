/*
 * Offers the fixed list of unit codes, with their descriptions beside them, and answers the name
 * of the chosen one. Nothing is loaded. Leaving by the back button answers too, with an empty
 * text, so the opener must expect one.
 */
import { ChoiceList } from '@/component/picker/ChoiceList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { UQC_CODE_LIST } from './uqcCodes';

export function UQCCodeListSelection({ route }: ScreenProps<'UQCCodeListSelection'>) {
  const { callback } = route.params;
  return (
    <ChoiceList
      title={strings('uqc_list')}
      rows={UQC_CODE_LIST}
      text={({ name }) => name}
      aside={({ description }) => description}
      onChoose={({ name }: (typeof UQC_CODE_LIST)[number]) => callback(name)}
      onBack={() => callback('')}
      testID="uqcList"
    />
  );
}
