/*
 * Creates a service, sells two of it on an invoice and marks that as delivered, in one way that
 * runs from the products to the invoices. No opening quantity is entered on the way, so the
 * delivery must succeed without one.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';
import { fill, forContact, right, saveDocument, withLine } from '../wholeApp/steps';

test('a new service is sold and delivered, without any stock', async ({ guide }) => {
  const product = signedIn()
    .only('phone')
    .tile('Products')
    .tap(right)
    .do(fill('textInputViewProductName', 'Spice Course'))
    .tap('multiTextSwitch', 'hsnSacSelectTextAction', /^hsnSacCode_99/, 'uqcSelectTextAction', /^uqcList_/)
    .do(fill('textInputViewSalesPrice', '900'))
    .tap('productDetailScreenActionsHeaderRightButtonAction', 'actionsHeaderLeftButtonAction');
  const invoice = withLine(forContact(product.tile('Invoices').tap(right), 'Fort Kochi Bakery'), 'Spice Course', '2').tap(...saveDocument);
  const { page } = await guide.walk(invoice.tap('invoiceViewFRG', right));
  await expect(page.getByTestId('invoiceViewFRGStatusText')).toHaveText('Fulfilled');
});
