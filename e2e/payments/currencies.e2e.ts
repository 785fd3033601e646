/*
 * Books one expense and one part payment in dollars against rupee books, both at 80 rupees to the
 * dollar. What is stored is compared with amounts worked out from that rate.
 */
import { expect, type Page } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { viewing } from '../documentViewer/viewing';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';
/**
 * The field takes rupees for one dollar, whichever way round the rate is stored later.
 */
const dollarAt = (rupees: string) => (page: Page) => page.getByTestId('textInputViewExchangeRate').fill(rupees);

test('an expense is booked in the currency and at the rate of the chooser', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn()
      .open('AllExpenses')
      .tap(save, 'Direct expense', 'ownAccountToggle', 'Current Account')
      .type('lineAccount0', 'Trav')
      .tap(/^lineAccount0_/)
      .type('lineAmount0', '12.5')
      .tap('changeCurrencyAction', 'currencyChooserList_USD')
      .do(dollarAt('80'))
      .tap(save, save, /12\.50$/),
  );
  // An expense stores the inverse of the typed rate, 1 / 80 = 0.0125. In rupees it comes to 12.5 ×
  // 80 = 1,000.
  expect(demo.first('payments/make')).toMatchObject({ amount: 12.5, currency: 'USD', exchangeRate: 0.0125 });
  await expect(page.getByTestId('details_totalInBase')).toContainText('1,000.00');
});

test('a part of a rupee invoice is paid in dollars', async ({ guide }) => {
  const { demo } = await guide.walk(
    viewing(signedIn(), AppModules.SalesInvoice)
      .tap('invoiceViewDocumentAction', 'Currency', 'currencyChooserList_USD')
      .do(dollarAt('80'))
      .tap(save)
      .do((page) => page.getByTestId('textInputViewPaymentAmount').fill('10'))
      .tap(/^Deposited to/, 'Current Account', save),
  );
  // Here the rate is stored as typed, unlike that of the expense. The 10 dollars take 10 × 80 =
  // 800 rupees off the invoice, and its knock-off entry is kept in INR.
  expect(demo.first('payments/receive')).toMatchObject({ amount: 10, currency: 'USD', exchangeRate: 80 });
  const invoice = demo.first<{ totalAmount: number }>('documents', { documentType: 'SALES_INVOICE' });
  expect(invoice).toMatchObject({ dueAmount: invoice.totalAmount - 800, knockoffInfo: [{ amount: 800, currency: 'INR' }] });
});
