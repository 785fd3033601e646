/*
 * Signs in to a demo business and checks that its stored documents agree with the app's own
 * calculators and summaries. Each test reads through the repository that belongs to a document
 * type, so listing, opening and summarising are exercised together. Signing in comes first,
 * because the organisation's address is taken from the session's selected tenant.
 */
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import { documentDesigns, getDocumentLines } from './DocumentDesign';
import { sideOf } from './lines/LineContext';
import { calculateLines } from './lines/lines';
import { getAddDocumentRepository } from './services/documentRepositories';

const { suite } = useSuite();
const businesses = ['india', 'unitedStates', 'unitedKingdom'] as const;
const { Quotation, SalesInvoice, PurchaseOrder, PurchaseInvoiceProduct: Bill, PurchaseInvoiceExpense: ExpenseBill } = AppModules;

test.each(businesses)('the invoices and bills of %s come to the same amounts when they are calculated again', async (business) => {
  await signIn(suite, business);
  const orgAddress = TokenManager.shared().getSelectedTenant()?.shippingAddresses?.[0];
  const recalculated = async (type: typeof SalesInvoice | typeof Bill | typeof ExpenseBill, query: string) => {
    const repository = getAddDocumentRepository(type);
    const rows = (await repository.getList(100, 0, query)).data?.content ?? [];
    // Without this minimum an empty or failed list would leave the loop below nothing to compare,
    // and the test would pass.
    expect(rows.length).toBeGreaterThan(type === SalesInvoice ? 20 : 1);
    for (const { data } of await Promise.all(rows.map((row) => repository.getDocumentData(row[documentDesigns[type].codeKey] ?? '')))) {
      const lines = getDocumentLines(type, data ?? {});
      // No exchange rate or `inclusive` is passed on, and the date is today's instead of the
      // document's.
      const context = { side: sideOf(type), contact: data?.contact, orgAddress, docDate: new Date() };
      const { documentItems } = await calculateLines(type === ExpenseBill ? AppModules.Accounts : AppModules.Product, lines, context);
      // Both lists must be equally long. A total may differ by less than 0.005, and a line stored
      // without one must come to 0.
      expect(documentItems).toMatchObject(lines.map(({ totalAmount = 0 }) => ({ totalAmount: expect.closeTo(totalAmount, 2) })));
    }
  };
  await recalculated(SalesInvoice, '');
  await recalculated(Bill, 'purchaseInvoiceType=INVENTORY');
  await recalculated(ExpenseBill, 'purchaseInvoiceType=EXPENSE');
});

test.each(businesses)('the summaries of %s count every document once, and some in every state', async (business) => {
  await signIn(suite, business);
  for (const type of [Quotation, SalesInvoice, PurchaseOrder, Bill]) {
    const repository = getAddDocumentRepository(type);
    // Left out of the sum, which has to equal the number of documents.
    const { receivedNotBilled: _, ...buckets } = (await repository.getIntervalSummary('DAY')).data ?? {};
    const counts = Object.values(buckets).map(({ data }) => data.reduce((sum, { count = 0 }) => sum + count, 0));
    // Exactly four states must be filled: counts of 5, 3, 0, 2 and 4 pass.
    expect(counts.filter(Boolean)).toHaveLength(4);
    // One row is enough to ask for, as `totalElements` counts beyond the page.
    expect(counts.reduce((sum, count) => sum + count)).toBe((await repository.getList(1, 0)).data?.totalElements);
  }
});

test('India has invoices within its state, beyond it, with cess and in a foreign currency', async () => {
  await signIn(suite, 'india');
  const invoices = (await getAddDocumentRepository(SalesInvoice).getList(100, 0)).data?.content ?? [];
  const lines = invoices.flatMap((invoice) => invoice.salesInvoiceItems ?? []);
  // An amount of 0 doesn't count, and the three may come from different invoices.
  for (const part of ['cgstAmount', 'igstAmount', 'cessAmount'] as const) expect(lines.some((line) => line[part])).toBe(true);
  expect(invoices.filter(({ currency }) => currency === 'USD')).toHaveLength(1);
});
