/*
 * Tests the fulfilment lists by signing in, tapping through the dashboard and checking the screen,
 * the requests sent and the records behind them. The PickPackShip and Ledger engines work on the
 * suite's own records, so a test can change a document behind the screen's back or read what an
 * action has done. Some tests drive a repository or a presenter without the dashboard. Documents
 * are named by their numbers and looked up for the codes that the rows' test ids are built from.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { today } from '@/../suite/engines/days';
import { documentsOf } from '@/../suite/engines/documents';
import { Ledger } from '@/../suite/engines/ledger';
import { PickPackShip } from '@/../suite/engines/pickPackShip';
import { found } from '@/../suite/engines/refusal';
import { answer, choice, comesToShow, goOffline, openAmong, returnsTo, tap } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { formatDate } from '@/core/format/dates';
import { navigationRef } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { files } from '@/platform/files';
import { permissions } from '@/platform/permissions';
import { print } from '@/platform/print';
import { type FilterValues, packAndShipFilter, pendingFilter, pickingFilter } from '../data/listFilters';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { PackListPresenter, PendingPickListPresenter } from '../goodsList/presenters';
import { fulfilmentScreens } from '../routes';
import './PickPackShipDashboard';

const { suite } = useSuite();

/**
 * The dashboard gives its segments the id 'tab', and they are told apart by their position, so
 * these numbers follow the order of its labels.
 */
const tabs = { pending: 'tab_0', picking: 'tab_1', packing: 'tab_2', shipping: 'tab_3' };
/**
 * A function, since the tenant is known only after signing in.
 */
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
/**
 * Engines can be made anew at each call, because what they change is kept in suite.records and the
 * next one finds it there.
 */
const engine = () => new PickPackShip(suite.records, tenantId());
/**
 * Searched afresh each time, so a call after an action tells the document's present state, such as
 * its fulfillmentStatus after a void.
 */
const order = (number: string) => found(documentsOf(suite.records, tenantId()).rows.find(({ documentSequenceCode }) => documentSequenceCode === number));
const pickListOf = (number: string) => found(engine().pickLists.rows.find(({ sequenceNumber }) => sequenceNumber === number));
/**
 * Anchored at the start and closed by the underscore, so 'ship' finds ship_ rows and no id that
 * merely contains the word. With no match it gives an empty list instead of throwing.
 */
const rows = (kind: string) => screen.queryAllByTestId(new RegExp(`^${kind}_`));
const holds = (kind: string, count: number) => waitFor(() => expect(rows(kind)).toHaveLength(count));
const textOf = (row: string) => screen.getByTestId(row).textContent;
const pendingRequest = 'GET v1/reports/document/sales/details';
const lastAsked = (request: string) => suite.sent(request).at(-1)?.path;

/**
 * The pack and ship screens are replaced by empty ones: the tests check that navigation gets there
 * with the right params, not what those screens show.
 */
async function open(tab: keyof typeof tabs) {
  await signIn(suite, 'india');
  openAmong({ ...fulfilmentScreens, PackItemScreen: () => null, ShipItemScreen: () => null }, 'PickPackShipStack');
  await tap(tabs[tab]);
}

/**
 * Ids such as 'more' and 'pick' repeat from row to row, so the search is confined to one row.
 */
async function tapIn(row: string, target: string) {
  const button = within(await screen.findByTestId(row)).getByTestId(target);
  await act(async () => fireEvent.click(button));
}

/**
 * The choices are looked for on the whole screen, not within the row whose button opened them.
 */
async function actOn(row: string, action: string) {
  await tapIn(row, 'more');
  await tap(choice(action));
}

/**
 * The mock resolves without printing, and onTestFinished restores the real function even when the
 * test fails.
 */
function watchPrinter() {
  const printer = vi.spyOn(print, 'pdf').mockResolvedValue();
  onTestFinished(() => printer.mockRestore());
  return printer;
}

const created = 'documentDate>=2024-03-01,documentDate<=2024-03-31';
const shipBy = 'shipByDate>=2024-04-01,shipByDate<=2024-04-02';

