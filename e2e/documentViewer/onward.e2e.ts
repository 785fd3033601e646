/*
 * Starts each test in the viewer, goes on to a payment, an offset, the attachments or a schedule,
 * and looks at what is shown afterwards. The changes are judged by the screen and not by the
 * records.
 */
import { expect } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';
import { viewing } from './viewing';

// What the viewer hands to the screens of other features, and what it shows when they have changed the document.

const save = 'actionsHeaderRightButtonAction';

test('a payment is deleted from its row, and the invoice is owed in full again', async ({ guide }) => {
  const { page } = await guide.walk(
    viewing(signedIn(), AppModules.SalesInvoice, { paymentStatus: 'PARTIAL' }).tap('invoiceViewPayment', 'actionsHeaderRightButton2Action', 'Yes'),
  );
  // The row has to be gone first, because the amount due is compared with the full amount as the
  // page shows it then.
  await expect(page.getByTestId('invoiceViewPayment')).toHaveCount(0);
  await expect(page.getByTestId('invoiceViewDueAmount')).toHaveText(await page.getByTestId('invoiceViewAmount').innerText());
});

test('a bill is set off against an invoice of the same contact', async ({ guide }) => {
  // The bill is set off by 200, less than it may owe, so the total of its payments is what tells
  // that the offset has arrived.
  const { page } = await guide.walk(
    viewing(signedIn(), AppModules.PurchaseInvoiceProduct, { documentSequenceCode: 'B-2041' })
      .tap('purchaseInvoiceViewMore', /^Offset against/)
      .type('textInputViewOpenItem0', '200')
      .tap(save),
  );
  await expect(page.getByTestId('purchaseInvoiceViewPaymentsTotal')).toContainText('200.00');
});

test('the files of an invoice are listed, and its schedule is opened', async ({ guide }) => {
  // The amount belongs to the viewer, so its disappearance shows that the schedule has taken over.
  await guide.walk(
    viewing(signedIn('unitedKingdom'), AppModules.SalesInvoice, { documentSequenceCode: 'TERRACE-2' })
      .tap('invoiceViewAttachments')
      .do((page) => expect(page.getByTestId(/^deleteAttachment_/)).toHaveCount(2))
      .tap('Back', 'invoiceViewMore', /recur/i)
      .do((page) => expect(page.getByTestId('invoiceViewAmount')).toBeHidden()),
  );
});
