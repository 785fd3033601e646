/*
 * Joins the single claim form to its presenter: the form holds one entry, and the presenter loads
 * categories and currency into it and files what it holds. The start comes from a draft, a
 * photographed receipt or blank defaults, in that order. Saving passes through the form's checks
 * to the presenter, and a filing that succeeds calls submitted and closes the screen.
 */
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
import { AttachedImageHorizontalList } from '../claim/AttachedImageHorizontalList';
import { type ExpenseCategory, entryOfDraft, entryOfReceipt, getClaimCurrency, getDefaultManualEntryData, type ManualEntryData } from '../data/claims';
import { ClaimEntry } from './ClaimEntry';
import { amountFault } from './checks';
import { ManualEntryPresenter } from './ManualEntryPresenter';

/** Exactly one claim. The form stays until its pictures have arrived. */
export function ManualEntryScreen({ route }: ScreenProps<'ManualEntryScreen'>) {
  const { claimData, isAdmin, submitted, draft } = route.params;
  const close = useCloseScreen();
  const [categories, setCategories] = useState<ExpenseCategory[]>([]);
  const [currency, showCurrency] = useState(getClaimCurrency);
  const form = useForm<ManualEntryData>({
    start: () => {
      if (draft) return entryOfDraft(draft);
      // The spread comes first, so the receipt's own docExpenseTotalAmount replaces whatever total
      // entryOfReceipt gives.
      return claimData?.documentImageObject ? { ...entryOfReceipt(claimData), totalAmount: claimData.docExpenseTotalAmount } : getDefaultManualEntryData();
    },
    checks: { merchant: (merchant) => !merchant && strings('enter_merchant_name'), totalAmount: (_, entry) => amountFault(entry) },
    faults: 'alert',
    alertTitle: strings('missing_field'),
  });
  // Runs after the first load and again after each successful renewal. A draft names its category
  // while the entry needs an id, so the id is looked up by name. An id already in the form is
  // kept, or a renewal would undo the user's choice.
  function showCategories(all: ExpenseCategory[]) {
    setCategories(all);
    const own = all.find(({ name }) => name === draft?.category);
    if (own && !form.latest().categoryId) form.fill({ categoryId: own.id });
  }
  function onSaved() {
    submitted();
    close();
  }
  const [presenter, work] = usePresenter(ManualEntryPresenter, { showCategories, showCurrency, onSaved }, (opened) => opened.open(isAdmin, draft));

  function save() {
    Keyboard.dismiss();
    // The entry is read inside the callback, so what goes out is what the form holds when it
    // submits.
    void form.submitTo(() => presenter.createExpenseClaim(form.latest()));
  }

  return (
    <ScreenFrame title={strings(draft ? 'draft' : 'new_claim')} work={work} rightButtonIconName="done" onRightButtonClick={save}>
      <FormScroll form={form}>
        <FormBlock last>
          <ClaimEntry
            single
            index={0}
            entry={form.values}
            change={form.change}
            categories={categories}
            busy={work.refreshing}
            renewCategories={presenter.renewCategories}
            currency={currency}
          />
          {!!draft?.attachments?.length && <AttachedImageHorizontalList attachments={draft.attachments} />}
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
