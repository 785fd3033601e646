export const NetworkConstants = {
  /** The page size of pickers that load everything at once. */
  pageLimitMaxEnough: 1000,
  defaultLimit: 10,
  defaultPage: 0,
  page0: 0,
} as const;

/** What pickers and lists ask of a source that the server searches. */
export interface SearchParams<Answer = never> {
  /** The text as it was typed. */
  query?: string;
  page?: number;
  limit?: number;
  cacheCallback?: (answer: Answer) => void;
}
