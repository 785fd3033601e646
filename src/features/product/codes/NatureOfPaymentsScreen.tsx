/*
 * Loads the natures of payment when it opens and shows them as a list to choose from. The tapped
 * record goes to the opener's callback as a whole.
 */
import { useState } from 'react';
import { ChoiceList } from '@/component/picker/ChoiceList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { NatureOfPayment } from '../data/productCodes';
import { NatureOfPaymentsPresenter } from './NatureOfPaymentsPresenter';

/** Chooses what India's tax is deducted at source for. */
export function NatureOfPaymentsScreen({ route }: ScreenProps<'NatureOfPaymentsScreen'>) {
  // `nop` is the text of the current choice, not its id. Where it is empty nothing is marked, not
  // even a record without a text.
  const { nop, nopCallback } = route.params;
  const [natures, showNatures] = useState<NatureOfPayment[]>([]);
  // The state setter itself serves as the view's method, so a later answer replaces the cached
  // rows.
  const [, work] = usePresenter(NatureOfPaymentsPresenter, { showNatures }, (opened) => opened.getNatureOfPayments());
  return (
    <ChoiceList
      title={strings('add_nature_of_payment')}
      rows={natures}
      work={work}
      text={({ natureOfPayment }) => natureOfPayment ?? ''}
      keyOf={({ id }) => String(id)}
      isChosen={({ natureOfPayment }) => !!nop && natureOfPayment === nop}
      onChoose={nopCallback}
      testID="natureOfPayments"
    />
  );
}
