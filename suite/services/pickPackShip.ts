/*
 * Takes sales documents through picking, packing and shipping, and prints the paper for each
 * stage. The handlers check the request's shape and call a PickPackShip engine for the caller's
 * tenant, which holds the rules for moving between stages. Bulk requests are read by `listIn` and
 * worked through one entry at a time. Printing turns documents into lines of text first and into a
 * PDF at the end.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { pdfOf } from '../engines/pdf';
import { type Carton, type Consignment, type PickedDocument, type PickList, PickPackShip, type Reference } from '../engines/pickPackShip';
import { pageOf, type Question, readConditions, select } from '../engines/query';
import { Refusal } from '../engines/refusal';

/**
 * These fixed options go out with a single consignment, next to its cartons.
 */
const choices = {
  deliveryTypes: ['Courier', 'Own Delivery', 'Customer Pickup'],
  carrierTypes: ['Swift Parcel', 'Blue Heron Express', 'National Post'],
  boxTypes: ['Small Box', 'Medium Box', 'Large Box', 'Pallet'],
};

const pdf = (lines: string[]) => new Response(pdfOf(lines), { headers: { 'content-type': 'application/pdf' } });

/**
 * An empty list is refused like a missing one, so a bulk request cannot report success without
 * having done anything.
 */
function listIn<Entry>(c: ApiContext) {
  const entries = bodyOf<Entry[]>(c);
  if (!Array.isArray(entries) || !entries.length) throw new Refusal(400, 'The request must hold a list.');
  return entries;
}

/** A filter may end with a comma. */
const questionOf = (c: ApiContext): Question => ({ ...c.req.query(), filter: c.req.query('filter')?.replace(/,$/, '') });

/**
 * Shared by both printouts and by shipping, so a document without cartons stops at the same
 * refusal in all three.
 */
function cartonsOf({ shipmentPackages }: Consignment) {
  if (!shipmentPackages?.length) throw new Refusal(400, 'This document has no cartons.');
  return shipmentPackages;
}

function packingSlip(document: Consignment) {
  // A carton knows its contents only by item id and quantity, so the name comes from the
  // document's items. An entry for 3 of an item called Lamp prints as "3 x Lamp", indented under
  // the carton's label.
  const itemName = (id?: number) => document.ppsDocumentItems.find((item) => item.id === id)?.itemName;
  const contents = ({ label, packedItemQuantities = [] }: Carton) => [
    label,
    ...packedItemQuantities.map(({ shipmentDocumentItemId, packedQuantity }) => `    ${packedQuantity} x ${itemName(shipmentDocumentItemId)}`),
  ];
  return [`Packing slip ${document.documentSequenceCode}`, ...cartonsOf(document).flatMap(contents)];
}

/**
 * Cartons may lack shipping details; the empty ones are dropped, so a carton with just a label and
 * a carrier prints those two without gaps.
 */
const shippingLabels = (document: Consignment) => [
  `Shipping labels ${document.documentSequenceCode}`,
  ...cartonsOf(document).map(({ label, deliveryType, carrier, trackingNumber }) => [label, deliveryType, carrier, trackingNumber].filter(Boolean).join('   ')),
];

