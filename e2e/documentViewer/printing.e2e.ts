/*
 * Tries the ways of getting a document onto paper or into a file: the document designer, its PDF
 * and the receipt printer. The designer test lays out a form, reloads the app and prints an order
 * through it, so the layout has to survive the restart. Receipts go to a simulated printer in the
 * page, which keeps what it was given for the test to read. Positions are compared relative to the
 * paper, and pictures by how much of them is dark.
 */
import { readFileSync } from 'node:fs';
import { type Download, expect, type Page } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';
import { viewing } from './viewing';

const picture = `data:image/png;base64,${readFileSync('assets/google.png', 'base64')}`;
const element = (page: Page, id: number) => page.getByTestId(`designerElement_${id}`);

/** Where an element lies on the page. */
async function placeOf(page: Page, id: number) {
  // Both boxes are measured from the window, so their difference stays the same wherever the paper
  // lies in it.
  const [paper, box] = [await page.getByTestId('designerPage').boundingBox(), await element(page, id).boundingBox()];
  if (!paper || !box) throw new Error('The element is not shown.');
  return { x: Math.round(box.x - paper.x), y: Math.round(box.y - paper.y) };
}

/**
 * Takes the element 12 inside its upper left corner, so that it is gripped itself and not by its
 * edge, and moves it by the given distance in ten steps.
 */
async function drag(page: Page, id: number, by: 'mouse' | 'finger', dx: number, dy: number) {
  const box = await element(page, id).boundingBox();
  const [x, y] = [(box?.x ?? 0) + 12, (box?.y ?? 0) + 12];
  const steps = 10;
  if (by === 'mouse') {
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x + dx, y + dy, { steps });
    return page.mouse.up();
  }
  // Playwright's touchscreen can tap but not drag, so the touches go through the DevTools
  // protocol, which ties this branch to Chromium.
  const screen = await page.context().newCDPSession(page);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  // Every event carries the absolute position: a drag by 150 passes 15, 30 and so on up to 150.
  for (let step = 1; step <= steps; step++) {
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: x + (dx * step) / steps, y: y + (dy * step) / steps }] });
  }
  // A touch ends with no points left on the screen, so the list has to be empty.
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** The share of a picture's points that are dark. */
const inkOf = (page: Page, address: string) =>
  page.evaluate(async (source) => {
    const image = await createImageBitmap(await (await fetch(source)).blob());
    const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d');
    canvas?.drawImage(image, 0, 0);
    const points = canvas?.getImageData(0, 0, image.width, image.height).data ?? new Uint8ClampedArray();
    // A point takes four bytes, and the first is its red, so each fourth byte is tested. Points
    // that are mostly transparent do not count, however dark they are. In a picture of 100 × 100,
    // 50 dark points give 0.005.
    return points.filter((red, at) => at % 4 === 0 && red < 128 && Number(points[at + 3]) > 127).length / (points.length / 4);
  }, address);

test('a purchase order form is laid out and saved, and after a restart an order is printed through it', async ({ guide }) => {
  // Text and image both start at 164, 50 if the drags are followed exactly: 164 − 120 and 50 + 400
  // give 44, 450, and 164 + 150 and 50 − 40 give 314, 10. The click on the background ends the
  // work on the text before the image is added. The reload comes after the save and drops what the
  // page held in memory.
  const saved = signedIn()
    .device({ picture })
    .tile(/^Document designer$/i)
    .tap(/^Purchase order$/i, 'designerTab_Text', 'designerElement_113')
    .do((page) => page.keyboard.type('Deliver to\nthe back gate'))
    .tap('designerOption_format-bold', 'designerOption_keyboard')
    .do((page) => expect(page.getByTestId('designerText')).toBeFocused())
    .do((page) => drag(page, 113, 'mouse', -120, 400))
    .do((page) => expect.poll(() => placeOf(page, 113)).toEqual({ x: 44, y: 450 }))
    .do((page) => page.getByTestId('designerBackground').click({ position: { x: 5, y: 300 } }))
    .tap('designerTab_Image', 'designerOption_photo-library')
    .do((page) => drag(page, 114, 'finger', 150, -40))
    .do((page) => expect.poll(() => placeOf(page, 114)).toEqual({ x: 314, y: 10 }))
    .tap('designerTab_Signature', 'designerTab_Banner', 'Banner 3', 'actionsHeaderRightButtonAction', 'OK')
    .do((page) => page.reload())
    .do((page) => expect(page.getByTestId(/^appsCard_/).first()).toBeVisible());
  const { page, demo } = await guide.walk(
    viewing(saved, AppModules.PurchaseOrder).tap('purchaseOrderViewPrint', 'Print with the document designer', 'actionsHeaderRightButtonAction'),
  );

  const order = demo.first<{ documentSequenceCode: string; documentType: string }>('documents', { documentType: 'PURCHASE_ORDER' });
  // Element 7 shows the order's own number, so the form has been filled from this order. The wait
  // for it also comes before the positions are read once, without polling.
  await expect(element(page, 7)).toHaveText(order.documentSequenceCode);
  await expect(element(page, 113)).toHaveText('Deliver to\nthe back gate');
  await expect(element(page, 114).locator('img')).toHaveAttribute('src', /^data:image/);
  await expect(page.getByTestId('designerSignature')).toBeVisible();
  expect([await placeOf(page, 113), await placeOf(page, 114)]).toEqual([
    { x: 44, y: 450 },
    { x: 314, y: 10 },
  ]);
  const printed = await page.frameLocator('[data-testid=printedPage]').locator('img').getAttribute('src');
  // An empty page would give 0; half a percent of dark points means that something was printed.
  expect(await inkOf(page, String(printed))).toBeGreaterThan(0.005);
});