// Each case gives a filter function, the chosen values and the expected text. The commas are part
// of it: pendingFilter puts one before a contact that stands alone, while packAndShipFilter puts
// one after the warehouse. The fourth case names the contact first and still gets it last, so the
// function sets the order, not the values. Names are encoded, as in R%26D, but date ranges pass as
// they are.
test.each<[(values: FilterValues) => string, FilterValues, string]>([
  [pendingFilter, {}, ''],
  [pendingFilter, { SHIP_BY_DATE: shipBy }, shipBy],
  [pendingFilter, { CONTACT: 'R&D' }, ',contactName=R%26D'],
  [pendingFilter, { CONTACT: 'Ann', SHIP_BY_DATE: shipBy, CREATED_DATE: created }, `${created},${shipBy},contactName=Ann`],
  [pickingFilter, { WAREHOUSE: 'Shed #2', PICK_STATUS: 'PICKED' }, ',picklistStatus=PICKED,warehouse.name=Shed%20%232'],
  [packAndShipFilter, { WAREHOUSE: 'A+B' }, 'warehouse.name=A%2BB,'],
  [packAndShipFilter, { WAREHOUSE: 'A', SHIP_BY_DATE: shipBy }, `warehouse.name=A,${shipBy}`],
  [packAndShipFilter, { SHIP_BY_DATE: shipBy }, shipBy],
])('filter text %#', (filterOf, values, text) => expect(filterOf(values)).toBe(text));

test('the pending documents tell whether their goods are there, and are filtered by contact and by days', async () => {
  await open('pending');
  await waitFor(() => expect(textOf(`pending_${order('WEB-110').code}`)).toMatch(/WEB-110.*Backwater Resorts.*Sales order.*In stock.*Ship by:/));
  expect(textOf(`pending_${order('WEB-111').code}`)).toMatch('Short of stock');
  // WEB-109 is already on a pick list. A later test voids that list and finds the document here
  // again.
  expect(screen.queryByText('WEB-109')).toBeNull();
  const list = 'v1/reports/document/sales/details?limit=20&page=0&query=fulfillmentType=NONE&sort=documentDate&sortDir=DESC';
  expect(lastAsked(pendingRequest)).toBe(list);

  // Applying an untouched filter must not ask again, so the count stays at one.
  await tap('filterAction', 'applyFilter');
  expect(suite.sent(pendingRequest)).toHaveLength(1);

  await tap('filterAction', 'filter_CONTACT', 'filterItemTouchable_Backwater Resorts', 'applyFilter');
  // Each row is turned into whether it names the contact, so a single false means that a stranger
  // got through.
  await waitFor(() => expect(rows('pending').map((row) => row.textContent?.includes('Backwater Resorts'))).not.toContain(false));

  // The same day is tapped twice, as the start and as the end, which gives a range of one day.
  await tap('filterAction', 'filter_CREATED_DATE', `calendarDay_${today()}`, `calendarDay_${today()}`);
  const day = formatDate(new Date(), 'DD MMM');
  await screen.findByText(`${day}-${day}`);
  await tap('applyFilter');
  // The contact chosen in the step before still holds, so days and contact go out together. The
  // signs > and < arrive encoded, the equals signs and commas don't.
  const filter = `documentDate%3E=${today()},documentDate%3C=${today()},contactName=Backwater%20Resorts`;
  await waitFor(() => expect(lastAsked(pendingRequest)).toBe(`${list}&filter=${filter}`));

  await tap('filterAction', 'resetFilter');
  await screen.findByText('WEB-111');
  expect(textOf('filter_CONTACT')).toMatch('Select');
});

test('the copy of the whole list is offered without a connection, but never for a filter', async () => {
  await signIn(suite, 'india');
  const repository = new PickPackShipRepo();
  await repository.getPickingList(0, '');
  // The filtered list is fetched online too. Otherwise its missing copy would prove nothing, since
  // there would have been no answer to keep.
  await repository.getPickingList(0, ',picklistStatus=READY_TO_PICK');
  goOffline();
  const [filtered, whole] = [vi.fn(), vi.fn()];
  await repository.getPickingList(0, ',picklistStatus=READY_TO_PICK', filtered);
  await repository.getPickingList(0, '', whole);
  // Waits for the whole list, which was asked for last. Only after its copy has come is it telling
  // that the filtered one brought none.
  await waitFor(() => expect(whole.mock.calls[0]?.[0].content).toHaveLength(9));
  expect(filtered).not.toHaveBeenCalled();
});

