/*
 * Drives the document form as a user would, in India, with a bill in a foreign currency and in the
 * United States, and holds the amounts on the screen against those in the demo's records. A chain
 * that starts at signedIn describes the steps, and guide.walk carries them out in order. The walk
 * hands back the page and the demo, which the assertions after it read. The helpers lengthen such
 * a chain by a contact or a product line and return it, so they can be nested.
 */
import { expect, type Page } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';
const putLine = 'addProductScreenActionsHeaderRightButtonAction';
const invoice = { type: AppModules.SalesInvoice };
const total = (page: Page) => page.getByTestId('documentTotal');

/**
 * The type of a walk whose screen has been opened, taken from open itself so that it follows a
 * change there.
 */
type Way = ReturnType<ReturnType<typeof signedIn>['open']>;
/**
 * The space that ends the pattern asks for a longer name beginning with this word: "Menon" picks
 * "Menon & Pillai Associates".
 */
const forContact = (way: Way, name: string) => way.type('contactField', name).tap(new RegExp(`^${name} `));
/**
 * The last two characters are left out of the search, so the product has to be found by a part of
 * its name: "Gift Carton" is typed as "Gift Cart", while the row is picked by the whole name.
 */
const withProduct = (way: Way, name: string) =>
  way
    .tap('addItemButtonAction')
    .type('AddProductItem', name.slice(0, -2))
    .tap(new RegExp(`^${name}`));

test('an Indian invoice for a quick contact, with a searched and a scanned line, is saved, opened again and changed', async ({ guide }) => {
  // The soda must have its barcode before the scan, because the simulated device reports just the
  // text "soda". The contact's name is typed in full and kept through the row for no hits.
  const opened = signedIn()
    .given(({ first }) => Object.assign(first('products', { name: 'Masala Soda 300 ml' }), { barcode: 'soda', salesTaxCode: 'TAX-GST28' }))
    .device({ scans: ['soda'] })
    .open('AddDocumentScreen', invoice)
    .type('contactField', 'Zanzibar Spices')
    .tap('contactFieldNoHits');
  const written = withProduct(opened, 'Masala Chai Blend')
    .tap('btnDiscount')
    .do((form) => form.getByTestId('textInputViewDiscount').fill('40'))
    .tap('doneButtonTouchable', putLine, 'scanItemButtonAction', 'Done')
    .do(async (page) => {
      // 340 − 40 with 5% GST is 315; 40 with 28% GST and 12% cess is 56.
      await expect(page.getByTestId('documentItemTotalPriceText')).toHaveText([/315\.00/, /56\.00/]);
      await expect(page.getByText(/^CESS: .*4\.80/)).toBeVisible();
      await expect(total(page)).toHaveText(/371\.00/);
    })
    .tap(save, 'documentButtonAction');

  const { page, demo } = await guide.walk(
    written
      .open('AddDocumentScreen', async ({ first, ask }) => {
        // Looks at the stored amounts before the form is opened again. The tax is 15 on the first
        // line and 11.2 + 4.8 on the second, 31 together; the CGST of 7.5 is half of the first
        // line's 15.
        const stored = first<BusinessDocument>('documents');
        expect(stored).toMatchObject({ totalAmount: 371, taxAmount: 31, salesInvoiceItems: [{ discount: 40, cgstAmount: 7.5 }, { cessAmount: 4.8 }] });
        return { ...invoice, document: await ask<BusinessDocument>(`v1/invoices/sales/code/${stored.salesInvoiceCode}/details`) };
      })
      .do(async (shown) => {
        await expect(shown.getByTestId('contactField')).toHaveValue('Zanzibar Spices');
        await expect(total(shown)).toHaveText(/371\.00/);
      })
      .tap(/^Masala Soda/)
      .do((form) => form.getByTestId('textInputViewAddProductQuantity').fill('3'))
      .tap(putLine, save),
  );
  // The total disappears with the form, so waiting for that puts the look at the records after the
  // save.
  await expect(total(page)).toHaveCount(0);
  // Three sodas at 56 are 168, and with the untouched line of 315 they make 483.
  expect(demo.first('documents')).toMatchObject({ totalAmount: 483, salesInvoiceItems: [{ totalAmount: 315 }, { productQuantity: 3, totalAmount: 168 }] });
  // Two saves but one POST: the changed invoice must not be sent as another new one.
  expect(demo.suite.sent(/^POST v1\/invoices\/sales\/in$/)).toHaveLength(1);
});

