/*
 * Shows the web page whose address arrives in the route as `appType`. A tablet gives the page the
 * whole screen between the safe-area insets, while a phone puts it in a titled frame that becomes
 * the content of PhoneHome. The page reports its title into state here, which the phone's frame
 * displays.
 */
import { useContext, useState } from 'react';
import { StatusBar, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { baseStatusBarStyle, baseStyles } from '@/component/styles/baseStyles';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { device } from '@/platform/device';
import { PhoneHome } from '../landing/PhoneHome';
import { WebScreenView } from './WebScreenView';

/** A page opened from elsewhere in the app. On phones the tabs of the home stay below it. */
export function WebScreen({ navigation, route }: ScreenProps<'WebScreen'>) {
  const { appType, onMenuClick } = route.params;
  const [title, setTitle] = useState('');
  const insets = useContext(SafeAreaInsetsContext);
  const close = useCloseScreen();
  // Shared by the frame's back button and the page's own request to close. The opener's callback,
  // if there is one, runs before the screen closes.
  const goBack = () => {
    onMenuClick?.();
    close();
  };

  // Returning to this screen with another address opens that one.
  const page = <WebScreenView key={appType} appType={appType} onClose={goBack} onTitle={setTitle} />;
  if (device.tablet) {
    return (
      <View style={[baseStyles.safeAreaNavigationViewStyle, { paddingTop: insets?.top, paddingBottom: insets?.bottom }]}>
        <StatusBar barStyle={baseStatusBarStyle} />
        {page}
      </View>
    );
  }
  const home = (
    <ScreenFrame title={title} onBack={goBack}>
      {page}
    </ScreenFrame>
  );
  return <PhoneHome navigation={navigation} home={home} />;
}
