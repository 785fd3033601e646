/*
 * Shows two menu rows that lead to the custom fields of the CRM and to the import of contacts. The
 * way back runs through `leave`, which informs the opener before it closes.
 */
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { MenuRow } from '@/component/list/MenuRow';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';

export function CRMSettingsScreen({ navigation, route }: ScreenProps<'CRMSettingsScreen'>) {
  const close = useCloseScreen();
  // Reports true even if nothing was altered, since this screen does not learn what happened on
  // the two that it opens.
  const leave = () => {
    route.params.onUpdate(true);
    close();
  };
  return (
    <ScreenFrame title={strings('settings')} onBack={leave}>
      <MenuRow
        onPress={() => navigation.navigate('CustomFieldDimensionListScreen', { appName: 'CRM' })}
        icon={{ name: 'playlist-add' }}
        text={strings('label_title_custom_field_list')}
      />
      <MenuRow
        onPress={() => navigation.navigate('CRMImportContactScreen')}
        icon={{ name: 'file-import', set: 'material-community' }}
        text={strings('import_contact')}
      />
    </ScreenFrame>
  );
}
