/*
 * Lets two editors work on the same stored record, or changes a source while a document is made
 * from it, and checks what a save then merges, asks or refuses. `write` signs in and stores a
 * document, `shared` wraps it in an opener, and `phone` puts a presenter on what that opener
 * reads. Who holds outdated data follows from the order of calls: phones opened before a save know
 * nothing of it. Steps then change the phones, and a save that will ask something is started
 * without awaiting it, so that its alert can be answered meanwhile. The simulated server behind
 * `suite.records` is the state that the phones share, and the expectations read it directly.
 */
import { render, waitFor } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { putForward } from '@/../suite/clock';
import { setApprovalRules } from '@/../suite/engines/approvalRules';
import { contactsOf } from '@/../suite/engines/contacts';
import { Documents, documentsOf } from '@/../suite/engines/documents';
import { Products, productsOf } from '@/../suite/engines/products';
import { Table } from '@/../suite/engines/tables';
import { tcsRatesOf } from '@/../suite/engines/tcs';
import { requestsEnd } from '@/../suite/openRequests';
import { readAlert } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { doubtsSoFar } from '@/core/screen/doubts';
import { TokenManager } from '@/core/session/TokenManager';
import type { Contact } from '@/features/contacts/data/Contact';
import { recordDecision } from '@/features/documents/data/approval/recordDecision';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns, getDocumentLines } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { CRMTableRepository } from '@/features/documents/data/tables/CRMTableRepository';
import { getFormattedDocumentForDraft } from '@/features/documents/data/tables/draftDocuments';
import { cellsWithPayload, draftQuery } from '@/features/documents/data/tables/draftRows';
import { type Draft, decodeDraft } from '@/features/documents/data/tables/payload';
import { DocumentConvertUtils } from '@/features/documentViewer/data/conversion/DocumentConvertUtils';
import { AlertHost } from '@/platform/alert';
import type { AddDocumentParams } from '../data/editorParams';
import { AddDocumentPresenter } from './AddDocumentPresenter';

const { suite } = useSuite();
const { Quotation, SalesOrder, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill } = AppModules;
/** What waits does so for the user's own approval. */
type State = 'document' | 'draft' | 'waiting';

/**
 * Read at each call and not once, because the session has no tenant until `signIn` has run inside
 * `write`.
 */
const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;
/**
 * Takes the first row for the newest: `write` returns its code right after saving. Once another
 * document is created this gives that one, so a test that still needs the earlier row keeps a
 * reference to it first.
 */
const stored = () => documentsOf(suite.records, tenantId()).rows[0];
/**
 * Asks for a draft in the state 'draft' alone. 'waiting' takes the same way as 'document'; what
 * makes it wait is the approval rule that was set beforehand.
 */
const save = (presenter: AddDocumentPresenter, state: State) => presenter.save(state === 'draft', () => ({ code: '', source: 'default' }));
const drafts = () => new Table(suite.records, tenantId(), 'DRAFT');
/**
 * Drafts are taken from the end of their table, unlike `stored`, which takes the first row. The
 * payload is decoded, so expectations can name the fields of the document.
 */
const lastDraft = () => decodeDraft(drafts().rows.at(-1)?.cells[drafts().columnId('payload')]);

/**
 * Makes the signed-in user both the one whose documents need approval and the one who approves, so
 * a single session can play both parts. It needs the session's e-mail address and therefore has to
 * follow `signIn`. The rule stays until `setApprovalRules` is called without one.
 */
function waitForOwnApproval(field_type?: string) {
  const user = TokenManager.shared().getZelkUser()?.email ?? '';
  setApprovalRules(suite.records, tenantId(), { field_type, approvalFor: user, approver: user });
}

/**
 * Fetches the waiting invoices through the repository and picks the one with the id of the table's
 * last row. The cast hides that there may be none: after an approval the result is undefined,
 * which one test expects.
 */
async function waitingInvoice() {
  const rows = (await new CRMTableRepository().getPagedRecordForDraft(draftQuery(drafts().configuration, SalesInvoice))).data ?? [];
  return rows.find(({ _id }) => _id === drafts().rows.at(-1)?._id) as Draft;
}

const approve = (row: Draft) => recordDecision('APPROVED', row, drafts().configuration);

/** Saves two lines at 100, without tax. */
async function write(type: DocumentType, state: State, productQuantity = 1) {
  // Comes before everything else, since the tenant, the user's address and the records of the
  // tenant are all looked up through the session.
  await signIn(suite, 'india');
  if (state === 'waiting') waitForOwnApproval(documentDesigns[type].serverType);
  render(<AlertHost />);
  // A copy, so that nothing the editor does to the contact reaches the suite's own row.
  const contact = structuredClone(contactsOf(suite.records, tenantId()).rows[0]) as Contact;
  const rows = productsOf(suite.records, tenantId()).rows.slice(0, 2);
  // `slice` copies the list but not the rows, so the products themselves lose their tax codes.
  // That keeps the sums plain: two lines at 100 make 200, and quantities of 5 and 1 make 600.
  for (const row of rows) Object.assign(row, { salesTaxCode: null, purchaseTaxCode: null });
  const products = rows as DocumentLine['product'][];
  const maker = new AddDocumentPresenter({ onSaved() {} }, { type });
  maker.setContact(contact);
  maker.addLines(products.map((product) => ({ product, productCode: product?.productId, productName: product?.name, productQuantity, unitPrice: 100 })));
  await save(maker, state);
  // The notice that a document waits does not hold up the save, so it can be read after the save
  // has ended. A question does hold it up; there the tests start the save, answer, and await it
  // last.
  if (state === 'waiting') await readAlert();
  // Meaningful for a stored document alone. For a draft or a waiting document the first row is a
  // different one, and `shared` then leaves this code unused.
  return String(stored()?.code);
}

const read = async (type: DocumentType, code: string) => (await getAddDocumentRepository(type).getDocumentData(code)).data ?? undefined;

/**
 * Turns the last draft row into the parameters with which the editor opens it. It reads the table
 * at the moment of the call, so a draft saved in between is opened as it then stands.
 */
function openedDraft(type: DocumentType): Partial<AddDocumentParams> {
  const row = drafts().rows.at(-1);
  // The row is spread last, so its own fields win over fields of the same name in the payload.
  const draft: BusinessDocument = { ...lastDraft(), ...row };
  const document = getFormattedDocumentForDraft(type, getDocumentLines(type, draft), draft.contact, false, draft);
  return { document, recordId: row?._id, draftCells: row?.cells, approvalStatus: draft.approvalStatus };
}

