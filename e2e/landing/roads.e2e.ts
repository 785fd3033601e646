/*
 * Checks where the app's buttons, tiles and rows lead, and which of them each kind of person gets.
 * A road holds the taps, the route they should open and, where it matters, its parameters. The
 * function follow takes one road and makes sure that the visit ends where it began, which lets the
 * tests take many roads in a row on the same visit. The tables here and in ./roads say what is
 * expected, and their order counts wherever a list drawn by the app is compared with them.
 */
import { expect } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import type { DemoPersonName } from '../../suite/demo/demo';
import { viewing } from '../documentViewer/viewing';
import { inspectGood } from '../guide/inspect';
import { test } from '../guide/test';
import type { Visit } from '../guide/Visit';
import { signedIn } from '../guide/way';
import { type Road, settings, tabletMessages, tiles, titleBar } from './roads';

test.use({ trace: 'off' });

/**
 * The click event is sent straight to the element, without Playwright's checks that it is visible
 * and uncovered. The visit rests after each tap, because the next target may only exist once the
 * screen has changed.
 */
async function tap(visit: Visit, ...targets: string[]) {
  for (const target of targets) {
    await (await visit.find(target)).dispatchEvent('click');
    await visit.rest();
  }
}

/** The road opens its screen, nothing goes wrong there, and back leads to where it began. */
function follow(visit: Visit, [taps, route, params]: Road, take = () => tap(visit, ...taps)) {
  return test.step(taps.join(', '), async () => {
    const before = await visit.shownRoutes();
    await take();
    // The opened screen is the one whose key wasn't shown before. The part of the key before the
    // first dash is the route's name, so a key such as 'ThermalPrinter-a1' counts as
    // 'ThermalPrinter'.
    const opened = (await visit.shownRoutes()).find((key) => !before.includes(key));
    expect(opened?.split('-')[0]).toBe(route);
    if (params) expect(await visit.paramsOf(opened)).toMatchObject(params);
    await expect(visit.page.getByRole('alertdialog')).toHaveCount(0);
    await inspectGood(visit);
    // Nothing in this function goes back, so inspectGood must have left the opened screen by now.
    // The next road relies on it.
    expect(await visit.shownRoutes()).toEqual(before);
  });
}

const names = tiles.map(([[name = '']]) => name);
/**
 * Filtering keeps the order of the tiles, which the comparison with the drawn ones needs.
 */
const allBut = (...hidden: string[]) => names.filter((name) => !hidden.includes(name));
const ofFirms = ['Team', 'Clients'];
const ofStaff = ['Attendance', 'Leave', 'Expense claims', 'Pay stubs'];
const ofHr = ['Payroll', 'Hiring', 'Shifts'];
const toChange = ['Warehouses', 'Document scanner', 'Pick, pack and ship', 'Document designer', 'Settings', 'Organization info', 'Users'];
const booksOfClient = allBut(...ofFirms, ...ofStaff, ...ofHr, 'Sales orders', 'GST', 'Document designer', 'Settings', 'Organization info', 'Users');

/** An owner opens only what the first one hasn't got. */
const homes: [person: DemoPersonName, sees: string[], opens?: string[], client?: string][] = [
  ['india', allBut(...ofFirms, 'Tax', 'Shifts')],
  ['unitedStates', allBut(...ofFirms, 'Sales orders', 'GST'), ['Tax', 'Shifts']],
  ['bookkeeper', allBut(...ofHr, 'Sales orders', 'GST', 'Tax'), ofFirms],
  ['bookkeeper', booksOfClient, booksOfClient, 'Harbor Bikes'],
  ['auditor', allBut(...ofFirms, ...ofStaff, ...ofHr, ...toChange, 'Tax')],
  ['employee', ['Manufacturing', ...ofStaff]],
];

