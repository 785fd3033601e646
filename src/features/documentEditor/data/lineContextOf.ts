import type { Result } from '@/core/network/result';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { type LineContext, sideOf } from '@/features/documents/data/lines/LineContext';
import type { CalculatedLine } from '@/features/documents/data/tax/TaxCalculator';
import type { LineParams } from './editorParams';

export const lineContextOf = (params: LineParams): LineContext => ({
  side: sideOf(params.documentType),
  inclusive: params.isDocumentInclusiveTax,
  contact: params.contact,
  orgAddress: params.shippingAddressOrg,
  exchangeRate: params.exchangeRate,
  docDate: params.docDate,
  contactTax: params.taxDetails,
  filteredTaxes: params.allFilteredTaxes,
});

/** A calculation as a request's answer: a line whose tax couldn't be found out is a failure. */
export async function taxed(calculation: Promise<CalculatedLine>): Promise<Result<DocumentLine>> {
  const { error, ...line } = await calculation;
  return error ? { success: false, data: null, error } : { success: true, data: line, error: null };
}
