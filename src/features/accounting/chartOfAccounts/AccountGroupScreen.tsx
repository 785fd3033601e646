/*
 * Lets the user choose an account group from a list that is loaded as the screen opens. The choice
 * goes straight to the callback in the route's params, so the opener owns it and this screen keeps
 * only the loaded page.
 */
import { useState } from 'react';
import { ChoiceList } from '@/component/picker/ChoiceList';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { AccountGroup } from '../data/accounts';
import { AccountGroupScreenPresenter } from './AccountGroupScreenPresenter';

export function AccountGroupScreen({ route }: ScreenProps<'AccountGroupScreen'>) {
  // The selected id is compared as text below, so 1 and '1' mark the same group.
  const { selectedAccountGroupId, accountGroupCallback } = route.params;
  // Undefined until the groups arrive, which the list gets as no rows.
  const [page, displayAccountGroupList] = useState<Page<AccountGroup>>();
  const [, work] = usePresenter(AccountGroupScreenPresenter, { displayAccountGroupList }, (opened) => opened.getAccountGroupList());
  return (
    <ChoiceList
      title={strings('account_group')}
      rows={page?.content ?? []}
      work={work}
      keyOf={({ id }) => String(id)}
      text={({ name }) => name}
      isChosen={({ id }) => String(id) === String(selectedAccountGroupId)}
      onChoose={accountGroupCallback}
      testID="accountGroup"
    />
  );
}
