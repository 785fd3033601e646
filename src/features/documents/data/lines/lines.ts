import { AppModules } from '@/core/constants/AppModules';
import type { Amount } from '@/core/format/money';
import { answered, failed, type Result } from '@/core/network/result';
import { ownTaxes } from '@/core/session/ownTaxes';
import { contactTaxApplies } from '@/features/product/data/productTaxes';
import type { DocumentLine } from '../DocumentLine';
import type { LineAccount, LineProduct, LineTax } from '../embeddedRecords';
import { toNumber } from '../tax/amounts';
import type { CalculatedLine, DocumentResult } from '../tax/TaxCalculator';
import { TaxesRepository } from '../tax/TaxesRepository';
import { AccountItemDataProvider } from './AccountItemDataProvider';
import type { LineChange } from './ItemDataProvider';
import { calculatorFor, isSale, type LineContext } from './LineContext';
import { ProductItemDataProvider } from './ProductItemDataProvider';
import { keepingToItsPart } from './partsOfLines';

// Whoever makes or changes a line does it here. Nothing that is given is changed. A sale in the United States is answered
// by the tax service: keep only the newest answer, and save none that has `error`.

export const getDocumentItemDataProvider = (itemType: string) => (itemType === AppModules.Accounts ? AccountItemDataProvider : ProductItemDataProvider);

export const isProduct = (record: LineProduct | LineAccount): record is LineProduct => 'productId' in record;

/** One unit of a product with the tax that it bears in this document, or an account without an amount. It has no `_localId` yet. */
export function newLine(record: LineProduct | LineAccount, context: LineContext): Promise<CalculatedLine> {
  return isProduct(record) ? ProductItemDataProvider.prepareDocument(record, context) : AccountItemDataProvider.prepareDocument(record, context);
}

/** The line after a change, with all that follows from it. */
export function recompute(line: DocumentLine, change: LineChange, context: LineContext): Promise<CalculatedLine> {
  return providerOf(line).computeItem(changeLine(line, change, context), context);
}

/** A calculation as a request's answer: a line whose tax couldn't be found out is a failure. */
export async function taxed(calculation: Promise<CalculatedLine>): Promise<Result<DocumentLine>> {
  const { error, ...line } = await calculation;
  return error ? failed(error) : answered(line);
}

/** The change alone, at once: for a line that is calculated later, or with its whole document. */
export function changeLine(line: DocumentLine, change: LineChange, context: LineContext): DocumentLine {
  const { discount, discountInPercent, customField, tax } = change;
  const changed = providerOf(line).changeItem(line, change, context);
  return {
    ...(isSale(context) ? keepingToItsPart(line, changed, change) : changed),
    ...(discount !== undefined && { discount: toNumber(discount) }),
    ...(discountInPercent !== undefined && { discountInPercent }),
    ...(customField !== undefined && { customField }),
    ...(tax && { taxChosen: !isUsualTax(tax, line, context) || undefined }),
  };
}

/** Whether the line would bear it by itself. */
const isUsualTax = ({ code }: LineTax, { product }: DocumentLine, { contactTax }: LineContext) =>
  code === (contactTaxApplies(contactTax) ? contactTax : product?.tax)?.code;

const providerOf = (line: DocumentLine) => getDocumentItemDataProvider(line.accountCode && !line.productCode ? AppModules.Accounts : AppModules.Product);

/** All lines of a document, and its summary. */
export function calculateLines(itemType: string, lines: DocumentLine[], context: LineContext, tcsPercent?: Amount): Promise<DocumentResult> {
  const calculator = calculatorFor(context);
  return new Promise((resolve) => {
    if (itemType === AppModules.Accounts) calculator.computeAccountItems(lines, context.inclusive, resolve);
    else calculator.computeDocumentItems(lines, isSale(context), context.inclusive, resolve, undefined, tcsPercent);
  });
}

/** A draft's lines name their taxes, but hold no rates: calculated as they are, they would lose their tax. India's have their GST rates. */
export async function loadLineTaxes(lines: DocumentLine[]): Promise<Result<DocumentLine[]>> {
  const codes = [...new Set(lines.flatMap((line) => line.taxCode || []))];
  if (!codes.length) return answered(lines);
  const answer = await new TaxesRepository().getTaxDetailsForCodes(codes);
  if (!answer.success) return answer;
  const taxes = new Map(answer.data.map((tax) => [tax.code, tax]));
  const { splitByState } = ownTaxes();
  const data = lines.map((line) => {
    const tax = taxes.get(line.taxCode ?? '');
    return tax ? { ...line, tax, ...(!(splitByState && line.productCode) && { taxRate: tax.percent }) } : line;
  });
  return { ...answer, data };
}
