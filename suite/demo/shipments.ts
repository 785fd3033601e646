/*
 * Gives the older direct orders of three businesses their shipments. For each order with parcels
 * it stores the order's tracking entries, and for each parcel a carrier's record with dated
 * events. The tracking number ties the two together.
 */
import { daysAgo } from '../engines/days';
import { dayOf } from '../engines/documentKinds';
import { ordersOf, parcelsOf, trackingOf } from '../engines/shipments';
import type { DemoRecords } from './records';

/** A parcel's way, a day for each event. */
const way = [
  { event: 'Picked up from the sender', eventTime: '04:35 PM' },
  { event: 'Arrived at the sorting centre', eventTime: '02:10 AM' },
  { event: 'On its way to the local depot', eventTime: '09:45 PM' },
  { event: 'Delivered', eventTime: '11:20 AM' },
];

/** The parcels of the orders of a few days ago, and how far each has come. */
const parcels = [
  [{ carrier: 'Fedex', trackingId: '771234509812', events: 3 }],
  [],
  [
    { carrier: 'Fedex', trackingId: '771234508455', events: 1 },
    { carrier: 'USPS', trackingId: 'EA123456785US', events: 4 },
  ],
];

/**
 * Writes the days in UTC, since a plain date is read as midnight UTC; in a zone west of it the
 * text would name the day before.
 */
const longDay = new Intl.DateTimeFormat('en-US', { month: 'long', day: '2-digit', year: 'numeric', timeZone: 'UTC' });

export const demoShipments: DemoRecords = ({ records }, { india, unitedStates, unitedKingdom }) => {
  for (const tenantId of [india, unitedStates, unitedKingdom]) {
    const orders = ordersOf(records, tenantId, 'direct').filter((order) => dayOf(order, 'dateKey') <= daysAgo(3));
    for (const [place, sent] of parcels.entries()) {
      // Orders and parcel lists are matched by place, so the second order gets nothing, and a
      // business with fewer orders skips the rest.
      const code = orders[place]?.code;
      if (!code || !sent.length) continue;
      trackingOf(records, tenantId).add({ code, entries: sent.map(({ carrier, trackingId }) => ({ carrier, trackingId })) });
      for (const { carrier, trackingId, events } of sent) {
        const passed = way.slice(0, events).reverse();
        // The newest event comes first and dates from yesterday: with 3 events the depot is 1 day
        // ago, the sorting centre 2 and the pick-up 3.
        const trackingEventList = passed.map((step, age) => ({ ...step, eventDate: longDay.format(new Date(daysAgo(age + 1))) }));
        parcelsOf(records, tenantId).add({ carrierType: carrier, trackingNumber: trackingId, summary: passed[0]?.event ?? '', trackingEventList });
      }
    }
  }
};
