/** Operations of a client as a repository's own, where it has nothing to add. */
export function forwarded<Client extends object, Name extends keyof Client>(client: Client, name: Name): Client[Name] {
  return (client[name] as () => unknown).bind(client) as Client[Name];
}
