/*
 * Lets the user choose a tax exemption reason, from a list handed over by the route or else from
 * one the presenter loads, and passes the choice to the opener's stateCallback.
 */
import { useState } from 'react';
import { ChoiceList } from '@/component/picker/ChoiceList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { TaxExemptionPresenter } from './TaxExemptionPresenter';

const load = (presenter: TaxExemptionPresenter) => presenter.getTaxExemptionList('tax-calc/lookup/exemption-reasons');

export function TaxExemptionSelectionScreen({ route }: ScreenProps<'TaxExemptionSelectionScreen'>) {
  const { title, dataList, chosen, stateCallback } = route.params;
  const [entries, refreshList] = useState(dataList ?? []);
  // The load is left out whenever the route brings a list; an empty array counts as one too, since
  // it is truthy.
  const [, work] = usePresenter(TaxExemptionPresenter, { refreshList }, dataList ? undefined : load);
  return (
    <ChoiceList
      title={title || strings('tax_exemption_reason_title')}
      rows={entries}
      work={work}
      text={({ reason }) => reason ?? ''}
      isChosen={({ reason }) => reason === chosen}
      onChoose={stateCallback}
      testID="reasonList"
    />
  );
}
