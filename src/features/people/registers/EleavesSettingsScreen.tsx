/*
 * Draws one menu row for each option that `settingOptions` makes of the route's params, so which
 * areas appear is decided there and not here. Each option brings its destination as a pair of
 * screen and params, which a tap dispatches as a navigate action. The option's id is both React
 * key and test id, so no two options may share one.
 */
import { CommonActions } from '@react-navigation/native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { MenuRow } from '@/component/list/MenuRow';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { settingOptions } from './settingOptions';

/** The areas of leave administration that the user's role allows. */
export default function EleavesSettingsScreen({ navigation, route }: ScreenProps<'EleavesSettingsScreen'>) {
  return (
    <ScreenFrame title={strings('settings')}>
      {settingOptions(route.params).map(({ id, name, icon, destination: [screen, params] }) => (
        <MenuRow
          key={id}
          onPress={() => navigation.dispatch(CommonActions.navigate(screen, params))}
          testID={id}
          icon={{ set: 'material-community', name: icon }}
          text={name}
        />
      ))}
    </ScreenFrame>
  );
}
