import { act, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type DemoPersonName, people } from '@/../suite/demo/demo';
import { addCustomField } from '@/../suite/engines/customFields';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, comesToShow, isAt, opener, pause, returnsTo, rightButton, tap, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import type { CustomFieldInput } from '@/component/customFields/data/records';
import { AppModules } from '@/core/constants/AppModules';
import { openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { accountingScreens, chartScreens, journalStackScreens } from '@/features/accounting/routes';
import { contactScreens } from '@/features/contacts/routes';
import { crmContactScreens, formScreens } from '@/features/crm/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { paymentScreens } from '@/features/payments/routes';
import { productFormScreens } from '@/features/product/routes';

const { suite } = useSuite();
const open = await opener({
  ...accountingScreens,
  ...chartScreens,
  ...journalStackScreens,
  ...contactScreens,
  ...crmContactScreens,
  ...formScreens,
  ...documentEditorScreens,
  ...paymentScreens,
  ...productFormScreens,
});

interface Case {
  /** One of the demo, or the owner of a new organisation in a country. */
  as?: DemoPersonName | 'DE';
  module: string;
  appName?: 'CRM';
  form: RouteName;
  params?: object;
  fill(): Promise<unknown>;
  /** What the test ids of its title bar begin with, where they do. */
  bar?: string;
  sends: string | RegExp;
}

const lines: DocumentLine[] = [];

async function pick(field: string, name: string) {
  await type(field, name);
  await tap((await screen.findAllByTestId(new RegExp(`^${field}_`)))[0]?.dataset.testid ?? '');
}

const pickAccount = (form: string) => async (row: string, account: string) => {
  await tap(row);
  await returnsTo('SearchItemScreen');
  await type('searchItemSearchBar', account);
  await tap(`resultItem${account}`);
  await isAt(form);
  await pause();
};

async function fillMoney() {
  await pick('ownAccount', 'Current Account');
  await pick('lineAccount0', 'Travel');
  await type('lineAmount0', '10');
}

const cases: Record<string, Case> = {
  contact: { as: 'DE', module: 'CONTACT', form: 'ContactForm', fill: () => type('Name*', 'Acme'), sends: /^POST v1.contacts/ },
  'CRM contact': {
    module: 'CONTACT',
    appName: 'CRM',
    form: 'CreateContactScreen',
    fill: () => type('contactName', 'Ravi'),
    sends: 'POST v1/crm/contacts',
  },
  'copy of a CRM contact, which has fields of its own': {
    module: 'CONTACT',
    appName: 'CRM',
    form: 'CreateContactScreen',
    params: { isTypeCopy: true, contactDetails: { type: 'person', name: 'Ravi', custom_field: [{ code: 'region', label: 'Region', value: 'North' }] } },
    fill: async () => {},
    sends: 'POST v1/crm/contacts',
  },
  deal: {
    module: 'DEAL',
    appName: 'CRM',
    form: 'CreateNewDeal',
    params: { onDealUpdate() {} },
    async fill() {
      await type('dealName', 'Tea van');
      await tap('person', 'Divya Rao');
    },
    sends: 'POST v1/crm/deals',
  },
  product: {
    as: 'unitedKingdom',
    module: 'PRODUCT',
    form: 'ProductDetailScreen',
    params: { viewType: 'CREATE' },
    fill: () => type('textInputViewProductName', 'Bell'),
    bar: 'productDetailScreen',
    sends: /^POST v1.products/,
  },
  account: {
    as: 'unitedKingdom',
    module: 'ACCOUNT',
    form: 'COAEntryFormScreen',
    async fill() {
      await type('Account name*', 'Postage');
      await tap('groupSelectTextAction', 'accountGroup_Expenses');
      await returnsTo('COAEntryFormScreen');
      await type('textInputViewAccountCode', '5900');
    },
    sends: /^POST v1.account/,
  },
  'journal entry': {
    module: 'JOURNAL',
    form: 'CreateJournalScreen',
    async fill() {
      const choose = pickAccount('CreateJournalScreen');
      for (const side of ['Debit', 'Credit']) await type(`textInputView${side}Amount0`, '5');
      await choose('debitAccount0', 'Travel');
      await choose('creditAccount0', 'Cash in Hand');
    },
    sends: 'POST v1/journal',
  },
  'fund transfer': {
    module: 'JOURNAL',
    form: 'CreateJournalFundTransferScreen',
    async fill() {
      const choose = pickAccount('CreateJournalFundTransferScreen');
      await choose('fromAccountSelectTextAction', 'Cash in Hand');
      await choose('toAccountSelectTextAction', 'Current Account');
      await type('textInputViewTransferAmount', '250');
    },
    sends: 'POST v1/journal_bank_transfer',
  },
  expense: {
    module: 'EXPENSE',
    form: 'AddExpenseDepositScreen',
    params: { type: AppModules.Expense, documentType: 'EXPENSE' },
    fill: fillMoney,
    sends: /^POST v1.payments.make/,
  },
  deposit: {
    module: 'DEPOSIT',
    form: 'AddExpenseDepositScreen',
    params: { type: AppModules.Deposit, documentType: 'DEPOSIT' },
    fill: fillMoney,
    sends: /^POST v1.payments.receive/,
  },
  "document's line": {
    module: 'PRODUCT',
    form: 'AddProductScreen',
    params: { type: AppModules.Product, documentType: AppModules.SalesInvoice, docDate: new Date(), callback: (line: DocumentLine) => lines.push(line) },
    fill: () => pick('AddProductItem', 'Banana Chips'),
    bar: 'addProductScreen',
    sends: '',
  },
};

// A new record has the mandatory fields from the start: with their defaults, as no change by the user, and not without a value.
test.each(Object.entries(cases))('%s', async (_, { as = 'india', module, appName = 'ERP', form, params, fill, bar, sends }) => {
  await (as in people ? signIn(suite, as as DemoPersonName) : signInFrom(suite, as));
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const add = (code: string, label: string, defaultValue: string) =>
    addCustomField(suite.records, tenantId, { code, label, defaultValue, fieldType: 'TEXT', maxLength: '9', mandatory: true, modules: [module], appName });
  add('region', 'Region', 'North');
  add('grade', 'Grade', 'A');
  const save = () => tap(bar ? `${bar}ActionsHeaderRightButtonAction` : rightButton);
  const start = async () => {
    await returnsTo(form);
    await comesToShow('textInputViewgrade', 'A');
    await comesToShow('textInputViewregion', 'North');
    await act(() => requestsEnd());
  };

  open(form, params as RouteParams<typeof form>);
  await start();
  await tap(back);
  await returnsTo('Home');

  await pause();
  act(() => openRoute(form, params as RouteParams<typeof form>));
  await start();
  await fill();
  await type('textInputViewgrade', '');
  await save();
  await answer('Grade');
  await type('textInputViewgrade', 'B');
  await pause();
  await save();
  const saved = await waitFor(() => {
    const body = (sends ? suite.sent(sends).at(-1)?.body : lines.at(-1)) as Record<string, CustomFieldInput[]>;
    return (body.custom_field ?? body.customField) as CustomFieldInput[];
  });
  expect(Object.fromEntries(saved.map(({ code, value }) => [code, value]))).toMatchObject({ region: 'North', grade: 'B' });
});
