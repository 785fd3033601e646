/*
 * Shows the menu for fixed assets, a row for each entry that opens its screen.
 */
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { MenuRow } from '@/component/list/MenuRow';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';

/**
 * `as const` keeps the texts and routes as literal types, so that `strings` and `navigate` can
 * check them. A route also serves as the React key, so it may appear only once.
 */
const entries = [
  { icon: 'book', text: 'fixed_assets', route: 'FixedAssetListScreen' },
  { icon: 'menu-book', text: 'asset_group', route: 'AssetGroupListScreen' },
  { icon: 'show-chart', text: 'depreciation_schedule', route: 'DepreciationListScreen' },
] as const;

export function FixedAssetsMainScreen({ navigation }: ScreenProps<'FixedAssetsMainScreen'>) {
  return (
    <ScreenFrame title={strings('fixed_assets')}>
      {entries.map(({ icon, text, route }) => (
        <MenuRow key={route} icon={{ name: icon }} text={strings(text)} onPress={() => navigation.navigate(route)} testID={`menu_${text}`} />
      ))}
    </ScreenFrame>
  );
}
