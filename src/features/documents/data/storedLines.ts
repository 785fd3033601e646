import { isSalesDocument } from '@/core/constants/AppModules';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { DocumentLine } from './DocumentLine';

/**
 * No request carries whether a line is taxed in Malaysia or the United States, and the calculators ask for it: a stored
 * line has it from its product, or else from the tax that it was saved with.
 */
function withTaxSwitches(line: DocumentLine): DocumentLine {
  const wasTaxed = ownTaxes().onlyMarked && (line.taxAmount ?? 0) > 0;
  const exemptedMalaysia = line.exemptedMalaysia ?? line.product?.exemptedMalaysia ?? (wasTaxed || undefined);
  const taxable = line.taxable ?? line.product?.taxable;
  return { ...line, ...(exemptedMalaysia != null && { exemptedMalaysia }), ...(taxable != null && { taxable }) };
}

/** American lines are saved without a tax code, so a purchase comes back without its rate: its amounts tell it. */
export function withRateOfItsAmounts(line: DocumentLine): DocumentLine {
  const { taxAmount = 0, totalAmount = 0 } = line;
  return line.taxRate == null && taxAmount > 0 && totalAmount > taxAmount ? { ...line, taxRate: (taxAmount / (totalAmount - taxAmount)) * 100 } : line;
}

/** The line of a stored document or a draft, with what a calculation needs to come to its tax again, also in a copy. */
export function reopenedLine(line: DocumentLine, type: string): DocumentLine {
  const lacksRate = ownTaxes().byService && !isSalesDocument(type);
  return withTaxSwitches(lacksRate ? withRateOfItsAmounts(line) : line);
}

export function namedProductLine(line: DocumentLine, type: string): DocumentLine {
  const { product } = line;
  const names = product && { productName: product.name, productType: product.type, advancedTracking: product.advancedTracking };
  return reopenedLine({ ...line, ...names, ...taxOf(line) }, type);
}

/** Screens show `productName`, whatever the line holds. */
export function namedAccountLine(line: DocumentLine): DocumentLine {
  const name = line.account?.name ?? line.accountCode;
  return { ...line, productName: name, accountName: name, ...taxOf(line) };
}

const taxOf = ({ tax }: DocumentLine) => tax && { taxName: tax.name, taxRate: tax.percent ?? undefined };
