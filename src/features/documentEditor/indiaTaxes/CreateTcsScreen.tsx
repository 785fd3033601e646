/*
 * Holds a form for one TCS rate and hands it to the presenter, which updates the stored rate when
 * the route brought one and creates a rate otherwise. The accounts are loaded as the screen opens
 * and feed two of the three pickers, while the natures of collection arrive with the route. A
 * stored rate fills the form only once the accounts have come. A successful save runs the caller's
 * refresh and then closes the screen.
 */
import { useState } from 'react';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SheetRow } from '@/component/form/SheetRow';
import { typedRow } from '@/component/form/typedRow';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { baseStyles } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { Account } from '@/features/accounting/data/accounts';
import { tcsAccountGroups } from '../data/indiaTaxes';
import { CreateTcsPresenter } from './TcsSetupPresenter';

/**
 * Each `field` is at once the form key that a choice writes and the key into `offered`, so a row
 * added here doesn't compile until `offered` has options for it.
 */
const selectors = [
  { field: 'tcsCollectionNatureId', label: 'name_of_collection', testID: 'tcsNature' },
  { field: 'accountPayable', label: 'tcs_payable_account', testID: 'tcsPayable' },
  { field: 'accountReceivable', label: 'tcs_receivable_account', testID: 'tcsReceivable' },
] as const;
type Selected = (typeof selectors)[number]['field'];

/** Creates a TCS rate, or changes one. */
export function CreateTcsScreen({ route: { params } }: ScreenProps<'CreateTcsScreen'>) {
  // The route may carry no params at all, hence the empty object. Whether `initialData` is there
  // decides between changing and creating.
  const { initialData, tcsNature = [], callbackRefresh } = params ?? {};
  const close = useCloseScreen();
  const [accounts, setAccounts] = useState<Account[]>([]);

  const form = useForm({
    start: { taxName: '', rate: '', tcsCollectionNatureId: 0 as number | string, accountPayable: '', accountReceivable: '' },
    // Of several faults the lowest on the screen is told.
    checks: {
      accountReceivable: required(strings('account_receivable_is_empty_error')),
      accountPayable: required(strings('account_payable_is_empty_error')),
      // The id starts at 0, which counts as not chosen, just as an empty text would.
      tcsCollectionNatureId: (id) => !id && strings('noc_is_empty_error'),
      // `parseFloat` reads the number at the start of the text: '12.5 %' passes as 12.5, while
      // 'five' and an empty text give NaN and are refused.
      rate: (rate) => !Number.isFinite(Number.parseFloat(rate)) && strings('rate_is_empty_error'),
      taxName: required(strings('name_is_empty_error')),
    },
    faults: 'alert',
    alertTitle: strings('alert'),
    // The text `rate` is taken out so that the body carries the number under `ratePercentage`
    // instead. `presenter` is declared further down; reading it here works because `send` runs on
    // a save, after the render has assigned it.
    send: ({ rate, ...rest }): Promise<boolean> => presenter.saveTcs({ ...rest, ratePercentage: Number.parseFloat(rate) }, initialData),
  });

  // Accounts without a code are dropped, since the code is the value that a picker stores.
  function showAccounts(loaded: Account[]) {
    setAccounts(loaded.filter(({ code }) => code));
    if (!initialData || !loaded.length) return;
    const { taxName, ratePercentage, tcsCollectionNatureId, accountPayable, accountReceivable } = initialData;
    // The form holds the percentage as text, so 0.75 becomes '0.75', and a missing one becomes an
    // empty text rather than 'undefined'.
    form.fill({ taxName, rate: String(ratePercentage || ''), tcsCollectionNatureId, accountPayable, accountReceivable });
  }
  function onSaved() {
    callbackRefresh?.();
    close();
  }
  const [presenter, work] = usePresenter(CreateTcsPresenter, { showAccounts, onSaved }, (opened) => opened.getAccountGroups());

  // The group decides which picker offers an account, so payable accounts can't be chosen as
  // receivable ones.
  const accountsOf = (group: string) => accounts.filter(({ accountGroup }) => accountGroup === group).map(({ name, code }) => ({ name, value: code }));
  const offered: Record<Selected, { name: string; value: number | string }[]> = {
    tcsCollectionNatureId: tcsNature.map(({ name, id }) => ({ name, value: id })),
    accountPayable: accountsOf(tcsAccountGroups.payable),
    accountReceivable: accountsOf(tcsAccountGroups.receivable),
  };
  // Both sides are compared as texts because the id of a nature can be a number in the list and a
  // text in a stored rate: 5 and '5' have to match, or the row would look empty.
  const optionsOf = (field: Selected) => offered[field].map((option) => ({ ...option, isSelected: String(option.value) === String(form.values[field]) }));

  return (
    <ScreenFrame title={strings('manage_tcs')} work={work} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FormScroll form={form} style={baseStyles.viewStylePadding}>
        <SelectTextInputView {...form.field('taxName')} {...typedRow} label={strings('tax_name')} placeHolder="" required wide testID="TcsName" />
        <SelectTextInputView {...form.field('rate')} {...typedRow} label={`${strings('Tax Rate')} (%)`} required testID="TcsRate" />
        {selectors.map(({ field, label, testID }) => (
          <SheetRow
            key={field}
            label={strings(label)}
            required
            value={optionsOf(field).find(({ isSelected }) => isSelected)?.name}
            iconName="navigate-next"
            options={optionsOf(field)}
            nameOf={({ name }) => name}
            isChosen={({ isSelected }) => isSelected}
            onChosen={({ value }) => form.change({ [field]: value })}
            testIdPrefix={testID}
          />
        ))}
      </FormScroll>
    </ScreenFrame>
  );
}
