import { roundToScale } from '@/core/format/money';
import { answered, type Result } from '@/core/network/result';
import type { DocumentLine } from '../DocumentLine';
import { toNumber } from '../tax/amounts';
import type { Tax } from '../tax/Tax';
import { TaxesRepository } from '../tax/TaxesRepository';

/** Whether the line was taxed at this rate. */
function givesItsTax({ percent }: Tax, { totalAmount, taxAmount }: DocumentLine) {
  const net = toNumber(totalAmount) - toNumber(taxAmount);
  return roundToScale((net * percent) / 100) === roundToScale(toNumber(taxAmount));
}

/**
 * American purchases come back with the name of their tax alone, and a rate that was worked out from rounded amounts, which is
 * not quite the tax's own. The product's code leads to the tax, unless the product has got another one since.
 */
export async function loadPurchaseRates(lines: DocumentLine[]): Promise<Result<DocumentLine[]>> {
  const repository = new TaxesRepository();
  const lacking = new Set(lines.filter(({ tax, taxAmount }) => !tax && taxAmount));
  const codes = [...new Set([...lacking].flatMap(({ product }) => product?.purchaseTaxCode || []))];
  const ofProducts = codes.length ? await repository.getTaxDetailsForCodes(codes) : answered<Tax[]>([]);
  if (!ofProducts.success) return ofProducts;
  let taxes = ofProducts.data;
  const taxOf = ({ taxName, product }: DocumentLine) =>
    taxes.find(({ name, code }) => (taxName ? name === taxName : !!code && code === product?.purchaseTaxCode));
  if ([...lacking].some((line) => line.taxName && !taxOf(line))) {
    const all = await repository.getAllActiveTaxes();
    if (!all.success) return all;
    taxes = [...taxes, ...(all.data.content ?? [])];
  }
  const rated = lines.map((line) => {
    const tax = lacking.has(line) && taxOf(line);
    return tax && givesItsTax(tax, line) ? { ...line, tax, taxRate: tax.percent } : line;
  });
  return answered(rated);
}
