import { CommonActions, type ParamListBase, type Router, StackActions, type StackNavigationState } from '@react-navigation/native';
import { isSameInput } from '@/core/screen/isSameInput';

type StackState = StackNavigationState<ParamListBase>;
type StackRouter = Router<StackState, never>;
type Behaviour = (original: StackRouter) => Partial<StackRouter>;
interface RouteAction {
  type: string;
  payload?: { name?: string; params?: object; pop?: boolean; index?: number; routes?: { name: string }[] };
}

const home = 'LandingScreen';

/** `navigate` to a name that the stack already holds returns to it, and starts it anew for other params; `push` always adds a copy. */
export const returning: Behaviour = (original) => ({
  getStateForAction(state, action, options) {
    const asked: RouteAction = action;
    const { type, payload } = asked;
    const result = (from: StackState, changed: RouteAction) => original.getStateForAction(from, changed as never, options);
    if (type === 'RESET') return result(state, { ...asked, payload: withHomeBelow(state, payload) });
    if (type !== 'NAVIGATE' || !payload?.name) return result(state, asked);

    const held = state.routes.findLastIndex(({ name }) => name === payload.name);
    const open = state.routes[held];
    // Most screens read their params only when they open, and would mix two records. So does the first screen of a stack.
    if (payload.params && open && (open.state || !isSameInput(payload.params, open.params)))
      return result({ ...state, routes: state.routes.slice(0, held), index: held - 1 }, StackActions.push(payload.name, payload.params));
    return result(state, { ...asked, payload: { ...payload, pop: true } });
  },
});

/**
 * The home stays below whatever a reset opens: it is the way back, and it watches over the session. Only a required
 * update leaves no way back.
 */
function withHomeBelow(state: StackState, reset: RouteAction['payload']) {
  const { routes = [], index = routes.length - 1 } = reset ?? {};
  const holds = (name: string) => routes.some((route) => route.name === name);
  if (!state.routeNames.includes(home) || holds(home) || holds('ForceUpdate')) return reset;
  return { ...reset, routes: [state.routes.find(({ name }) => name === home) ?? { name: home }, ...routes], index: index + 1 };
}

/**
 * The root shows one child at a time and keeps no way back to the one before. A route that only another child has
 * opens that child at its first screen, with the route on top.
 */
export const switching =
  (children: Record<string, object>): Behaviour =>
  (original) => ({
    getStateForAction(state, action, options) {
      const { type, payload } = action as RouteAction;
      let asked: unknown = action;
      if ((type === 'NAVIGATE' || type === 'PUSH') && payload?.name && !state.routeNames.includes(payload.name)) {
        const { name, params } = payload;
        const child = Object.keys(children).find((candidate) => name in (children[candidate] ?? {}));
        if (!child) return null;
        asked = CommonActions.navigate(child, { screen: name, params, initial: false });
      }
      const next = original.getStateForAction(state, asked as never, options);
      return next && ({ ...next, index: 0, routes: next.routes.slice(-1) } as typeof next);
    },
  });