/** A document or a draft, and a phone on which somebody opens it. */
async function shared(type: DocumentType, state: State = 'document') {
  const code = await write(type, state);

  // Reads anew at each call. Two phones opened in a row get equal but separate documents, while
  // one opened after a colleague's save starts from the newer version.
  return async () => phone({ type, ...(state === 'document' ? { document: await read(type, code) } : openedDraft(type)) }, state);
}

/**
 * Gives a presenter that is ready for changes, with a spy that tells whether the save was reported
 * as done. Parameters without a stored document or draft start a new one, as the conversions below
 * do.
 */
async function phone(params: AddDocumentParams, state: State = 'document') {
  const onSaved = vi.fn();
  const presenter = new AddDocumentPresenter({ onSaved }, params);
  presenter.open();
  // `open` returns before its work is done. Steps wait for the refresh to end, or they would
  // change a form that is still being filled.
  await waitFor(() => expect(presenter.work.get().refreshing).toBe(false));
  // Looks the line up when called, so `place` counts in the present order: after the first line is
  // removed, place 0 means what was the second line.
  const setQuantity = (place: number, productQuantity: number) => presenter.putLine({ ...presenter.state.get().lines[place], productQuantity });
  // This `save` keeps the state with which the phone was made. A test that issues a draft as a
  // document calls the outer `save` with 'document' instead.
  return { presenter, setQuantity, onSaved, save: () => save(presenter, state) };
}

type Phone = Awaited<ReturnType<typeof phone>>;
/**
 * A change to the form that does not save it. As steps are plain values, the tables below can hand
 * one list to the user and another to the colleague.
 */
type Step = (phone: Phone) => void;

const memo =
  (text: string): Step =>
  ({ presenter }) =>
    presenter.change({ memo: text });
/**
 * Months count from 0, so 4 is May: `due(3)` becomes '03-05-2031' in the stored invoice.
 */
const due =
  (day: number): Step =>
  ({ presenter }) =>
    presenter.setDueDate(new Date(2031, 4, day));
const quantity =
  (place: number, amount: number): Step =>
  ({ setQuantity }) =>
    setQuantity(place, amount);

/**
 * The rate of 1 percent, found when the step runs, because the records of the tenant are not known
 * before the sign-in. It yields 6 on lines of 600 and 2 on lines of 200.
 */
const tcs: Step = ({ presenter }) => presenter.setTcsRate(tcsRatesOf(suite.records, tenantId()).rows.find(({ ratePercentage }) => ratePercentage === 1));

/** The form reports its fields before their definitions have come, and afterwards each change. */
const field =
  (code: string): Step =>
  ({ presenter }) => {
    const fields = ['ROUTE', 'SHOP'].map((one) => ({ code: one, label: one, value: '' }));
    presenter.setCustomFields(fields);
    presenter.setFieldDefinitions([]);
    // The other field is reported as empty. That must not count as a change, or it would wipe out
    // the 'North' that a colleague has put there.
    presenter.setCustomFields(fields.map((one) => (one.code === code ? { ...one, value: 'North' } : one)));
  };

/** The form shows it, though the document has none. */
const usualLocation: Step = ({ presenter }) => presenter.setCustomFields([{ code: 'L', label: 'LOCATION', value: 'Depot' }]);

/** What it holds after a colleague has saved `theirs`, and then the user `own`. */
const cases: [string, own: Step[], theirs: Step[], answer: 'Yes' | 'No' | undefined, result: object][] = [
  ['a memo and lines', [memo('Mine')], [quantity(0, 5)], undefined, { memo: 'Mine', totalAmount: 600 }],
  ['lines and a memo', [usualLocation, quantity(0, 5)], [memo('Theirs')], undefined, { memo: 'Theirs', totalAmount: 600 }],
  ['two fields of the header', [memo('Mine')], [due(3)], undefined, { memo: 'Mine', salesInvoiceDueDate: '03-05-2031', totalAmount: 200 }],
  ['two custom fields', [field('ROUTE')], [field('SHOP')], undefined, { customField: ['ROUTE', 'SHOP'].map((code) => ({ code, value: 'North' })) }],
  ['the same memo', [memo('Both')], [memo('Both'), quantity(1, 2)], undefined, { memo: 'Both', totalAmount: 300 }],
  [
    'lines on both sides, replaced',
    [quantity(0, 5), memo('Mine')],
    [quantity(1, 2), due(3)],
    'Yes',
    { memo: 'Mine', salesInvoiceDueDate: '03-05-2031', totalAmount: 600 },
  ],
  ["lines and a colleague's TCS", [quantity(0, 5)], [tcs], 'Yes', { tcsAmount: 6, totalAmount: 606 }],
  ["TCS and a colleague's lines", [tcs], [quantity(0, 5)], 'Yes', { tcsAmount: 2, totalAmount: 202 }],
  ['lines on both sides, left', [quantity(0, 5), memo('Mine')], [quantity(1, 2)], 'No', { memo: '', totalAmount: 300 }],
];

// Runs the nine cases for a stored document, a draft and a waiting one, 27 tests in all.
// Quantities of 5 and 1 at 100 give 600, 1 and 2 give 300. In the replaced case the user's lines
// win with 600, yet the colleague's due date stays, since the user has not touched it.
test.each(cases.flatMap((row) => (['document', 'draft', 'waiting'] as const).map((state) => [state, ...row] as const)))(
  'two people change one %s at once: %s',
  async (state, _, own, theirs, answer, result) => {
    const open = await shared(SalesInvoice, state);
    // Both open before either saves, so the user's phone still holds the version from before the
    // colleague's save.
    const [user, colleague] = [await open(), await open()];
    for (const step of theirs) step(colleague);
    for (const step of own) step(user);
    expect(await colleague.save()).toBe(true);
    if (state === 'waiting') expect(await readAlert()).toMatch('waiting for approval');

    // Counted after the colleague's save, so the comparison below concerns the user's save alone.
    const doubts = doubtsSoFar();
    const saved = user.save();
    // Where no answer is listed, the save has to come through unasked: a question would leave it
    // waiting, and the test would not get past the next line.
    if (answer) expect(await readAlert(answer)).toMatch('Changed by a colleague');
    await saved;
    // Whoever leaves now finds the colleague's behind the editor.
    expect(doubtsSoFar() > doubts).toBe(!!answer);
    expect(state === 'document' ? stored() : lastDraft()).toMatchObject(result);
    // Declining the question leaves the colleague's version in place, and the editor must not
    // report a save.
    expect(user.onSaved).toHaveBeenCalledTimes(answer === 'No' ? 0 : 1);
  },
);

