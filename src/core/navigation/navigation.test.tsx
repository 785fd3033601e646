import { CommonActions, StackActions, useRoute } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { Sheet } from '@/component/sheet/Sheet';
import { RootNavigator } from '@/core/start/RootNavigator';
import { navigationRef, openHome, openRoute, openSignIn, useCloseScreen } from './navigation';
import type { RouteName } from './routes';
import { nestedStack } from './ScreenStack';

/**
 * Only the part of the navigation state that these tests read; a nested stack has a `state` of its
 * own.
 */
interface State {
  routes: { key: string; name: string; params?: object; state?: State }[];
}

/** Closes a screen from wherever an answer to it arrives. */
const close: Record<string, () => void> = {};
/**
 * The test pages are not declared among the app's routes, so their names need a cast.
 */
const name = (route: string) => route as RouteName;

/** Like most screens, it reads its params only when it opens. */
function Page() {
  const route = useRoute();
  // Kept from the first drawing on, so new params show up in the text only if the page was mounted
  // anew.
  const [params = {}] = useState(route.params);
  // Filed by route name: when two copies of a page are open, the one drawn last holds the entry.
  close[route.name] = useCloseScreen();
  return <Text>{`${route.name} ${JSON.stringify(params)}`}</Text>;
}

function PageWithSheet() {
  const [open, show] = useState(true);
  return (
    <Sheet visibility={open} onClose={() => show(false)}>
      <Text>choices</Text>
    </Sheet>
  );
}

/**
 * SearchPage is in this stack and in `landing` too, which lets a test see which of the two is
 * found first.
 */
const editor = nestedStack({ EditorPage: Page, SearchPage: Page }, 'EditorPage');
const landing = { LandingScreen: Page, ForceUpdate: Page, ListPage: Page, SearchPage: Page, EditorStack: editor, PageWithSheet };
const onboarding = { IntroductionScreen: Page, SignInScreen: Page };

const open = (route: string, params?: object) => act(() => openRoute(name(route), params as never));
const back = () => fireEvent.keyUp(document.body, { key: 'Escape' });
const root = () => navigationRef.getRootState() as State;
/**
 * A route with a stack inside becomes an object: a home with an editor above it reads
 * ['LandingScreen', { EditorStack: ['EditorPage'] }].
 */
const names = (state?: State): unknown[] => (state?.routes ?? []).map((route) => (route.state ? { [route.name]: names(route.state) } : route.name));
/**
 * The key of the lowest page; it stays the same as long as that page is not replaced.
 */
const homeKey = () => root().routes[0]?.state?.routes[0]?.key;
const topKey = () => root().routes[0]?.state?.routes.at(-1)?.key;

beforeEach(async () => {
  render(<RootNavigator loadLanding={async () => landing} onboarding={onboarding} fetchRemoteConfiguration={() => {}} lock={async () => {}} />);
  // `openHome` resets the root without asking whether the navigator is ready, so it has to be
  // mounted first.
  await screen.findByTestId('splash');
  act(openHome);
});

test('the root shows one child, without a way back to the one before', () => {
  expect(names(root())).toEqual([{ Landing: ['LandingScreen'] }]);
  expect(screen.getByText('LandingScreen {"title":"Landing"}')).toBeTruthy();
  back();
  expect(names(root())).toEqual([{ Landing: ['LandingScreen'] }]);

  // Opening the page by name puts it above the first page of its stack, unlike `openSignIn` below,
  // which writes out a state with the sign-in page alone.
  open('SignInScreen', { email: 'a@b.example' });
  expect(names(root())).toEqual([{ Onboarding: ['IntroductionScreen', 'SignInScreen'] }]);
  open('ListPage');
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', 'ListPage'] }]);
  act(() => openSignIn({ from401: true }));
  expect(names(root())).toEqual([{ Onboarding: ['SignInScreen'] }]);
  // With one page in the stack and one child in the root, there is nothing to go back to.
  back();
  expect(names(root())).toEqual([{ Onboarding: ['SignInScreen'] }]);
});

