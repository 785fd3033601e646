export const PAGE_LIMIT = 30;

export type SearchedBy = { phrase: string } | { categories: string[] } | { merchants: number[] };

export interface ProductSearch {
  by: SearchedBy;
  page?: number;
  region?: string;
  /** The seller looks at the own shop, which no region filters. */
  own?: 'listed' | 'deListed';
}

/** The body of every search of the store. */
export function getSearchRequestData({ by, page = 0, region, own }: ProductSearch) {
  return { page, limit: PAGE_LIMIT, ...(own === 'deListed' && { listed: [false] }), ...(!own && region && { countries: [region] }), ...by };
}
