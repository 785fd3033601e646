/*
 * Takes drafts through their encoding, their storage in a simulated service, the search for them
 * among many rows, and their opening in the editor. The tests that store or query rows sign in
 * first, because the table's configuration and the tenant come from the session. The encoding and
 * opening tests call their functions directly and need no service.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Table } from '@/../suite/engines/tables';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import type { TableConfiguration } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { CRMTableRepository } from './CRMTableRepository';
import { getTableData } from './columns';
import { getFormattedDocumentForDraft } from './draftDocuments';
import { cellsOfNewDraft, cellsWithPayload, draftQuery } from './draftRows';
import { decodeDraft, encodeDraft } from './payload';

const { suite } = useSuite();
const repository = new CRMTableRepository();
const { Quotation } = AppModules;
/**
 * Holds characters that btoa cannot take unescaped, others that only encodeURIComponent escapes,
 * and a literal %20 that would turn into a space if it were decoded twice.
 */
const memo = 'Crème brûlée & 100% #1 + ചായ 🍵 %20 "a/b?"';

/**
 * A function rather than a constant, so that the configuration is read after the test has signed
 * in.
 */
const table = () => getTableData('DRAFT') as TableConfiguration;
const quotations = async () => (await repository.getPagedRecordForDraft(draftQuery(table(), Quotation))).data ?? [];

test('a payload is the Base64 of the escaped JSON, and both of its forms read back', () => {
  // encodeURI leaves the colon and the ampersand as they are, while the component form below turns
  // them into %3A and %26. Both write é as its two UTF-8 bytes, %C3%A9.
  expect(atob(encodeDraft({ memo: 'é&' }))).toBe('%7B%22memo%22:%22%C3%A9&%22%7D');
  expect(atob(encodeDraft({ memo: 'é&' }, 'component'))).toBe('%7B%22memo%22%3A%22%C3%A9%26%22%7D');
  for (const form of ['normal', 'component'] as const) expect(decodeDraft(encodeDraft({ memo }, form))).toEqual({ memo });
});

test('a draft reads back as it was written, does not grow when it is saved again, and can be deleted', async () => {
  await signIn(suite, 'india');
  const tableId = table()._id;
  const cells = cellsOfNewDraft(table(), Quotation, { memo });
  await repository.saveNewDraftObject({ tableId, request: { cells } });
  // The default satisfies the type only: it has no memo, so an empty list still fails the next
  // expectation.
  const [draft = { _id: '', cells }] = await quotations();
  expect(draft).toEqual({ memo, cells, _id: expect.any(String) });

  // The draft passed in carries its own cells, with the earlier payload among them. Equality
  // afterwards shows that encodeDraft left them out.
  await repository.updateDraftObject({ tableId, recordId: draft._id, request: { cells: cellsWithPayload(table(), draft.cells, draft) } });
  expect(await quotations()).toEqual([draft]);
  await repository.deleteDraftObject({ tableId, recordId: draft._id });
  expect(await quotations()).toEqual([]);
});

test('neither broken rows nor fifty approved ones hide a draft', async () => {
  await signIn(suite, 'india');
  // Writes rows straight into the suite's records, and needs the tenant that signing in has
  // selected.
  const rows = new Table(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0, 'DRAFT');
  for (let count = 0; count < 50; count++) rows.add(cellsOfNewDraft(table(), Quotation, { approvalStatus: 'APPROVED' }));
  // Each fails at another step of decodeDraft: no string, no Base64, an incomplete UTF-8 sequence,
  // and JSON that is no object.
  for (const broken of [undefined, '***', btoa('%E0'), btoa('null')])
    rows.add({ ...cellsOfNewDraft(table(), Quotation, {}), [rows.columnId('payload')]: broken });
  rows.add(cellsOfNewDraft(table(), Quotation, { memo }));
  const [draft] = await quotations();
  expect(draft).toMatchObject({ memo });

  // It is looked for where it was, and elsewhere once it has moved.
  const read = async () => {
    // The log runs on through the test, so the difference counts the requests of this read alone.
    const before = suite.sent('paged-record').length;
    const answer = await repository.readDraft(table(), Quotation, draft?._id ?? '');
    return [answer.data?.memo, suite.sent('paged-record').length - before];
  };
  expect(await read()).toEqual([memo, 1]);
  // Taking rows from the front shifts those behind them, so the remembered place no longer fits.
  for (const { _id } of rows.rows.slice(0, 10)) await repository.deleteDraftObject({ tableId: table()._id, recordId: _id });
  // A service may refuse a page that is there no more.
  suite.failNext('paged-record', { status: 404 });
  // The first read spends one request on the refusal and one on finding the draft; the second goes
  // straight to the new place.
  expect([await read(), await read()]).toEqual([
    [memo, 2],
    [memo, 1],
  ]);
});