// The form itself reports the location, the user does not. If the refused save took it for the
// user's change, the second save would mix it up with what the colleague has done. Both saves must
// go through without a question and end with the user's memo and the colleague's 600.
test('after a refused save, the usual location still counts as no change of the user', async () => {
  const open = await shared(SalesInvoice);
  const [user, colleague] = [await open(), await open()];
  for (const step of [usualLocation, memo('Mine')]) step(user);
  // Applies to one matching request. The colleague's PUT further down is answered normally.
  suite.failNext(/^PUT .*invoices/, { status: 400, body: { message: 'The books are closed.' } });
  const refused = user.save();
  await readAlert();
  await refused;
  quantity(0, 5)(colleague);
  // The elements are awaited from left to right, so the colleague's save has ended before the
  // user's begins.
  expect([await colleague.save(), await user.save()]).toEqual([true, true]);
  expect(stored()).toMatchObject({ memo: 'Mine', totalAmount: 600 });
});

test('a location that a colleague has taken out of the document stays out', async () => {
  const open = await shared(SalesInvoice);
  // Written straight into the stored row before the user opens it. The colleague's removal is
  // played in the same way afterwards, so this test needs no second phone.
  Object.assign(stored() ?? {}, { customField: [{ code: 'L', label: 'LOCATION', value: 'Depot' }] });
  const user = await open();
  Object.assign(stored() ?? {}, { customField: [] });
  memo('Mine')(user);
  expect(await user.save()).toBe(true);
  expect(stored()?.memo).toBe('Mine');
  // Searches the whole text of the fields, so the location is found in whatever shape it might
  // have come back.
  expect(JSON.stringify(stored()?.customField)).not.toContain('Depot');
});

/**
 * The chooser takes the rate together with its inverse as text: a rate of 0.25 goes with '4', one
 * of 0.5 with '2'.
 */
const rate =
  (exchangeRate: number): Step =>
  ({ presenter }) =>
    presenter.currencyChooserParams().onSetCurrency({ currencyCode: 'USD', currencyAmount: String(1 / exchangeRate), exchangeRate });

test.each([
  ['lines', [quantity(0, 5)], [rate(0.25)]],
  ['rate', [rate(0.25)], [quantity(0, 5)]],
] as const)("an invoice in dollars: a colleague's corrected rate and changed lines go together (own: %s)", async (_, own, theirs) => {
  const open = await shared(SalesInvoice);
  const first = await open();
  // Saved once at 0.5, which turns the price of 100 into $50, so both phones open an invoice that
  // is already in dollars. The correction to 0.25 leaves the dollar prices alone: 6 × 50 is 300,
  // and 300 / 0.25 is 1200 in the base currency.
  rate(0.5)(first);
  await first.save();
  const [user, colleague] = [await open(), await open()];
  for (const step of theirs) step(colleague);
  for (const step of own) step(user);
  expect([await colleague.save(), await user.save()]).toEqual([true, true]);
  // 5 and 1 at $50.
  expect(stored()).toMatchObject({ exchangeRate: 0.25, totalAmount: 300, totalAmountInBaseCurrency: 1200 });
});

const rounding: Step = ({ presenter }) => presenter.setRoundOff('0.02');

test.each([
  ["a colleague's currency", [rounding], [rate(0.5)], 'Currency: USD Exchange rate Line Items'],
  ["a colleague's lines", [rounding], [quantity(0, 5)], 'Line Items'],
  ["a colleague's rounding", [quantity(0, 5)], [rounding], 'Rounding off'],
] as const)('who would undo %s reads its name', async (_, own, theirs, named) => {
  const open = await shared(SalesInvoice);
  const [user, colleague] = [await open(), await open()];
  for (const step of theirs) step(colleague);
  for (const step of own) step(user);
  await colleague.save();
  const saved = user.save();
  // Line breaks are folded into single spaces. With 'changed:' before the names and 'Save' after
  // them, the check covers the complete list: one name more or less would fail it.
  expect((await readAlert('No')).replace(/\s+/g, ' ')).toContain(`changed: ${named} Save`);
  await saved;
});

// The lines start at 1 and 1, and the lost save stores 5 and 1, which is 600. Afterwards a
// quantity of 1 must give 200 and one of 7 must give 800. In the last row a colleague saves 3 in
// between, so the user is asked first.
test.each([
  ['document', 'set back', 1, undefined, 200],
  ['draft', 'set back', 1, undefined, 200],
  ['waiting', 'set back', 1, undefined, 200],
  ['document', 'changed once more', 7, undefined, 800],
  ['document', 'set back, after a colleague has changed them too', 1, 3, 200],
] as const)('after a save of a %s whose answer was lost, the lines are %s', async (state, _, amount, theirs, totalAmount) => {
  const open = await shared(SalesInvoice, state);
  const user = await open();
  user.setQuantity(0, 5);
  // 'lost' lets the request take effect but withholds its answer: the save returns false, although
  // the server already holds 600. The pattern fits the PUT of an invoice as well as that of a
  // draft.
  suite.failNext(/^PUT .*(invoices|record)/, 'lost');
  const lost = user.save();
  await readAlert();
  expect(await lost).toBe(false);
  expect(state === 'document' ? stored() : lastDraft()).toMatchObject({ totalAmount: 600 });
  if (theirs) {
    // Opened after the lost save, so the colleague starts from a quantity of 5 and changes that to
    // 3.
    const colleague = await open();
    colleague.setQuantity(0, theirs);
    expect(await colleague.save()).toBe(true);
  }

  // A quantity of 1 is what the editor read when it opened. Compared with that alone there would
  // be nothing to save, and the server would keep the 5 of the save whose answer was lost.
  user.setQuantity(0, amount);
  const saved = user.save();
  if (theirs) expect(await readAlert('Yes')).toMatch('Changed by a colleague');
  await saved;
  if (state === 'waiting') await readAlert();
  expect(state === 'document' ? stored() : lastDraft()).toMatchObject({ totalAmount });
});

