import { useState } from 'react';
import { Keyboard } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { type ExpenseCategory, entryOfReceipt, getClaimCurrency, getDefaultManualEntryData, type ManualEntryData } from '../data/claims';
import { ClaimEntry } from './ClaimEntry';
import { amountFault } from './checks';
import { ManualEntryPresenter } from './ManualEntryPresenter';

/** Exactly one claim. The form stays until its pictures have arrived. */
export function ManualEntryScreen({ route }: ScreenProps<'ManualEntryScreen'>) {
  const { claimData, isAdmin, submitted } = route.params;
  const close = useCloseScreen();
  const [categories, showCategories] = useState<ExpenseCategory[]>([]);
  const [currency, showCurrency] = useState(getClaimCurrency);
  function onSaved() {
    submitted();
    close();
  }
  const [presenter, work] = usePresenter(ManualEntryPresenter, { showCategories, showCurrency, onSaved }, (opened) => opened.open(isAdmin));
  const form = useForm<ManualEntryData>({
    start: () =>
      claimData?.documentImageObject ? { ...entryOfReceipt(claimData), totalAmount: claimData.docExpenseTotalAmount } : getDefaultManualEntryData(),
    checks: { merchant: (merchant) => !merchant && strings('enter_merchant_name'), totalAmount: (_, entry) => amountFault(entry) },
    faults: 'alert',
    alertTitle: strings('missing_field'),
    send: (entry) => presenter.createExpenseClaim(entry),
  });

  function save() {
    Keyboard.dismiss();
    form.submit();
  }

  return (
    <ScreenFrame title={strings('new_claim')} work={work} rightButtonIconName="done" onRightButtonClick={save}>
      <FormScroll form={form}>
        <FormBlock last>
          <ClaimEntry single index={0} entry={form.values} change={form.change} categories={categories} currency={currency} />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
