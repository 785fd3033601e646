/*
 * These tests take a draft from the list to its end, be it saved, approved, rejected or deleted,
 * against simulated server tables. `openWithDraft` signs in, plants a draft and its approval
 * rules, opens the list, and returns helpers that look up the resulting documents or change the
 * draft without the list knowing. The described block runs for five kinds of document, with some
 * tests limited to sales invoices. The three tests after it concern loading, and two of them drive
 * the presenter without a screen.
 */
import { screen, waitFor } from '@testing-library/react';
import { describe, expect, test, vi } from 'vitest';
import { Clerk } from '@/../suite/demo/documents/Clerk';
import { addDraft } from '@/../suite/demo/documents/drafts';
import { trades } from '@/../suite/demo/documents/trades';
import { setApprovalRules } from '@/../suite/engines/approvalRules';
import { documentKinds, type StoredDocument } from '@/../suite/engines/documentKinds';
import { Documents, documentsOf } from '@/../suite/engines/documents';
import { Table } from '@/../suite/engines/tables';
import { answer, choice, isAt, opener, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { cellsOfNewDraft, cellsWithPayload } from '@/features/documents/data/tables/draftRows';
import { decodeDraft } from '@/features/documents/data/tables/payload';
import { documentLists } from './data/listDesigns';
import { questionOf } from './data/listQuestion';
import { DocumentListPresenter } from './list/DocumentListPresenter';
import { documentListScreens } from './routes';

const { suite } = useSuite();
/**
 * The real editor is registered beside the lists, because some tests save the draft there and
 * return.
 */
const open = await opener({ ...documentListScreens, ...documentEditorScreens });

/**
 * The first address is the approver unless a test passes others; the second is the colleague for
 * whose drafts approval is required.
 */
const [asha, ravi] = ['asha@chai.example', 'ravi@chai.example'];
const contacts = { sale: 'Fort Kochi Bakery', purchase: 'Nilgiri Tea Estates' };

describe.each([
  ['QUOTATION', 'AllQuotationsScreen'],
  ['SALES_ORDER', 'AllSalesOrderScreen'],
  ['SALES_INVOICE', 'AllInvoicesScreen'],
  ['PURCHASE_ORDER', 'AllPurchaseOrdersScreen'],
  ['PURCHASE_INVOICE', 'AllPurchaseInvoicesScreen'],
] as const)('a draft of the type %s', (kind, route) => {
  const name = contacts[documentKinds[kind].isSale ? 'sale' : 'purchase'];
  // Looked up anew at each call, since a reload can replace the row. Undefined means that the
  // draft is gone, which several tests wait for.
  const draftRow = () => screen.queryAllByTestId(/^documentItem_/).find(({ textContent }) => textContent?.startsWith(`Draft${name}`));
  // Waits for the row and then for the list to be the current screen, and reads the id last, so
  // that the tap meets the row as it is by then.
  const act = async (action: string) => {
    await waitFor(() => expect(draftRow()).toBeTruthy());
    await isAt(route);
    await tap(draftRow()?.dataset.testid ?? '', choice(action));
  };

  // The order matters: signing in selects the tenant for which the draft and rules are stored, and
  // the list opens last so that its first load finds both.
  async function openWithDraft(approvalStatus: string, person: 'india' | 'auditor' = 'india', approvers: object = { approver: asha }) {
    await signIn(suite, person);
    const clerk = new Clerk(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0, trades.india);
    const deal = { kind, contact: clerk.contact(name), age: 0 };
    const line = clerk.productLine(deal, 'Sulaimani Blend 250 g', 20.2);
    // Guards the later comparison of taxes, which would say nothing if the tax were zero.
    expect(line.taxAmount).toBeGreaterThan(0);
    addDraft(clerk, deal, [line], approvalStatus, 'From the list');
    // `approvers` is spread last, so a test can blank the default approver and give levels
    // instead.
    if (approvalStatus !== 'NOT_REQUIRED') setApprovalRules(suite.records, clerk.tenantId, { field_type: kind, approvalFor: ravi, ...approvers });
    open(route);
    // Compares the beginning of the memo, so a document saved as "From the list, twice" is found
    // too.
    const made = () => clerk.documents.of(kind).filter(({ memo }) => String(memo).startsWith('From the list'));
    // Requires exactly one document with exactly one line, its tax and total as planted, so a
    // second copy fails. Then the draft has to leave the list.
    const isMade = async () => {
      await waitFor(() => expect(made()).toMatchObject([{ [documentKinds[kind].linesKey]: [{ taxAmount: line.taxAmount, totalAmount: line.totalAmount }] }]));
      await waitFor(() => expect(draftRow()).toBeUndefined());
    };
    // Changes the draft on the server while the list still shows the old one. It takes the last
    // row of the table, so no other draft may be added after the planted one. The patch goes into
    // the cells and into the decoded payload, so that the two agree.
    const change = (patch: object) => {
      const table = new Table(suite.records, clerk.tenantId, 'DRAFT');
      const { _id = '', cells = {} } = table.rows.at(-1) ?? {};
      table.replace(_id, cellsWithPayload(table.configuration, { ...cells, ...patch }, { ...decodeDraft(cells[table.columnId('payload')]), ...patch }));
    };
    return { made, isMade, change };
  }

  test('shows its rounded total, is edited twice, and is saved as a document with its taxes', async () => {
    const { made, isMade } = await openWithDraft('NOT_REQUIRED');
    await waitFor(() => expect(draftRow()?.textContent).toMatch(/\.00$/));
    await act('Edit');
    await isAt('AddDocumentScreen');
    await type('remarkTextInput', 'From the list, twice');
    // Without the new rows the list must not seem to have lost it.
    suite.failNext(new RegExp(`^GET .*${documentKinds[kind].path}.*page=0`), { status: 422, body: { message: 'Not now.' } });
    // The first save keeps it a draft; the second, further down, makes the document.
    await tap(rightButton, 'draftButtonAction');
    await answer('Not now.');
    await tap('tryAgain');
    await act('Edit');
    await isAt('AddDocumentScreen');
    await tap(rightButton, 'documentButtonAction');
    await isMade();
    // Nothing is typed in the second edit, so the memo shows that the first edit was really
    // stored.
    expect(made()[0]?.memo).toBe('From the list, twice');
  });

  test('is edited by somebody who may create none, but not made a document', async () => {
    await openWithDraft('NOT_REQUIRED', 'auditor');
    await act('Edit');
    await isAt('AddDocumentScreen');
    await tap(rightButton);
    // Waiting for this button proves that the choice is open; otherwise the missing document
    // button could just mean that nothing is drawn yet.
    await screen.findByTestId('draftButtonAction');
    expect(screen.queryByTestId('documentButtonAction')).toBeNull();
  });

  test('is approved, once the total to which it was changed meanwhile has been seen', async () => {
    const { isMade, change } = await openWithDraft('PENDING_FOR_APPROVAL');
    // The list must hold the old total before it is changed, or the first approval would not be
    // outdated.
    await waitFor(() => expect(draftRow()).toBeTruthy());
    change({ totalAmount: 4321 });
    await act('Approve');
    // The first approval is turned down and the list brings the new total; the second one then
    // decides about the amount that was seen.
    await answer(strings('decision_outdated'));
    await waitFor(() => expect(draftRow()?.textContent).toContain('4,321'));
    await act('Approve');
    await isMade();
  });

  test('is approved at the second level, which a colleague has brought it to since the list came', async () => {
    // Level 1 belongs to the colleague and level 2 to the signed-in user, from index 0 and 1.
    const levels = [ravi, asha].map((approver, index) => ({ level: index + 1, approver: [approver], condition: 'ANY' }));
    const { isMade, change } = await openWithDraft('PENDING_FOR_APPROVAL', 'india', { approver: '', multiApprovalDetails: levels });
    await waitFor(() => expect(draftRow()).toBeTruthy());
    // On the server the draft now stands at level 2, while the list still knows it at level 1.
    // This is the case that `mayHaveBecomeTurn` covers: not the user's turn as listed, but the
    // user decides at another level.
    change({ multiApprovalDetails: { currentLevel: 2, approvalRequiredFor: ravi, approverUsers: { 1: [ravi] } } });
    await act('Approve');
    await isMade();
  });

  test('is approved once, also when the answer to the first approval was lost', async () => {
    const { isMade } = await openWithDraft('PENDING_FOR_APPROVAL');
    // The first approval reaches the server without its answer coming back. The second must not
    // create another document, which `isMade` checks by asking for exactly one.
    suite.failNext(new RegExp(`^POST .*${documentKinds[kind].path}`), 'lost');
    await act('Approve');
    await answer(strings('no_answer_came'));
    await act('Approve');
    await isMade();
  });

  test.runIf(kind === 'SALES_INVOICE')('still waits after a colleague has saved it, and is approved by whoever was just rejecting it', async () => {
    const { made, isMade } = await openWithDraft('PENDING_FOR_APPROVAL');
    await act('Edit');
    await isAt('AddDocumentScreen');
    await tap(rightButton);
    await isAt(route);
    await waitFor(() => expect(draftRow()?.textContent).toContain('Pending for approval'));
    // Saving a draft that waits for approval must not make a document.
    expect(made()).toEqual([]);
    // Holds the rejection back on its way. Waiting for `arrived` ensures that it is under way
    // before the approval starts, and it is released after that.
    const rejection = suite.holdNext(/^PUT .*record/);
    await act('Reject');
    await rejection.arrived;
    await act('Approve');
    rejection.release();
    await isMade();
  });

  test.runIf(kind === 'SALES_INVOICE').each(['lost', 'heard'])(
    'is not deleted by whoever does not know that its document was made (the answer to that: %s)',
    async (answerOfServer) => {
      const { made, isMade, change } = await openWithDraft('PENDING_FOR_APPROVAL');
      await waitFor(() => expect(draftRow()).toBeTruthy());
      // With "lost" the document exists but the user was not told; with "heard" the draft is
      // merely marked as approved on the server. Deleting is refused in both cases, with different
      // messages.
      if (answerOfServer === 'lost') {
        suite.failNext(new RegExp(`^POST .*${documentKinds[kind].path}`), 'lost');
        await act('Approve');
        await answer(strings('no_answer_came'));
      } else change({ approvalStatus: 'APPROVED' });
      await act('Delete');
      await answer('Delete Record', 'Yes');
      // Ends here because no document was made in this case, so `isMade` would wait in vain.
      if (answerOfServer === 'heard') return answer(strings('draft_approved'));
      await answer(strings('draft_already_created', { number: String(made()[0]?.documentSequenceCode) }));
      await isMade();
    },
  );

  test('is rejected, and then deleted', async () => {
    const { made } = await openWithDraft('PENDING_FOR_APPROVAL');
    await act('Reject');
    // A rejected draft stays in the list without its waiting mark until it is deleted.
    await waitFor(() => expect(draftRow()?.textContent).not.toContain('Pending for approval'));
    await act('Delete');
    await answer('Delete Record', 'Yes');
    await waitFor(() => expect(draftRow()).toBeUndefined());
    expect(made()).toEqual([]);
  });
});

test('a list that is reloaded page by page has the drafts as they are by then', async () => {
  await signIn(suite, 'india');
  const tenantId = TokenManager.shared().getSelectedTenant()?.id ?? 0;
  const quotations = new Documents(suite.records, tenantId).of('QUOTATION');
  // Fills up to 20 quotations, which makes two pages of ten. Each copy is a separate object, so
  // the stored documents do not share state.
  for (let count = quotations.length; count < 20; count++) documentsOf(suite.records, tenantId).add(structuredClone(quotations[0] as StoredDocument));
  suite.playLeast();
  const presenter = new DocumentListPresenter({ showApprovalRules() {}, offerActions() {} }, documentLists[AppModules.Quotation]).prepare(questionOf());
  // Waits until no request is outstanding, then checks rows and drafts separately: the added draft
  // changes the second count and leaves the first at 20.
  const comesToHold = (rows: number, drafts: number) =>
    waitFor(() => expect(presenter.list.get()).toMatchObject({ waiting: undefined, rows: { length: rows }, answer: { drafts: { length: drafts } } }));
  presenter.ask();
  await comesToHold(10, 0);
  presenter.next();
  await comesToHold(20, 0);
  const table = new Table(suite.records, tenantId, 'DRAFT');
  // Added after both pages have loaded, so only a reload that asks for the drafts again can show
  // it.
  table.add(cellsOfNewDraft(table.configuration, AppModules.Quotation, {}));
  presenter.reload();
  await comesToHold(20, 1);
});

test("an open list's reload brings the rules of approval as they are by then", async () => {
  await signIn(suite, 'india');
  const showApprovalRules = vi.fn();
  const presenter = new DocumentListPresenter({ showApprovalRules, offerActions() {} }, documentLists[AppModules.SalesInvoice]);
  const load = async () => {
    await presenter.getPage({ ...questionOf(), page: 0, limit: 20 });
    await waitFor(() => expect(presenter.work.get().refreshing).toBe(false));
  };
  // A failed load must not report rules, as an empty set would look like a real answer.
  suite.failNext('books_vexa_approval', { status: 500 });
  await load();
  expect(showApprovalRules).not.toHaveBeenCalled();
  // Two rounds with different approvers: the second would fail if the rules of the first were
  // kept.
  for (const approver of [asha, ravi]) {
    setApprovalRules(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0, { approver });
    await load();
    expect(showApprovalRules.mock.lastCall?.[0]).toMatchObject([{ fields: [{ approver }] }]);
  }
});

test('drafts are listed although the tables did not load with the home, and a list never seems to have none because that fails again', async () => {
  await signIn(suite, 'india');
  // Removed after signing in, so the list has to ask for the tables itself, and that request is
  // made to fail. The message has to appear instead of a list that silently lacks its drafts.
  TokenManager.shared().setTableConfiguration(undefined);
  suite.failNext('crm/core/table', { status: 500, body: { message: 'Out of order.' } });
  open('AllInvoicesScreen');
  await answer('Out of order.');
  await tap('tryAgain');
  expect((await screen.findAllByTestId(/^documentItem_/))[0]?.textContent).toMatch(/^DraftBackwater Resorts/);
});