test('a page that failed is asked for again, and nothing is asked for after the last row', async () => {
  await signIn(suite, 'india');
  const packed = engine().consignment({ documentCode: order('WEB-105').code, documentType: 'SALES_ORDER' });
  // With the 3 rows already there, 17 copies make 20, which fill two pages of 10 exactly. Each
  // copy needs a code of its own to count as a row.
  for (let copy = 0; copy < 17; copy++) engine().consignments.add({ ...packed, documentCode: `COPY-${copy}` });
  const presenter = new PackListPresenter({}).prepare({ values: {} });
  presenter.setOpen(false);
  const rests = () => waitFor(() => expect(presenter.list.get().waiting).toBeUndefined());
  presenter.ask();
  await rests();
  // Only one request fails, the one for the second page.
  suite.failNext('GET v1/inventories/ship-list', { status: 500 });
  for (let scroll = 0; scroll < 3; scroll++) {
    presenter.next();
    await rests();
  }
  // The first scroll asks for page 1 and fails, the second asks for page 1 again, and the third
  // finds the list complete and sends nothing. That gives 0, 1, 1 and no page 2.
  expect(suite.sent('GET v1/inventories/ship-list').map(({ path }) => path.match(/page=(\d)/)?.[1])).toEqual(['0', '1', '1']);
  // Twenty different codes show that the failed page left no gap.
  expect(new Set(presenter.list.get().rows.map(({ documentCode }) => documentCode)).size).toBe(20);
});

test('a pick list is offered again only as it was picked, is printed, and voided unless packing has begun', async () => {
  const printer = watchPrinter();
  await open('picking');
  const { code, ppsDocuments } = pickListOf('WEB-109');
  await tapIn(`pickList_${code}`, 'pick');
  await returnsTo('PickDetailScreen');
  // The next answer is held back, so the test can look at the list while its reload is still under
  // way.
  const newest = suite.holdNext('GET v1/inventories/pick-list');
  const params = navigationRef.getCurrentRoute()?.params as ScreenProps<'PickDetailScreen'>['route']['params'];
  // Calls what the detail screen was given for reporting a change, though nothing has been picked
  // here.
  act(() => params.refreshData?.());
  expect(rows('pickList'), 'a list that failed meanwhile would be told of above the form').toHaveLength(9);
  act(() => navigationRef.goBack());
  // One row of nine is gone although the answer is still held, so the list hides it without
  // waiting for the server.
  await holds('pickList', 8);
  // Nothing was saved, so the released answer still contains the pick list. Its row returns, and
  // actOn waits for it.
  newest.release();
  await actOn(`pickList_${code}`, 'Print');
  await waitFor(() => expect(printer).toHaveBeenCalledOnce());
  expect(suite.sent('POST v1/inventories/pick-list/print')[0]?.body).toEqual([code]);

  // Follows the first product of the pick list. Voiding frees what the list had set aside: 16
  // reserved before, 14 after, so 2 pieces.
  const reserved = () => new Ledger(suite.records, tenantId()).reserved(found(ppsDocuments[0]?.ppsDocumentItems[0]).productCode);
  expect(reserved()).toBe(16);
  await actOn(`pickList_${code}`, 'Void');
  await holds('pickList', 8);
  expect(reserved()).toBe(14);

  // Packing has begun for WEB-105: its row offers neither picking nor printing, and its void ends
  // in a message.
  const packed = `pickList_${pickListOf('WEB-105').code}`;
  expect(within(screen.getByTestId(packed)).queryByTestId('pick')).toBeNull();
  await tapIn(packed, 'more');
  expect(screen.queryByTestId(choice('Print'))).toBeNull();
  await tap(choice('Void'));
  await answer('That did not work.');

  await tap(tabs.pending);
  await screen.findByText('WEB-109');
});

test('the packing tab offers what each status allows', async () => {
  await open('packing');
  const row = (number: string) => `pack_${order(number).code}`;
  await holds('pack', 3);
  expect(textOf(row('WEB-105'))).toMatch(/PackedCartons: 2Created \d\d \w{3} \d{4}Ship by/);

  // The failure holds for one request. The first attempt shows the server's own words and leaves
  // the row, the second goes through and brings 3 rows down to 2.
  suite.failNext('PATCH v1/inventories/documents/pick-pack-ship', { status: 400, body: { message: 'The dock is closed.' } });
  await actOn(row('WEB-105'), 'Ready to ship');
  await answer('The dock is closed.');
  await actOn(row('WEB-105'), 'Ready to ship');
  await holds('pack', 2);

  // A void in this tab keeps the row and sets it back to 'Ready to pack', from where it can be
  // packed again.
  await actOn(row('WEB-106'), 'Void');
  await waitFor(() => expect(textOf(row('WEB-106'))).toMatch(/Ready to packCreated/));
  await tapIn(row('WEB-106'), 'pack');
  await returnsTo('PackItemScreen');
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ documentType: 'SALES_ORDER', documentId: order('WEB-106').code });
});

