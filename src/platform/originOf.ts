/** Scheme, host and port of a web address. Phones have no complete `URL`. */
export function originOf(address: string): string | undefined {
  return address.match(/^https?:\/\/[^/?#]+/i)?.[0].toLowerCase();
}
