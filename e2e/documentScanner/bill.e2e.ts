/*
 * Takes a bill through the document scanner, once from the camera and once from the gallery, and
 * follows it into a saved document with its picture attached. The simulated device supplies the
 * image. One line of the page has no product at first: the first test picks an existing one for
 * it, the second creates one. After saving, the document is opened by the code found in the demo's
 * records, and its lines are compared with the page.
 */
import { readFileSync } from 'node:fs';
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

/**
 * The path is relative, so the tests have to be started from the folder that holds assets.
 */
const picture = `data:image/png;base64,${readFileSync('assets/google.png', 'base64')}`;
const right = 'actionsHeaderRightButtonAction';

test('a photographed bill is saved with its lines and taxes, and shows the picture', async ({ guide }) => {
  // Rows are numbered from 0, so scanItem_3 is the fourth line, the one that gets its product by
  // hand. The document's code exists only after the save, which is why the viewer's parameters
  // come from a function. The 1 in brackets is the number of attachments.
  const { demo } = await guide.walk(
    signedIn()
      .device({ picture })
      .tile('Document scanner')
      .tap('Scan to bill', 'camera', 'process')
      .scroll()
      .tap('select_product')
      .type('searchItemSearchBar', 'Banana')
      .tap(/^Banana Chips/)
      .do((page) => expect(page.getByTestId('scanItem_3')).toContainText('→ Banana Chips 200 g'))
      .tap(right, 'OK')
      .type('contactField', 'Nilgiri')
      .tap('Nilgiri Tea Estates', right, 'documentButtonAction')
      .do((page) => expect(page.getByTestId('appsMenuAction')).toBeVisible())
      .do((page) => expect(page.getByTestId('actionsHeaderTitleText')).toHaveCount(0))
      .open('ViewDocumentScreen', ({ first }) => ({ type: '01-003-1', code: first<{ purchaseInvoiceCode: string }>('documents').purchaseInvoiceCode }))
      .tap(/^Attach.* \(1\)$/)
      .do((page) => expect(page.getByText('picture.jpeg')).toBeVisible()),
  );
  // The vendor is in another state.
  expect(demo.first('documents')).toMatchObject({
    documentSequenceCode: 'HW-2041',
    currency: 'INR',
    purchaseInvoiceProducts: [
      { productQuantity: 4, unitPrice: 265, igstAmount: 53, totalAmount: 1113 },
      { productQuantity: 10, unitPrice: 38 },
      { productQuantity: 2, unitPrice: 95 },
      { productCode: demo.first<{ productId: string }>('products', { name: 'Banana Chips 200 g' }).productId, productQuantity: 3, unitPrice: 133 },
    ],
  });
});

test('a page from the gallery is saved as a purchase order with its picture; the unknown line gets a new product', async ({ guide }) => {
  // The app's menu has to be back before the viewer opens, because the order's code is read from
  // the records that the save has filled.
  const { demo } = await guide.walk(
    signedIn('unitedKingdom')
      .device({ picture })
      .tile('Document scanner')
      .tap('Scan to purchase order', 'image', 'galleryPhoto_0', 'process')
      .scroll()
      .tap('add_product', 'productDetailScreenActionsHeaderRightButtonAction')
      .do((page) => expect(page.getByTestId('scanItem_3')).toContainText('Change the product'))
      .tap(right)
      .type('contactField', 'Stoke')
      // The new product bears the page's tax, so nobody is told of another total.
      .tap('Stoke Terracotta', right, 'documentButtonAction')
      .do((page) => expect(page.getByTestId('appsMenuAction')).toBeVisible())
      .open('ViewDocumentScreen', ({ first }) => ({ type: '01-003', code: first<{ poCode: string }>('documents').poCode }))
      .tap(/^Attach.* \(1\)$/),
  );
  // No step types this name; the new product has it from the page.
  const { productId } = demo.first<{ productId: string }>('products', { name: 'Jute Twine Roll' });
  // Four items are listed and the array must match in length, so a lost or doubled line fails. The
  // last one has to point to the product just created.
  expect(demo.first('documents')).toMatchObject({
    documentSequenceCode: 'HW-2041',
    currencyCode: 'GBP',
    purchaseOrderItems: [{ productQuantity: 4 }, { productQuantity: 10 }, { productQuantity: 2 }, { productCode: productId, productQuantity: 3 }],
  });
});
