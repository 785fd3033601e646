import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { isSale, type LineContext } from '@/features/documents/data/lines/LineContext';
import { DocProductRepository } from '@/features/product/data/DocProductRepository';
import type { DocumentPrice, DocumentPricesRequest } from '@/features/product/data/productLookUps';
import type { LineParams } from './editorParams';

// The prices that a contact has by the price lists: for a line that is edited, and for those that are in the document.

export type Priced = Pick<LineParams, 'contact' | 'currencyCode' | 'exchangeRate' | 'docDate'>;

/** The unit that price lists take for a product without one. */
const usualUnit = 2;

export function loadListPrices(document: Priced, context: LineContext, items: DocumentPricesRequest['priceListPricingItems']) {
  return new DocProductRepository().getDocumentPrices({
    contactCode: document.contact?.code,
    currency: document.currencyCode,
    documentDate: getDateInDDMMYYYYFormat(document.docDate),
    exchangeRate: document.exchangeRate,
    priceListPricingItems: items.map((item) => ({ ...item, uomId: item.uomId ?? usualUnit })),
    type: isSale(context) ? 'SELL' : 'BUY',
  });
}

/** Nothing where no list has the product. */
export const listedPrice = ({ price, priceListShortInfos }: DocumentPrice) =>
  priceListShortInfos?.length ? (priceListShortInfos[0]?.price ?? price) : undefined;
