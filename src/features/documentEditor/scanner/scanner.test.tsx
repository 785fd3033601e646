/*
 * Tests scanning at two levels against the suite's simulated server. Some tests drive the
 * presenter directly, with a mock in place of the product form; others open the real screen and
 * feed it codes through a simulated device. Both start from `products`, which signs in and
 * prepares two products with known codes, and the amounts expected follow from a price of 100 with
 * 18% tax.
 */
import '@/component/dragged/dragged';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { productsOf } from '@/../suite/engines/products';
import { found } from '@/../suite/engines/refusal';
import { readAlert, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import { AlertHost } from '@/platform/alert';
import { openPicker } from '../picker.test.steps';
import { DocBarcodeScannerPresenter } from './DocBarcodeScannerPresenter';

const { suite } = useSuite();
// Otherwise the codes of one test would be read by the screen of the next.
afterEach(() => {
  window.simulatedDevice = undefined;
});

async function products() {
  await signIn(suite, 'india');
  const { rows } = productsOf(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0);
  // Products of type BOTH pass the filter for sales, and one test narrows the type afterwards.
  const [tea, other] = rows.filter(({ barcode, productTransactionType }) => barcode && productTransactionType === 'BOTH');
  // Price, tax code and cess are fixed here so that one Tea comes to 118.
  Object.assign(found(tea), { name: 'Tea', barcode: 'tea', salesPrice: 100, salesTaxCode: 'TAX-GST18', cessRule: null, taxPreference: true });
  Object.assign(found(other), { name: 'Other', barcode: 'other' });
  return tea;
}

/**
 * The alert host is rendered because the presenter's questions and errors are answered through it,
 * even without the screen.
 */
function scanner() {
  render(<AlertHost />);
  const createProduct = vi.fn();
  const presenter = new DocBarcodeScannerPresenter({ createProduct }, { side: 'SALES' });
  const listed = () => presenter.state.get().lines.map(({ productName, productQuantity }) => `${productQuantity} ${productName}`);
  // Stands for a scan after the rest is over, without waiting the 3 seconds.
  const scanLater = (barcode: string) => {
    presenter.state.set({ resting: false });
    return presenter.getProductDetailsByBarcode(barcode);
  };
  return { presenter, createProduct, listed, scanLater };
}

test('a code read again raises its line, unless it is read at once; the scan can get a line of its own', async () => {
  await products();
  const { presenter, listed, scanLater } = scanner();
  // Both reads start before either has an answer, so `resting` does not stop the second; still
  // just one Tea may result. The code after them is read during the rest and is ignored.
  await Promise.all([scanLater('tea'), scanLater('tea')]);
  await presenter.getProductDetailsByBarcode('other');
  expect(listed()).toEqual(['1 Tea']);

  await scanLater('other');
  // Two more reads take Tea from 1 to 3, and it keeps its place below Other. Splitting then lowers
  // it to 2 and puts a Tea of 1 on top, with totals of 236 and 118.
  await scanLater('tea');
  await scanLater('tea');
  expect(listed()).toEqual(['1 Other', '3 Tea']);
  await presenter.addAsNewDocument();
  expect(listed()).toEqual(['1 Tea', '1 Other', '2 Tea']);
  expect(presenter.state.get()).toMatchObject({ last: undefined, lines: [{ totalAmount: 118 }, {}, { totalAmount: 236 }] });
});

// Whichever request fails, the presenter must set `asking` and leave the list empty; closing the
// alert is what clears it.
test.each(['products/barcode-generate', 'taxes/codes'])('when %s fails nothing is added, and scanning goes on after the alert', async (request) => {
  await products();
  const { presenter, listed, scanLater } = scanner();
  suite.failNext(request, { status: 500 }, 5);
  await scanLater('tea');
  expect([listed(), presenter.state.get().asking]).toEqual([[], true]);
  await readAlert();
  await waitFor(() => expect(presenter.state.get().asking).toBe(false));
});

test('of products that share a code the user says which is meant, by number, price and stock', async () => {
  const tea = await products();
  const { rows } = productsOf(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0);
  const double = found(rows.find(({ name }) => name === 'Other'));
  // Name and barcode are now those of Tea, so just the number and the price tell the two rows
  // apart.
  Object.assign(double, { name: 'Tea', barcode: 'tea', documentSequenceCode: 'P-DOUBLE', salesPrice: 999 });
  window.simulatedDevice = { scans: ['tea'] };
  const callback = vi.fn();
  openPicker('DocBarcodeScannerScreen', { documentType: AppModules.SalesInvoice, callback });
  const row = await screen.findByTestId(`productChoice_${double.id}`);
  expect(row.textContent).toMatch(/P-DOUBLE.*Tea.*999/);
  await tap(`productChoice_${found(tea).id}`);
  await screen.findByTestId('scanBarAction');
  await tap('actionsHeaderRightButtonAction');
  // The product id and the price of 100 prove that the tapped product was taken and not its double
  // at 999.
  await waitFor(() => expect(callback.mock.calls).toMatchObject([[[{ productCode: tea?.productId, unitPrice: 100 }]]]));
});

test('an unknown code offers the product form, whose product is added', async () => {
  const tea = await products();
  const { createProduct, listed, scanLater } = scanner();
  await scanLater('unknown');
  fireEvent.click(await screen.findByText('Yes'));
  await waitFor(() => expect(createProduct).toHaveBeenCalledWith('unknown', expect.any(Function)));
  // The mock opens no form, so the test itself reports the created product, with Tea's id in its
  // place.
  await createProduct.mock.calls[0]?.[1](tea?.productId);
  expect(listed()).toEqual(['1 Tea']);
});

test('an unknown code offers no product form to somebody who could not save it', async () => {
  await products();
  const session = TokenManager.shared();
  // Both the user's roles and the permissions are emptied; the presenter then gets a reason to
  // show and asks no yes or no question.
  session.setZelkUser({ ...session.getZelkUser(), appUserRoleXrefs: [] });
  session.setUserRolesPermission({ ERP: [] });
  await scanner().scanLater('unknown');
  expect(await readAlert()).toContain('No product matches');
});

// The scanner works for sales, so an inactive product and one that is only purchased are both not
// found, though the code is taken. The message names its holder.
test.each([{ active: false }, { productTransactionType: 'PURCHASE' }])('a code of a product that is %j offers no second one', async (fields) => {
  Object.assign(found(await products()), fields);
  const { presenter, scanLater } = scanner();
  await scanLater('tea');
  expect(await readAlert()).toContain('Tea has this barcode');
  await waitFor(() => expect(presenter.state.get().asking).toBe(false));
});

test('the quantity of a scanned line can be typed, and only the tick hands the lines over', async () => {
  await products();
  window.simulatedDevice = { scans: ['tea'] };
  const callback = vi.fn();
  openPicker('DocBarcodeScannerScreen', { documentType: AppModules.SalesInvoice, callback });
  fireEvent.click(await screen.findByTestId('scanBarAction'));
  // A zero is refused and the form stays open, which is why the next quantity can be typed
  // straight away.
  await type('textInputViewScanQuantity', '0');
  await tap('scanQuantityDone');
  expect(await readAlert()).toContain('above 0');
  await type('textInputViewScanQuantity', '2.5');
  await tap('scanQuantityDone');
  // The bar goes away once the new quantity is priced, because `last` is emptied then.
  await waitFor(() => expect(screen.queryByTestId('scanBarAction')).toBeNull());

  // Going back asks first, and "No" stays on the screen. The callback must have been called once,
  // by the tick, with 2.5 × 100 plus 18%, which is 295.
  await tap('actionsHeaderLeftButtonAction');
  fireEvent.click(await screen.findByText('No'));
  await tap('actionsHeaderRightButtonAction');
  expect(callback.mock.calls).toMatchObject([[[{ productQuantity: 2.5, totalAmount: 295 }]]]);
});
