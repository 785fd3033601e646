import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useState } from 'react';
import { navigationRef } from '@/core/navigation/navigation';
import { switching } from '@/core/navigation/routers';
import type { ScreenTable } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { useBackKey } from '@/core/navigation/useBackKey';
import { SplashScreen } from './SplashScreen';
import type { StartServices } from './startUp';

export interface RootProperties extends StartServices {
  /** Where somebody without a session starts. */
  onboarding: ScreenTable;
  /** Where somebody with a session starts. */
  landing: ScreenTable;
}

/** Shows the splash, then one of two children: the sign-in flow or the signed-in app. */
export function RootNavigator({ onboarding, landing, ...services }: RootProperties) {
  const [Root] = useState(() => createNativeStackNavigator<ParamListBase>());
  const [children] = useState(() => {
    const child = (screens: ScreenTable, first: string, title: string) => {
      const route = { params: { title } };
      return () => <ScreenStack screens={screens} first={first} route={route} />;
    };
    return {
      Splash: () => <SplashScreen {...services} />,
      Onboarding: child(onboarding, 'IntroductionScreen', 'IntroductionScreen'),
      Landing: child(landing, 'LandingScreen', 'Landing'),
    };
  });
  useBackKey();
  const [router] = useState(() => switching({ Landing: landing, Onboarding: onboarding }));
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
      <Root.Navigator initialRouteName="Splash" screenOptions={{ headerShown: false, animation: 'fade' }} UNSTABLE_router={router as never}>
        {Object.entries(children).map(([name, component]) => (
          <Root.Screen key={name} name={name} component={component as ComponentType<object>} />
        ))}
      </Root.Navigator>
    </NavigationContainer>
  );
}
