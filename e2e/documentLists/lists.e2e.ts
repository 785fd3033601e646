/*
 * Follows a user through the lists of invoices, orders and expenses: the dashboard's chart,
 * filters and the way back, approval by two levels, and the layout on a narrow phone. Most steps
 * find a row by its test id or by the text it begins with, so the state of a document is seen
 * through its row. The approval test changes users within one walk, and they work on the same
 * records. Each test ends either on what the screen shows or on what the demo has stored.
 */
import { expect, type Page } from '@playwright/test';
import { setApprovalRules } from '../../suite/engines/approvalRules';
import { today } from '../../suite/engines/days';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const [back, right] = ['actionsHeaderLeftButtonAction', 'actionsHeaderRightButtonAction'];
const rows = (page: Page) => page.getByTestId(/^documentItem_/);

test('the chart opens on this month and on today', async ({ guide }) => {
  const now = new Date();
  const month = now.toLocaleString('en', { month: 'short' }).toUpperCase();
  // The colon ends the title, so on the first of a month "1:" does not also match the bar of the
  // 10th. Nearly the whole bar has to be in view, which means that the chart has scrolled to it.
  const bar = (page: Page, title: string | number) => expect(page.getByRole('img', { name: new RegExp(`^${title}:`) })).toBeInViewport({ ratio: 0.99 });
  await guide.walk(
    signedIn()
      .open('InvoiceDashBoardScreenNew')
      .do((page) => bar(page, month))
      .tap('segment_2')
      .do((page) => bar(page, now.getDate())),
  );
});

test('from the dashboard to the overdue invoices, narrowed by date and search, into one of them and back', async ({ guide }) => {
  // Going two months back and two forward brings the calendar to today's month again, where the
  // range from the first of the earlier month can be closed. The search then cuts the list to two
  // rows. The viewer covers the list, so one step back shows the rows again and a second one the
  // dashboard.
  await guide.walk(
    signedIn()
      .open('InvoiceDashBoardScreenNew')
      .tap('segment_1', 'dashboardTile_0')
      // A draft, and the three that were due within these months.
      .do((page) => expect(rows(page)).toHaveCount(4))
      .tap('rightAction', 'Previous month', 'Previous month', /^calendarDay_.*-01$/, 'Next month', 'Next month', `calendarDay_${today()}`)
      .do((page) => expect(page.getByTestId('titleCloseChipClose')).toBeVisible())
      .type('searchBar', 'S-00')
      .do((page) => expect(rows(page)).toHaveText([/Days overdue/, /Days overdue/]))
      .tap(/^documentItem_/)
      .do((page) => expect(rows(page).first()).toBeHidden())
      .tap(back)
      .do((page) => expect(rows(page).first()).toBeVisible())
      .tap(back)
      .do((page) => expect(page.getByTestId('segment_1')).toBeVisible()),
  );
});

test('an order waits for its approver, who can not save it past the approval, and decides anew after it was changed', async ({ guide }) => {
  const maya = ['maya@harborbikes.example'];
  // Two levels with the same approver: one approval settles the first level and leaves the order
  // pending for the second.
  const levels = [1, 2].map((level) => ({ level, condition: 'ANY', approver: maya }));
  const rule = { field_type: 'SALES_ORDER', approvalFor: 'sam@harborbikes.example', approver: '', multiApprovalDetails: levels };
  // Looks at the first row alone, so the order under test has to be on top of the list.
  const waits = (page: Page) => expect(rows(page).first()).toContainText('Pending for approval');
  // The author is offered four actions, and approving is not among them. The approver's own edit
  // leaves the order pending, and so does a first approval. After the author's change two more
  // approvals are needed: had the earlier one still counted, a single one would have been enough,
  // and the wait after it would fail. At the end the row no longer begins with the pending text.
  const { demo } = await guide.walk(
    signedIn('secondFactor')
      .given(({ records, tenantId }) => setApprovalRules(records, tenantId, rule))
      .open('AllSalesOrderScreen')
      .tap(right)
      .type('contactField', 'Mission')
      .tap(/^Mission Couriers/, 'addItemButtonAction')
      .type('AddProductItem', 'Commuter')
      .tap(/^Commuter Helmet/, 'addProductScreenActionsHeaderRightButtonAction', right, 'documentButtonAction', 'OK')
      .tap(/^Pending for approval/)
      .do((page) => expect(page.getByTestId(/^bottomActionsItemAction_/)).toHaveText([/Edit/, /History/, /Delete/, /Cancel/]))
      .as('unitedStates')
      .open('AllSalesOrderScreen')
      .tap(/^Pending for approval/, 'Edit', right, 'OK')
      .do(waits)
      .tap(/^Pending for approval/, 'Approve')
      .do(waits)
      .as('secondFactor')
      .open('AllSalesOrderScreen')
      .tap(/^Pending for approval/, 'Edit')
      .type('remarkTextInput', 'In red')
      .tap(right, 'OK')
      .do(waits)
      .as('unitedStates')
      .open('AllSalesOrderScreen')
      .tap(/^Pending for approval/, 'Approve')
      .do(waits)
      .tap(/^Pending for approval/, 'Approve')
      .do((page) => expect(rows(page)).toHaveText([/^S.*Mission Couriers/])),
  );
  // The memo shows that the order that got through is the one with the author's later change.
  expect(demo.first('documents')).toMatchObject({
    documentType: 'SALES_ORDER',
    contactCode: demo.first('contacts', { name: 'Mission Couriers' }).code,
    memo: 'In red',
  });
});

test('a long word in a name stays clear of a sum of a hundred millions, also on a narrow phone', async ({ guide }) => {
  // The long word and the sum of 100,000,000.00 are put on the same payment, so that they compete
  // for the width of one row.
  const expenses = signedIn('unitedStates').given(({ first }) => Object.assign(first('payments/make'), { contactName: 'Northumberland', amount: 1e8 }));
  // The width is set before the list opens, so the rows are laid out for 320 from the start.
  const { page } = await guide.walk(expenses.do((narrow) => narrow.setViewportSize({ width: 320, height: 900 })).open('AllExpenses'));
  const [name, sum] = await Promise.all(['Northumberland', '$ 100,000,000.00'].map((text) => page.getByText(text, { exact: true }).first().boundingBox()));
  // The right edge of the name has to lie left of where the sum begins; touching already fails.
  expect((name?.x ?? 0) + (name?.width ?? 0)).toBeLessThan(sum?.x ?? 0);
});
