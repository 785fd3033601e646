import { CurrencyUtils, priceFormat } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { isSale, type LineContext } from '@/features/documents/data/lines/LineContext';
import { changeLine } from '@/features/documents/data/lines/lines';
import { getDocumentItemPrice, getDocumentItemQuantity, pricesIn } from '@/features/documents/data/lines/quantities';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import type { DocumentPrice } from '@/features/product/data/productLookUps';
import { listedPrice, loadListPrices, type Priced } from '../data/listPrices';
import { getDocumentItemKey } from '../form/viewProviders';

// What the lines are to cost once the document has another contact, date or currency.

type Key = ReturnType<typeof getDocumentItemKey>;
export type LinePrices = Map<Key, number>;

export interface Prices {
  listed: DocumentPrice[];
  /** The products' own, for lines whose price comes from a list that no longer applies. */
  usual: LinePrices;
}

/** By their keys, the lines as they got their prices, each with its document as it was then. */
export type FormerLines = Map<Key, { document: Priced; line: DocumentLine }>;

const pricedQuantity = (line: DocumentLine) => Number(line.productQuantity) || 1;
const isFor = (line: DocumentLine, { productId, quantity }: DocumentPrice, asked = pricedQuantity(line)) =>
  line.productCode === productId && asked === Number(quantity);

export async function loadPrices(document: Priced, lines: DocumentLine[], former: FormerLines, context: LineContext): Promise<Result<Prices>> {
  const items = lines.map((line) => ({ productId: line.productCode, quantity: pricedQuantity(line), uomId: line.product?.stockUom }));
  const listed = await loadListPrices(document, context, items);
  if (!listed.success) return listed;
  const unlisted = lines.filter((line) => !listed.data.some((entry) => listedPrice(entry) != null && isFor(line, entry)));
  const outdated = await findFormerListPrices(unlisted, former, context);
  if (!outdated.success) return outdated;
  const usual: LinePrices = new Map();
  if (!outdated.data.length) return answered({ listed: listed.data, usual });

  const products = await new ProductApiClient().getProductDetails([...new Set(outdated.data.flatMap(({ productCode }) => productCode ?? []))]);
  if (!products.success) return products;
  for (const line of outdated.data) {
    const product = products.data.find(({ productId, pid }) => line.productCode === (productId ?? pid));
    const price = Number(product?.[isSale(context) ? 'salesPrice' : 'purchasePrice']);
    if (price) usual.set(getDocumentItemKey(line), pricesIn(context.exchangeRate, price, line.documentUOMSchemaDefinition).unitPrice);
  }
  return answered({ listed: listed.data, usual });
}

/** The lines that still cost what a list gave them. A copy doesn't know where its prices came from, so the lists of that time are asked. */
async function findFormerListPrices(lines: DocumentLine[], former: FormerLines, context: LineContext): Promise<Result<DocumentLine[]>> {
  const found: DocumentLine[] = [];
  const ofLine = (line: DocumentLine) => former.get(getDocumentItemKey(line));
  for (const document of new Set(lines.flatMap((line) => ofLine(line)?.document ?? []))) {
    if (!document.contact || !document.docDate) continue;
    const asked = lines.flatMap((now) => {
      const { line, document: own } = ofLine(now) ?? {};
      return line && own === document ? { now, line } : [];
    });
    // As the line editor has asked, in the line's own unit.
    const items = asked.map(({ line }) => ({
      productId: line.productCode,
      quantity: getDocumentItemQuantity(line),
      uomId: line.documentUOMSchemaDefinition?.sinkUOM ?? line.product?.stockUom,
    }));
    const answer = await loadListPrices(document, context, items);
    if (!answer.success) return answer;
    const isFromList = (line: DocumentLine) =>
      line.offeredPrice === line.unitPrice ||
      answer.data.some((entry) => isFor(line, entry, getDocumentItemQuantity(line)) && listedPrice(entry) === getDocumentItemPrice(line));
    found.push(...asked.flatMap(({ now, line }) => (isFromList(line) ? now : [])));
  }
  return answered(found);
}

/**
 * What is news to a line: neither its price, nor one that the user was already asked about. A list price is for the first line
 * of its product and quantity.
 */
export function newPrices(lines: DocumentLine[], { listed, usual }: Prices): LinePrices {
  const isNews = (line: DocumentLine, price: number) => line.unitPrice !== price && line.offeredPrice !== price;
  const news: LinePrices = new Map();
  for (const line of lines) {
    const price = usual.get(getDocumentItemKey(line));
    if (price !== undefined && isNews(line, price)) news.set(getDocumentItemKey(line), price);
  }
  for (const entry of listed) {
    const price = listedPrice(entry);
    const line = price == null ? undefined : lines.find((other) => isFor(other, entry) && isNews(other, price));
    if (line && price != null) news.set(getDocumentItemKey(line), price);
  }
  return news;
}

/** The lines after the user's answer. */
export function withNewPrices(lines: DocumentLine[], prices: LinePrices, taken: boolean, context: LineContext): DocumentLine[] {
  return lines.map((given) => {
    const unitPrice = prices.get(getDocumentItemKey(given));
    if (unitPrice === undefined) return given;
    const line = { ...given, offeredPrice: unitPrice };
    const unitPriceInBaseCurrency = CurrencyUtils.convertToBase(unitPrice, context.exchangeRate || 1);
    return taken ? { ...changeLine(line, { unitPrice }, context), unitPriceInBaseCurrency } : line;
  });
}

/** In words, for the question about them. */
export function priceChanges(lines: DocumentLine[], prices: LinePrices, context: LineContext): string {
  return withNewPrices(lines, prices, true, context)
    .flatMap((line, place) => {
      const before = lines[place];
      if (!before || line === before) return [];
      const shown = (one: DocumentLine) => priceFormat(getDocumentItemPrice(one));
      return `${line.productName}: ${strings('value_was', { now: shown(line), before: shown(before) })}`;
    })
    .join('\n');
}
