/*
 * Builds invoices and an expense bill in the document editor and compares the stored document with
 * what was typed. The helpers return steps or extend a way, so that a test reads as one chain:
 * choose the contact, add a line, check the total, save. Totals are checked on the way because
 * they show that tax, units and exchange rates were worked out before the save.
 */
import { expect, type Page } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { test } from '../guide/test';
import { signedIn, type Way } from '../guide/way';

/**
 * Three ids for the right header button: the general one, that of the line screen and that of the
 * product screen. Tapping the wrong one would address another screen.
 */
const right = 'actionsHeaderRightButtonAction';
const putLine = 'addProductScreenActionsHeaderRightButtonAction';
const saveProduct = 'productDetailScreenActionsHeaderRightButtonAction';
const invoice = { type: AppModules.SalesInvoice };
const fill = (field: string, text: string) => (page: Page) => page.getByTestId(`textInputView${field}`).fill(text);
/**
 * Takes a pattern, so a test can check the amount without the currency sign or the last digits.
 */
const totalIs = (total: RegExp) => (page: Page) => expect(page.getByTestId('documentTotal')).toHaveText(total);

/**
 * The name becomes part of a regular expression as it is, so it must not hold special characters.
 * The space after it makes the match end at a whole word.
 */
const invoiceFor = (way: Way, name: string) =>
  way
    .open('AddDocumentScreen', invoice)
    .type('contactField', name)
    .tap(new RegExp(`^${name} `));
const withChai = (way: Way) =>
  way
    .tap('addItemButtonAction')
    .type('AddProductItem', 'Masala')
    .tap(/^Masala Chai Blend/);

// The first product is made from a search without hits, the second from a barcode that no product
// has. Scanning goes on after the second is saved, and its quantity is set to 3 in the dialog.
test('products that are unknown to the search and to the scanner are made on the way, and become lines', async ({ guide }) => {
  const { demo } = await guide.walk(
    invoiceFor(signedIn('unitedKingdom').device({ scans: ['5060000000017'] }), 'Crescent')
      .tap('addItemButtonAction')
      .type('AddProductItem', 'Copper Can')
      .tap('AddProductItemNoHits')
      .do(fill('SalesPrice', '20'))
      .tap(saveProduct, putLine, 'scanItemButtonAction', 'Yes')
      .do(fill('ProductName', 'Brass Mister'))
      .do(fill('SalesPrice', '8'))
      .tap(saveProduct, 'scanBarAction')
      .do((page) => page.getByRole('dialog').getByRole('textbox').fill('3'))
      .tap('Done', 'scanListToggle')
      .do((page) => expect(page.getByTestId('scanListToggle')).toBeInViewport())
      // The tick first lowers the list.
      .tap('Done', 'Done', right, 'documentButtonAction'),
  );
  // The codes are read from the products made on the way. Finding the second by its barcode shows
  // that the scanned code was stored with it. The first line has quantity 1, as none was typed.
  expect(demo.first('documents')).toMatchObject({
    salesInvoiceItems: [
      { productCode: demo.first<{ productId: string }>('products', { name: 'Copper Can' }).productId, productQuantity: 1, unitPrice: 20 },
      { productCode: demo.first<{ productId: string }>('products', { barcode: '5060000000017' }).productId, productQuantity: 3, unitPrice: 8 },
    ],
  });
});

