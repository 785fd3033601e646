import { TokenManager } from '@/core/session/TokenManager';
import type { DocumentLine } from './DocumentLine';

/**
 * No request carries whether a line is taxed in Malaysia or the United States, and the calculators ask for it: a stored
 * line has it from its product, or else from the tax that it was saved with.
 */
export function withTaxSwitches(line: DocumentLine): DocumentLine {
  const taxedInMalaysia = TokenManager.shared().getTaxComplianceCode() === 'my' && (line.taxAmount ?? 0) > 0;
  const exemptedMalaysia = line.exemptedMalaysia ?? line.product?.exemptedMalaysia ?? (taxedInMalaysia || undefined);
  const taxable = line.taxable ?? line.product?.taxable;
  return { ...line, ...(exemptedMalaysia != null && { exemptedMalaysia }), ...(taxable != null && { taxable }) };
}

export function namedProductLine(line: DocumentLine): DocumentLine {
  const { product } = line;
  const names = product && { productName: product.name, productType: product.type, advancedTracking: product.advancedTracking };
  return withTaxSwitches({ ...line, ...names, ...taxOf(line) });
}

/** Screens show `productName`, whatever the line holds. */
export function namedAccountLine(line: DocumentLine): DocumentLine {
  const name = line.account?.name ?? line.accountCode;
  return { ...line, productName: name, accountName: name, ...taxOf(line) };
}

const taxOf = ({ tax }: DocumentLine) => tax && { taxName: tax.name, taxRate: tax.percent ?? undefined };
