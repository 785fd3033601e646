/*
 * Invoices a quotation for two pieces in two halves and expects the halves to add up to it. The
 * quotation is put into the demo through the service before the viewer opens, so its amounts are
 * known exactly.
 */
import { expect } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';
import { viewing } from './viewing';

const [back, save] = ['actionsHeaderLeftButtonAction', 'actionsHeaderRightButtonAction'];

test('two tables less a flat discount, invoiced one by one, come to what was quoted', async ({ guide }) => {
  // 2 × 1,000 less 200 is 1,800; twice 9% adds 324, which makes 2,124.
  const tables = { productQuantity: 2, uomQuantity: 2, unitPrice: 1000, discount: 200, cgstRate: 9, sgstRate: 9, cgstAmount: 162, sgstAmount: 162 };
  const quoted = signedIn().given(async ({ ask, first }) => {
    const { code: productCode } = first<{ code: string }>('products', { name: 'Local Delivery' });
    await ask('POST v1/quotations/in', {
      contactCode: first<{ code: string }>('contacts', { name: 'Fort Kochi Bakery' }).code,
      memo: 'Two tables',
      status: 'OPEN',
      currency: 'INR',
      exchangeRate: 1,
      documentDate: '02-01-2026',
      validTillDate: '01-02-2099',
      taxAmount: 324,
      totalAmount: 2124,
      quotationItemDtoList: [{ ...tables, productCode, taxAmount: 324, totalAmount: 2124, pendingQuantity: 2 }],
    });
  });
  // One table bears half the discount: 1,000 − 100 with 18% is 1,062. With the whole 200 taken off
  // it would be 944. No quantity is typed for the second invoice, which has to come to the
  // remaining table by itself, and only then is the quotation processed.
  await guide.walk(
    viewing(quoted, AppModules.Quotation, { memo: 'Two tables' })
      .do((page) => expect(page.getByTestId('quotationViewTotal')).toContainText('2,124.00'))
      .tap('quotationViewDocumentAction', 'Invoice only', 'documentItemClick')
      .do((page) => page.getByTestId('textInputViewAddProductQuantity').fill('1'))
      .tap('addProductScreenActionsHeaderRightButtonAction', save, 'documentButtonAction')
      .do((page) => expect(page.getByTestId('invoiceViewTotal')).toContainText('1,062.00'))
      .tap(back, 'quotationViewDocumentAction', save, 'documentButtonAction')
      .do((page) => expect(page.getByTestId('invoiceViewTotal')).toContainText('1,062.00'))
      .tap(back)
      .do((page) => expect(page.getByTestId('quotationViewStatusText')).toHaveText('Processed')),
  );
});