test.each([
  ['paid', 'can no longer be changed'],
  ['deleted', 'a colleague has deleted it'],
])('a bill that was %s meanwhile is not changed any more: the user is told, and what was typed stays', async (fate, told) => {
  const open = await shared(Bill);
  const user = await open();
  user.setQuantity(0, 0.5);
  const documents = new Documents(suite.records, tenantId());
  const settlement = { documentCode: 'MP-1', documentType: 'MAKE_PAYMENT', amount: 200, uid: '1' };
  // The payment of 200 covers the whole bill of two lines at 100.
  if (fate === 'paid') documents.setSettled(documents.get('PURCHASE_INVOICE', stored()?.id), [settlement]);
  else documents.remove('PURCHASE_INVOICE', stored()?.id ?? '');

  const saved = user.save();
  expect(await readAlert()).toMatch(told);
  await saved;
  // A paid bill is noticed before anything is sent. A deleted one is found out through the one PUT
  // that is sent for it.
  expect(suite.sent(/^PUT/)).toHaveLength(fate === 'paid' ? 0 : 1);
  expect(user.onSaved).not.toHaveBeenCalled();
  expect(user.presenter.state.get().lines[0]?.productQuantity).toBe(0.5);
});

// The source holds 10 of both lines. The first part takes 8 of one line, so 2 and 10 are left, and
// the second part's 5 and 11 are refused. It then takes 2 and 10.
test.each([
  [Quotation, SalesOrder],
  [Quotation, SalesInvoice],
  [SalesOrder, SalesInvoice],
])('two parts of %s, begun side by side as %s, take no more than it holds, and one can be raised by what the other gives back', async (from, to) => {
  const source = await read(from, await write(from, 'document', 10));
  const begin = () => phone({ type: to, document: DocumentConvertUtils.generate(source ?? {}, to, true, from === SalesOrder) });
  // Both are begun before either is saved, so the second still believes that 10 of the first line
  // are free.
  const [one, other] = [await begin(), await begin()];
  one.setQuantity(0, 8);
  one.presenter.removeLine(one.presenter.state.get().lines[1] ?? {});
  expect(await one.save()).toBe(true);
  const first = String(stored()?.code);

  other.setQuantity(0, 5);
  other.setQuantity(1, 11);
  const refused = other.save();
  expect(await readAlert()).toMatch(/Still left:\n.*: 2\n.*: 10/);
  expect(await refused).toBe(false);
  other.setQuantity(0, 2);
  other.setQuantity(1, 10);
  expect(await other.save()).toBe(true);
  const second = String(stored()?.code);

  // Lowering the first part from 8 to 5 gives 3 back. Together with its own 2, the second part may
  // now go up to 5.
  const lowered = await phone({ type: to, document: await read(to, first) });
  lowered.setQuantity(0, 5);
  expect(await lowered.save()).toBe(true);
  const raised = await phone({ type: to, document: await read(to, second) });
  // Here the pending quantity is the most that the line may hold: its own amount and what is still
  // free, so 2 + 3 and 10 + 0.
  expect(raised.presenter.state.get().lines.map(({ pendingQuantity }) => pendingQuantity)).toEqual([5, 10]);
  raised.setQuantity(0, 5);
  expect(await raised.save()).toBe(true);
  // The parts now hold 5 + 5 of the first line and 10 of the second, so nothing of the source is
  // pending.
  expect(getDocumentLines(from, (await read(from, String(source?.[documentDesigns[from].codeKey]))) ?? {}).map((line) => line.pendingQuantity)).toEqual([0, 0]);
});

test('an invoice of a whole quotation that waits is cut down to what others have left of it', async () => {
  const source = await read(Quotation, await write(Quotation, 'document', 10));
  const begin = (isPart: boolean) => phone({ type: SalesInvoice, document: DocumentConvertUtils.generate(source ?? {}, SalesInvoice, isPart) });
  waitForOwnApproval('SALES_INVOICE');
  expect(await (await begin(false)).save()).toBe(true);
  await readAlert();
  // Takes the rule away again, so that the colleague's invoice is made at once and takes its share
  // of the quotation.
  setApprovalRules(suite.records, tenantId());
  const colleague = await begin(true);
  // The colleague takes 10 of the first line and 4 of the second. That leaves 0 and 6 for the
  // waiting invoice.
  colleague.setQuantity(1, 4);
  expect(await colleague.save()).toBe(true);

  const user = await phone({ type: SalesInvoice, ...openedDraft(SalesInvoice) });
  const [used = {}, left = {}] = user.presenter.state.get().lines;
  // The line of which nothing is left may be removed, the other may not. `mayRemove` is handed to
  // `map` on its own, so it has to work without being called on its presenter.
  expect([used, left].map(user.presenter.mayRemove)).toEqual([true, false]);
  user.presenter.removeLine(used);
  // With the used line gone, the remaining one stands at place 0. Its 6 at 100 make the 600 below.
  user.setQuantity(0, 6);
  expect(await user.save()).toBe(true);
  expect(lastDraft()).toMatchObject({ totalAmount: 600 });
});

test('another customer is a change of a draft, and stays when it is saved', async () => {
  const open = await shared(SalesInvoice, 'draft');
  const { presenter, save: keep } = await open();
  const other = structuredClone(contactsOf(suite.records, tenantId()).rows[1]) as Contact;
  presenter.setContact({ ...other, currencyCode: 'INR' });
  // `setContact` starts a refresh of its own. The flag is checked after that has ended, so the
  // refresh must not have cleared it.
  await waitFor(() => expect(presenter.work.get().refreshing).toBe(false));
  expect(presenter.state.get().changed).toBe(true);
  expect(await keep()).toBe(true);
  expect(lastDraft()).toMatchObject({ contactCode: other.code });
});

test('of two parts of a quotation that wait for approval side by side, only what it holds is approved', async () => {
  const source = await read(Quotation, await write(Quotation, 'document', 10));
  waitForOwnApproval('SALES_INVOICE');
  const table = drafts().configuration;
  const waiting = async () => (await new CRMTableRepository().getPagedRecordForDraft(draftQuery(table, SalesInvoice))).data ?? [];
  // The list may already hold waiting invoices, so the two new ones are counted as a difference.
  const before = (await waiting()).length;
  // 8 and 5 each fit into the 10 of the quotation, but together they make 13. Both may therefore
  // wait, while the second approval has to be refused.
  for (const amount of [8, 5]) {
    const part = await phone({ type: SalesInvoice, document: DocumentConvertUtils.generate(source ?? {}, SalesInvoice, true) });
    part.setQuantity(0, amount);
    part.presenter.removeLine(part.presenter.state.get().lines[1] ?? {});
    await part.save();
  }
  const added = (await waiting()).filter(({ linkedDocuments }) => linkedDocuments?.length);
  expect((await waiting()).length - before).toBe(2);

  const [first, second] = added as [Draft, Draft];
  // The answer to the first approval is lost; the next one finds the invoice, although that has taken what it needs.
  suite.failNext(/^POST v1.invoices/, 'lost');
  await recordDecision('APPROVED', first, table);
  expect(await recordDecision('APPROVED', first, table)).toMatchObject({ success: true });
  // The order of the list is not relied on: if the part with 8 was approved first, 2 are left, and
  // if it was the one with 5, then 5 are left.
  expect((await recordDecision('APPROVED', second, table)).error?.message).toMatch(/Still left:\n.*: [25]$/);
  // The repeated approval found the invoice and the refused one stopped earlier, so the request
  // whose answer was lost remains the single one.
  expect(suite.sent(/^POST v1.invoices/)).toHaveLength(1);
});

