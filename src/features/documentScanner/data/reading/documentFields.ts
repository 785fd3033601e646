import { sumQuantities, toAmount } from '@/core/format/quantity';
import { isContainsNumber, readAmountText } from './amounts';
import { dateStringToZelkDocumentDate } from './dates';
import { getDataFromKeyValueItemLst, hasWords, isCount, ScannerKeywordLists, withCleanKeys } from './keywords';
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

/** The totals of the items stand in for those that the page doesn't tell. What is to be paid comes before any other total. */
export function processKeyMappingDocument(keyMapping: KeyValueItem[], ofItems?: ItemTotals): ScannedDocumentFields {
  const pairs = withCleanKeys(keyMapping);
  const numbers = pairs.filter(({ value }) => isContainsNumber(value));
  const withoutRates = numbers
    .map(({ key, value }) => ({ key, value: String(value).replace(/[\d.,]+\s*%/g, '') }))
    .filter(({ value }) => isContainsNumber(value));
  const { documentNumber, documentDate, subTotal, discount, tax, net_total, total, amount } = ScannerKeywordLists;
  const amountOf = (...lookup: Parameters<typeof getDataFromKeyValueItemLst>) => readAmountText(getDataFromKeyValueItemLst(...lookup));
  // India's and Canada's bills often tell the parts of the tax alone.
  const parts = (['cgst', 'sgst', 'igst', 'cess', 'federalTax', 'provincialTax'] as const).map((part) => amountOf(withoutRates, ScannerKeywordLists[part]));
  const taxParts = sumQuantities(parts);
  // Of Canada's two, "GST" alone would be taken for the whole.
  const wholeTax = parts.slice(-2).every(Boolean) ? '' : amountOf(withoutRates, tax);
  const sub_total = amountOf(pairs, subTotal) || String(ofItems?.subTotal ?? '');
  const tax_amount = wholeTax || String(taxParts || (ofItems?.totalTaxAmount ?? ''));
  const isTax = (key: string) => key.split(' ').some((word) => tax.includes(word));
  // What was paid at once has a balance due of 0.00.
  const sums = numbers.filter(({ value }) => /[1-9]/.test(String(value)));
  const totals = sums.filter(({ key }) => ![...subTotal, ...discount].includes(key) && !isTax(key) && !isCount(key));
  const [due, whole] = [amountOf(sums, net_total), amountOf(sums, total)];
  // A voucher's line may hold its code alone, beside what it takes off. Only amounts have decimals, whatever their currency is called.
  const isCode = ({ key, value }: KeyValueItem) => !/[.,]\d\d(?!\d)/.test(String(value)) && (hasWords(String(value)) || / (?:no|number|code|#)$/.test(key));
  const withoutCodes = withoutRates.filter((pair) => !isCode(pair));
  const Discount = amountOf(withoutCodes, discount, true);
  // What was paid beforehand is part of the total, though no longer due. What was taken off is not.
  const amountsIn = (items: KeyValueItem[]) => [...new Set(items.map(({ value }) => toAmount(readAmountText(String(value)))))];
  const paid = amountsIn(sums.filter(({ key }) => /paid|received|deposit|advance|payment|acompte|payé|réglé/.test(key)));
  const printed = [...amountsIn(sums.filter(({ key }) => [...total, ...net_total].includes(key))), toAmount(sub_total), sumQuantities([sub_total, tax_amount])];
  const isBeforePaid = (sum: number) => printed.includes(sum) && sum !== sumQuantities([due, Discount]);
  const beforePaid = due && [sumQuantities(paid), ...paid].map((part) => sumQuantities([due, part])).find(isBeforePaid);
  // A card slip tells the amount, the tip and the total.
  const printedTotal = String(beforePaid || due || whole || amountOf(totals, amount, true));
  return {
    docNumber: getDataFromKeyValueItemLst(pairs, documentNumber),
    document_date: dateStringToZelkDocumentDate(getDataFromKeyValueItemLst(pairs, documentDate)),
    Due: '',
    sub_total,
    Discount,
    tax_amount,
    total_amount: printedTotal || (sub_total && String(sumQuantities([sub_total, tax_amount]))),
  };
}
