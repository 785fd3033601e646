/*
 * Edits the period type and the retained earnings account that closings are made with. The
 * presenter first loads the stored settings, which fill the form, and then the accounts to choose
 * from. On saving, the values go back together with the settings as they were opened, so that the
 * presenter can tell what changed. If the user was on the way to a new closing, the screen gives
 * way to the closing screen afterwards; otherwise it closes.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SheetRow } from '@/component/form/SheetRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { ClosingSettings, PeriodType } from '../data/yearClosing/closings';
import { FinancialYearLogSettingPresenter } from './FinancialYearLogSettingPresenter';
import { periodTypes } from './periodTypes';

/**
 * Taken from the keys of periodTypes, so a type added there is offered here too. Object.keys
 * returns plain strings, hence the cast.
 */
const types = Object.keys(periodTypes) as PeriodType[];

export function FinancialYearLogSettingScreen({ navigation, route }: ScreenProps<'FinancialYearLogSettingScreen'>) {
  const { canClosingPeriod, createNewClosing, refreshData } = route.params;
  const close = useCloseScreen();
  const [settings, setSettings] = useState<ClosingSettings>();
  const [accounts, showAccounts] = useState<AccountName[]>([]);
  // Finds nothing until the accounts have arrived, or when the code isn't among them.
  const accountOf = (wanted?: string | null) => accounts.find(({ code }) => code === wanted);
  const form = useForm({
    start: {} as Omit<ClosingSettings, 'id'>,
    checks: {
      closingPeriod: (type) => !type && strings('select_close_period'),
      // A filled-in code isn't enough: it has to belong to one of the loaded accounts. A stored
      // code that is no longer offered is thus refused, and the user has to pick another account.
      retainedEarningAccount: (code) => !accountOf(code) && strings('select_retained_earning_account'),
    },
    faults: 'alert',
  });
  const [presenter, work] = usePresenter(
    FinancialYearLogSettingPresenter,
    {
      showSettings(stored) {
        setSettings(stored);
        // A stored type that periodTypes doesn't know becomes undefined. The row then shows no
        // type instead of failing on the lookup of its name, and the check asks for a choice.
        form.fill({ retainedEarningAccount: stored.retainedEarningAccount, closingPeriod: types.find((type) => type === stored.closingPeriod) });
      },
      showAccounts,
      onNotNeeded: close,
      // The list is refreshed in both cases. "replace" takes this screen off the stack, so going
      // back from the new closing leads to the list and not to the settings.
      onSaved() {
        refreshData();
        if (createNewClosing) navigation.replace('ClosePeriodScreen', { refreshData });
        else close();
      },
    },
    (opened) => opened.open(createNewClosing),
  );
  const { closingPeriod, retainedEarningAccount } = form.values;
  // Closings of different kinds must not get mixed.
  const isFixed = !canClosingPeriod && settings?.id != null;

  // A stored id of null is turned into undefined before saving. The type row shows no icon when it
  // is fixed, while the account stays changeable in any case.
  return (
    <ScreenFrame
      title={strings('close_period')}
      work={work}
      // Saved without the id of those that exist, they would be a second record.
      rightButtonTextName={settings && !work.retry ? strings('save') : undefined}
      onRightButtonClick={() => form.submitTo((values) => settings && presenter.save({ ...values, id: settings.id ?? undefined }, settings))}
    >
      <FormScroll form={form}>
        <FormBlock last>
          <SheetRow
            label={strings('close_period_type')}
            title={strings('select_close_period')}
            value={closingPeriod && strings(periodTypes[closingPeriod].name)}
            disabled={isFixed}
            disableIcon={isFixed}
            options={types}
            nameOf={(type) => strings(periodTypes[type].name)}
            isChosen={(type) => type === closingPeriod}
            onChosen={(type) => form.change({ closingPeriod: type })}
            testIdPrefix="periodType"
          />
          <SheetRow
            label={strings('retained_earning_account')}
            title={strings('select_retained_earning_account')}
            value={accountOf(retainedEarningAccount)?.name}
            options={accounts}
            nameOf={({ name }) => name}
            isChosen={({ code }) => code === retainedEarningAccount}
            onChosen={({ code }) => form.change({ retainedEarningAccount: code })}
            testIdPrefix="retainedEarnings"
          />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
