import { act, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type DemoPersonName, people } from '@/../suite/demo/demo';
import { productNamed } from '@/../suite/demo/products';
import { setApprovalRules } from '@/../suite/engines/approvalRules';
import { addCustomField } from '@/../suite/engines/customFields';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, isAt, opener, pause, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import { JournalEntryRepository } from '@/features/accounting/data/journals/JournalEntryRepository';
import { journalStackScreens } from '@/features/accounting/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { InvoiceRepository } from '@/features/documents/data/services/documentRepositories';
import { DocumentConvertUtils } from '@/features/documentViewer/data/conversion/DocumentConvertUtils';
import { claimScreens } from '@/features/expenseClaims/routes';
import { paymentScreens } from '@/features/payments/routes';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { productFormScreens } from '@/features/product/routes';

const { suite } = useSuite();
const { AddDocumentScreen } = documentEditorScreens;
const open = await opener({
  ...claimScreens,
  ...journalStackScreens,
  ...paymentScreens,
  ...productFormScreens,
  ...(AddDocumentScreen && { AddDocumentScreen }),
});
const rowsOf = (collection: string) => suite.records.collection(collection, Number(TokenManager.shared().getSelectedTenant()?.id)).rows;
const checkBudget = 'POST v1/account/budgeting/check-budget-limit-exceed';

/** A drop-down that budgets are kept by, and what a record holds of it. */
function branchOf(module: string) {
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  addCustomField(suite.records, tenantId, { code: 'branch', label: 'Branch', fieldType: 'DROPDOWN', modules: [module], attributes: [{ value: 'Kochi' }] });
  return { customField: [{ code: 'branch', label: 'Branch', value: 'Kochi', module }] };
}

interface Case {
  as: DemoPersonName;
  /** The one request that fails, at first and at the first save. */
  fails: string | RegExp;
  /** Opens the form, and fills it in. */
  fill(): Promise<unknown>;
  /** What is tapped to save it, one after the other. */
  save?: string | string[];
  /** Only this may go out, and only once the request has succeeded. */
  sends: string | RegExp;
  body: object;
}

const cases: Record<string, Case> = {
  "the custom fields' definitions, behind an expense with a budget by branch": {
    as: 'india',
    fails: /module=EXPENSE/,
    async fill() {
      const expense = Object.assign(rowsOf('payments/make').find(({ memo }) => memo === 'Printer ink') ?? { code: '' }, branchOf('EXPENSE'));
      open('ExpenseDetailsScreen', { documentCode: String(expense.code) });
      await isAt('ExpenseDetailsScreen');
      await tap(rightButton);
      await isAt('AddExpenseDepositStack');
    },
    sends: checkBudget,
    body: { customField: { branch: 'Kochi' } },
  },
  "the custom fields' definitions, behind a journal with a budget by branch": {
    as: 'india',
    fails: /module=JOURNAL/,
    async fill() {
      const { data } = await new JournalEntryRepository().getAllJournalEntries(0, '', 'desc', () => {});
      const journal = data?.content.find((entry) => entry.type === 'NORMAL_JE');
      open('CreateJournalScreen', { journalEntryToDisplay: { ...journal, ...branchOf('JOURNAL') } as never });
      await isAt('CreateJournalScreen');
    },
    sends: checkBudget,
    body: { customField: { branch: 'Kochi' } },
  },
  "the employer's currency, behind a claim": {
    as: 'employee',
    fails: 'people/tenants',
    async fill() {
      const session = TokenManager.shared();
      session.setPeopleTenant(undefined);
      suite.organisations.get(Number(session.getSelectedTenant()?.id)).currency = 'SGD';
      open('MultipleManualEntryScreen', { isAdmin: false, submitted() {} });
      await type('textInputViewClaimMerchant0', 'Cabs');
      await type('textInputViewClaimAmount0', '12');
    },
    sends: 'POST v1/expenses/multi',
    body: { expneses: [{ merchant: 'Cabs', currency: 'SGD' }] },
  },
  'the usual accounts of an adjustment of the input tax credit': {
    as: 'india',
    fails: /query=name=ITC/,
    async fill() {
      const { productId } = productNamed(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id), 'Banana Chips 200 g');
      const { data } = await new ProductRepository().getProductsWithTaxAndAccount(productId);
      open('ProductDetailScreen', { viewType: 'VIEW', product: data ?? undefined });
      await tap('productDetailScreenActionsHeaderRightButtonAction', 'itcAdjustmentSelectTextAction', 'ITC is blocked');
    },
    save: 'productDetailScreenActionsHeaderRightButtonAction',
    sends: /PUT v1.products/,
    body: { itcAdjustment: 'ITC_IS_BLOCKED', glAccountCode: expect.any(String) },
  },
  'the rules of approval, behind an invoice that has to wait for it': {
    as: 'india',
    fails: 'books_vexa_approval',
    async fill() {
      const [tenantId, approvalFor] = [Number(TokenManager.shared().getSelectedTenant()?.id), people.india.email];
      setApprovalRules(suite.records, tenantId, { field_type: 'SALES_INVOICE', approvalFor, approver: 'boss@chai.example' });
      const { code } = rowsOf('documents').find(({ documentType }) => documentType === 'SALES_INVOICE') ?? {};
      const { data } = await new InvoiceRepository().getDocumentData(String(code));
      open('AddDocumentScreen', { type: AppModules.SalesInvoice, document: DocumentConvertUtils.copy(data ?? {}, AppModules.SalesInvoice) });
      await isAt('AddDocumentScreen');
    },
    save: [rightButton, 'documentButtonAction'],
    sends: /POST .*(invoices.sales|table.*.record$)/,
    body: { cells: { documentType: 'SALES_INVOICE' } },
  },
  'the warehouses, behind a new product with stock': {
    as: 'unitedKingdom',
    fails: 'inventories/warehouses/search',
    async fill() {
      open('ProductDetailScreen', { viewType: 'CREATE' });
      await screen.findByTestId('productBanner');
      await type('textInputViewProductName', 'Bell');
    },
    save: 'productDetailScreenActionsHeaderRightButtonAction',
    sends: /POST v1.products/,
    body: { name: 'Bell', inventory: { warehouseCode: expect.any(String) } },
  },
};

// One request behind a form fails, everything else answers: nothing is saved on a guess, and the next try sends what the form would have sent from the start.
test.each(Object.entries(cases))('%s', async (_, { as, fails, fill, save = rightButton, sends, body }) => {
  await signIn(suite, as);
  suite.failNext(fails, { status: 500, body: { message: 'Out of order.' } }, 2);
  await fill();
  await act(() => requestsEnd());
  await pause();
  await tap(...[save].flat());
  await answer('Out of order.');
  expect(suite.sent(sends)).toEqual([]);
  await pause();
  await tap(...[save].flat());
  await waitFor(() => expect(suite.sent(sends).at(-1)?.body).toMatchObject(body));
});
