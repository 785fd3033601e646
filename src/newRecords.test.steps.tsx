/*
 * Holds one recipe per kind of new record, such as a contact or a journal entry: as whom the test
 * runs, which form opens with which params, how it is filled and which request is expected of it.
 * The screens of the features are merged into one map, so that one set serves all the recipes. The
 * fill steps await each text and tap in turn, because a later step often needs a list or screen
 * that the earlier one brought up.
 */
import { screen } from '@testing-library/react';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { isAt, pause, returnsTo, tap, type } from '@/../suite/steps';
import { AppModules } from '@/core/constants/AppModules';
import type { RouteName } from '@/core/navigation/routes';
import { accountingScreens, chartScreens, journalStackScreens } from '@/features/accounting/routes';
import { contactScreens } from '@/features/contacts/routes';
import { crmContactScreens, formScreens } from '@/features/crm/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { paymentScreens } from '@/features/payments/routes';
import { productFormScreens } from '@/features/product/routes';

/**
 * If two of these maps held the same route name, the later spread would replace the earlier one.
 */
export const newRecordScreens = {
  ...accountingScreens,
  ...chartScreens,
  ...journalStackScreens,
  ...contactScreens,
  ...crmContactScreens,
  ...formScreens,
  ...documentEditorScreens,
  ...paymentScreens,
  ...productFormScreens,
};

export interface NewRecord {
  /** One of the demo, or the owner of a new organisation in a country. */
  as?: DemoPersonName | 'DE';
  module: string;
  appName?: 'CRM';
  form: RouteName;
  params?: object;
  /**
   * Ends with the form filled; the steps here tap no button that saves.
   */
  fill(): Promise<unknown>;
  /** What the test ids of its title bar begin with, where they do. */
  bar?: string;
  /**
   * The patterns leave the end open, and each dot in them fits any one character: /^POST
   * v1.contacts/ matches "POST v1/contacts" and whatever follows.
   */
  sends: string | RegExp;
}

/**
 * Types into the field, then taps the first suggestion whose test id starts with the field's name
 * and an underscore, so lineAccount0 doesn't match lineAccount01_. The search itself fails when
 * none appears. The field goes into a pattern unescaped and must hold no special characters.
 */
export async function pick(field: string, name: string) {
  await type(field, name);
  await tap((await screen.findAllByTestId(new RegExp(`^${field}_`)))[0]?.dataset.testid ?? '');
}

/**
 * Takes the form first, so that one chooser serves several rows of it. The account is picked on a
 * search screen, and the form has to be back before the next row can be tapped.
 */
export const pickAccount = (form: string) => async (row: string, account: string) => {
  await tap(row);
  await returnsTo('SearchItemScreen');
  await type('searchItemSearchBar', account);
  await tap(`resultItem${account}`);
  await isAt(form);
  await pause();
};

/**
 * Serves expense and deposit alike, since both open the same screen and differ only in their
 * params.
 */
async function fillMoney() {
  await pick('ownAccount', 'Current Account');
  await pick('lineAccount0', 'Travel');
  await type('lineAmount0', '10');
}

/** How the forms of new records are filled and saved. */
export const newRecords: Record<string, NewRecord> = {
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
    // Nothing is typed, as the params already bring the name and the custom field.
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
    // Both sides get 5, so the entry balances.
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
};
