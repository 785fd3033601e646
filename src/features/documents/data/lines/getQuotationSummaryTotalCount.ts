type Groups = Partial<Record<'drafts' | 'open' | 'expired' | 'processed', { count?: number } | null>>;

export function getQuotationSummaryTotalCount({ drafts, open, expired, processed }: Groups): number {
  return [drafts, open, expired, processed].reduce((sum, group) => sum + (group?.count ?? 0), 0);
}
