/*
 * Runs saveDocument against the suite's records and checks what is left in two places: the
 * documents, and the rows of the draft table. The first test goes through the document types in
 * several countries and compares the amounts after each way of opening again. The others build on
 * one invoice with a total of 10: they open a row, then arrange a failed request or a colleague's
 * change, and save with what was opened before. That order matters, because a save is meant to
 * notice what has happened since the opening. Failures are queued just before the call that should
 * meet them.
 */
import { expect, test } from 'vitest';
import { people } from '@/../suite/demo/demo';
import { addContact } from '@/../suite/engines/contacts';
import { documentsOf } from '@/../suite/engines/documents';
import { productsOf } from '@/../suite/engines/products';
import { Table } from '@/../suite/engines/tables';
import { taxesOf } from '@/../suite/reference/taxes';
import { signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { dropLeftovers } from '@/core/session/leftovers';
import type { TableConfiguration } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { ApprovalStatus, BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns, getDocumentLines } from '@/features/documents/data/DocumentDesign';
import { sideOf } from '@/features/documents/data/lines/LineContext';
import { calculateLines, loadLineTaxes, newLine, recompute } from '@/features/documents/data/lines/lines';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { CRMTableRepository, DraftDeleted } from '@/features/documents/data/tables/CRMTableRepository';
import { deleteDraft } from '@/features/documents/data/tables/deleteDraft';
import { getFormattedDocumentForDraft } from '@/features/documents/data/tables/draftDocuments';
import { decodeDraft } from '@/features/documents/data/tables/payload';
import { getAddEditDataProvider } from './AddEditDataProvider';
import { type SaveRequest, saveDocument } from './saveDocument';

const { suite } = useSuite();
const { SalesInvoice } = AppModules;
/**
 * Serves as the address of the contact and of the organisation, and as both ends of the shipment,
 * so a document starts and ends in the same state in every country.
 */
const address = { address1: '1 Main Street', postalCode: '73301', state: 'Texas' };

/** A new organisation with a contact, and a product and an account that bear its highest tax. */
async function business(country: string) {
  const tenantId = await signInFrom(suite, country);
  // Sorts a copy by falling percentage, so the suite's own rows keep their order. Without any rows
  // the tax is undefined, which is why its code and percentage are read with "?.".
  const tax = taxesOf(suite.records, tenantId).rows.toSorted((one, other) => other.percent - one.percent)[0];
  const { code } = addContact(suite.records, tenantId, { name: 'Asha' });
  const contact = { code, name: 'Asha', shippingAddress: [address] };
  // Both sides bear the same tax, so sales and purchases can be compared alike. Only India's
  // product has a cess rule: an amount of 100 gives 12.
  const taxes = { salesTaxCode: tax?.code, purchaseTaxCode: tax?.code, exemptedMalaysia: true, cessRule: country === 'IN' ? 'amount*12/100' : null };
  const product = { productId: 'P1', name: 'Tea', type: 'NONTRACKED' as const, salesPrice: 33.33, purchasePrice: 21.7, ...taxes };
  // The code equals the productId, and it is the one that the handwritten lines of invoicing()
  // refer to.
  productsOf(suite.records, tenantId).add({ ...product, code: 'P1' } as never);
  return { tenantId, tax, contact, product, account: { code: '5050', name: 'Rent', taxCode: tax?.code, taxRate: tax?.percent } };
}

// One organisation per country serves all the types in turn, so documents and draft rows add up
// over the loop.
test.each(['IN', 'US', 'AE', 'MY', 'ID', 'PH', 'SG', 'CA', 'AU', 'NZ', 'UK', 'FR'])(
  'in %s every type is saved, and is calculated to the same amounts when it, a copy or its draft is opened',
  async (country) => {
    const { tenantId, tax, contact, product, account } = await business(country);
    const table = new Table(suite.records, tenantId, 'DRAFT');
    const designs = Object.values(documentDesigns);
    for (const { type, codeKey, draftText } of designs) {
      const provider = getAddEditDataProvider(type);
      const itemType = provider.getItemType();
      // The context has to agree with the state that is saved below: prices include tax in both,
      // and contact and addresses are the same. Only Canada gets a tax through the contact.
      const context = { side: sideOf(type), inclusive: true, contact, orgAddress: address, contactTax: country === 'CA' ? tax : undefined };
      // Types whose lines are accounts start from the account, which brings its own tax rate; the
      // others start from the product.
      const made = await newLine(itemType === AppModules.Accounts ? account : product, context);
      // The typed price replaces the product's own, so purchases count with 33.33 too. Three of
      // them are 99.99, and 5% off that is 4.9995, which leaves 94.9905: an amount that doesn't
      // end at the cent, so differences in rounding can show.
      const line = await recompute(made, { price: '33.33', quantity: 3, discount: 5, discountInPercent: true }, context);
      // The same line twice, so that whatever is rounded per line enters the totals two times.
      const { documentItems, summary } = await calculateLines(itemType, [line, line], context);
      // France is the one country here that is expected to come out without tax; anywhere else a
      // zero would make the comparisons below prove little.
      expect(summary.taxAmount > 0).toBe(country !== 'FR');
      // Each amount of the summary may be off by less than 0.005, since stored values can be
      // rounded. The later comparisons use this one expectation, so errors can't add up from step
      // to step.
      const toTheCent = Object.fromEntries(Object.entries(summary).map(([key, amount]) => [key, expect.closeTo(amount, 2)]));
      const state = { contact, currency: 'USD', documentInclusiveTax: true, shipTo: address, shipFrom: address };
      const created = await saveDocument(type, undefined, { ...state, documentItems, documentSummary: summary });
      expect(created.error).toBeNull();

      // Reads the document back by the code that the save returned, under the key that this type
      // uses for it. An absent code becomes an empty text and absent data an empty document, so a
      // failure shows in the expectations below.
      const stored = (await getAddDocumentRepository(type).getDocumentData(created.data?.document?.[codeKey] ?? '')).data ?? {};
      provider.setDocument(stored);
      const info = provider.getDocumentInfo();
      expect(info.documentSummary.totalAmount).toBeCloseTo(summary.totalAmount, 2);
      // Calculates with the contact as the provider gives it back, not the one from above: if it
      // lost something that the taxes depend on, the amounts would differ.
      const again = await calculateLines(itemType, info.docItemSummary.documentItems, { ...context, contact: info.contact });
      expect(again.summary).toEqual(toTheCent);

      // A copy's lines must not point to stored ones. The identifier goes by another name in
      // purchase orders and purchase invoices, so all three are cleared whatever the type.
      const withoutIds = { id: undefined, purchaseOrderItemCode: undefined, purchaseInvoiceItemCode: undefined };
      const copied = info.docItemSummary.documentItems.map((own) => ({ ...own, ...withoutIds }));
      expect((await calculateLines(itemType, copied, context)).summary).toEqual(toTheCent);

      if (draftText) {
        await saveDocument(type, undefined, { ...state, documentItems, documentSummary: summary, draft: true, draftConfigData: table.configuration });
        // The table is shared by all types of the loop, so the draft that was just saved is the
        // last row, not the first.
        const draft = decodeDraft(table.rows.at(-1)?.cells[table.columnId('payload')]) ?? {};
        const drafts = getAddEditDataProvider(type);
        drafts.setDocument(getFormattedDocumentForDraft(type, getDocumentLines(type, draft), draft.contact, false, draft) ?? {});
        const opened = drafts.getDocumentInfo();
        expect(opened.documentSummary.totalAmount).toBeCloseTo(summary.totalAmount, 2);
        // The lines of a draft get their taxes loaded before they are calculated, unlike those of
        // the stored document above.
        const lines = (await loadLineTaxes(opened.docItemSummary.documentItems)).data ?? [];
        expect((await calculateLines(itemType, lines, context)).summary).toEqual(toTheCent);
      }

      // Passing the stored document is what makes this an update; with undefined in its place, as
      // above, the save creates one.
      const updated = await saveDocument(type, stored, { ...state, memo: 'Changed', documentItems: again.documentItems, documentSummary: again.summary });
      expect(updated.data?.outcome).toBe('updated');
      expect(documentsOf(suite.records, tenantId).rows[0]).toMatchObject({ memo: 'Changed', totalAmount: expect.closeTo(summary.totalAmount, 2) });
    }
    // One document per type: neither the drafts nor the updates may have added another.
    expect(documentsOf(suite.records, tenantId).rows).toHaveLength(designs.length);
  },
);

/**
 * Each call signs in anew and starts with an empty draft table of its own. The helpers it returns
 * are functions, so they read the records as they are when called, not as they were at the start.
 */
async function invoicing(country = 'UK') {
  const { tenantId, contact } = await business(country);
  const table = new Table(suite.records, tenantId, 'DRAFT');
  // Written by hand rather than calculated, with 1 × 10 = 10, so the tests can vary lines and
  // totals without the tax engine.
  const documentItems = [{ productCode: 'P1', unitPrice: 10, productQuantity: 1, totalAmount: 10 }];
  const request: SaveRequest = { contact, currency: 'USD', documentItems, documentSummary: { totalAmount: 10 } };
  // One rule for sales invoices with one approver. The default author is looked up at each call
  // and is whoever is signed in then; another address gives a rule that doesn't concern the user.
  const rulesFor = (approvalFor = TokenManager.shared().getZelkUser()?.email ?? '') => [
    { wf_graph_id: 1, fields: [{ field_type: 'SALES_INVOICE', approvalFor, approver: 'boss@example.com' }] },
  ];
  // A payload that can't be decoded counts as an empty object, so the length is still the number
  // of rows.
  const drafts = () => table.rows.map(({ cells }) => decodeDraft(cells[table.columnId('payload')]) ?? {});

  /** As the suite's web application does, which leaves the row's own fields in the payload. */
  function setRow(changes: BusinessDocument) {
    const [row] = table.rows;
    // Later spreads win: the changes go over the old payload, and the row's _id and cells over
    // both. A key that is changed to undefined vanishes, as JSON leaves it out. encodeURI comes
    // before btoa because btoa throws on characters beyond Latin-1.
    const payload = btoa(encodeURI(JSON.stringify({ ...drafts()[0], ...changes, ...row })));
    // Only the payload is replaced; the other cells stay as the last save wrote them, so the two
    // can disagree afterwards.
    if (row) table.replace(row._id, { ...row.cells, [table.columnId('payload')]: payload });
  }

  /** Makes a row with this status, and opens it as a list does. */
  async function openRow(approvalStatus: ApprovalStatus, more?: BusinessDocument) {
    // A real save makes the row, so its cells are genuine; the status is put into the payload only
    // afterwards, whatever the save had chosen.
    await saveDocument(SalesInvoice, undefined, { ...request, draft: true });
    setRow({ approvalStatus, ...more });
    const [row] = table.rows;
    const draft: BusinessDocument = { ...drafts()[0], ...row };
    const opened = getFormattedDocumentForDraft(SalesInvoice, draft.salesInvoiceItems, draft.contact, true, draft);
    // Together these are what a form holds from the moment of opening. Changes made to the row
    // after this play the part of a colleague, whom the form doesn't know of.
    return { opened, params: { recordId: row?._id, draftCells: row?.cells, approvalStatus } };
  }

  return {
    request,
    rulesFor,
    drafts,
    row: () => table.rows[0],
    cells: () => table.rows[0]?.cells,
    setRow,
    openRow,
    remove: () => table.remove(table.rows[0]?._id ?? ''),
    documents: () => documentsOf(suite.records, tenantId).rows,
  };
}

/** "theirs" names the user as an author, "others" somebody else; "unread" were refused by the server. */
type Rules = 'theirs' | 'others' | 'none' | 'unread';

// An undefined first column means that no draft was opened, and an undefined last one that there
// is no row afterwards. A rejected draft waits again even if the rules name somebody else, whereas
// one that was never submitted becomes a document then.
test.each<[row: ApprovalStatus | undefined, choice: 'draft' | 'document', rules: Rules, rowAfter: ApprovalStatus | undefined]>([
  [undefined, 'document', 'none', undefined],
  [undefined, 'document', 'others', undefined],
  [undefined, 'document', 'unread', undefined],
  [undefined, 'document', 'theirs', 'PENDING_FOR_APPROVAL'],
  [undefined, 'draft', 'theirs', 'NOT_REQUIRED'],
  ['NOT_REQUIRED', 'document', 'none', 'APPROVED'],
  ['NOT_REQUIRED', 'document', 'others', 'APPROVED'],
  ['NOT_REQUIRED', 'document', 'theirs', 'PENDING_FOR_APPROVAL'],
  ['NOT_REQUIRED', 'draft', 'theirs', 'NOT_REQUIRED'],
  ['REJECTED', 'document', 'theirs', 'PENDING_FOR_APPROVAL'],
  ['REJECTED', 'document', 'others', 'PENDING_FOR_APPROVAL'],
  ['REJECTED', 'draft', 'none', 'REJECTED'],
  ['PENDING_FOR_APPROVAL', 'document', 'others', 'PENDING_FOR_APPROVAL'],
  ['PENDING_FOR_APPROVAL', 'document', 'unread', 'PENDING_FOR_APPROVAL'],
  ['PENDING_FOR_APPROVAL', 'document', 'none', 'APPROVED'],
])('row %s, saved as %s, rules: %s; then the row is %s', async (row, choice, rules, rowAfter) => {
  const { request, rulesFor, drafts, openRow, documents } = await invoicing();
  const { opened, params } = row ? await openRow(row) : { opened: undefined, params: {} };
  // The accent, "&", "%" and "#" test the encoding of the payload: encodeURI turns "%" into "%25"
  // but leaves "&" and "#" as they are. The text must come back unchanged.
  const documentItems = [{ ...request.documentItems?.[0], productDescription: 'Thé & 100% #1' }];
  // "none" is an empty list and "unread" is undefined, and the two must not be mixed up: a waiting
  // draft becomes a document with the first, but goes on waiting with the second.
  const approvalConditions = { theirs: rulesFor(), others: rulesFor('other@example.com'), none: [], unread: undefined }[rules];
  const { data } = await saveDocument(SalesInvoice, opened, { ...request, ...params, documentItems, draft: choice === 'draft', approvalConditions });

  // A draft that became a document keeps its row, marked as approved; a document that never was a
  // draft leaves no row.
  const isCreated = !rowAfter || rowAfter === 'APPROVED';
  expect(data?.outcome).toBe(isCreated ? 'created' : 'draft');
  expect(documents()).toHaveLength(isCreated ? 1 : 0);
  // Comparing the whole list checks the number of rows along with the status.
  expect(drafts().map(({ approvalStatus }) => approvalStatus)).toEqual(rowAfter ? [rowAfter] : []);
  if (!isCreated) expect(drafts()[0]?.items?.[0]?.productDescription).toBe('Thé & 100% #1');
  const nowWaits = rowAfter === 'PENDING_FOR_APPROVAL';
  // One approver for each rule while the draft waits, hence an empty list where the rules are
  // unread, and undefined where nothing waits.
  expect(data?.approvers).toEqual(nowWaits ? (approvalConditions ?? []).map(() => 'boss@example.com') : undefined);
  const author = rules === 'theirs' && { approvalRequiredFor: people.unitedStates.email };
  // Looks only at rows that have just begun to wait. One that waited before may keep the details
  // it had. For other authors the spread of false adds no expectation.
  if (nowWaits && row !== rowAfter) expect(drafts()[0]?.multiApprovalDetails).toMatchObject({ currentLevel: 1, ...author });
});

/**
 * Level 1 has approved, so level 2 is next. This is the state that the row is opened with in every
 * case below.
 */
const approved = { currentLevel: 2, approverUsers: { 1: ['a@x'] }, rejectedUsers: { 1: [] }, approvalHistory: [{ status: 'APPROVED' }] } as never;
const decided = { currentLevel: 3, approverUsers: { 1: ['a@x'], 2: ['b@x'] } } as never;
/**
 * The approval starts over at level 1 without any decisions, but its history stays.
 */
const anew = { currentLevel: 1, approverUsers: {}, rejectedUsers: {}, approvalHistory: [{ status: 'APPROVED' }] };
const theirs = { ...anew, approvalRequiredFor: people.unitedStates.email };

// "asked" is what the form sends differently, and "meanwhile" what a colleague writes after the
// opening. Another total starts the approval over even without the changed flag, while empty
// values such as 0 and '' don't count as a change.
test.each<[string, row: ApprovalStatus, asked: Partial<SaveRequest>, meanwhile: BusinessDocument, details: object]>([
  ['nothing was changed', 'PENDING_FOR_APPROVAL', {}, {}, approved],
  ['nothing but somebody else has decided meanwhile', 'PENDING_FOR_APPROVAL', {}, { multiApprovalDetails: decided }, decided],
  ['somebody else has saved it as it was, without what is empty', 'PENDING_FOR_APPROVAL', {}, { tcsAmount: 0, memo: '' }, approved],
  ['it was changed', 'PENDING_FOR_APPROVAL', { changed: true }, {}, theirs],
  ['it was changed, and kept as a draft', 'REJECTED', { changed: true, draft: true }, {}, anew],
  ['it was rejected and comes back', 'REJECTED', {}, {}, theirs],
  ['its total is another one', 'PENDING_FOR_APPROVAL', { documentSummary: { totalAmount: 24178 } }, {}, theirs],
  ['somebody else has changed it since it was opened', 'PENDING_FOR_APPROVAL', {}, { memo: 'Cheaper' }, theirs],
])('how far the approval is after a save: %s', async (_, status, asked, meanwhile, details) => {
  const { request, rulesFor, cells, drafts, setRow, openRow } = await invoicing();
  const { opened, params } = await openRow(status, { multiApprovalDetails: approved });
  // Must come after openRow: the form still holds the older state, and the save has to compare the
  // two.
  setRow(meanwhile);
  await saveDocument(SalesInvoice, opened, { ...request, ...params, approvalConditions: rulesFor(), ...asked });
  expect(drafts()[0]?.multiApprovalDetails).toEqual(details);
  // Compares by identity, so it picks the cases that start over. There the row's own cells have to
  // follow the payload, or the two would tell of different approvals.
  if (details === anew || details === theirs) expect(cells()).toMatchObject({ multiApprovalDetails: details, approvalStatus: drafts()[0]?.approvalStatus });
});

test('a draft stays as it is when its document is refused; when only its row could not be written, the retry creates nothing', async () => {
  const { request, drafts, openRow, documents } = await invoicing();
  const { opened, params } = await openRow('NOT_REQUIRED');
  const [before] = drafts();
  const save = () => saveDocument(SalesInvoice, opened, { ...request, ...params, documentSequenceCode: 'MINE-1' });

  suite.failNext(/^POST v1\/invoices/, { status: 400, body: { message: 'Closed period.' } });
  expect((await save()).error?.message).toBe('Closed period.');
  // setRow had put _id and cells into the payload, and the save wrote it without them. toEqual
  // takes undefined for missing, so these two may go and all else must be as before.
  expect(drafts()).toEqual([{ ...before, _id: undefined, cells: undefined }]);

  // Holds the creation back so that the failure can be queued while it is under way. Queued
  // earlier, it would hit a PUT that the save sends before the creation, not the one that marks
  // the row afterwards.
  const creation = suite.holdNext(/^POST v1\/invoices/);
  const saving = save();
  await creation.arrived;
  suite.failNext(/^PUT .*record/, { status: 500 });
  creation.release();
  const { data } = await saving;
  expect(data?.document?.documentSequenceCode).toBe('MINE-1');
  // The document exists, but its row still looks like an open draft. The save counts as done and
  // hands over a retry for the row alone.
  expect(drafts()[0]?.approvalStatus).toBe('NOT_REQUIRED');
  await data?.draftLeft?.retry();
  expect([drafts()[0]?.approvalStatus, documents().length]).toEqual(['APPROVED', 1]);
});

const refused = { status: 403, body: {} };

// The number says how many matching requests are refused. With 1, only the note before the
// creation fails, and the later PUT that marks the row as approved gets through.
test.each([
  ['tell what others have done', ['paged-record', /^GET/], 9],
  ['keep a note of it', [/^PUT .*record/], 1],
])('a draft becomes a document also where the server refuses to %s', async (_, requests, times) => {
  const { request, drafts, openRow, documents } = await invoicing();
  const { opened, params } = await openRow('NOT_REQUIRED');
  for (const name of requests) suite.failNext(name, refused, times);
  expect((await saveDocument(SalesInvoice, opened, { ...request, ...params })).data?.outcome).toBe('created');
  expect([documents().length, drafts()[0]?.approvalStatus]).toEqual([1, 'APPROVED']);
});

test('a quotation whose answer was lost is found again, though its list gives no more than ten at once', async () => {
  const { request, documents, row } = await invoicing();
  await saveDocument(AppModules.Quotation, undefined, { ...request, draft: true });
  const { _id: recordId, cells: draftCells } = row() ?? {};
  // No opened document is passed, so the record and its cells from before the first attempt are
  // all that ties the second save to the draft.
  const save = () => saveDocument(AppModules.Quotation, undefined, { ...request, recordId, draftCells });
  suite.failNext(/^POST v1.quotations/, 'lost');
  await save();
  // Refuses each list request whose limit isn't exactly 10: the "&" has to follow, so 100 is
  // refused as well. The lost quotation must be found within such short pages.
  suite.failNext(/^GET v1.quotations.*limit=(?!10&)/, refused, 9);
  expect((await save()).data?.outcome).toBe('created');
  expect(documents()).toHaveLength(1);
});

// With a quantity of 2 the other invoice has 2 × 5 = 10, the same total from different lines. With
// 1 its line equals the draft's, but there the last answer was a 400, a plain refusal.
test.each([
  ['after a failure', [500], 2],
  ['after a failure and a refusal, though the lines are the same too', [500, 400], 1],
])("a draft doesn't take another invoice of the same customer, day and total for its own %s", async (_, statuses, productQuantity) => {
  const { request, openRow, documents } = await invoicing();
  const { opened, params } = await openRow('NOT_REQUIRED');
  for (const status of statuses) {
    suite.failNext(/^POST v1\/invoices/, { status });
    await saveDocument(SalesInvoice, opened, { ...request, ...params });
  }
  const documentItems = [{ ...request.documentItems?.[0], unitPrice: 10 / productQuantity, productQuantity }];
  await saveDocument(SalesInvoice, undefined, { ...request, documentItems });
  expect((await saveDocument(SalesInvoice, opened, { ...request, ...params })).data?.outcome).toBe('created');
  // The other invoice and the draft's own. A single one would mean that the draft had taken over
  // the other.
  expect(documents()).toHaveLength(2);
});

test('a draft that a colleague has given another customer is kept for the one in the form, and taxed for that', async () => {
  const { request, openRow, drafts } = await invoicing('IN');
  const { opened, params } = await openRow('NOT_REQUIRED');
  // Laid over the opened document below, while the form keeps its own customer. Code, name and GST
  // treatment must all come from the form, never mixed.
  const others = { contactCode: 'OTHER', contact: { name: 'Other' }, gstTreatment: 'Overseas' };
  const contact = { ...request.contact, gstTreatment: 'Consumer' };
  await saveDocument(SalesInvoice, { ...opened, ...others }, { ...request, ...params, contact, draft: true });
  expect(drafts()).toMatchObject([{ contactCode: contact.code, contact: { name: 'Asha' }, gstTreatment: 'Consumer' }]);
});

test.each([false, true])('a draft whose document was made without an answer is saved once more without a second one; the least servers: %s', async (least) => {
  if (least) suite.playLeast();
  const { request, drafts, setRow, openRow, documents } = await invoicing();
  const { opened, params } = await openRow('NOT_REQUIRED');
  const save = () => saveDocument(SalesInvoice, opened, { ...request, ...params });
  suite.failNext(/^POST v1\/invoices/, 'lost');
  expect((await save()).error?.message).toBe(strings('no_answer_came'));
  // The app may have been started anew since.
  dropLeftovers('user');
  // Where tables keep our cells, the web application may make the payload anew.
  if (!least) setRow({ creation: undefined } as never);
  // A failure inside a 200 is no empty list.
  suite.failNext(/^GET v1.invoices/, { status: 200, body: { code: 500 } });
  // The search for the earlier document fails here, so the save has to stop: taking it for
  // "nothing found" would create a second invoice.
  expect((await save()).success).toBe(false);
  // The search works this time and finds the invoice of the first attempt, which is reported as
  // created under its own code.
  expect((await save()).data).toMatchObject({ outcome: 'created', document: { salesInvoiceCode: documents()[0]?.code } });
  expect([documents().length, drafts()[0]?.approvalStatus]).toEqual([1, 'APPROVED']);
});

test('a draft is saved only with the page that it was scanned from, which its document gets once, whatever becomes of answers', async () => {
  suite.playLeast();
  const { request, drafts, openRow, documents } = await invoicing();
  const attached = async () => (await getAddDocumentRepository(SalesInvoice).getAttachments(documents()[0]?.id)).data?.map(({ name }) => name);
  // Changes the request object itself, because openRow saves that same object and its draft should
  // have the page too.
  Object.assign(request, { picture: { uri: 'data:image/png,page', fileName: 'page.png' }, paper: { total: 10, tax: 0 } });
  suite.failNext('file-upload', { status: 500 });
  expect((await saveDocument(SalesInvoice, undefined, { ...request, draft: true })).success).toBe(false);
  // The upload failed, so no row may be left that lacks its page.
  expect(drafts()).toEqual([]);

  const { opened, params } = await openRow('NOT_REQUIRED');
  expect(drafts()).toMatchObject([{ picture: { paper: { total: 10 } } }]);
  // The form sends no picture any more, so the document can get its page only from the draft.
  const save = () => saveDocument(SalesInvoice, opened, { ...request, ...params, picture: undefined });
  suite.failNext(/^POST v1\/invoices/, 'lost');
  await save();
  // The invoice was made, but its answer was lost, so the page couldn't be attached to it yet.
  expect(await attached()).toEqual([]);
  suite.failNext(/^PUT .*record/, { status: 500 });
  await save();
  await save();
  // Two more saves, one of them with a failed PUT, must neither create a second invoice nor attach
  // the page twice.
  expect([documents().length, await attached()]).toEqual([1, ['page.png']]);
});

test.each<Partial<SaveRequest>>([{ memo: 'Cheaper' }, { draft: true }])(
  'changes to a draft that has become a document unnoticed are not lost without a word: %j',
  async (more) => {
    const { request, drafts, openRow, documents } = await invoicing();
    const { opened, params } = await openRow('NOT_REQUIRED');
    suite.failNext(/^POST v1\/invoices/, 'lost');
    await saveDocument(SalesInvoice, opened, { ...request, ...params });
    // The form asks for something other than what the lost attempt sent. Reporting plain success
    // would hide that the invoice lacks the change, so the error names its number, and the row is
    // still marked as approved.
    const { error } = await saveDocument(SalesInvoice, opened, { ...request, ...params, ...more });
    expect(error?.message).toBe(strings('draft_already_created', { number: String(documents()[0]?.documentSequenceCode) }));
    expect([documents().length, drafts()[0]?.approvalStatus]).toEqual([1, 'APPROVED']);
  },
);

test('what waits for approval is there once, also when its answer got lost; the same document again is another one', async () => {
  const { request, rulesFor, drafts } = await invoicing();
  const save = () => saveDocument(SalesInvoice, undefined, { ...request, approvalConditions: rulesFor() });
  suite.failNext(/^POST .*record$/, 'lost');
  expect((await save()).error?.message).toBe(strings('no_answer_came'));
  expect((await save()).data?.outcome).toBe('draft');
  expect(drafts()).toHaveLength(1);
  // The answer came last time, so the same request now means a new document and makes a second
  // row. Only a repeat after a lost answer takes the row that is there.
  await save();
  expect(drafts()).toHaveLength(2);
});

test('a draft that was approved while it was edited is neither brought back nor made into a second document', async () => {
  const { request, rulesFor, drafts, setRow, openRow, documents } = await invoicing();
  const { opened, params } = await openRow('PENDING_FOR_APPROVAL');
  setRow({ approvalStatus: 'APPROVED' });
  // With the rules the save would set the row back to waiting, and with an empty list it would
  // create a document. Both have to be refused.
  for (const approvalConditions of [rulesFor(), []]) {
    const { error } = await saveDocument(SalesInvoice, opened, { ...request, ...params, approvalConditions });
    expect(error?.message).toBe(strings('draft_approved'));
  }
  expect([drafts()[0]?.approvalStatus, documents()]).toEqual(['APPROVED', []]);
});

test('the number of a draft that waits for approval can be changed', async () => {
  const { request, rulesFor, drafts, openRow } = await invoicing();
  const { opened, params } = await openRow('PENDING_FOR_APPROVAL');
  const save = (number: object) => saveDocument(SalesInvoice, opened, { ...request, ...params, ...number, approvalConditions: rulesFor() });
  await save({ documentSequenceCode: 'TAKEN-1' });
  expect(drafts()).toMatchObject([{ documentSequenceCode: 'TAKEN-1' }]);
  await save({ documentSequenceCode: 'MINE-0', sequenceFormat: 7 });
  // When a sequence format comes along, the draft keeps the format and drops the number, even the
  // one that was stored before.
  expect([drafts()[0]?.documentSequenceCode, drafts()[0]?.sequenceFormat]).toEqual([undefined, 7]);
});

test.each([true, false])(
  'a draft that was deleted while it was edited comes back only if the user says so, and waits as before; still a draft: %s',
  async (draft) => {
    const { request, rulesFor, drafts, openRow, documents, remove } = await invoicing();
    // The two cases lead the save down different paths: a waiting draft with rules stays a draft,
    // and one without rules becomes a document.
    const { opened, params } = await openRow(draft ? 'PENDING_FOR_APPROVAL' : 'NOT_REQUIRED');
    const save = (more?: object) =>
      saveDocument(SalesInvoice, opened, { ...request, ...params, memo: 'Typed for an hour', approvalConditions: draft ? rulesFor() : [], ...more });
    remove();
    // The error has its own class, by which a caller can tell a deleted draft from other failures.
    // Nothing is written until the save is repeated with "anew".
    expect((await save()).error).toBeInstanceOf(DraftDeleted);
    expect([drafts(), documents()]).toEqual([[], []]);
    await save({ anew: true });
    expect(draft ? drafts() : documents()).toMatchObject([{ memo: 'Typed for an hour', ...(draft && { approvalStatus: 'PENDING_FOR_APPROVAL' }) }]);
  },
);

test('a draft that a colleague has deleted already is deleted without a failure', async () => {
  const { openRow, remove } = await invoicing();
  const { params } = await openRow('NOT_REQUIRED');
  remove();
  const { data: table } = await new CRMTableRepository().getDraftTable();
  expect(await deleteDraft(table as TableConfiguration, SalesInvoice, String(params.recordId))).toMatchObject({ success: true });
});

test('a draft that the table does not tell of, though it is there, is saved in its place', async () => {
  const { request, drafts, openRow } = await invoicing();
  const { opened, params } = await openRow('REJECTED');
  // The list answers successfully but without the row. Unlike after a real deletion, the save must
  // neither report the draft as deleted nor add a second row.
  suite.failNext('paged-record', { status: 200, body: { data: [] } });
  await saveDocument(SalesInvoice, opened, { ...request, ...params, draft: true, memo: 'Mine' });
  expect(drafts()).toMatchObject([{ memo: 'Mine', approvalStatus: 'REJECTED' }]);
});

test('a draft is saved although the tables did not load with the home; while they still fail, it is told', async () => {
  const { request, drafts } = await invoicing();
  // Puts the session in the state after a failed load, so the save has to fetch the tables itself.
  // The first attempt meets the 503 and passes its message on; the second succeeds, and only that
  // one leaves a row.
  TokenManager.shared().setTableConfiguration(undefined);
  suite.failNext('GET v1/crm/core/table', { status: 503, body: { message: 'Busy.' } });
  const save = () => saveDocument(SalesInvoice, undefined, { ...request, draft: true });
  expect((await save()).error?.message).toBe('Busy.');
  expect((await save()).data?.outcome).toBe('draft');
  expect(drafts()).toHaveLength(1);
});