/** Pick lists, cartons and their shipping. */
export const pickPackShipService: Service = (api, { records }) => {
  const root = '/v1/inventories';
  const engine = (c: ApiContext) => new PickPackShip(records, c.var.caller.tenantId);
  const named = (c: ApiContext): Reference => ({ documentCode: c.req.param('code') ?? '', documentType: c.req.param('type') ?? '' });
  const done = (c: ApiContext) => c.json({ status: 200 });
  // Builds a handler for one engine step, named by its method, that applies the step to each
  // document in the request in turn.
  const forEach = (step: 'readyToShip' | 'voidPacking' | 'voidShipping') => (c: ApiContext) => {
    for (const ref of listIn<Reference>(c)) engine(c)[step](ref);
    return done(c);
  };

  api.get('/v1/reports/document/sales/details', (c) => c.json(pageOf(select(engine(c).pending(), questionOf(c)), c.req.query())));

  api.get(`${root}/pick-list`, (c) => c.json(pageOf(select(engine(c).pickLists.rows, questionOf(c)), c.req.query())));

  api.post(`${root}/pick-list/sales-orders`, (c) => c.json(engine(c).prepare(listIn(c))));

  api.post(`${root}/pick-list`, (c) => c.json(engine(c).generate(bodyOf<PickList>(c))));

  // Stands before `/pick-list/:id`, which would otherwise take `void` for an id.
  api.put(`${root}/pick-list/void`, (c) => {
    for (const code of listIn<string>(c)) engine(c).voidPickList(code);
    return done(c);
  });

  api.put(`${root}/pick-list/:id`, (c) => c.json(engine(c).savePickList(c.req.param('id'), bodyOf<PickList>(c))));

  api.post(`${root}/pick-list/print`, (c) => {
    const lines = (document: PickedDocument) => [
      document.documentSequenceCode,
      ...document.ppsDocumentItems.map((item) => `    ${item.quantity} x ${item.itemName}`),
    ];
    const lists = listIn<string>(c).map((code) => engine(c).pickList(code));
    // Each pick list adds its code, its warehouse, then its documents with their items. A missing
    // warehouse leaves a blank line.
    return pdf(lists.flatMap(({ code, warehouse, ppsDocuments }) => [`Pick list ${code}`, warehouse?.name ?? '', ...ppsDocuments.flatMap(lines)]));
  });

  // Several statuses mean any of them. The search for one document puts a "?" before its condition.
  api.get(`${root}/ship-list`, (c) => {
    const question = { ...questionOf(c), query: c.req.query('query')?.replace(/^\?/, '') };
    // Collects the values of all `status` conditions. The check passed to `select` then accepts a
    // row whose status is among them, so conditions for PACKED and SHIPPED together find rows of
    // either, although no row could equal both.
    const statuses = readConditions(question.query).flatMap(({ name, value }) => (name === 'status' ? value : []));
    return c.json(pageOf(select(engine(c).consignments.rows, question, { status: ({ status }) => statuses.includes(String(status)) }), question));
  });

  api.on(['POST', 'PUT'], `${root}/pack-list`, (c) => {
    const { ppsDocuments = [] } = bodyOf<Partial<PickList>>(c);
    if (!ppsDocuments.length) throw new Refusal(400, 'There is nothing to pack.');
    // Both methods share this handler, and the second argument tells the engine which it was: true
    // for POST, false for PUT.
    return c.json({ ppsDocuments: ppsDocuments.map((document) => engine(c).pack(document, c.req.method === 'POST')) });
  });

  api.put(`${root}/pack-list/void`, forEach('voidPacking'));

  api.post(`${root}/pack-list/print`, (c) => pdf(listIn<Reference>(c).flatMap((ref) => packingSlip(engine(c).consignment(ref)))));

  api.patch(`${root}/documents/pick-pack-ship`, (c) => {
    if (c.req.query('status') !== 'READY_TO_SHIP') throw new Refusal(400, 'A document cannot be given this status.');
    // `forEach` returns a handler, which is called at once with this request; the documents are
    // still read from the body.
    return forEach('readyToShip')(c);
  });

  api.get(`${root}/ship-list/:code/:type`, (c) => {
    // Only the fields needed for shipping are passed on, and a consignment not yet packed into
    // cartons shows an empty list.
    const { documentCode, documentType, documentSequenceCode, status, warehouse, shipmentPackages = [] } = engine(c).consignment(named(c));
    return c.json({ documentCode, documentType, documentSequenceCode, status, warehouseName: warehouse.name, shipmentPackages, ...choices });
  });

  // The code and type come from the path and only the cartons from the body, which `cartonsOf`
  // refuses if there are none.
  api.on(['POST', 'PUT'], `${root}/ship-list/:code/:type`, (c) => c.json(engine(c).ship(named(c), cartonsOf(bodyOf<Consignment>(c)))));

  api.put(`${root}/ship-list/void`, forEach('voidShipping'));

  api.post(`${root}/ship-list/print`, (c) => pdf(listIn<Reference>(c).flatMap((ref) => shippingLabels(engine(c).consignment(ref)))));
};