test('a filter by warehouse and status holds until it is reset, or the tab is left', async () => {
  await open('shipping');
  await holds('ship', 4);
  // Taken from the records, so the filter is certain to offer this warehouse.
  const { name } = found(engine().consignments.rows[0]).warehouse;
  await tap('filterAction', 'filter_WAREHOUSE', `filterItemTouchable_${name}`, 'filter_SHIP_STATUS', 'filterItemTouchable_Shipped', 'applyFilter');
  await holds('ship', 1);
  // The status travels in the query and the warehouse in the filter, with the comma that
  // packAndShipFilter puts after it.
  expect(lastAsked('GET v1/inventories/ship-list')).toBe(
    `v1/inventories/ship-list?limit=10&page=0&query=status=SHIPPED&filter=warehouse.name=${encodeURIComponent(name)},`,
  );
  await tap('filterAction', 'resetFilter');
  expect(screen.queryByTestId('resetFilter')).toBeNull();
  await holds('ship', 4);

  await tap('filterAction', 'filter_SHIP_STATUS', 'filterItemTouchable_Shipped', 'applyFilter');
  // This is the one shipped row that the filter lets through, so voiding it leaves an empty list.
  await actOn(`ship_${order('WEB-101').code}`, 'Void');
  await comesToShow('EmptyViewText', 'There is nothing to ship.');
  // Leaving the tab and coming back drops the filter, and the 3 rows left of 4 appear.
  await tap(tabs.packing, tabs.shipping);
  await holds('ship', 3);
});

test('voiding a shipping gives the goods back, and sends the whole row', async () => {
  await open('shipping');
  const { code } = order('WEB-101');
  const { productCode } = found(pickListOf('WEB-101').ppsDocuments[0]?.ppsDocumentItems[0]);
  const ledger = new Ledger(suite.records, tenantId());
  // Noted before the void, since the test is about the change: 2 pieces come back, whatever the
  // stock was.
  const held = ledger.quantity(productCode);
  expect(order('WEB-101').fulfillmentStatus).toBe('FULLY_FULFILLED');

  await actOn(`ship_${code}`, 'Void');
  await holds('ship', 3);
  // Two empty objects demand exactly two packages and say nothing of what is in them. They show
  // that the row was sent with its cartons and not just by its code.
  expect(suite.sent('PUT v1/inventories/ship-list/void')[0]?.body).toMatchObject([{ documentCode: code, status: 'SHIPPED', shipmentPackages: [{}, {}] }]);
  expect([ledger.quantity(productCode) - held, ledger.reserved(productCode), order('WEB-101').fulfillmentStatus]).toEqual([2, 18, 'UNFULFILLED']);
});

