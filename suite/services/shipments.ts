/*
 * Lists the orders to be shipped, stores their tracking numbers and reports parcels to those who
 * ask by number. The two order lists share their handlers and differ in the kind passed to
 * ordersOf. Tracking is kept apart from the document, under the document's code, and is joined to
 * the order when the list is read.
 */
import { bodyOf, type Service } from '../api';
import { documentKinds } from '../engines/documentKinds';
import { pageOf } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { ordersOf, parcelsOf, type TrackingEntry, trackingOf } from '../engines/shipments';

/** The shipment service: the orders' tracking numbers, and what the carriers report of them. */
export const shipmentsService: Service = (api, { records }) => {
  for (const kind of ['direct', 'pps']) {
    const root = `/v1/shipping/zelkora/${kind}/orders`;

    api.get(root, (c) => {
      const { tenantId } = c.var.caller;
      // Document types keep their dates under different keys, so documentKinds is asked for the
      // right one. Without a fulfilment date, the due date stands in.
      const orders = ordersOf(records, tenantId, kind).map((document) => ({
        documentType: document.documentType,
        documentNumber: document.documentSequenceCode,
        documentDate: document[documentKinds[document.documentType].dateKey],
        shipByDate: document.fulfillmentDate ?? document[documentKinds[document.documentType].dueDateKey],
        trackingDetailsDtos: trackingOf(records, tenantId).find(document.code)?.entries ?? null,
      }));
      // The default of 50 comes first, so a limit in the query overrides it.
      return c.json(pageOf(orders, { limit: '50', ...c.req.query() }));
    });

    api.post(`${root}/tracking`, (c) => {
      const { tenantId } = c.var.caller;
      const { documentNumber, carrier, trackingId } = bodyOf<TrackingEntry & { documentNumber: string }>(c);
      // Carrier names must be spelled exactly so; "FedEx" is refused.
      if (!trackingId || !['Fedex', 'USPS'].includes(carrier)) throw new Refusal(400, 'A tracking number and its carrier are needed.');
      // Callers send the visible document number, and the search stays within this kind's orders.
      const order = ordersOf(records, tenantId, kind).find(({ documentSequenceCode }) => documentSequenceCode === documentNumber);
      const { code } = found(order, 'This order does not exist.');
      const tracking = trackingOf(records, tenantId);
      // The first number for an order creates its row. Entries A and B followed by C become A and
      // C.
      const stored = tracking.find(code) ?? tracking.add({ code, entries: [] });
      // A third takes the place of the second.
      stored.entries = [...stored.entries.slice(0, 1), { carrier, trackingId }];
      return c.json({ status: 200 });
    });
  }

  api.post('/v1/shipping/track', (c) => {
    // Maps each carrier to its numbers, as in { "USPS": ["111", "222"] }. A parcel must match on
    // both; carriers that aren't named give nothing.
    const { trackingData = {} } = bodyOf<{ trackingData?: Record<string, string[]> }>(c);
    const asked = parcelsOf(records, c.var.caller.tenantId).rows.filter(({ carrierType, trackingNumber }) =>
      trackingData[carrierType]?.includes(trackingNumber),
    );
    // Builds an absolute address on the host that the request came to, with the number encoded so
    // that it stays one parameter.
    const pageFor = (number: string) => new URL(`/outside/carrier?number=${encodeURIComponent(number)}`, c.req.url).href;
    return c.json(asked.map((parcel) => ({ trackingUrl: pageFor(parcel.trackingNumber), ...parcel })));
  });
};
