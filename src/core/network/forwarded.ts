/**
 * Operations of a client as a repository's own, where it has nothing to add. A client that the repository's constructor
 * chooses isn't there yet when this is called, and is given as a function.
 */
export function forwarded<Client extends object, Name extends keyof Client>(client: () => Client, name: Name): Client[Name];
export function forwarded<Client extends object, Name extends keyof Client>(client: Client, name: Name): Client[Name];
export function forwarded<Client extends object, Name extends keyof Client>(given: Client | (() => Client), name: Name): Client[Name] {
  const forward = (...values: unknown[]) => {
    const client = typeof given === 'function' ? given() : given;
    return (client[name] as (...values: unknown[]) => unknown)(...values);
  };
  return forward as Client[Name];
}