// Each case names the tab, the prefix of its rows, a document and the request that voids it. The
// document moves on after the screen has loaded, so the user acts on a row that is out of date.
test.each([
  ['picking', 'pickList', 'WEB-109', 'PUT v1/inventories/pick-list/void'],
  ['packing', 'pack', 'WEB-106', 'PUT v1/inventories/pack-list/void'],
  ['shipping', 'ship', 'WEB-104', 'PUT v1/inventories/ship-list/void'],
] as const)('in %s, a void takes back nothing that a colleague has done since', async (tab, kind, number, request) => {
  await open(tab);
  const list = pickListOf(number);
  const row = `${kind}_${kind === 'pickList' ? list.code : order(number).code}`;
  await screen.findByTestId(row);
  // A pick list holds its documents itself, whereas for packing and shipping the consignment is
  // looked up. The packages are split off because the engine's calls below take them in different
  // ways.
  const { shipmentPackages = [], ...document } = found(kind === 'pickList' ? list.ppsDocuments[0] : engine().consignment(found(list.ppsDocuments[0])));
  // The engine changes the record directly, without a request from the app, so the row on screen
  // still shows the earlier stage.
  if (kind === 'pickList') {
    const ppsDocumentItems = document.ppsDocumentItems.map((item) => ({ ...item, pickedQuantity: item.quantity }));
    engine().savePickList(list.id, { ...list, status: 'PICKED', ppsDocuments: [{ ...document, status: 'PICKED', ppsDocumentItems }] });
  }
  if (kind === 'pack') engine().pack({ ...document, status: 'PACKED', shipmentPackages }, false);
  if (kind === 'ship')
    engine().ship(
      document,
      shipmentPackages.map((carton) => ({ ...carton, status: 'SHIPPED' })),
    );
  // The search may not know what is shipped; the list does.
  if (kind === 'ship') suite.failNext(/ship-list.*search=/, { status: 200, body: { content: [] } });

  await actOn(row, 'Void');
  await answer('nothing was voided');
  // The void must notice the change before it sends anything.
  expect(suite.sent(request)).toEqual([]);
  // Looks at the markup and not the text, because 'Picked' is matched in double quotes, while the
  // other two are matched as the full text of an element.
  await waitFor(() => expect(screen.getByTestId(row).outerHTML).toMatch(/"Picked"|>Packed<|>Shipped</));
  // The row now shows the newer status, so the same action is meant for what the user sees, and
  // this time it is sent.
  await actOn(row, 'Void');
  await waitFor(() => expect(suite.sent(request)).toHaveLength(1));
});

test.each([
  ['Print packing slip', 'pack-list', 'No packing slip could be printed'],
  ['Print shipping labels', 'ship-list', 'No shipping labels could be printed'],
])('%s has its message, and outlasts an old token', async (action, path, message) => {
  const printer = watchPrinter();
  // The spy only watches: the real download still runs, and its arguments can be read afterwards.
  const download = vi.spyOn(files, 'download');
  onTestFinished(() => download.mockRestore());
  await open('shipping');
  const { code } = order('WEB-104');
  suite.failNext(`POST v1/inventories/${path}/print`, { status: 500 });
  await actOn(`ship_${code}`, action);
  await answer(message);
  expect(printer).not.toHaveBeenCalled();

  // The token is refused once. A single tap must still end in one printout, so the request is
  // repeated without the user's doing.
  suite.failNext(`POST v1/inventories/${path}/print`, { status: 401 });
  await actOn(`ship_${code}`, action);
  await waitFor(() => expect(printer).toHaveBeenCalledOnce());
  // The last request is the repeated one, and it must carry the same document.
  expect(suite.sent(`POST v1/inventories/${path}/print`).at(-1)?.body).toEqual([{ documentCode: code, documentType: 'SALES_ORDER' }]);
  expect(download.mock.lastCall?.[2]).toMatchObject({ Accept: 'application/json, text/plain, */*' });
});

test('nothing is fetched for printing while the storage is refused', async () => {
  await signIn(suite, 'india');
  const oldAndroid = vi.spyOn(permissions, 'ask').mockResolvedValue('denied');
  onTestFinished(() => oldAndroid.mockRestore());
  expect((await new PickPackShipRepo().getPrintDocument([pickListOf('WEB-109').code])).error?.code).toBe(5001);
  // No request at all may have gone out, so the permission has to be asked for before the
  // fetching.
  expect(suite.seen).toEqual([]);
});

test('the pending list refreshes a while after a pick list was generated, unless it has closed', () => {
  vi.useFakeTimers();
  const presenter = new PendingPickListPresenter({}).prepare({ values: {} });
  // A promise that never settles keeps answers out of the test, which only counts how often a page
  // is asked for.
  const asked = vi.spyOn(presenter, 'getPage').mockReturnValue(new Promise(() => {}));
  presenter.refreshPendingPickListOnUpdate();
  vi.advanceTimersByTime(2000);
  presenter.refreshPendingPickListOnUpdate();
  expect(asked).not.toHaveBeenCalled();
  // The clock now stands at 2500 ms: the first wait is over, while the second, begun at 2000,
  // still runs. Closing here must cancel it, so at 5000 ms the page has been asked for just once.
  vi.advanceTimersByTime(500);
  presenter.setOpen(false);
  vi.advanceTimersByTime(2500);
  expect(asked).toHaveBeenCalledOnce();
});
