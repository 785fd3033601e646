/*
 * Loads the accounts that suit one row of the group form and hands the chosen one back through the
 * callback in the route's params, together with the type it was opened for.
 */
import { useState } from 'react';
import { ChoiceList } from '@/component/picker/ChoiceList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { NamedAccount } from '../routes';
import { SearchAssetGroupPresenter } from './groupPresenters';

/** Chooses one of a group's accounts. */
export function SearchAssetGroupScreen({ route }: ScreenProps<'SearchAssetGroupScreen'>) {
  const { type, chosenCode, searchSelectItem } = route.params;
  // Starts empty and is filled by the presenter, whose view is nothing more than this setter.
  const [accounts, showAccounts] = useState<NamedAccount[]>([]);
  // The type is passed once, on opening, and decides which accounts are asked for.
  const [, work] = usePresenter(SearchAssetGroupPresenter, { showAccounts }, (opened) => opened.open(type));
  return (
    <ChoiceList
      title={strings('asset_groups')}
      rows={accounts}
      work={work}
      text={({ name }) => name}
      keyOf={({ code }) => code}
      isChosen={({ code }) => code === chosenCode}
      onChoose={(account: NamedAccount) => searchSelectItem(type, account)}
    />
  );
}