test.each([undefined, { status: 403 }])(
  'a service that answers every page alike, or refuses all but the first with %j, is asked for a few side by side',
  async (refusal) => {
    await signIn(suite, 'india');
    const data = Array.from({ length: 50 }, (_, index) => ({ _id: `row${index}`, cells: cellsOfNewDraft(table(), Quotation, {}) }));
    const answerAlike = () => {
      // Page 1 always gets the rows. Without a refusal the other five repeat them, so 300 rows
      // arrive with 50 distinct ids.
      for (let page = 1; page <= 6; page++) suite.failNext('paged-record', (page > 1 && refusal) || { status: 200, body: { data } });
    };
    answerAlike();
    expect(await quotations()).toHaveLength(50);
    expect(suite.sent('paged-record')).toHaveLength(6);
    answerAlike();
    // The ids end at row49, so this one is never found. That counts as an answer only if no page
    // was refused.
    expect(await repository.readDraft(table(), Quotation, 'row50')).toMatchObject({ success: !refusal });
  },
);

test.each([
  [AppModules.SalesInvoice, 'salesInvoiceItems', { amount: 50 }],
  [Quotation, 'quotationItemDtoList', { amount: 140, pendingAmount: 50, pendingQuantity: 2 }],
  [AppModules.PurchaseOrder, 'purchaseOrderItems', { amount: 140, pendingAmount: 50, pendingQuantity: 2 }],
  [AppModules.PurchaseInvoiceProduct, 'purchaseInvoiceProducts', { amount: 140 }],
  [AppModules.SalesOrder, 'salesOrderItems', { amount: 140 }],
])('a draft of type %s opens with its cess counted once', (type, linesKey, added) => {
  // The total is 2 × 50 + 40 = 140, so the cess of 12 is already within the tax of 40 and must not
  // raise it to 52.
  const line = { unitPrice: 50, productQuantity: 2, taxAmount: 40, cessAmount: 12, totalAmount: 140 };
  const lines = [{ ...line, otherTaxAmount: 40, ...added }];
  const document = { vendorCode: 'V-1', [linesKey]: lines, items: lines, contact: { name: 'Ada', code: 'V-1' }, isEdit: true };
  expect(getFormattedDocumentForDraft(type, [line], { name: 'Ada' }, true, { vendorCode: 'V-1' })).toEqual(document);
});

test('a Malaysian line stays taxed, or untaxed, when its draft is opened', () => {
  const country = vi.spyOn(TokenManager.shared(), 'getTaxComplianceCode').mockReturnValue('my');
  onTestFinished(() => country.mockRestore());
  // A flag on the line itself wins over its tax: the last line keeps false despite its 6, while
  // the first, without a flag, gets true.
  const lines = [{ taxAmount: 6 }, { taxAmount: 0 }, { taxAmount: 0, product: { exemptedMalaysia: true } }, { taxAmount: 6, exemptedMalaysia: false }];
  const opened = getFormattedDocumentForDraft(AppModules.SalesOrder, lines, undefined, true, { items: lines });
  expect(opened?.items.map(({ exemptedMalaysia }) => exemptedMalaysia)).toEqual([true, undefined, true, false]);
});
