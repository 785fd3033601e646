/** What parts of the app tell one another without knowing who listens. */
export interface AppEvents {
  /** The session has ended and could not be renewed. */
  Logout401: { code: number | string; title: string; message: string };
  /** Records may have changed without a screen knowing; see `core/screen/doubts`. */
  Doubt: undefined;
  /** A server has refused what the user wanted, perhaps because they may do less than before. */
  Forbidden: undefined;
  /** The organisation and what the user may do there were read anew. `isGone`: it has been deleted, or the user doesn't belong to it any more. */
  OrganisationRenewed: { isGone: boolean };
  RefreshContacts: undefined;
  RefreshCOA: undefined;
  /** The pictures of claims have arrived, which are drafts until then. */
  RefreshClaims: undefined;
}

type Listener<Name extends keyof AppEvents> = (payload: AppEvents[Name]) => void;

const listeners = new Map<keyof AppEvents, Set<Listener<never>>>();

export function on<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>) {
  const own = (payload: AppEvents[Name]) => listener(payload);
  const known = listeners.get(name) ?? new Set();
  listeners.set(name, known.add(own as Listener<never>));
  return { remove: () => void known.delete(own as Listener<never>) };
}

/** Runs the listeners before it returns. */
export function raise<Name extends keyof AppEvents>(name: Name, ...payload: AppEvents[Name] extends undefined ? [] : [AppEvents[Name]]) {
  for (const listener of [...(listeners.get(name) ?? [])]) (listener as Listener<Name>)(payload[0] as AppEvents[Name]);
}
