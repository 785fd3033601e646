interface KeyOptions {
  /** The number that the service gives to the first page. */
  firstPage?: 0 | 1;
  /** What the list asks while the user has chosen nothing, such as its usual order. */
  plain?: object;
}

/**
 * The cache key of an answer, for whoever writes it (`cacheAs`) and whoever reads it (`loadCache`). The plain list lies under the
 * name itself, and every other question under a key of its own, so that a search's hits never pass for the whole list. Later
 * pages aren't kept and have no key; the size of a page doesn't count.
 */
export function cacheKey(name: string, question: object = {}, { firstPage = 0, plain = {} }: KeyOptions = {}): string | undefined {
  const { page = firstPage, limit: _, ...asked } = question as Record<string, unknown>;
  if (Number(page) > firstPage) return undefined;
  const pairs = Object.keys(asked)
    .sort()
    .filter((key) => (asked[key] ?? '') !== '')
    .map((key) => [key, JSON.stringify(asked[key])] as const)
    .filter(([key, value]) => value !== JSON.stringify((plain as Record<string, unknown>)[key]));
  return pairs.length ? `${name}?${pairs.map((pair) => pair.join('=')).join('&')}` : name;
}