/** Somebody corrects the first line's price from 100 to 120, and says so in the memo. */
async function correct(from: DocumentType, code?: string) {
  // Opens the source anew and saves it as a colleague would, so phones that were begun before
  // still hold the price of 100.
  const colleague = await phone({ type: from, document: await read(from, String(code)) });
  colleague.presenter.putLine({ ...colleague.presenter.state.get().lines[0], unitPrice: 120 });
  memo('Dearer')(colleague);
  expect(await colleague.save()).toBe(true);
}

const priceHasChanged = /Unit price 120\.00 \(was 100\.00\)/;

// With 10 of both lines the corrected source comes to 10 × 120 + 10 × 100 = 2200. A part with 4 of
// the first line comes to 4 × 120 + 10 × 100 = 1480.
test.each([
  [Quotation, SalesOrder, 'whole', 2200],
  [Quotation, SalesInvoice, 'whole', 2200],
  [Quotation, SalesInvoice, 'part', 1480],
  [SalesOrder, SalesInvoice, 'whole', 2200],
  [SalesOrder, SalesInvoice, 'part', 1480],
  [PurchaseOrder, Bill, 'whole', 2200],
] as const)('%s is corrected while %s is made from it (%s): the user is told, and sees the newest before it is saved', async (from, to, part, newest) => {
  const source = await read(from, await write(from, 'document', 10));
  const begin = () => phone({ type: to, document: DocumentConvertUtils.generate(source ?? {}, to, part === 'part', from === SalesOrder) });
  const [user, other] = [await begin(), await begin()];
  memo('Mine')(user);
  if (part === 'part') for (const one of [user, other]) one.setQuantity(0, 4);
  await correct(from, source?.[documentDesigns[from].codeKey]);

  const stopped = user.save();
  // 'Use changes' puts the new prices into the form and ends this save without storing anything,
  // so that the user sees them first. The next save goes through unasked.
  expect(await readAlert('Use changes')).toMatch(priceHasChanged);
  await stopped;
  expect(user.onSaved).not.toHaveBeenCalled();
  await user.save();
  expect(user.onSaved).toHaveBeenCalledTimes(1);
  // The source now carries the memo 'Dearer', but what the user has typed takes precedence over
  // it.
  expect(stored()).toMatchObject({ documentType: documentDesigns[to].serverType, memo: 'Mine', totalAmount: newest });
});

// 'Save without them' completes the running save at the old 10 × 100 + 10 × 100 = 2000. 'Use
// changes' stops it, so a second save is needed; it brings 2200 and also the new memo, because the
// user has typed none.
test.each([
  ['as it was', 'Save without them', { totalAmount: 2000, memo: '' }],
  ['as it is now', 'Use changes', { totalAmount: 2200, memo: 'Dearer' }],
])('a draft remembers how its quotation stood; after a change of that, it is made %s', async (_, answer, expected) => {
  const source = await read(Quotation, await write(Quotation, 'document', 10));
  const begun = await phone({ type: SalesInvoice, document: DocumentConvertUtils.generate(source ?? {}, SalesInvoice) }, 'draft');
  expect(await begun.save()).toBe(true);
  await correct(Quotation, source?.quotationCode);

  const user = await phone({ type: SalesInvoice, ...openedDraft(SalesInvoice) });
  const saved = user.save();
  expect(await readAlert(answer)).toMatch(priceHasChanged);
  await saved;
  if (answer === 'Use changes') await user.save();
  expect(stored()).toMatchObject({ documentType: 'SALES_INVOICE', ...expected });
});

test('an invoice that waits is not approved at the price of before, until somebody has seen what has changed', async () => {
  suite.playLeast();
  const source = await read(Quotation, await write(Quotation, 'document', 10));
  waitForOwnApproval('SALES_INVOICE');
  const begun = await phone({ type: SalesInvoice, document: DocumentConvertUtils.generate(source ?? {}, SalesInvoice) }, 'waiting');
  await begun.save();
  await readAlert();
  await correct(Quotation, source?.quotationCode);
  // The row as the approver reads it. It still holds the price of 100, which the approval compares
  // with the corrected quotation.
  const row = await waitingInvoice();
  expect((await approve(row)).error?.message).toMatch(priceHasChanged);

  const document = getFormattedDocumentForDraft(SalesInvoice, getDocumentLines(SalesInvoice, row), row.contact, false, row);
  const user = await phone({ type: SalesInvoice, document, recordId: row._id, draftCells: row.cells, approvalStatus: row.approvalStatus }, 'waiting');
  const saved = user.save();
  // Two alerts follow each other: the question about the changed price, and then the notice that
  // the invoice waits for approval again.
  await readAlert('Save without them');
  await readAlert();
  expect(await saved).toBe(true);
  // The row is fetched anew, because the one read before still has the cells from before the save.
  expect(await approve(await waitingInvoice())).toMatchObject({ success: true });
  expect(stored()).toMatchObject({ documentType: 'SALES_INVOICE', totalAmount: 2000 });
});

// The unheard invoice has used up the quotation's 1 of both lines. The second save must recognise
// that invoice as its own instead of finding nothing left, and it succeeds without another POST.
// The third is told that the draft was already approved.
test('a draft whose invoice was made unheard is saved once more, whatever that has taken of its quotation', async () => {
  const source = await read(Quotation, await write(Quotation, 'document'));
  suite.playLeast();
  await (await phone({ type: SalesInvoice, document: DocumentConvertUtils.generate(source ?? {}, SalesInvoice) }, 'draft')).save();
  const user = await phone({ type: SalesInvoice, ...openedDraft(SalesInvoice) });
  suite.failNext(/^POST v1.invoices/, 'lost');
  const unheard = user.save();
  expect(await readAlert()).toContain(strings('no_answer_came'));
  await unheard;
  expect(await user.save()).toBe(true);
  const late = user.save();
  expect(await readAlert()).toMatch(strings('draft_approved'));
  await late;
  expect(suite.sent(/^POST v1.invoices/)).toHaveLength(1);
});