test('a line in cartons is stored in packs, and opens in cartons again', async ({ guide }) => {
  // One carton is 12 packs, so a pack price of 340 makes 4080 for a carton.
  const carton = { uid: 'c', name: 'Carton', sourceUOM: 2, sinkUOM: 9001, sourceConversionFactor: 12, sinkConversionFactor: 1 };
  const uomSchemaDto = { id: 1, baseUOM: { id: 2, name: 'Pack' }, uomSchemaDefinitions: [carton] };
  // The product gets its units before the walk begins, since the line screen offers what the
  // product has.
  const start = signedIn().given(({ first }) => Object.assign(first('products', { name: 'Masala Chai Blend 250 g' }), { uomSchemaDto }));
  const { demo } = await guide.walk(
    withChai(invoiceFor(start, 'Backwater'))
      .tap('AddProductUnitToggle', /^Carton/)
      .do(fill('AddProductQuantity', '2'))
      // The customer's list has a price for it.
      .tap(putLine, 'No')
      // 24 packs at 340, with 5% GST.
      .do(totalIs(/8,568\.00/))
      .tap(right, 'documentButtonAction')
      .open('AddDocumentScreen', async ({ first, ask }) => {
        // The stored invoice is fetched again by its code, so the editor opens with what the
        // server returns and not with what it held before.
        const { salesInvoiceCode } = first<BusinessDocument>('documents');
        return { ...invoice, document: await ask<BusinessDocument>(`v1/invoices/sales/code/${salesInvoiceCode}/details`) };
      })
      .tap('documentItemClick')
      .do((page) => expect(page.getByTestId('AddProductUnit')).toHaveValue(/^Carton/))
      .do((page) => expect(page.getByTestId('textInputViewAddProductAmount')).toHaveValue('4080'))
      .do(fill('AddProductQuantity', '3'))
      .tap(putLine, 'No', right),
  );
  // Three cartons are 36 packs; 36 × 340 is 12,240, and 5% GST makes 12,852. The line keeps both
  // views: packs with their price, and cartons with theirs.
  expect(demo.first('documents')).toMatchObject({
    totalAmount: 12_852,
    salesInvoiceItems: [{ productQuantity: 36, unitPrice: 340, uomQuantity: 3, uomUnitPrice: 4080, documentUom: 9001 }],
  });
});

// The rupee total is 31,395, and 1% TCS on it is 313.95, which gives 31,708.95; the pattern also
// admits a total rounded to 31,709. At 100 rupees to the dollar this is about 317.09, and the list
// price of 299 becomes 2.99.
test("the customer's list price, a TCS rate and a typed exchange rate reach the stored invoice", async ({ guide }) => {
  const { demo } = await guide.walk(
    withChai(invoiceFor(signedIn(), 'Backwater'))
      .do(fill('AddProductQuantity', '100'))
      .tap('textInputViewAddProductDescription', 'Yes', putLine)
      // 100 at 299, with 5% GST.
      .do(totalIs(/31,395\.00/))
      .tap(/^TCS/, 'TCS on scrap')
      .do(totalIs(/31,70[89]\./))
      .tap('changeCurrencyAction', 'currencyChooserList_USD')
      .do(fill('ExchangeRate', '100'))
      // The price is that of the list in this currency too, so there is nothing to ask.
      .tap(right)
      .do(totalIs(/\$.*317\./))
      .tap('changeCurrencyAction')
      .do((page) => expect(page.getByTestId('textInputViewExchangeRate')).toHaveValue('100.00'))
      .do(fill('ExchangeRate', '80'))
      .tap(right)
      // A corrected rate is no other price.
      .do(totalIs(/\$.*317\./))
      .tap(right, 'documentButtonAction'),
  );
  // The typed 80 is rupees for a dollar, but the invoice stores dollars for a rupee: 1 / 80 =
  // 0.0125. The unit price stays at the 2.99 found with the earlier rate, and 1% of 313.95 gives
  // the TCS of 3.14.
  expect(demo.first('documents')).toMatchObject({ currency: 'USD', exchangeRate: 0.0125, tcsAmount: 3.14, salesInvoiceItems: [{ unitPrice: 2.99 }] });
});

// TDS is taken off the total: 40,000 less 10% is 36,000. The line is then reopened and raised to
// 50,000, and the deduction has to follow it.
test("an expense bill's line is an account with an amount and TDS", async ({ guide }) => {
  const { demo } = await guide.walk(
    signedIn()
      .open('AddDocumentScreen', { type: AppModules.PurchaseInvoiceExpense })
      .type('contactField', 'Menon')
      .tap(/^Menon /, 'addItemButtonAction')
      .type('AddProductItem', 'Rent')
      .tap('Rent')
      .do(fill('AddProductAmount', '40000'))
      .tap(putLine, 'documentItemClick', /^Deduct TDS/, right)
      .do(totalIs(/36,000\.00/))
      .tap('documentItemClick', /^Edit/)
      .do(fill('AddProductAmount', '50000'))
      .tap(putLine, right, 'documentButtonAction'),
  );
  // The amount of the line stays whole at 50,000; the 5000 of TDS is stored beside it and lowers
  // just the total, to 45,000.
  expect(demo.first('documents')).toMatchObject({ totalAmount: 45_000, totalTdsAmount: 5000, purchaseInvoiceAccounts: [{ amount: 50_000 }] });
});
