import { CommonActions, createNavigationContainerRef, useNavigation, useRoute } from '@react-navigation/native';
import { TokenManager } from '@/core/session/TokenManager';
import { alertGate } from '@/platform/alert';
import type { RouteName, RouteParams } from './routes';

export const navigationRef = createNavigationContainerRef();

/** Opens a route from anywhere: looked for in the innermost stack first, then outward. */
export function openRoute<Name extends RouteName>(name: Name, params?: RouteParams<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params as object | undefined));
}

// So that every screen can be looked at and tested in a browser.
if (process.env.EXPO_OS === 'web') Object.assign(globalThis, { openRoute, navigationRef });

/** A fresh home, with nothing of what lay open before. */
export function openHome() {
  navigationRef.resetRoot({ index: 0, routes: [{ name: 'Landing' }] });
}

/** Where somebody without a session starts. */
export function openOnboarding() {
  navigationRef.resetRoot({ index: 0, routes: [{ name: 'Onboarding' }] });
}

/** The end of every way out of a session: the sign-in page alone, where no token is held. */
export function openSignIn(params: { email?: string; from401: boolean }) {
  TokenManager.shared().setTokens(null, null, null);
  navigationRef.resetRoot({ index: 0, routes: [{ name: 'Onboarding', state: { routes: [{ name: 'SignInScreen', params }] } }] });
  alertGate.release();
}

interface OpenRoute {
  key: string;
  state?: { key?: string; routes: OpenRoute[] };
}

/** Removes the screen's own route, never "the top one": by the time an answer arrives another may lie above it. */
export function useCloseScreen() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return () => remove(navigation as never, key);
}

/** Removes the nested stack that the screen lies in, with all its screens. What was opened above it stays. */
export function useCloseStack() {
  const navigation = useNavigation() as unknown as Navigator;
  return () => removeStack(navigation);
}

/** Runs once, when the screen is in front again. */
export function whenBack(navigation: { addListener(event: 'focus', listener: () => void): () => void }, then: () => unknown) {
  const stop = navigation.addListener('focus', () => {
    stop();
    then();
  });
}

/** Remembers the screen that the user sees; the function that it gives tells whether it is still the same. */
export function rememberScreen() {
  const shown = () => navigationRef.getCurrentRoute()?.key;
  const before = shown();
  return () => shown() === before;
}

interface Navigator {
  getState(): { key: string; routes: OpenRoute[] } | undefined;
  getParent(): Navigator | undefined;
  dispatch(action: object): void;
}

function remove(navigator: Navigator, key: string) {
  const state = navigator.getState();
  if (!state?.routes.some((route) => route.key === key)) return;
  const routes = state.routes.filter((route) => route.key !== key);
  if (routes.length) return navigator.dispatch({ ...CommonActions.reset({ ...state, routes, index: routes.length - 1 } as never), target: state.key });
  // The only screen of a nested stack takes the stack with it.
  removeStack(navigator);
}

function removeStack(navigator: Navigator) {
  const parent = navigator.getParent();
  const holder = holderOf(navigator.getState()?.key, navigationRef.getRootState() as OpenRoute['state']);
  if (parent && holder) remove(parent, holder.key);
}

/** The route of a nested stack. Only the root knows it before anything has been opened in the stack. */
function holderOf(stackKey: string | undefined, { routes }: Pick<NonNullable<OpenRoute['state']>, 'routes'> = { routes: [] }): OpenRoute | undefined {
  for (const route of routes) {
    const found = route.state?.key === stackKey ? route : holderOf(stackKey, route.state);
    if (found) return found;
  }
}
