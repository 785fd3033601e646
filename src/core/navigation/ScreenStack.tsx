import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, type ReactNode, useState } from 'react';
import { returning } from './routers';
import type { ScreenTable } from './routes';
import { ScreenBoundary } from './ScreenBoundary';

const guarded = ({ children }: { children: ReactNode }) => <ScreenBoundary>{children}</ScreenBoundary>;

interface Properties {
  screens: ScreenTable;
  /** The route where the stack opens. It receives the params that were given to the stack. */
  first: string;
  route?: { params?: object };
}

/** A stack of screens that draw their own title bars. */
export function ScreenStack({ screens, first, route }: Properties) {
  const [Stack] = useState(() => createNativeStackNavigator<ParamListBase>());
  const given = route?.params && !('screen' in route.params) ? route.params : undefined;
  return (
    <Stack.Navigator initialRouteName={first} screenOptions={{ headerShown: false }} screenLayout={guarded} UNSTABLE_router={returning as never}>
      {Object.entries(screens).map(([name, component]) => (
        <Stack.Screen key={name} name={name} component={component as ComponentType<object>} initialParams={name === first ? given : undefined} />
      ))}
    </Stack.Navigator>
  );
}

/** A stack as a route of another one; the params that open it reach its first screen, which gets `params` where there are none. */
export const nestedStack =
  (screens: ScreenTable, first: string, params?: object): ScreenTable[string] =>
  ({ route }: { route?: Properties['route'] }) => <ScreenStack screens={screens} first={first} route={{ params: route?.params ?? params }} />;