test('of two people who issue a draft at nearly the same moment, one makes the invoice', async () => {
  const open = await shared(SalesInvoice, 'draft');
  const [first, second] = [await open(), await open()];
  // Each hold catches one request and has to be set up before that request is sent. `arrived`
  // tells that the request is under way, `release` lets it go on.
  const opening = suite.holdNext('paged-record');
  const late = save(second.presenter, 'document');
  await opening.arrived;
  // Set before the first request is released, so it catches the next look at the drafts by the
  // same phone. The second person is thereby stopped between opening the draft and issuing it.
  const look = suite.holdNext('paged-record');
  opening.release();
  await look.arrived;
  const creation = suite.holdNext(/^POST v1.invoices/);
  // The first person now gets as far as creating the invoice, and is held there while the second
  // one looks at the draft.
  const early = save(first.presenter, 'document');
  await creation.arrived;
  look.release();
  expect(await readAlert()).toMatch(strings('draft_being_created'));
  creation.release();
  // Whoever started first loses here: the other phone was already creating the invoice when the
  // held look went on.
  expect(await Promise.all([early, late])).toEqual([true, false]);
  expect(suite.sent(/^POST v1.invoices/)).toHaveLength(1);
});

test('whoever issues a draft on a slow line waits as long for the note of another phone', async () => {
  const { presenter } = await (await shared(SalesInvoice, 'draft'))();
  const note = suite.holdNext(/^PUT .*record/);
  const saved = save(presenter, 'document');
  await note.arrived;
  // Sets the date a minute ahead while the note is still on its way, so to this phone its own
  // request seems to have taken that long. Timers stay real, because nothing but `Date` is faked.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  // Registered at once, so the real clock comes back even if an expectation further down fails.
  onTestFinished(() => void vi.useRealTimers());
  note.release();
  await requestsEnd();
  const row = await waitingInvoice();
  // Keeps the rest of the note and changes whose it is. When the phone looks again, another one
  // seems to be creating the invoice.
  const creation = { ...(row.cells.creation as object), by: 'another phone' };
  drafts().replace(row._id, cellsWithPayload(drafts().configuration, { ...row.cells, creation }, row));
  // Goes beyond the 60 seconds that the note took, which is how long the phone is expected to wait
  // before it looks again.
  putForward(70_000);
  expect(await readAlert()).toMatch(strings('draft_being_created'));
  expect([await saved, suite.sent(/^POST v1.invoices/)]).toEqual([false, []]);
});

test('a draft that was approved since the editor has read it does not wait anew', async () => {
  const user = await (await shared(SalesInvoice, 'waiting'))();
  user.setQuantity(0, 5);
  // Catches the look that the save takes at the draft. The approval in between asks for the list
  // as well, but the hold is used up by then and lets it pass.
  const look = suite.holdNext('paged-record');
  const saved = user.save();
  await look.arrived;
  expect(await approve(await waitingInvoice())).toMatchObject({ success: true });
  look.release();
  expect(await readAlert()).toMatch(strings('draft_approved'));
  await saved;
  expect(await waitingInvoice()).toBeUndefined();
});

test.each(['document', 'draft'] as const)('a bill keeps what a colleague has changed while its budget was asked about (%s)', async (state) => {
  const open = await shared(Bill, state);
  const [user, colleague] = [await open(), await open()];
  user.presenter.change({ memo: 'Mine' });
  // Despite its name, `failNext` serves here to put in a successful answer, one that says the
  // budget is exceeded.
  suite.failNext('check-budget-limit-exceed', { status: 200, body: { limitCrossed: true, data: [{ message: 'Rent' }] } });
  const saved = save(user.presenter, 'document');
  // Looks for the text without answering the question. The save stays halted while the colleague
  // changes and saves the lines.
  await waitFor(() => expect(document.body.textContent).toContain('Rent'));
  colleague.setQuantity(0, 5);
  await colleague.save();
  await readAlert('Yes');
  await saved;
  // The memo is the user's, and 5 and 1 at 100 are the colleague's. An issue from the lines read
  // before the question would have given 200.
  expect(stored()).toMatchObject({ memo: 'Mine', totalAmount: 600 });
});

/**
 * Removes the source straight from the server's records, so open phones hear nothing of it. The
 * cast serves the type checker; the value is the server's name for whichever type is passed.
 */
const withdraw = (type: DocumentType, source?: BusinessDocument) =>
  new Documents(suite.records, tenantId()).remove(documentDesigns[type].serverType as 'QUOTATION', String(source?.[documentDesigns[type].codeKey]));

