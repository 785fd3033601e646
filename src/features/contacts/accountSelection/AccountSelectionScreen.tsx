/*
 * Lets the user pick a payable or receivable account from a searchable list. The screen type
 * selects the path, the presenter loads the accounts from it into local state, and the choice goes
 * back through the callback in the route's parameters.
 */
import { useState } from 'react';
import { ChoiceList } from '@/component/picker/ChoiceList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { AccountSelectionScreenType } from '../data/AccountSelectionScreenType';
import { AccountSelectionPresenter } from './AccountSelectionPresenter';

/**
 * Typed as a full record, so a new screen type does not compile until it has a path here.
 */
const paths: Record<AccountSelectionScreenType, string> = {
  [AccountSelectionScreenType.ACCOUNT_PAYABLE]: '/accountnature/Liability',
  [AccountSelectionScreenType.ACCOUNT_RECEIVABLE]: '/accountnature/Asset',
};

export function AccountSelectionScreen({ route }: ScreenProps<'AccountSelectionScreen'>) {
  const { title, screenType, chosenCode, stateCallback } = route.params;
  const path = paths[screenType];
  const [accounts, refreshAccountsList] = useState<AccountName[]>([]);
  // Loads once the presenter is there; clearing the list loads the same path again.
  const [presenter, work] = usePresenter(AccountSelectionPresenter, { refreshAccountsList }, (opened) => opened.getAccountsList(path));
  return (
    <ChoiceList
      title={strings('accounts_title')}
      heading={title}
      rows={accounts}
      work={work}
      keyOf={({ code }) => code}
      text={({ name }) => name}
      searchText={({ name }) => `${name} ${name}`}
      isChosen={({ code }) => code === chosenCode}
      onCleared={() => presenter.getAccountsList(path)}
      onChoose={(account) => stateCallback(account, screenType)}
      testID="accountList"
    />
  );
}