test("a bill in the vendor's currency, with TDS on its line, is saved in spite of the budget", async ({ guide }) => {
  // The dollar sign expected later comes from the contact's currencyCode, so it has to be set
  // before the contact is chosen.
  const opened = signedIn()
    .given(({ first }) => Object.assign(first('products', { name: 'Gift Carton' }), { purchaseTaxCode: 'TAX-GST18' }))
    .given(({ first }) => Object.assign(first('contacts', { name: 'Menon & Pillai Associates' }), { currencyCode: 'USD' }))
    .open('AddDocumentScreen', { type: AppModules.PurchaseInvoiceProduct });
  // 2 × 5,000 is 10,000, GST adds 1,800 and TDS takes off 10, which leaves 11,790. The budget
  // question has to appear before "Yes" can let the save go on.
  const { page, demo } = await guide.walk(
    withProduct(forContact(opened, 'Menon'), 'Gift Carton')
      .do((form) => form.getByTestId('textInputViewAddProductAmount').fill('2'))
      .do((form) => form.getByTestId('textInputViewAddProductQuantity').fill('5000'))
      .tap(putLine, 'documentItemClick', /^Deduct TDS/, save)
      // 10,000 with 18% GST, less 0.1% TDS. Only in rupees is that over the budget.
      .do((shown) => expect(total(shown)).toHaveText(/\$.*11,790\.00/))
      .tap(save, 'documentButtonAction')
      .do((shown) => expect(shown.getByRole('alertdialog')).toContainText('Do you want to save this document?'))
      .tap('Yes'),
  );
  await expect(total(page)).toHaveCount(0);
  expect(demo.first('documents')).toMatchObject({
    currency: 'USD',
    totalAmount: 11_790,
    totalTdsAmount: 10,
    purchaseInvoiceProducts: [{ tdsInfoIndia: { assessableAmount: 10_000, tdsAmount: 10 } }],
  });
});

test('an American invoice is saved with the sales tax that it shows', async ({ guide }) => {
  // Filled by a step during the walk and read after it, when the form with these amounts is gone.
  const shown = { tax: 0, total: 0 };
  // Drops all but digits and points, so "$ 1,234.50" becomes 1234.5.
  const amount = async (page: Page, testID: string) => Number((await page.getByTestId(testID).innerText()).replace(/[^\d.]/g, ''));
  const { demo } = await guide.walk(
    withProduct(forContact(signedIn('unitedStates').open('AddDocumentScreen', invoice), 'Golden Gate'), 'Commuter Helmet')
      .do((form) => form.getByTestId('textInputViewAddProductAmount').fill('200'))
      .tap(putLine, 'No')
      .do(async (page) => {
        expect(await amount(page, 'DocumentSummaryItemValueText1')).toBe(200);
        Object.assign(shown, { tax: await amount(page, 'DocumentSummaryItemValueText2'), total: await amount(page, 'documentTotal') });
      })
      .tap(save, 'documentButtonAction'),
  );
  // Keeps a tax of zero from passing, since the comparisons below would hold for it too.
  expect(shown.tax).toBeGreaterThan(10);
  // With no decimals asked for, the sum may be off by less than 0.5; the stored amounts below must
  // match exactly.
  expect(shown.total).toBeCloseTo(200 + shown.tax, 0);
  expect(demo.first('documents')).toMatchObject({ taxAmount: shown.tax, totalAmount: shown.total });
});
