import { type DocumentType, isBillDocument } from '@/core/constants/AppModules';
import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { answered, mapped, type Result } from '@/core/network/result';
import type { BusinessDocument, LinkedDocument } from '../BusinessDocument';
import { loadLinked, loadSource, toldIfSourceDeleted } from './loadSource';

// A sale's goods go out one way, which may be chosen on its quotation, its order or its invoice. The other two don't always tell.

type Way = BusinessDocument['fulfillmentType'];

const isChosen = (way: Way) => way === 'DROP_SHIP' || way === 'PICK_PACK_SHIP';

/** The way that was chosen for a sale, on itself or on what it was made from. */
export async function wayOf({ fulfillmentType, linkedDocuments, linkedQuotationDocuments }: BusinessDocument): Promise<Result<Way>> {
  const [link] = linkedDocuments ?? linkedQuotationDocuments ?? [];
  if (isChosen(fulfillmentType) || !link) return answered(fulfillmentType);
  return mapped(await wayOfLinked(link), (way) => (isChosen(way) ? way : fulfillmentType));
}

export async function wayOfLinked(link: Parameters<typeof loadLinked>[0]): Promise<Result<Way>> {
  const sale = await loadLinked(link);
  return sale.data ? wayOf(sale.data) : mapped(sale, () => undefined);
}

/** What a new document takes over from its quotation or order: how the goods stand there by now, and go out. */
export const goodsOf = async (source: BusinessDocument): Promise<Result<Pick<BusinessDocument, 'fulfillmentStatus' | 'fulfillmentType'>>> =>
  mapped(await wayOf(source), (fulfillmentType) => ({ fulfillmentStatus: source.fulfillmentStatus, fulfillmentType }));

/** What was made from a sale while a vendor is still to deliver it: its goods are the sale's too. */
export async function dropShippedFrom({ linkedSalesInvoices, linkedSalesOrders }: BusinessDocument): Promise<Result<BusinessDocument | undefined>> {
  const links: LinkedDocument[] = [
    ...(linkedSalesInvoices ?? []).map(({ salesInvoiceCode }) => ({ documentType: 'SALES_INVOICE' as const, documentCode: salesInvoiceCode })),
    ...(linkedSalesOrders ?? []).map(({ salesOrderCode }) => ({ documentType: 'SALES_ORDER' as const, documentCode: salesOrderCode })),
  ];
  const answers = await Promise.all(links.map(loadLinked));
  for (const answer of answers) {
    if (!answer.success) return answer;
    const made = answer.data;
    if (!made || made.fulfillmentStatus === 'FULLY_FULFILLED') continue;
    const found = made.fulfillmentType === 'DROP_SHIP' ? answered(made) : await dropShippedFrom(made);
    if (!found.success || found.data) return found;
  }
  return answered(undefined);
}

/** An order for the vendor to deliver a sale. Its bill is an ordinary one, but for the goods. */
export const isDropShipOrder = (type: DocumentType, document?: BusinessDocument) => !!document?.dropShip && !isBillDocument(type);

/** Fails where a sale was deleted, or its goods go out already: after a second drop-ship order, a colleague's or that of a lost answer, the vendor would deliver twice. */
export async function checkDropShip(sale: LinkedDocument): Promise<Result<BusinessDocument | null>> {
  const answer = toldIfSourceDeleted(await loadSource(sale), sale);
  if (!answer.data) return answer;
  const way = await wayOf(answer.data);
  if (!way.success) return way;
  const { fulfillmentStatus } = answer.data;
  const { documentSequenceCode: document = '' } = sale;
  if (way.data === 'DROP_SHIP') return conflict(strings('already_drop_shipped', { document }));
  const goesOut = way.data === 'PICK_PACK_SHIP' || fulfillmentStatus === 'PARTIAL_FULFILLED' || fulfillmentStatus === 'FULLY_FULFILLED';
  return goesOut ? conflict(strings('already_fulfilled_otherwise', { document })) : answer;
}
