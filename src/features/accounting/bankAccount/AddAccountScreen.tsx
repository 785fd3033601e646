/*
 * Shows the form for a new bank or cash account and goes back to the screen that opened it. The
 * presenter loads the groups as the screen opens; the form keeps the values, checks them and hands
 * them to the presenter, whose success calls `onUpdate` and then closes the screen. `onUpdate`
 * gets no arguments, so the opener learns that an account was made, but not which one.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { beforeArrows } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { getCurrencyCode, isMultiCurrencyEnabled } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useRenewed } from '@/core/session/useRenewed';
import type { AccountGroup } from '../data/accounts';
import { NewJournalEntryCreateEvents } from '../data/events';
import { AddAccountPresenter, type BankAccountValues } from './AddAccountPresenter';

/**
 * Builds a check: an empty text or a missing group gives an error with this title, and a filled
 * value gives `false`, which means no error.
 */
const needs = (title: string) => (value: unknown) => !value && { title, message: '' };

/** A bank or cash account, made while one is being picked. */
export function AddAccountScreen({ navigation, route }: ScreenProps<'AddAccountScreen'>) {
  const { preFillName, onUpdate } = route.params ?? {};
  const close = useCloseScreen();
  // Without several currencies the row can't be tapped, and the account keeps the code from
  // `getCurrencyCode`.
  const hasCurrencies = useRenewed(isMultiCurrencyEnabled);
  // The setter bears the name of the view's method, so the presenter can be given it as it is.
  const [groups, displaySuccess] = useState<AccountGroup[]>([]);
  // The opener is told before the screen closes, so it already knows of the account when it shows
  // again.
  const displaySaveSuccess = () => {
    onUpdate?.();
    close();
  };
  const [presenter, work] = usePresenter(AddAccountPresenter, { displaySuccess, displaySaveSuccess }, (opened) => opened.getBankCashAccountGroup());
  // `group` is left out of the start values, so it stays undefined until one is chosen and its
  // check holds the save back until then.
  const form = useForm<BankAccountValues>({
    start: { name: preFillName ?? '', code: '', currency: getCurrencyCode(), description: '' },
    checks: { group: needs(strings('please_select_account')), name: needs(strings('account_name_missing')), code: needs(strings('account_code_missing')) },
    send: (values) => presenter.createAccount(values),
  });
  const { group, currency } = form.values;
  // The order counts: `error: undefined` stands after the field's own props and so removes any
  // error they bring. Placed before them, it would be overwritten.
  const text = (name: 'name' | 'code' | 'description') => ({
    ...form.field(name),
    error: undefined,
    keyboardType: 'default' as const,
    wide: true,
    ...beforeArrows,
  });

  const pickCurrency = () =>
    navigation.push('CurrencyChooser', {
      docCurrency: currency,
      codeOnly: true,
      // A chooser saved without a choice brings no code. The form then keeps its currency, where
      // an unguarded change would put undefined in its place.
      onSetCurrency: ({ currencyCode }) => currencyCode && form.change({ currency: currencyCode }),
    });
  // Leaves without saving: the tap is tracked, and `onUpdate` isn't called, as nothing was made.
  const back = () => {
    NewJournalEntryCreateEvents.track('navBackButtonTapped');
    close();
  };

  return (
    <ScreenFrame title={strings('add_account')} onBack={back} work={work} inScreenLoader rightButtonIconName="done" onRightButtonClick={form.submit}>
      <FormScroll form={form}>
        <FormBlock last>
          <SheetRow
            label={strings('account_group')}
            required
            value={group?.name}
            options={groups}
            nameOf={({ name }) => name}
            isChosen={({ id }) => id === group?.id}
            onChosen={({ id, name }) => form.change({ group: { id, name } })}
            testIdPrefix="group"
          />
          <SelectTextInputView {...text('name')} label={strings('name')} required placeHolder={strings('enter_account_name')} testID="AccountName" />
          <SelectTextInputView {...text('code')} label={strings('code')} required placeHolder={strings('enter_unique_code')} testID="AccountCode" />
          <SelectTextView
            label={strings('currency')}
            value={currency}
            onClick={hasCurrencies ? pickCurrency : undefined}
            disableIcon={!hasCurrencies}
            testIdPrefix="currency"
          />
          <SelectTextInputView {...text('description')} label={strings('description')} placeHolder={strings('description')} testID="AccountDescription" />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
