import type { RouteProp } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { type Load, loadedWhenOpened } from './loadedWhenOpened';

/** Every route of the app with its params. Each feature adds its own, in its `routes.ts`, by declaration merging. */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface AppRoutes {}

type Params = { [Name in keyof AppRoutes]: AppRoutes[Name] };

export type RouteName = keyof Params & string;
export type RouteParams<Name extends RouteName> = Params[Name];

export interface ScreenProps<Name extends RouteName> {
  navigation: NativeStackNavigationProp<Params, Name>;
  route: RouteProp<Params, Name>;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Params {}
  }
}

/** Screens by route name, as a stack takes them. */
export type ScreenTable = Record<string, ComponentType<never> & { load?: () => Promise<unknown> }>;

/** For `loadScreen`. */
const known: ScreenTable = {};

/** A feature's screens, each loaded when it is first opened. A screen's file exports the screen and nothing else. */
export function screens<Names extends keyof AppRoutes & string>(loaders: { [Name in Names]: Load<ScreenProps<Name>> }): ScreenTable {
  const table: ScreenTable = {};
  for (const name in loaders) table[name] = loadedWhenOpened(loaders[name]);
  Object.assign(known, table);
  return table;
}

/** Loads a screen's code ahead of its opening, which tries again where this fails. */
export function loadScreen(name: RouteName) {
  known[name]?.load?.().catch(() => {});
}
