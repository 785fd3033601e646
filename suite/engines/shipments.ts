import { documentsOf } from './documents';
import type { Store } from './store';

export interface TrackingEntry {
  carrier: string;
  trackingId: string;
}

/** What a carrier knows of a number. Its events are newest first. */
export interface Parcel {
  carrierType: string;
  trackingNumber: string;
  summary: string;
  trackingEventList: { event: string; eventTime: string; eventDate: string }[];
}

export const parcelsOf = (records: Store, tenantId: number) => records.collection<Parcel>('parcels', tenantId);

/** The numbers of an order, under its document's code. */
export const trackingOf = (records: Store, tenantId: number) => records.collection<{ code: string; entries: TrackingEntry[] }>('shipmentTracking', tenantId);

/** Quotations and invoices, newest first. */
export const ordersOf = (records: Store, tenantId: number, kind: string) =>
  documentsOf(records, tenantId).rows.filter(
    ({ documentType, fulfillmentType }) => ['QUOTATION', 'SALES_INVOICE'].includes(documentType) && (fulfillmentType === 'PICK_PACK_SHIP') === (kind === 'pps'),
  );
