import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';

export function CRMSettingsScreen({ navigation, route }: ScreenProps<'CRMSettingsScreen'>) {
  const close = useCloseScreen();
  const leave = () => {
    route.params.onUpdate(true);
    close();
  };
  return (
    <ScreenFrame title={strings('settings')} onBack={leave}>
      <ListRow onPress={() => navigation.navigate('CustomFieldDimensionListScreen', { appName: 'CRM' })}>
        <Icon name="playlist-add" />
        <AppText>{strings('label_title_custom_field')}</AppText>
      </ListRow>
      <ListRow onPress={() => navigation.navigate('CRMImportContactScreen')}>
        <Icon name="file-import" set="material-community" />
        <AppText>{strings('import_contact')}</AppText>
      </ListRow>
    </ScreenFrame>
  );
}
