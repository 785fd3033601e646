import { sumQuantities } from '@/core/format/quantity';
import { isContainsNumber, readAmountText } from './amounts';
import { dateStringToZelkDocumentDate } from './dates';
import { getDataFromKeyValueItemLst, ScannerKeywordLists, withCleanKeys } from './keywords';
import type { ItemTotals } from './lineItems';
import type { KeyValueItem } from './records';

/** The keys but the first are also those of their labels. */
export interface ScannedDocumentFields {
  docNumber: string;
  /** DD-MM-YYYY, or empty. */
  document_date: string;
  /** Is not read from the page. */
  Due: string;
  sub_total: string;
  Discount: string;
  tax_amount: string;
  total_amount: string;
}

/** The totals of the items stand in for those that the page doesn't tell. */
export function processKeyMappingDocument(keyMapping: KeyValueItem[], totals?: ItemTotals): ScannedDocumentFields {
  const pairs = withCleanKeys(keyMapping);
  const withoutRates = pairs.filter(({ value }) => isContainsNumber(value) && !String(value).includes('%'));
  const { documentNumber, documentDate, subTotal, discount, tax, net_total, amount } = ScannerKeywordLists;
  const amountOf = (...lookup: Parameters<typeof getDataFromKeyValueItemLst>) => readAmountText(getDataFromKeyValueItemLst(...lookup));
  // India's and Canada's bills often tell the parts of the tax alone.
  const parts = (['cgst', 'sgst', 'igst', 'cess', 'federalTax', 'provincialTax'] as const).map((part) => amountOf(withoutRates, ScannerKeywordLists[part]));
  const taxParts = sumQuantities(parts);
  // Of Canada's two, "GST" alone would be taken for the whole.
  const wholeTax = parts.slice(-2).every(Boolean) ? '' : amountOf(withoutRates, tax);
  return {
    docNumber: getDataFromKeyValueItemLst(pairs, documentNumber),
    document_date: dateStringToZelkDocumentDate(getDataFromKeyValueItemLst(pairs, documentDate)),
    Due: '',
    sub_total: amountOf(pairs, subTotal) || String(totals?.subTotal ?? ''),
    Discount: amountOf(pairs, discount),
    tax_amount: wholeTax || String(taxParts || (totals?.totalTaxAmount ?? '')),
    total_amount: amountOf(pairs, net_total) || amountOf(pairs, amount, true) || String(totals?.totalAmount ?? ''),
  };
}
