/*
 * Follows one quotation through its invoice, the PDF and the payment, and back to the viewer it
 * started from. The records then supply the invoice's code and number, which the file name and the
 * link on the quotation have to bear.
 */
import { expect } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';
import { viewing } from './viewing';

test('an invoice is made of a quotation, shared as a PDF and paid, and the quotation is then processed', async ({ guide }) => {
  const previewed = viewing(signedIn(), AppModules.Quotation, { memo: 'Prices hold while stocks last.' })
    .tap('quotationViewDocumentAction', 'Invoice only', 'actionsHeaderRightButtonAction', 'documentButtonAction')
    .do((shown) => expect(shown.getByTestId('invoiceViewStatusText')).toHaveText('Unpaid'))
    .tap('invoiceViewShare', 'Share now', 'bottomActionsItemAction_Modern');
  // Holds the promise itself: the listener has to be there before the print button is tapped, and
  // awaiting it in that step would wait for a download that has not been started.
  let downloaded: Promise<{ suggestedFilename(): string }> | undefined;
  const { page, demo } = await guide.walk(
    previewed
      .do(async (shown) => {
        await expect(shown.getByTestId('printAction')).toBeEnabled();
        downloaded = shown.waitForEvent('download');
      })
      .tap('printAction', 'invoiceViewDocumentAction', /^Deposited to/, 'Current Account', 'actionsHeaderRightButtonAction')
      .do(async (shown) => {
        // Once 2,679.00 is paid nothing is owed, so the button that took the payment is disabled.
        await expect(shown.getByTestId('invoiceViewStatusText')).toHaveText('Paid');
        await expect(shown.getByTestId('invoiceViewDocumentAction')).toBeDisabled();
        await expect(shown.getByTestId('invoiceViewPaymentsTotal')).toHaveText(/2,679\.00/);
      })
      .tap('actionsHeaderLeftButtonAction'),
  );
  const invoice = demo.first<{ code: string; documentSequenceCode: string }>('documents');
  expect((await downloaded)?.suggestedFilename()).toBe(`${invoice.code}.pdf`);
  await expect(page.getByTestId('quotationViewStatusText')).toHaveText('Processed');
  await expect(page.getByTestId('quotationViewLinkedDocumentAction')).toContainText(invoice.documentSequenceCode);
});
