/*
 * These tests drive the list and dashboard screens through what a user taps and reads, against a
 * simulated server whose records and received requests can be inspected. Each test signs in before
 * it opens a route, because both the screens and `stored()` depend on the selected tenant.
 * Failures and changed records are set up before the step that should meet them. The document and
 * editor routes are replaced by an empty component, so navigation ends there and `handed()` can
 * read what was passed on.
 */
import { cleanup, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { documentsOf } from '@/../suite/engines/documents';
import { answer, back, choice, goOffline, isAt, opener, rightButton, shown, tap, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { navigationRef } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { documentListScreens } from './routes';

const { suite } = useSuite();
const Elsewhere = () => null;
const open = await opener({ ...documentListScreens, ViewDocumentScreen: Elsewhere, AddDocumentScreen: Elsewhere, AddDocumentStack: Elsewhere });

/**
 * Finds drafts and saved documents alike. The query gives an empty array instead of throwing, so
 * waiting for a count can start before the first row is drawn.
 */
const rows = () => screen.queryAllByTestId(/^documentItem_/);
const comesToRows = (count: number) => waitFor(() => expect(rows()).toHaveLength(count));
// Without a layout the end of a list is always near, so further pages come by themselves.
const drafts = () => rows().filter(({ textContent }) => textContent?.startsWith('Draft'));
const comesToDrafts = (count: number) => waitFor(() => expect(drafts()).toHaveLength(count));
const handed = () => navigationRef.getCurrentRoute()?.params;
/**
 * The tenant is read at each call, so this needs a finished sign-in. Tests change the returned
 * records in place, before the screen asks for them.
 */
const stored = () => documentsOf(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0).rows;
/**
 * The query string of the latest matching request, or an empty string if there was none. It is
 * decoded so that conditions inside `query=` can be compared as plain text.
 */
const lastAsked = (path: RegExp) => decodeURIComponent(suite.sent(path).at(-1)?.path.split('?')[1] ?? '');
/**
 * Fixed to the first page: further pages that load by themselves neither replace the last request
 * nor add to a count of reloads.
 */
const invoices = /GET v1\/invoices\/sales[^?]*\?limit=\d+&page=0/;

test('sort, filter and search make the request; drafts stand on top, but not in a search; a failure keeps the rows', async () => {
  await signIn(suite, 'india');
  open('AllInvoicesScreen');
  await comesToDrafts(1);
  expect(rows()[0]?.textContent).toMatch(/^Draft/);
  expect(lastAsked(invoices)).toBe('limit=10&page=0&sort=salesInvoiceDate&sortDir=desc');

  await tap('leftAction', 'sortByAmount', 'sortChoice_1');
  await waitFor(() => expect(lastAsked(invoices)).toBe('limit=10&page=0&sort=totalAmount&sortDir=asc'));
  await isAt('AllInvoicesScreen');
  // Armed before the tap, since closing the chip sends the request that has to fail.
  suite.failNext(invoices, { status: 422, body: { message: 'Not now.' } });
  await tap('titleCloseChipClose');
  await answer('Not now.');
  // A page has ten documents, so more than ten rows means that the earlier ones are still there.
  expect(rows().length).toBeGreaterThan(10);

  await tap('centerAction', 'filterRecurringSelectTextAction', choice('Recurring only'), 'filterApply');
  await comesToRows(2);
  // `rows()` counts drafts too, so a draft kept beside the found invoice would make two.
  await type('searchBar', 'S-00');
  await comesToRows(1);
  expect(lastAsked(invoices)).toBe('limit=10&page=0&query=recurring=true&search=S-00');
});

test('an approver is told why a decision was refused; a draft is edited with its rules, and deleted', async () => {
  await signIn(suite, 'unitedStates');
  open('AllInvoicesScreen');
  await comesToDrafts(3);
  // Fails one request: the first approval is refused, the second goes through.
  suite.failNext(/^PUT .*record/, { status: 422, body: { message: 'The books are closed.' } });
  // The row is remembered by its id, since the text by which it was found can change once the
  // decision is made.
  const waiting = screen.getByText(/^Pending for approval/).closest<HTMLElement>('[role=button]')?.dataset.testid ?? '';
  await tap(waiting, choice('Approve'));
  await answer('The books are closed.');
  await tap(waiting, choice('Approve'));
  // The list came when it was opened, after the refusal and after the decision.
  await waitFor(() => expect(suite.sent(invoices)).toHaveLength(3));
  await isAt('AllInvoicesScreen');
  await tap(waiting, choice('Approval/Rejection History'));
  expect(screen.getByTestId('approvalHistoryItem').textContent).toMatch(/Level1.*maya@harborbikes.example.*APPROVED/);
  // The history has to be closed first, as the next tap is meant for the list beneath it.
  await tap('Done', waiting, choice('Delete'));
  await answer('Delete Record', 'Yes');
  await comesToDrafts(2);

  await tap(rows()[0]?.dataset.testid ?? '', choice('Edit'));
  // `[{}]` asks for exactly one rule, whatever it holds.
  expect(handed()).toMatchObject({ type: '01-002', approvalConditions: [{}], recordId: expect.any(String), document: { documentType: 'SALES_INVOICE' } });
  expect(handed()).not.toHaveProperty('document.contactName');
});

test('an expense bill opens as one, also when another bill has its number', async () => {
  await signIn(suite, 'india');
  // With one number shared by all documents, the number cannot tell the bills apart; the code
  // still can.
  for (const document of stored()) document.documentSequenceCode = '1';
  open('AllPurchaseInvoicesScreen');
  const code = stored().find(({ purchaseInvoiceType }) => purchaseInvoiceType === 'EXPENSE')?.code;
  await tap(`documentItem_${code}`);
  expect(handed()).toMatchObject({ type: '01-003-2', code });
});

test('a new bill asks its kind; rules that did not load are handed on as absent', async () => {
  await signIn(suite, 'india');
  suite.failNext(/books_vexa_approval/, { status: 500 });
  open('AllPurchaseInvoicesScreen');
  await screen.findAllByTestId(/^documentItem_/);
  await tap(rightButton, choice('Expense bill'));
  // An empty array would not match here, which keeps "did not load" apart from "there are no
  // rules".
  expect(handed()).toMatchObject({ type: '01-003-2', saveAsDraft: false, approvalConditions: undefined });
});

test('the dashboard asks by days again on the return from a list of this month', async () => {
  await signIn(suite, 'india');
  open('InvoiceDashBoardScreenNew');
  await screen.findByTestId('chartBar_Feb');
  await tap('segment_2', 'dashboardTile_0');
  await isAt('AllInvoicesScreen');
  expect(handed()).toMatchObject({ segment: 2, invoicesListType: 0 });
  await tap(back);
  // The whole sequence is compared: MONTH on opening, DAY after the segment is chosen, DAY again
  // on the return. A return that asks nothing, or falls back to months, fails.
  await waitFor(() => expect(suite.sent(/overview/).map(({ path }) => path.match(/interval=(\w+)/)?.[1])).toEqual(['MONTH', 'DAY', 'DAY']));
});

test('a tile opens its documents, the filter shows their status, and "All" clears it', async () => {
  await signIn(suite, 'india');
  open('InvoiceDashBoardScreenNew');
  await screen.findByTestId('chartBar_Feb');
  // Label and figure are joined without a space, as in "Overdue7", which gives 7. Without a match
  // the count is NaN, which no number of rows equals.
  const count = Number(screen.getByTestId('dashboardTile_0').textContent?.match(/Overdue(\d+)/)?.[1]);
  await tap('dashboardTile_0');
  await isAt('AllInvoicesScreen');
  // The figure on the tile is compared with documents alone, so the drafts on top are subtracted.
  await waitFor(() => expect(rows().length - drafts().length).toBe(count));
  await tap('centerAction');
  expect(shown('filterStatusSelectTextValueText')).toBe('Overdue');
  await tap('filterStatusSelectTextAction', choice('All'), 'filterApply');
  await waitFor(() => expect(lastAsked(invoices)).toBe('limit=10&page=0&sort=salesInvoiceDate&sortDir=desc'));
});

test('what is paid in part stays among the unpaid of a tile when the filter only narrows them', async () => {
  await signIn(suite, 'india');
  open('InvoiceDashBoardScreenNew');
  await screen.findByTestId('chartBar_Feb');
  await tap('dashboardTile_1');
  await isAt('AllInvoicesScreen');
  await tap('centerAction', 'filterRecurringSelectTextAction', choice('Recurring only'), 'filterApply');
  // The tile's condition on the due amount has to survive beside the new one; losing it would list
  // paid invoices as well.
  await waitFor(() => expect(lastAsked(invoices)).toMatch(/query=dueAmount>0\.0001,.*recurring=true/));
});

test('who may not create invoices is not offered to on their dashboard', async () => {
  await signIn(suite, 'auditor');
  open('InvoiceDashBoardScreenNew');
  await screen.findByTestId('chartBar_Feb');
  // Checked after the chart has come, because both queries also give null while nothing is drawn
  // yet.
  expect([screen.queryByTestId(rightButton), screen.queryByTestId('dashboardCreate')]).toEqual([null, null]);
});

test('orders below ten without a date are found', async () => {
  await signIn(suite, 'india');
  const orders = stored().filter(({ documentType }) => documentType === 'SALES_ORDER');
  const [dated] = orders;
  // Ten copies of one order, with the codes SO-0 to SO-9 and neither of the two dates.
  const undated = Array.from({ length: 10 }, (_, place) => ({ ...dated, salesOrderCode: `SO-${place}`, documentDate: undefined, salesOrderDate: undefined }));
  suite.failNext(/GET v1.*page=0/, { status: 200, body: { content: undated, last: false } });
  open('AllSalesOrderScreen');
  await waitFor(() => expect(rows().length).toBeGreaterThan(0));
});

test('offline the dashboard shows its last figures', async () => {
  await signIn(suite, 'india');
  open('InvoiceDashBoardScreenNew');
  await screen.findByTestId('chartBar_Feb');
  await isAt('InvoiceDashBoardScreenNew');
  const figures = screen.getByTestId('dashboardTiles').textContent;
  // Makes sure that there is a figure above zero to compare, or the equality below would prove
  // little.
  expect(figures).toMatch(/Paid[1-9]/);
  // Unmounts the first dashboard, so the figures shown offline cannot come from a component that
  // is still alive.
  cleanup();

  goOffline();
  open('InvoiceDashBoardScreenNew');
  await screen.findByTestId('noInternetAlert');
  await waitFor(() => expect(screen.getByTestId('dashboardTiles').textContent).toBe(figures));
});

test('orders of earlier years can be reached from the empty dashboard', async () => {
  await signIn(suite, 'india');
  // Moved before the dashboard opens, so that it finds no order in the time it covers.
  for (const order of stored()) if (order.documentType === 'PURCHASE_ORDER') order.documentDate = '01-06-2019';
  open('PurchaseOrderDashBoardScreen');
  await screen.findByTestId('emptyDashboard');
  await tap('dashboardTile_0');
  await isAt('AllPurchaseOrdersScreen');
});

test('the draft of a first invoice can be reached from the empty dashboard', async () => {
  await signInFrom(suite, 'MY');
  open('InvoiceDashBoardScreenNew');
  await screen.findByTestId('emptyDashboard');
  await tap('dashboardTile_1');
  await isAt('AllInvoicesScreen');
});
