/*
 * Lists the fixed assets and lets them be deleted once the user has confirmed. AssetList draws the
 * rows and the action sheet; this screen supplies the document code, the group and purchase date
 * at the side, and the one action besides editing.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import type { FixedAsset } from '../data/fixedAssets/fixedAssets';
import { AssetList } from './AssetList';
import { FixedAssetListPresenter } from './listPresenters';

export function FixedAssetListScreen({ navigation }: ScreenProps<'FixedAssetListScreen'>) {
  const list = usePagedList(FixedAssetListPresenter, { search: '' });
  // The asset goes to the form as the list holds it, and without one the form adds a new asset.
  // The form calls the reload after a save.
  const openForm = (initialData?: FixedAsset) => navigation.navigate('AddFixedAssetItemScreen', { initialData, refreshList: list.reloadCovered });
  return (
    <AssetList<FixedAsset>
      title="fixed_assets"
      list={list}
      codeOf={(asset) => asset.documentSequenceCode}
      aside={({ assetGroup, purchaseDate }) => (
        <>
          <AppText kind="detail" numberOfLines={2} style={styles.group}>
            {assetGroup?.name}
          </AppText>
          <AppText kind="caption" tone="secondary">
            {purchaseDate}
          </AppText>
        </>
      )}
      actionsOf={(asset) => [
        { text: 'delete', run: () => askToConfirm({ title: strings('delete_asset_question', asset), onYes: () => list.presenter.deleteFixedAsset(asset.id) }) },
      ]}
      openForm={openForm}
    />
  );
}

/**
 * The column already moves the text to the right edge, but a group name that wraps needs this as
 * well for its own lines to end there.
 */
const styles = StyleSheet.create({
  group: { textAlign: 'right' },
});
