import { CommonActions } from '@react-navigation/native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { settingOptions } from './settingOptions';

/** The areas of leave administration that the user's role allows. */
export default function EleavesSettingsScreen({ navigation, route }: ScreenProps<'EleavesSettingsScreen'>) {
  const close = useCloseScreen();
  return (
    <ScreenFrame title={strings('settings')} onBack={close}>
      {settingOptions(route.params).map(({ id, name, icon, destination: [screen, params] }) => (
        <ListRow key={id} onPress={() => navigation.dispatch(CommonActions.navigate(screen, params))} testID={id}>
          <Icon set="material-community" name={icon} size={22} color={ThemeConstants.colors.black} />
          <AppText>{name}</AppText>
        </ListRow>
      ))}
    </ScreenFrame>
  );
}