test.each([
  [Quotation, SalesOrder, 'whole'],
  [Quotation, SalesInvoice, 'part'],
  [SalesOrder, SalesInvoice, 'whole'],
  [PurchaseOrder, Bill, 'whole'],
] as const)('%s is deleted while %s is made from it (%s): it is only saved if the user wants it all the same, and names no source', async (from, to, part) => {
  const source = await read(from, await write(from, 'document', 10));
  const user = await phone({ type: to, document: DocumentConvertUtils.generate(source ?? {}, to, part === 'part', from === SalesOrder) });
  withdraw(from, source);

  const stopped = user.save();
  expect(await readAlert('No')).toMatch('has been deleted since');
  await stopped;
  expect(user.onSaved).not.toHaveBeenCalled();
  const saved = user.save();
  await readAlert('Yes');
  expect(await saved).toBe(true);
  expect(stored()).toMatchObject({ documentType: documentDesigns[to].serverType, totalAmount: 2000 });
  // A link may remain as null, hence the check that what follows the colon does not begin with
  // 'n'. The marks of a part must not occur at all.
  expect(JSON.stringify(stored())).not.toMatch(/"linked\w+":[^n]|"isPartial/);
});

test('an invoice that waits is not approved once its quotation was deleted, until somebody has saved it without that', async () => {
  const source = await read(Quotation, await write(Quotation, 'document', 10));
  waitForOwnApproval('SALES_INVOICE');
  const begun = await phone({ type: SalesInvoice, document: DocumentConvertUtils.generate(source ?? {}, SalesInvoice) }, 'waiting');
  await begun.save();
  await readAlert();
  withdraw(Quotation, source);
  expect((await approve(await waitingInvoice())).error?.message).toMatch('has been deleted since');
  // The approval stops before it tries to create the invoice.
  expect(suite.sent(/^POST v1.invoices/)).toEqual([]);

  const { document, ...row } = openedDraft(SalesInvoice);
  // The document is taken out of the parameters so that it can be marked as an edit, which the
  // helper does not do.
  const user = await phone({ type: SalesInvoice, document: document && { ...document, isEdit: true }, ...row }, 'waiting');
  const saved = user.save();
  // First the question whether to save without the deleted quotation, then the notice that the
  // invoice waits again.
  await readAlert('Yes');
  await readAlert();
  expect(await saved).toBe(true);
  expect(await approve(await waitingInvoice())).toMatchObject({ success: true });
  expect(stored()).toMatchObject({ documentType: 'SALES_INVOICE', totalAmount: 2000 });
});

test('a draft is not called deleted when the server misses what its invoice names', async () => {
  const { presenter } = await (await shared(SalesInvoice, 'draft'))();
  // A 404 could be mistaken for a missing draft. Here it concerns a warehouse that the invoice
  // names, so the server's own message has to reach the user.
  suite.failNext(/^POST v1.invoices/, { status: 404, body: { message: 'Warehouse WH-7 was not found.' } });
  const refused = save(presenter, 'document');
  expect(await readAlert()).toMatch('WH-7');
  await refused;
});

test.each(['draft', 'waiting'] as const)('a draft that a colleague has deleted (%s) only comes back if the user wants it', async (state) => {
  const user = await (await shared(SalesInvoice, state))();
  const count = drafts().rows.length;
  drafts().remove(drafts().rows.at(-1)?._id ?? '');
  user.presenter.change({ memo: 'Typed for an hour' });
  const stopped = user.save();
  expect(await readAlert('No')).toMatch('a colleague has deleted it');
  await stopped;
  expect(drafts().rows).toHaveLength(count - 1);

  // The request that brings the draft back takes effect without an answer, so its row exists
  // although the user is told that no answer came.
  suite.failNext(/^POST .*record$/, 'lost');
  const lost = user.save();
  await readAlert('Yes');
  expect(await readAlert()).toMatch(strings('no_answer_came'));
  await lost;
  // Not awaited, because further alerts follow. The wait for `onSaved` below tells when the save
  // is through.
  void user.save();
  expect(await readAlert('Yes')).toMatch(strings('may_have_been_saved'));
  if (state === 'waiting') await readAlert();
  await vi.waitFor(() => expect(user.onSaved).toHaveBeenCalledOnce());
  // One row was deleted and one came back. Had the repeated save added its own row beside the
  // unheard one, there would be one more than at the start.
  expect(drafts().rows).toHaveLength(count);
  expect(lastDraft()).toMatchObject({ memo: 'Typed for an hour', approvalStatus: state === 'waiting' ? 'PENDING_FOR_APPROVAL' : 'NOT_REQUIRED' });
});

test('an order is ordered from a vendor while its invoice, which is to fulfill everything, waits for approval: no stock leaves', async () => {
  const source = await read(SalesOrder, await write(SalesOrder, 'document', 1));
  // Kept now, because `stored` gives the invoice as soon as that is approved.
  const order = stored();
  const code = String(source?.salesOrderItems?.[0]?.productCode);
  const inStock = () => new Products(suite.records, tenantId()).ledger.quantity(code);
  const before = inStock();
  waitForOwnApproval('SALES_INVOICE');
  const document = DocumentConvertUtils.generate(source ?? {}, SalesInvoice, false, true);
  await (await phone({ type: SalesInvoice, document, isAutoFulfilled: true }, 'waiting')).save();
  await readAlert();
  // The order goes over to the vendor after the invoice was saved, so the approval has to read the
  // order's present state and not what the draft remembers.
  Object.assign(order ?? {}, { fulfillmentType: 'DROP_SHIP' });
  expect(await approve(await waitingInvoice())).toMatchObject({ success: true });
  expect(stored()).toMatchObject({ documentType: 'SALES_INVOICE', fulfillmentType: 'DROP_SHIP' });
  expect(inStock()).toBe(before);
});

test.each([
  [Quotation, SalesOrder, 'document'],
  [Quotation, SalesInvoice, 'draft'],
  [SalesOrder, SalesInvoice, 'document'],
] as const)('%s is ordered from a vendor while %s is made from it: no stock leaves for that either', async (from, to, state) => {
  const source = await read(from, await write(from, 'document', 1));
  const row = stored();
  const ledger = new Products(suite.records, tenantId()).ledger;
  const codes = getDocumentLines(from, source ?? {}).map(({ productCode }) => String(productCode));
  const inStock = () => codes.map((code) => ledger.quantity(code));
  const before = inStock();
  const document = DocumentConvertUtils.generate(source ?? {}, to, false, from === SalesOrder);
  let user = await phone({ type: to, document, isAutoFulfilled: true }, state);
  if (state === 'draft') {
    expect(await user.save()).toBe(true);
    // Reopened before the source changes, so the phone still believes that the goods leave from
    // stock.
    user = await phone({ type: to, ...openedDraft(to) });
  }
  Object.assign(row ?? {}, { fulfillmentType: 'DROP_SHIP' });

  const stopped = user.save();
  expect(await readAlert('No')).toMatch('A vendor already delivers the goods of');
  await stopped;
  expect(user.onSaved).not.toHaveBeenCalled();
  // Having told the user once, the second save goes through without a question and stores the
  // document as a drop shipment.
  await user.save();
  expect(stored()).toMatchObject({ documentType: documentDesigns[to].serverType, fulfillmentType: 'DROP_SHIP' });
  expect(inStock()).toEqual(before);
});

// The last column is the change in stock for 2 pieces of the first product: a sale takes them out,
// a bill brings them in.
test.each([
  [Quotation, SalesOrder, -2],
  [SalesOrder, SalesInvoice, -2],
  [PurchaseOrder, Bill, 2],
] as const)('%s becomes %s with its goods, also when that was a draft and is opened again before it is issued', async (from, to, moved) => {
  const source = await read(from, await write(from, 'document', 2));
  const ledger = new Products(suite.records, tenantId()).ledger;
  const code = String(getDocumentLines(from, source ?? {})[0]?.productCode);
  const before = ledger.quantity(code);
  const document = DocumentConvertUtils.generate(source ?? {}, to, false, from === SalesOrder);
  const begun = await phone({ type: to, document, isAutoFulfilled: true }, 'draft');
  expect(await begun.save()).toBe(true);

  const again = await phone({ type: to, ...openedDraft(to) }, 'draft');
  // Sets the state directly, as a small change to the reopened draft, so that the draft is saved a
  // second time before it is issued.
  again.presenter.state.set({ memo: 'Ring twice', changed: true });
  expect(await again.save()).toBe(true);
  // Saving the draft twice has moved nothing. The goods move once, when the document is issued.
  expect(ledger.quantity(code)).toBe(before);
  const issued = await phone({ type: to, ...openedDraft(to) });
  expect(await issued.save()).toBe(true);
  expect(ledger.quantity(code)).toBe(before + moved);
});

test('a bill for a part of an order asks before it closes the order, also where received goods are no longer pending; there is no second bill', async () => {
  const order = await read(PurchaseOrder, await write(PurchaseOrder, 'document', 10));
  const purchaseOrderItems = order?.purchaseOrderItems?.map((line) => ({ ...line, pendingQuantity: 0 }));
  // The order as the server would give it after its goods were received: the quantities are still
  // 10, but nothing is pending. The bill has to measure itself by the quantities, since by what is
  // pending 4 would not look like a part.
  const received = { status: 200, body: { ...order, purchaseOrderItems } };
  const begin = () => phone({ type: Bill, document: DocumentConvertUtils.generate(order ?? {}, Bill) });
  for (const [quantity, answer] of [
    [4, 'No'],
    [4, 'Yes'],
  ] as const) {
    const bill = await begin();
    bill.setQuantity(0, quantity);
    suite.failNext(`GET v1/orders/purchase/${order?.poCode}`, received);
    // Adds the question about the budget, to show that it comes after the one about the part. When
    // the first is declined, the save ends there.
    if (answer === 'Yes') suite.failNext('check-budget-limit-exceed', { status: 200, body: { limitCrossed: true } });
    const saved = bill.save();
    expect(await readAlert(answer)).toMatch('covers only part of');
    if (answer === 'Yes') expect(await readAlert(answer)).toMatch('Warning');
    await saved;
    expect(bill.onSaved).toHaveBeenCalledTimes(answer === 'Yes' ? 1 : 0);
  }
  // The bill for 4 of 10 has closed the order, so a second one is refused outright instead of
  // asking.
  const second = await begin();
  const refused = second.save();
  expect(await readAlert()).toMatch('has already been billed');
  expect(await refused).toBe(false);
});

test('a sale that has grown while its drop-ship order is written is told of; its prices are not the vendor’s', async () => {
  const sale = await read(SalesOrder, await write(SalesOrder, 'document'));
  const order = await phone({ type: PurchaseOrder, document: DocumentConvertUtils.createPurchaseOrderForDropShip(sale ?? {}, SalesOrder) });
  order.presenter.setContact(structuredClone(contactsOf(suite.records, tenantId()).rows[0]) as Contact);
  await correct(SalesOrder, sale?.salesOrderCode);
  const colleague = await phone({ type: SalesOrder, document: await read(SalesOrder, String(sale?.salesOrderCode)) });
  colleague.setQuantity(0, 3);
  expect(await colleague.save()).toBe(true);

  const stopped = order.save();
  // The price has gone up to 120 as well, but the alert goes straight from the quantity to its
  // question, so no price is mentioned.
  expect(await readAlert('No')).toMatch(/: Quantity 3 \(was 1\)\n\nSave the order/);
  await stopped;
  expect(order.onSaved).not.toHaveBeenCalled();
  // Once the order matches the sale again, the save needs no answer.
  order.setQuantity(0, 3);
  await order.save();
  expect(order.onSaved).toHaveBeenCalledTimes(1);

  const ordered = await read(PurchaseOrder, String(stored()?.code));
  const bill = await phone({ type: Bill, document: DocumentConvertUtils.generate(ordered ?? {}, Bill) });
  expect(await bill.save()).toBe(true);
  expect(stored()).toMatchObject({ documentType: 'PURCHASE_INVOICE', dropShip: true });
});

test('who may not read the quotation invoices it all the same', async () => {
  const source = await read(Quotation, await write(Quotation, 'document', 10));
  const user = await phone({ type: SalesInvoice, document: DocumentConvertUtils.generate(source ?? {}, SalesInvoice) });
  // The quotation cannot be compared with its present state. The save goes on without that check
  // and keeps the link to it.
  suite.failNext(/^GET .*quotation/, { status: 403 });
  expect(await user.save()).toBe(true);
  expect(stored()).toMatchObject({ documentType: 'SALES_INVOICE', linkedDocuments: [{ documentCode: source?.quotationCode }] });
});

test('no vendor is asked to deliver a sale that was deleted', async () => {
  const sale = await read(SalesOrder, await write(SalesOrder, 'document'));
  const order = await phone({ type: PurchaseOrder, document: DocumentConvertUtils.createPurchaseOrderForDropShip(sale ?? {}, SalesOrder) });
  order.presenter.setContact(structuredClone(contactsOf(suite.records, tenantId()).rows[0]) as Contact);
  withdraw(SalesOrder, sale);
  const saved = order.save();
  // An invoice may still be saved when its source is gone, but here the user is given no such
  // choice: the save fails and no order is sent.
  expect(await readAlert()).toMatch('has been deleted since');
  expect(await saved).toBe(false);
  expect(suite.sent(/^POST v1.orders.purchase/)).toEqual([]);
});

test('of one sale, only one drop-ship order is written', async () => {
  const sale = await read(SalesOrder, await write(SalesOrder, 'document'));
  const begin = async () => {
    const order = await phone({ type: PurchaseOrder, document: DocumentConvertUtils.createPurchaseOrderForDropShip(sale ?? {}, SalesOrder) });
    order.presenter.setContact(structuredClone(contactsOf(suite.records, tenantId()).rows[0]) as Contact);
    return order;
  };
  const [own, colleagues] = [await begin(), await begin()];
  suite.failNext(/^POST v1.orders.purchase/, 'lost');
  // The first order is created unheard, so its save fails as well. The second must then find that
  // order and stop before sending its own, which leaves a single POST for both.
  for (const { save: saveOrder } of [own, colleagues]) {
    const saved = saveOrder();
    await readAlert();
    expect(await saved).toBe(false);
  }
  expect(suite.sent(/^POST v1.orders.purchase/)).toHaveLength(1);
});