test('an invoice is shared through the form as a PDF', async ({ guide }) => {
  let downloaded: Promise<Download> | undefined;
  await guide.walk(
    viewing(signedIn(), AppModules.SalesInvoice)
      .tap('invoiceViewShare', 'Share with the document designer')
      .do(async (page) => {
        // The braces matter: a returned promise would be awaited, and the download starts only
        // with the tap that follows.
        downloaded = page.waitForEvent('download');
      })
      .tap('actionsHeaderRightButtonAction'),
  );
  const file = await downloaded;
  expect(file?.suggestedFilename()).toBe('Pdf.pdf');
  // Read as latin1, each byte becomes one character, so a pattern can search the binary file.
  // DCTDecode is the PDF filter for JPEG data, which shows that the page went in as a picture.
  expect(readFileSync(String(await file?.path()), 'latin1')).toMatch(/^%PDF.*DCTDecode/s);
});

test('the whole form stays in view when a tablet is turned', async ({ guide }) => {
  const { page } = await guide.walk(
    viewing(signedIn().only('tablet'), AppModules.SalesInvoice).tap('invoiceViewPrint', 'Print with the document designer'),
    'tablet',
  );
  await page.setViewportSize({ width: 768, height: 1024 });
  // The page is laid out anew after the turn, so its left edge is polled until it is no longer
  // outside the window.
  await expect.poll(async () => (await page.getByTestId('designerPage').boundingBox())?.x).toBeGreaterThanOrEqual(0);
  await expect(element(page, 7)).toBeInViewport({ ratio: 1 });
});

test('a receipt reaches a USB printer on 80 mm paper', async ({ guide }) => {
  const plugIn = (page: Page) =>
    page.evaluate(() => {
      // The print function is defined inside the page, since evaluate can not carry a function
      // across as an argument. It leaves the receipt in the session storage, where the test can
      // fetch it.
      const print = (png: string, size: object) => sessionStorage.setItem('receipt', JSON.stringify({ png, size }));
      window.simulatedDevice = { ...window.simulatedDevice, receiptPrinters: [{ kind: 'usb', name: 'Till', print }] };
    });
  // The printer is plugged in before the viewer opens, and the print button stays disabled until a
  // printer has been chosen.
  const { page } = await guide.walk(
    viewing(signedIn().do(plugIn), AppModules.SalesInvoice)
      .tap('invoiceViewPrint', 'Receipt printer')
      .do((shown) => expect(shown.getByTestId('printReceipt')).toBeDisabled())
      .tap('Select Printer Type', 'USB')
      .do((shown) => shown.getByRole('switch').click())
      .tap('printReceipt'),
  );
  // Gives null as long as nothing has been printed, which is what the polling below waits to see
  // change.
  const receipt = () => page.evaluate(() => JSON.parse(sessionStorage.getItem('receipt') ?? 'null'));
  await expect.poll(receipt).not.toBeNull();
  const { png, size } = await receipt();
  const shown = await page.getByTestId('printPage').boundingBox();
  // The picture is one and a half times as high as the preview: 600 on the screen would be 900
  // here.
  expect(size).toEqual({ width: 500, height: Math.round(Number(shown?.height) * 1.5), paper: 80 });
  // The printer gets bare base64, so the prefix is added to make an address that inkOf can fetch.
  expect(await inkOf(page, `data:image/png;base64,${png}`)).toBeGreaterThan(0.005);
});

test('a receipt whose page did not come is asked for again, and a printer that is gone is named offline', async ({ guide }) => {
  // The route answers one request with 500, so the second attempt gets its page. The device is
  // emptied after that, which takes the printer away between loading and printing. The trailing
  // undefined keeps evaluate from having to send the window back.
  await guide.walk(
    viewing(signedIn().device({ receiptPrinters: [{ kind: 'ble', name: 'Van' } as never] }), AppModules.SalesInvoice)
      .do((page) => page.route(/web\/print/, (route) => route.fulfill({ status: 500 }), { times: 1 }))
      .tap('invoiceViewPrint', 'Receipt printer')
      .do((page) => expect(page.getByTestId('printReceipt')).toBeDisabled())
      .tap(/^Try again$/i)
      .do((page) => page.evaluate(() => Object.assign(window, { simulatedDevice: {} }) && undefined))
      .tap('printReceipt')
      .do((page) => expect(page.getByText('The printer is offline.')).toBeVisible()),
  );
});
