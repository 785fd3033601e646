/*
 * Lists the asset groups and lets them be deleted, activated or deactivated. AssetList draws the
 * rows and the action sheet, while this screen supplies what is particular to groups: the account
 * code, the status chip and the actions, which run on the list's presenter. Deleting asks for
 * confirmation first, a change of status doesn't.
 */
import { Chip } from '@/component/text/Chip';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import type { AssetGroup } from '../data/fixedAssets/fixedAssets';
import { AssetList } from './AssetList';
import { AssetGroupPresenter } from './listPresenters';

export function AssetGroupListScreen({ navigation }: ScreenProps<'AssetGroupListScreen'>) {
  const list = usePagedList(AssetGroupPresenter, { search: '' });
  // Without a group the form opens for a new one. The reload is handed over uncalled; the form
  // runs it after a save, just before closing.
  const openForm = (initialData?: AssetGroup) => navigation.navigate('AddAssetGroupScreen', { initialData, refreshList: list.reloadCovered });
  return (
    <AssetList<AssetGroup>
      title="asset_groups"
      list={list}
      codeOf={(group) => group.assetAccountCode}
      aside={({ active }) => <Chip text={strings(active ? 'active' : 'inactive')} colour={active ? 'blue' : 'red'} />}
      actionsOf={(group) => [
        { text: 'delete', run: () => askToConfirm({ title: strings('delete_asset_question', group), onYes: () => list.presenter.deleteAssetGroup(group.id) }) },
        { text: group.active ? 'deactivate' : 'activate', run: () => list.presenter.updateAssetGroupStatus(group.id, !group.active) },
      ]}
      openForm={openForm}
    />
  );
}
