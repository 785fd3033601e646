/*
 * Runs the packing and shipping screens against a simulated server and checks what its records
 * hold afterwards. A test opens an order with openOrder, types and taps as the user, and may
 * change the records directly or through packElsewhere, as a colleague would. The moment matters:
 * a change made in prepare is already there when the screen loads, while one made after opening is
 * met when the user saves. Failures are set up with suite.failNext just before the request that
 * should meet them.
 */
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { PickPackShip } from '@/../suite/engines/pickPackShip';
import { found } from '@/../suite/engines/refusal';
import { answer, choice, comesToShow, flip, opener, returnsTo, rightButton, shown, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { packingScreens } from '../routes';

const { suite } = useSuite();
const open = await opener(packingScreens);
const refused = { status: 400, body: { message: 'Not now.' } };

/**
 * Looks the order up again at each call, under the tenant selected at that time, so a user has to
 * be signed in first.
 */
function stored(number: string) {
  const { consignments } = new PickPackShip(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  return found(consignments.rows.find(({ documentSequenceCode }) => documentSequenceCode === number));
}

async function openOrder(route: 'PackItemScreen' | 'ShipItemScreen', number: string, prepare?: () => void) {
  await signIn(suite, 'india');
  // Runs after the sign-in, because stored needs the tenant, and before the screen opens, so that
  // the screen loads the changed records.
  prepare?.();
  const { documentCode, documentType } = stored(number);
  const refreshPreviousScreen = vi.fn();
  open(route, { documentType, documentId: documentCode, refreshPreviousScreen });
  // The two screens are recognised by different texts: packing by the document number, shipping by
  // the document code. Without the wait, the fields would not be there to type into.
  await screen.findByText(route === 'PackItemScreen' ? number : documentCode);
  return refreshPreviousScreen;
}

const input = (row: number) => found(screen.getAllByTestId<HTMLInputElement>('quantity')[row]);
/**
 * Gives back what the field shows after typing, not what was typed, so that a lowered amount can
 * be checked.
 */
function pack(row: number, value: string) {
  fireEvent.change(input(row), { target: { value } });
  return input(row).value;
}

test('all of a quantity with stray digits can be packed', async () => {
  // In floating point 6 * 4.8 is 28.799999999999997. Typing 28.8 must still take the whole of it,
  // or the order would not end as packed.
  await openOrder('PackItemScreen', 'WEB-107', () => Object.assign(found(stored('WEB-107').ppsDocumentItems[0]), { quantity: 6 * 4.8 }));
  // Once as the quantity and once as what remains, since nothing is in a carton yet.
  expect(screen.getAllByText('28.8')).toHaveLength(2);
  expect([pack(0, '28.8'), pack(1, '1')]).toEqual(['28.8', '1']);
  await tap('packed', rightButton);
  await returnsTo('Home');
  expect(stored('WEB-107').status).toBe('PACKED');
});

test('what a colleague has voided meanwhile can no longer be packed, and closes', async () => {
  await openOrder('PackItemScreen', 'WEB-107');
  pack(0, '1');
  const { consignments } = new PickPackShip(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  // The screen has loaded the order by now, so the removal comes to light only when the user
  // saves.
  consignments.remove(stored('WEB-107').id);
  await tap(rightButton);
  await answer('has voided this');
  await returnsTo('Home');
});

test.each([
  ['PackItemScreen', 'WEB-105'],
  ['ShipItemScreen', 'WEB-103'],
] as const)('where a colleague has packed anew meanwhile, %s says so, and closes', async (route, number) => {
  await openOrder(route, number);
  const engine = new PickPackShip(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  // The shipping is voided first, then the packing. Both items are packed again afterwards, so the
  // newest document does have cartons; that alone must not let the old entry through.
  if (route === 'ShipItemScreen') engine.voidShipping(stored(number));
  engine.voidPacking(stored(number));
  for (const item of [0, 1]) packElsewhere(number, item);
  await tap(rightButton);
  await answer('has voided this');
  await returnsTo('Home');
});

test('the first cartons are created once, and outlast a refusal', async () => {
  const refresh = await openOrder('PackItemScreen', 'WEB-107');
  // There are 2 of the item, so "7" and "7." both fall back to 2. The next three all amount to 1
  // and stay as typed.
  expect(['7', '7.', '1.', '1.0', '1'].map((text) => pack(0, text))).toEqual(['2', '2', '1.', '1.0', '1']);
  await tap('addCarton');
  await answer('Mark every carton');
  await tap('packed');
  expect(input(0).readOnly).toBe(true);
  await tap('addCarton', 'cartonAction', 'filterItemTouchable_Carton 2');
  // The second carton starts empty. Of the first item 1 is already in the other carton, so the
  // typed 2 is lowered to 1.
  expect([input(0).value, pack(0, '2'), pack(1, '1')]).toEqual(['', '1', '1']);
  fireEvent.change(within(screen.getByTestId('carton_1')).getByTestId('cartonName'), { target: { value: 'Jars' } });

  const create = 'POST v1/inventories/pack-list';
  suite.failNext(create, refused);
  await tap(rightButton);
  await answer('Not now.');
  // Two quick taps on save must send one request. With the refused one before, that makes the two
  // counted below.
  await tap(rightButton, rightButton);
  await returnsTo('Home');
  expect(refresh).toHaveBeenCalledOnce();
  expect(suite.sent(create)).toHaveLength(2);
  // The second carton holds 1 of each item, which makes 2. It was never ticked and stays in
  // progress, yet the order is packed because nothing is left over.
  const shipmentPackages = [
    { label: 'Carton 1', packedQuantity: 1, status: 'PACKED' },
    { label: 'Jars', packedQuantity: 2, status: 'PACKING_IN_PROGRESS' },
  ];
  expect(stored('WEB-107')).toMatchObject({ status: 'PACKED', shipmentPackages });
});

/**
 * Gives one row for each carton: its label, then the quantity of each item in the order of the
 * document. ['Carton 1', 0, 1] holds none of the first item and 1 of the second.
 */
const cartonsIn = (number: string) => {
  const { shipmentPackages = [], ppsDocumentItems } = stored(number);
  const quantityIn = (carton: (typeof shipmentPackages)[number], id?: number) =>
    carton.packedItemQuantities?.find(({ shipmentDocumentItemId }) => shipmentDocumentItemId === id)?.packedQuantity ?? 0;
  return shipmentPackages.map((carton) => [carton.label, ...ppsDocumentItems.map(({ id }) => quantityIn(carton, id))]);
};

/** A colleague's phone puts one of an item into a new carton, or into the last one. */
function packElsewhere(number: string, item: number, isNew = true, packedQuantity = 1) {
  const document = stored(number);
  // Works on a clone, so that the stored record stays untouched until the engine packs it. The
  // last argument below looks at the original for the same reason: the clone already has the new
  // carton and could not tell a first packing from a later one.
  const { shipmentPackages = [], ppsDocumentItems } = structuredClone(document);
  const entry = { shipmentDocumentItemId: ppsDocumentItems[item]?.id, packedQuantity };
  if (isNew) shipmentPackages.push({ label: `Carton ${shipmentPackages.length + 1}`, status: 'PACKED', packedItemQuantities: [entry] });
  else shipmentPackages.at(-1)?.packedItemQuantities?.push(entry);
  const engine = new PickPackShip(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  engine.pack({ ...document, status: 'PACKING_IN_PROGRESS', shipmentPackages }, !document.shipmentPackages?.length);
}

test('two people pack one order, and both keep their cartons', async () => {
  await openOrder('PackItemScreen', 'WEB-107');
  pack(0, '1');
  packElsewhere('WEB-107', 1);
  await tap(rightButton);
  await returnsTo('Home');
  // The colleague saved first and keeps the first place. The user's carton was also called Carton
  // 1 on the screen, and is added behind it under the next number.
  expect(cartonsIn('WEB-107')).toEqual([
    ['Carton 1', 0, 1],
    ['Carton 2', 1, 0],
  ]);
});

test('what two people put into one carton adds up', async () => {
  await openOrder('PackItemScreen', 'WEB-107', () => {
    packElsewhere('WEB-107', 0);
    // Typed, and emptied again.
    packElsewhere('WEB-107', 1, false, 0);
  });
  await tap('packed');
  pack(0, '1.5');
  pack(1, '1');
  // Both began with 1 and raised it to 1.5, so the result is 1 + 0.5 + 0.5 = 2. The stored amount
  // is a text here, which has to be added as a number and not joined.
  Object.assign(found(stored('WEB-107').shipmentPackages?.[0]?.packedItemQuantities?.[0]), { packedQuantity: '1.5' });
  await tap(rightButton);
  await returnsTo('Home');
  expect(cartonsIn('WEB-107')).toEqual([['Carton 1', 2, 1]]);
});

test('two people can not pack more than there is', async () => {
  await openOrder('PackItemScreen', 'WEB-107');
  pack(0, '2');
  packElsewhere('WEB-107', 0);
  await tap(rightButton);
  await answer(/the cartons would hold 3 of .*, but there are only 2/);
  // After the conflict the entry is still open: 1 here and 1 from the colleague make the 2 that
  // there are.
  pack(0, '1');
  await tap(rightButton);
  await returnsTo('Home');
  expect(cartonsIn('WEB-107')).toEqual([
    ['Carton 1', 1, 0],
    ['Carton 2', 1, 0],
  ]);
});

test('after a lost answer, the cartons show as they are stored, and the packer adds what is missing', async () => {
  await openOrder('PackItemScreen', 'WEB-107');
  pack(0, '1');
  suite.failNext('POST v1/inventories/pack-list', 'lost');
  await tap(rightButton);
  await answer('look whether it was saved');
  // Adds to the last carton, which exists because the save did arrive and only its answer was
  // lost.
  packElsewhere('WEB-107', 1, false);
  await tap(rightButton);
  await answer('may have arrived');
  // The second save adds nothing on top. The fields show the stored state instead: the user's 1 of
  // the first item and the colleague's 1 of the second.
  expect([input(0).value, input(1).value]).toEqual(['1', '1']);
  pack(0, '2');
  await tap(rightButton);
  await returnsTo('Home');
  expect(cartonsIn('WEB-107')).toEqual([['Carton 1', 2, 1]]);
});

test('after a save that never arrived, a colleague’s only carton shows, whichever was selected', async () => {
  await openOrder('PackItemScreen', 'WEB-107');
  pack(0, '1');
  // Leaves the second carton selected, although the stored state will have just one. The screen
  // has to go back to the first to have something to show.
  await tap('packed', 'addCarton', 'cartonAction', 'filterItemTouchable_Carton 2');
  suite.failNext('POST v1/inventories/pack-list', { status: 504, body: {} });
  await tap(rightButton);
  await answer(/./);
  packElsewhere('WEB-107', 1);
  await tap(rightButton);
  await answer('may have arrived');
  // The user's own 1 was never stored and is gone from the first field; the second shows what the
  // colleague packed.
  expect([input(0).value, input(1).value]).toEqual(['', '1']);
});

test('of the documents that the search finds, only the one asked for is updated', async () => {
  // The search answers with two orders, the wrong one first. The answer is put together inside
  // prepare, because stored can be used only after the sign-in.
  await openOrder('PackItemScreen', 'WEB-105', () =>
    suite.failNext('GET v1/inventories/ship-list', { status: 200, body: { content: [stored('WEB-104'), stored('WEB-105')] } }),
  );
  await tap('addCarton');
  await answer('in a carton already');
  await tap(rightButton);
  await returnsTo('Home');
  expect(suite.sent('PUT v1/inventories/pack-list')).toMatchObject([{ body: { ppsDocuments: [{ documentSequenceCode: 'WEB-105', status: 'PACKED' }] } }]);
});

test('each carton keeps how it leaves, also after a refusal, and only a courier has a carrier', async () => {
  const refresh = await openOrder('ShipItemScreen', 'WEB-103');
  await type('tracking_number', 'SP-1');
  await type('length', '44');
  await flip('Mark as shipped');
  await tap('select_carton', choice('Carton 2'));
  // The 44 was typed for the first carton, so the second must show its own length.
  await comesToShow('length', '30');
  await tap('delivery', choice('Own Delivery'));
  expect(shown('tracking_number')).toBe('NA');

  suite.failNext(/^PUT v1\/inventories\/ship-list\//, refused);
  await tap(rightButton);
  await answer('Not now.');
  await tap(rightButton);
  await returnsTo('Home');
  expect(refresh).toHaveBeenCalledOnce();
  // Only the first carton was marked as shipped, which makes the order partly shipped. Its width
  // of 20 was not touched and has to survive the save.
  const shipmentPackages = [
    { name: 'Carton 1', carrier: 'Swift Parcel', trackingNumber: 'SP-1', box: { length: '44', width: '20' }, shipped: true },
    { name: 'Carton 2', deliveryType: 'Own Delivery', carrier: null, trackingNumber: null, shipped: false },
  ];
  expect(stored('WEB-103')).toMatchObject({ status: 'PARTIAL_SHIPPED', shipmentPackages });
});

// The second value is the index of the carton that the colleague changes, the third the user's
// answer if a question comes. An undefined number means that the carton keeps the one it had
// before.
test.each([
  ['another carton is kept', 1, undefined, ['SP-1', 'SP-9']],
  ['the same carton is asked about', 0, 'Yes', ['SP-1', undefined]],
] as const)('what a colleague has shipped meanwhile: %s', async (_, carton, own, numbers) => {
  await openOrder('ShipItemScreen', 'WEB-103');
  await type('tracking_number', 'SP-1');
  await type('length', '44');
  const cartons = () => found(stored('WEB-103').shipmentPackages);
  const before = cartons()[1]?.trackingNumber;
  // The screen already holds the old number. In the second case both sides have changed the first
  // carton, SP-1 against SP-9, and the answer Yes lets the user's SP-1 win.
  Object.assign(cartons()[carton] ?? {}, { trackingNumber: 'SP-9' });
  await tap(rightButton);
  if (own) await answer(/changed the same/, own);
  await returnsTo('Home');
  expect(cartons().map(({ trackingNumber }) => trackingNumber)).toEqual([numbers[0], numbers[1] ?? before]);
});