for (const [person, sees, opens = sees, client] of homes) {
  test(`the tiles of ${person}${client ? ` in the books of ${client}` : ''}`, async ({ guide }) => {
    const visit = await guide.walk(client ? signedIn(person).tap('appsMenuAction', 'drawerTenantsToggle', client) : signedIn(person));
    const { page } = visit;
    const seen: string[] = [];
    // Leave stands for the tiles of the PEOPLE app: whoever should see it gets both apps visited,
    // the others only BOOKS.
    for (const app of sees.includes('Leave') ? ['BOOKS', 'PEOPLE'] : ['BOOKS']) {
      await tap(visit, 'appsMenuAction', `drawerApp_${app}`);
      // Each tap can bring up another such button, so this goes on until none is left.
      while (await page.getByLabel('Show more').count()) await tap(visit, 'Show more');
      const drawn = await page.getByTestId(/^appGridItem_/).evaluateAll((all) => all.map((tile) => tile.lastElementChild?.textContent ?? ''));
      seen.push(...drawn);
      // A road is followed while its own app is open, since the tiles of the other app aren't
      // drawn then.
      for (const road of tiles) if (drawn.some((name) => name === road[0][0] && opens.includes(name))) await follow(visit, road);
    }
    expect(seen).toEqual(sees);
  });
}

test("the home's title bar and menu", async ({ guide }) => {
  const visit = await guide.walk(signedIn());
  for (const road of titleBar) await follow(visit, road);
});

test('the rows of the settings', async ({ guide }) => {
  // Rows that both persons have are followed once, for the first of them.
  const taken = new Set<string>();
  for (const person of ['india', 'unitedStates'] as const) {
    const visit = await guide.walk(signedIn(person).tile('Settings'));
    // Rows that contain an input are left out, so they need no road in the table.
    const rows = await visit.page
      .getByTestId(/^setting_/)
      .evaluateAll((all) => all.filter((row) => !row.querySelector('input')).map((row) => row.dataset.testid ?? ''));
    for (const road of settings) if (rows.some((row) => row === road[0][0] && !taken.has(row))) await follow(visit, road);
    for (const row of rows) taken.add(row);
  }
  // A set keeps the order in which rows were added: first those of 'india', then those that only
  // 'unitedStates' has. The table of settings must be in the same order.
  expect([...taken]).toEqual(settings.map(([[row]]) => row));
});

for (const person of ['india', 'employee'] as const) {
  test(`the messages of the tablet's dashboard, for ${person}`, async ({ guide }) => {
    const visit = await guide.walk(signedIn(person), 'tablet');
    const dashboard = visit.page.frameLocator('[data-testid=webPage]');
    for (const road of tabletMessages) {
      await follow(visit, road, async () => {
        // The click happens inside the frame, and the app reacts to it in its own time. Without
        // waiting for the routes to change, follow could look for the new screen too early.
        const before = await visit.shownRoutes();
        await dashboard.getByTestId(road[0].join()).click();
        await expect.poll(() => visit.shownRoutes()).not.toEqual(before);
        await visit.rest();
      });
    }
  });
}

const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;
const more = 'More actions';
/**
 * The type is that of the document to be written, not of the one being viewed: 'Generate invoice'
 * on a quotation must open the editor with the type of a sales invoice.
 */
const editor = (type: string, ...taps: string[]): Road => [taps, 'AddDocumentScreen', { type }];
const recurrence = (documentType: string, ...before: string[]): Road => [[...before, 'Set as recurring'], 'DocumentRecurrenceScreen', { documentType }];

