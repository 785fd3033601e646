/*
 * Runs a scan from the camera screen to the finished invoice on a simulated device. The first test
 * stays in the screens, while the second takes the scanned result out of the route and drives a
 * presenter of its own with a mocked way out. Both depend on the device and the sign-in that are
 * set up before each test.
 */
import { act, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { recognisedInvoice } from '@/../suite/demo/recognisedInvoice';
import { answer, back, opener, returnsTo, tap } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { navigationRef } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { scanningScreens } from '../routes';
import { ProcessPresenter } from './fields/ProcessPresenter';

const { suite } = useSuite();
const open = await opener(scanningScreens);

beforeEach(async () => {
  await signIn(suite, 'india');
  // The list holds one scan, so a test that captures twice gets a recognised page the first time
  // and the message about a failed picture the second time.
  window.simulatedDevice = { scans: [JSON.stringify({ blocks: recognisedInvoice })] };
});
afterEach(() => {
  window.simulatedDevice = undefined;
});

/**
 * The route's params are read after the wait for ProcessScreen, since until then the current route
 * is another one.
 */
async function scan() {
  open('DocumentScanner');
  await tap('flash', 'capture');
  await returnsTo('ProcessScreen');
  const params = navigationRef.getCurrentRoute()?.params as RouteParams<'ProcessScreen'>;
  return params.scannedResult;
}

test('the next scan keeps nothing of the last, and a page without text leads back to the camera', async () => {
  await scan();
  // Index 9 is the tenth and last box of this invoice, the one around the item table, so the whole
  // result has been drawn once it is there.
  await screen.findByTestId('scanBox_9');
  await tap(back);
  // The scan has tapped the flash, so a label that offers to turn something on again shows that
  // the setting was not carried over.
  await screen.findByLabelText(/turn.* on/i);
  await tap('capture');
  await answer('Sorry, seems some issue in processing image');
  await returnsTo('DocumentScanner');
});

test('what is typed is asked about before anything else happens, and only an override reaches the invoice', async () => {
  const navigateToModule = vi.fn();
  const presenter = new ProcessPresenter({ close() {}, endTyping() {}, navigateToModule }, await scan());
  // Saving raises a question, which the test answers outside this act call. The indexes count in
  // positionDetail: 0 is the number, 5 the tax and 6 the total.
  const typeInto = (index: number, text: string) =>
    act(() => {
      presenter.select(index);
      presenter.onChangeText(text);
      presenter.onSave();
    });
  typeInto(0, 'A-78');
  await answer('The currently mapped value for Invoice No: is \nA-78', 'Override');
  typeInto(5, '63');
  await answer('Override Value', 'Override');
  // This one is cancelled, so the total must still be 1260 below, while the overridden tax has
  // gone from 60 to 63.
  typeInto(6, '1');
  await answer('Override Value', 'Cancel');
  expect(navigateToModule).not.toHaveBeenCalled();

  // Index 8 is the contact, the last box before the table, and a step forward must not move on to
  // the table at 9.
  presenter.select(8);
  presenter.step(1);
  expect(presenter.state.get().selected).toBe(8);
  presenter.onSave();
  expect(navigateToModule.mock.lastCall?.[0]).toMatchObject({
    salesInvoiceCode: 'A-78',
    currency: 'INR',
    salesInvoiceDate: '15-01-2026',
    salesInvoiceDueDate: '14-02-2026',
    totalAmount: 1260,
    taxAmount: 63,
    salesInvoiceItems: [{ productDescription: 'Masala Chai', productQuantity: 4, unitPrice: 250, totalAmount: 1000 }, { invoiceLineNumber: 1 }],
  });
});
