/** What the list of currencies is opened for: to pick one of the organisation's, to pick several of all, or to manage them. */
export const CurrencyListSelectionType = { SINGLE_SELECTION: 0, MULTI_SELECTION: 1, MULTI_SELECTION_NOCALLBACK: 2 } as const;
