/*
 * Adds up the quotation counts of four groups; a null or absent group hands on `undefined`.
 */
import { sumOf } from '@/core/format/quantity';

type Groups = Partial<Record<'drafts' | 'open' | 'expired' | 'processed', { count?: number } | null>>;

export function getQuotationSummaryTotalCount({ drafts, open, expired, processed }: Groups): number {
  return sumOf([drafts, open, expired, processed], (group) => group?.count);
}
