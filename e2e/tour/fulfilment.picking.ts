/*
 * Creates pick lists and picks from them, by hand and by scan. New lists start from a pending
 * sales document that either has its stock or lacks it. Existing ones start from a copy of a
 * stored pick list whose first item is given a known barcode.
 */
import type { PendingSalesDocument, PickList } from '../../src/features/fulfilment/data/PickPackShip';
import { signedIn } from '../guide/way';

const stack = signedIn().open('PickPackShipStack');

/**
 * Takes the first document whose flag equals the argument. One must be among the first 100 rows:
 * the cast hides from the compiler that `find` may return undefined.
 */
const generating = (quantityAvailable: boolean) =>
  stack.open('GeneratePickList', async ({ ask }) => {
    const { content } = await ask<{ content: PendingSalesDocument[] }>('v1/reports/document/sales/details?limit=100');
    return { pickPendingItemReceived: content.find((pending) => pending.quantityAvailable === quantityAvailable) as PendingSalesDocument };
  });
const enough = generating(true);

/**
 * The pick list item and the device's scan both use this constant; they have to be equal for the
 * scan to find the item.
 */
const barcode = '8901000000019';
const detail = stack.open('PickDetailScreen', ({ first }) => {
  // The clone keeps the barcode out of the demo's own record, which other steps may read.
  const zelkPickDetails = structuredClone(first<PickList>('pickLists', { picklistStatus: 'READY_TO_PICK' }));
  // The empty object is a stand-by target, since `Object.assign` throws when its target is
  // undefined.
  Object.assign(zelkPickDetails.ppsDocuments?.[0]?.ppsDocumentItems?.[0] ?? {}, { barcode });
  return { zelkPickDetails };
});
/**
 * Matches a line with nothing picked yet, such as '0 / 6' but not '2 / 6'.
 */
const byHand = detail.tap(/^0 \/ \d+$/, 'increase');
const picked = byHand.tap('pickAction');

export default {
  'new pick list': enough,
  'new pick list, the warehouses': enough.tap('warehouse'),
  'new pick list, too little stock': generating(false),
  'new pick list, saved': enough.tap('save'),
  'pick list': detail,
  'picking by hand': byHand,
  'picking by scan': detail.device({ scans: [barcode] }).tap('scanAction'),
  'pick list, partly picked': picked.allow('staying'),
  'pick list, saved': picked.tap('save').allow('staying'),
};
