/*
 * Starts each of four kinds of document from the same product and follows it until it is saved.
 * The price and the name of the field for the lines depend on the kind, so both come from the
 * table. Sales take the selling price and purchases the buying price: 310 × 1.05 = 325.50, and 180
 * × 1.05 = 189.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const documents = signedIn().open('ProductStack').tap('Munnar Green Tea 100 g', 'productDetailScreenActionsHeaderRightButton3Action');

// The tea is sold for 310 and bought for 180, with 5% GST.
for (const [kind, lines, ofOne] of [
  ['Sales invoice', 'salesInvoiceItems', 325.5],
  ['Quotation', 'quotationItemDtoList', 325.5],
  ['Bill', 'purchaseInvoiceProducts', 189],
  ['Purchase order', 'purchaseOrderItems', 189],
] as const) {
  test(`"${kind}" is started from a product, and saved with two of it`, async ({ guide }) => {
    const { page, demo } = await guide.walk(
      documents
        .tap(kind)
        .do((editor) => expect(editor.getByTestId('documentTotal')).toContainText(ofOne.toFixed(2)))
        .type('contactField', 'Menon')
        .tap(/^Menon /, 'documentItemClick')
        .do((line) => line.getByTestId('textInputViewAddProductQuantity').fill('2'))
        .tap('addProductScreenActionsHeaderRightButtonAction', 'actionsHeaderRightButtonAction', 'documentButtonAction')
        .do((viewer) => expect(viewer.getByTestId(/ViewDocumentAction$/).first()).toBeVisible())
        .tap('Back'),
    );
    // Going back from the saved document must lead to the product, not to the editor that made it.
    await expect(page.getByTestId('documentTotal')).toHaveCount(0);
    await expect(page.getByTestId('productName')).toBeVisible();
    const { productId } = demo.first('products', { name: 'Munnar Green Tea 100 g' });
    // Two of it double the total, to 651 or 378. The list must hold exactly one line, so a changed
    // quantity may not add another.
    expect(demo.first('documents')).toMatchObject({ totalAmount: ofOne * 2, [lines]: [{ productCode: productId, productQuantity: 2 }] });
  });
}
