/*
 * Sets up the root of the navigation with its three routes, and begins to load the signed-in app
 * as soon as the root is mounted. The components, the router and the loader are made together,
 * once per mount, because they share one object of screen tables. The loader fills in the landing
 * table later, and the router was given that same object.
 */
import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useEffect, useState } from 'react';
import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';
import { navigationRef } from '@/core/navigation/navigation';
import { switching } from '@/core/navigation/routers';
import type { ScreenTable } from '@/core/navigation/routes';
import { ScreenBoundary } from '@/core/navigation/ScreenBoundary';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { useBackKey } from '@/core/navigation/useBackKey';
import { SplashScreen } from './SplashScreen';
import type { StartServices } from './startUp';

export interface RootProperties extends StartServices {
  /** Where somebody without a session starts. */
  onboarding: ScreenTable;
  /** Where somebody with a session starts. */
  loadLanding(): Promise<ScreenTable>;
}

/**
 * Each call gives a new component type, so call it once per stack: a call during drawing would
 * make React mount the whole stack afresh and lose its state. The route is made outside the
 * component and stays the same object from one drawing to the next.
 */
function stackOf(screens: ScreenTable, first: string, title: string) {
  const route = { params: { title } };
  return () => <ScreenStack screens={screens} first={first} route={route} />;
}

function childrenOf({ onboarding, loadLanding, ...services }: RootProperties) {
  // `Landing` is empty until its screens have loaded. The loader assigns to this very object; a
  // copy handed to `switching` would keep the empty table.
  const tables = { Landing: {}, Onboarding: onboarding };
  const Landing = loadedWhenOpened(async () => {
    const screens = await loadLanding();
    tables.Landing = screens;
    return { Landing: stackOf(screens, 'LandingScreen', 'Landing') };
  });
  // The keys become the route names. `Splash` must match `initialRouteName`, and the other two
  // match the keys of `tables`.
  const children = {
    Splash: () => <SplashScreen {...services} />,
    Onboarding: stackOf(onboarding, 'IntroductionScreen', 'IntroductionScreen'),
    Landing: () => (
      <ScreenBoundary>
        <Landing />
      </ScreenBoundary>
    ),
  };
  // Where this fails, the opening of the signed-in app tries again.
  const loadAhead = () => void Landing.load().catch(() => {});
  return { children, router: switching(tables), loadAhead };
}

/** Shows the splash, then one of two children: the sign-in flow or the signed-in app. */
export function RootNavigator(properties: RootProperties) {
  const [Root] = useState(() => createNativeStackNavigator<ParamListBase>());
  // Kept in state so that a redraw doesn't build new components. Properties that change after the
  // first drawing therefore have no effect. `loadAhead` also stays the same function, so its
  // effect isn't repeated by a redraw.
  const [{ children, router, loadAhead }] = useState(() => childrenOf(properties));
  useEffect(loadAhead, [loadAhead]);
  useBackKey();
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
