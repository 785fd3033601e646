/** Operations of a client as a repository's own, where it has nothing to add. */
export function forwarded<Client extends object, Name extends keyof Client>(client: Client, name: Name): Client[Name] {
  const forward = (...values: unknown[]) => (client[name] as (...values: unknown[]) => unknown)(...values);
  return forward as Client[Name];
}
