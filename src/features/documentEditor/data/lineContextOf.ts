/*
 * Maps the parameters of a line onto a LineContext: only the side is worked out, from the document
 * type, and the other values pass through unchanged.
 */
import { type LineContext, sideOf } from '@/features/documents/data/lines/LineContext';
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