test('opening a route returns to the copy that lies open, which starts anew for other params; pushing adds another', () => {
  open('ListPage', { page: 1 });
  open('SearchPage');
  // ListPage already lies below SearchPage, so going back to it drops SearchPage.
  open('ListPage', { page: 2 });
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', 'ListPage'] }]);
  expect(screen.getByText('ListPage {"page":2}')).toBeTruthy();
  const key = topKey();
  // A function among the params does not count as a difference, so the page keeps its key and its
  // state.
  open('ListPage', { page: 2, callback() {} });
  expect(topKey()).toBe(key);
  // A push skips the search for an open copy, so the page can lie there twice.
  act(() => navigationRef.dispatch(StackActions.push('ListPage', { page: 3 })));
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', 'ListPage', 'ListPage'] }]);
});

test('a stack hands its params to its first screen, each time that it is opened, and looks for names in itself first', () => {
  open('EditorStack', { type: 'SALES' });
  expect(screen.getByText('EditorPage {"type":"SALES"}')).toBeTruthy();
  // Found in the editor's own stack, although the landing stack has a page of that name as well.
  open('SearchPage');
  // The editor has no such page, so the search moves outward and it opens above the whole stack.
  open('ListPage');
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', { EditorStack: ['EditorPage', 'SearchPage'] }, 'ListPage'] }]);
  // Other params start the open stack anew: its SearchPage goes, and so does the ListPage that lay
  // above it.
  open('EditorStack', { type: 'PURCHASE' });
  expect(screen.getByText('EditorPage {"type":"PURCHASE"}')).toBeTruthy();
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', { EditorStack: ['EditorPage'] }] }]);
});

test('a reset keeps the home as it is below the new screen; only a required update takes it away', () => {
  // The action names a single route and says nothing of the home, so whatever stays below it was
  // kept by the router.
  const reset = (route: string) => act(() => navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: route }] })));
  const home = homeKey();
  open('SearchPage');
  reset('ListPage');
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', 'ListPage'] }]);
  // The same key shows that the home was kept and not built again.
  expect(homeKey()).toBe(home);
  reset('ForceUpdate');
  expect(names(root())).toEqual([{ Landing: ['ForceUpdate'] }]);
  // After the required update there is no home left to return to, so `openHome` has to make a new
  // one.
  act(openHome);
  expect(names(root())).toEqual([{ Landing: ['LandingScreen'] }]);
});

test('a screen closes itself, not the one that has come to lie above it; the last of a stack closes the stack', () => {
  open('EditorStack');
  open('SearchPage');
  open('ListPage');
  // The page lies at the bottom of its stack, under SearchPage and ListPage; it is removed by its
  // key and the others stay.
  act(() => close.EditorPage?.());
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', { EditorStack: ['SearchPage'] }, 'ListPage'] }]);
  // SearchPage is now the only page of the editor, so the stack is removed from the landing stack
  // along with it.
  act(() => close.SearchPage?.());
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', 'ListPage'] }]);
  // The page is already gone, and closing it again must leave the open routes as they are.
  act(() => close.SearchPage?.());
  open('EditorStack');
  act(() => close.EditorPage?.());
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', 'ListPage'] }]);
});

test("the back key closes what lies on top, and at the home leaves the app; the browser's history never learns where it went", () => {
  const address = location.href;
  // Replaced so that leaving the app can be counted without the test page really going back.
  const leave = vi.spyOn(history, 'back').mockImplementation(() => {});
  open('ListPage', { secret: 'x' });
  open('PageWithSheet');
  // Neither the route name nor the secret param may show in the address, and the history entry
  // carries only a fixed word.
  expect([location.href, history.state]).toEqual([address, 'open']);

  // Sends the event that a browser fires when the user presses its back button.
  const goBack = () => fireEvent(window, new PopStateEvent('popstate'));
  goBack();
  expect(screen.queryByText('choices')).toBeNull();
  expect(names(root())).toEqual([{ Landing: ['LandingScreen', 'ListPage', 'PageWithSheet'] }]);
  goBack();
  // The first press closed only the sheet; these two close PageWithSheet and then ListPage.
  goBack();
  expect(names(root())).toEqual([{ Landing: ['LandingScreen'] }]);
  expect(leave).not.toHaveBeenCalled();
  // Nothing is left to close at the home, so this fourth press is handed on to the browser.
  goBack();
  expect(leave).toHaveBeenCalledOnce();
  leave.mockRestore();
});