/** An open document of each type: where the owner can go from it, and all that the auditor can tap. */
const documents = [
  {
    type: Quotation,
    values: { memo: 'Prices hold while stocks last.' },
    roads: [
      editor(Quotation, 'quotationViewActionsHeaderRightButtonAction'),
      editor(Quotation, 'quotationViewCopy'),
      editor(SalesInvoice, 'Generate invoice', 'Invoice only'),
      editor(SalesOrder, 'Generate sales order', 'Sales order only'),
      recurrence(Quotation),
      [['Print', 'Print with the document designer'], 'DocumentDesignerStack'],
      [['Print', 'Receipt printer'], 'ThermalPrinter', { type: Quotation }],
      [['Share', 'Share with the document designer'], 'DocumentDesignerStack'],
    ],
    auditor: ['Print', 'Share', 'Recurrence'],
  },
  {
    type: SalesOrder,
    values: { status: 'OPEN' },
    roads: [
      [['salesOrderViewFRG', 'Direct'], 'FRGStack', { isTypeFulfill: true }],
      editor(PurchaseOrder, 'salesOrderViewFRG', 'Drop ship', 'OK'),
      editor(SalesInvoice, 'Generate invoice', 'Partial invoice'),
    ],
    auditor: ['Print', 'Share'],
  },
  {
    type: SalesInvoice,
    values: { paymentStatus: 'PARTIAL' },
    roads: [
      [['invoiceViewDocumentAction'], 'ReceivePaymentScreen'],
      [['invoiceViewPayment'], 'PaymentItemDetailScreen'],
      [['invoiceViewFRGDetails'], 'FRGDetailsStack', { documentType: SalesInvoice }],
      [[more, 'Apply credit note'], 'ApplyNoteScreen', { type: SalesInvoice }],
      [[more, 'Apply advance payment'], 'ApplyPaymentScreen', { data: { documentType: SalesInvoice } }],
      [[more, 'Sales return'], 'ReturnsStack', { documentType: SalesInvoice }],
      [[more, 'Offset against a bill'], 'DocumentOffsetScreen', { data: { documentType: SalesInvoice } }],
      recurrence(SalesInvoice, more),
    ],
    auditor: ['Share', 'AdvancePayment', 'Return', 'DocumentOffset', 'Payment'],
  },
  {
    type: PurchaseOrder,
    values: { billed: false, draft: false },
    roads: [[['purchaseOrderViewFRG'], 'FRGStack', { isTypeFulfill: false }], editor(Bill, 'Generate bill', 'Bill only'), recurrence(PurchaseOrder, more)],
    auditor: ['Share', 'Recurrence'],
  },
  {
    type: Bill,
    values: { purchaseInvoiceType: 'INVENTORY', paymentStatus: 'PENDING' },
    roads: [
      [['purchaseInvoiceViewDocumentAction'], 'MakePaymentScreen'],
      [[more, 'Apply debit note'], 'ApplyNoteScreen', { type: Bill }],
      [[more, 'Apply prepayment'], 'ApplyPaymentScreen', { data: { documentType: Bill } }],
      [[more, 'Offset against an invoice'], 'DocumentOffsetScreen', { data: { documentType: Bill } }],
    ],
    auditor: ['Share'],
  },
  {
    type: ExpenseBill,
    values: { documentSequenceCode: 'RENT-114' },
    roads: [[['expenseInvoiceViewDocumentAction'], 'MakePaymentScreen'], editor(ExpenseBill, 'expenseInvoiceViewCopy')],
    auditor: ['Share'],
  },
] satisfies { type: string; values: object; roads: Road[]; auditor: string[] }[];

for (const { type, values, roads, auditor } of documents) {
  test(`the actions of the viewer, for a document of type ${type}`, async ({ guide }) => {
    const visit = await guide.walk(viewing(signedIn(), type, values));
    for (const road of roads) await follow(visit, road);

    const { page } = await guide.walk(viewing(signedIn('auditor'), type, values));
    // Leaves out disabled buttons and those of the header that lead back. The header's right
    // button still counts, so an auditor who could tap it would fail the test.
    const buttons = page.getByRole('button', { disabled: false }).and(page.getByTestId(/View(?!ActionsHeader(Back|Left))/));
    // The pattern cuts everything up to the last 'View', so 'quotationViewPrint' becomes 'Print'.
    expect(await buttons.evaluateAll((all) => all.map((button) => button.dataset.testid?.replace(/.*View/, '')))).toEqual(auditor);
  });
}
