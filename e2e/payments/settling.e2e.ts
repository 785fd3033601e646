/*
 * Books an advance of 1,700 from the customer of a sales invoice, applies it there, and pays what
 * is left. The last payment is saved without typing an amount, so the test also shows that the
 * form proposes the rest. Afterwards the two payments on the screen are checked against the stored
 * invoice.
 */
import { expect } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';

test('an advance is booked and applied to its customer’s invoice, and a payment settles the rest', async ({ guide }) => {
  const booked = signedIn()
    .open('AllDeposits')
    .tap(save, 'Advance payment')
    .do(async (page, { first }) => {
      // Taking the customer from the invoice's own record makes the advance one that can be
      // applied to it.
      const { contactCode } = first<{ contactCode: string; documentType: string }>('documents', { documentType: 'SALES_INVOICE' });
      await page.getByTestId('payee').fill(first<{ code: string; name: string }>('contacts', { code: contactCode }).name);
    })
    .tap(/^payee_/)
    .type('lineAccount0', 'Customer Adv')
    .tap(/^lineAccount0_/)
    .type('lineAmount0', '1700')
    .tap('ownAccountToggle', 'Current Account', save);
  // The newest of the customer's advances stands first.
  const applied = viewing(booked, AppModules.SalesInvoice).tap('More actions', 'Apply advance payment').type('textInputViewOpenItem0', '1700').tap(save);
  const { page, demo } = await guide.walk(applied.tap('invoiceViewDocumentAction', /^Deposited to/, 'Current Account', save));

  await expect(page.getByTestId('invoiceViewPayment')).toHaveCount(2);
  const advance = demo.first<{ code: string; amount: number; memo: string }>('payments/receive', { amount: 1700, memo: '' });
  expect(advance).toMatchObject({ amountDue: 0 });
  const invoice = demo.first<{ totalAmount: number }>('documents', { documentType: 'SALES_INVOICE' });
  // The entries have to come in the order of settling, the advance first. With a total of 5,000
  // they would be 1,700 and 3,300, which leaves 0 due.
  expect(invoice).toMatchObject({
    dueAmount: 0,
    paymentStatus: 'RECEIVED',
    knockoffInfo: [
      { documentType: 'DEPOSIT_ADVPAYMENT', documentCode: advance.code, amount: 1700 },
      { documentType: 'RECEIVE_PAYMENT', amount: invoice.totalAmount - 1700 },
    ],
  });
});
