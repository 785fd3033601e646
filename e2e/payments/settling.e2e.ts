import { expect } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';

test('an advance is applied to its customer’s invoice, and a payment settles the rest', async ({ guide }) => {
  const applied = viewing(signedIn(), AppModules.SalesInvoice).tap('More actions', 'Apply advance payment').type('textInputViewOpenItem1', '1700').tap(save);
  const { page, demo } = await guide.walk(applied.tap('invoiceViewDocumentAction', /^Deposited to/, 'Current Account', save));

  await expect(page.getByTestId('invoiceViewPayment')).toHaveCount(2);
  const invoice = demo.first<{ totalAmount: number }>('documents', { documentType: 'SALES_INVOICE' });
  expect(invoice).toMatchObject({
    dueAmount: 0,
    paymentStatus: 'RECEIVED',
    knockoffInfo: [
      { documentType: 'DEPOSIT_ADVPAYMENT', amount: 1700 },
      { documentType: 'RECEIVE_PAYMENT', amount: invoice.totalAmount - 1700 },
    ],
  });
});
