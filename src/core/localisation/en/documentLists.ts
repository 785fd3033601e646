/**
 * Supplies the texts for sorting and filtering document lists, with a heading and two opposite
 * directions each for amount and date.
 */
export const documentLists = {
  sort: 'Sort',
  filter: 'Filter',
  date_range: 'Date range',
  sort_by_amount: 'Sort by amount',
  by_largest: 'Largest first',
  by_lowest: 'Smallest first',
  filter_sort_date: 'Sort by date',
  filter_sort_date_latest: 'Latest first',
  filter_sort_date_oldest: 'Oldest first',
  no_document_found: 'No documents found',
} as const;
