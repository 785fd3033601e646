import { CommonActions, type ParamListBase, type Router, type StackNavigationState } from '@react-navigation/native';

type StackRouter = Router<StackNavigationState<ParamListBase>, never>;
type Behaviour = (original: StackRouter) => Partial<StackRouter>;
interface RouteAction {
  type: string;
  payload?: { name?: string; params?: object };
}

/** `navigate` to a name that the stack already holds returns to it; `push` always adds a copy. */
export const returning: Behaviour = (original) => ({
  getStateForAction(state, action, options) {
    const asked = action as RouteAction;
    const returns = asked.type === 'NAVIGATE' ? { ...asked, payload: { ...asked.payload, pop: true } } : asked;
    return original.getStateForAction(state, returns as never, options);
  },
});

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
