/*
 * Signs in on a tablet-sized window and drives the dashboard, which is a web page in a frame,
 * together with the app around it. Clicks inside the frame make the app open its own screens, and
 * results are checked on whichever side they arrive: a scan comes back into the frame, a print
 * ends as a download of the page.
 */
import { expect, test } from '../journey';

test.use({ viewport: { width: 1024, height: 768 }, device: { scans: ['4006381333931'] } });

test("a tablet's home is the suite's dashboard, which scans, prints and switches the organisation through the app", async ({ page, signIn }) => {
  // A frame locator is resolved anew at each use, so it can be made before the sign-in has brought
  // up the frame.
  const dashboard = page.frameLocator('[data-testid=webPage]');
  await signIn('asha@chai.example');
  await expect(dashboard.getByTestId('organisation')).toHaveText('Malabar Chai House');

  await dashboard.getByTestId('DOC_BARCODE_SCANNER').click();
  await expect(page.getByTestId('scannedBarcode')).toBeVisible();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(dashboard.getByTestId('received')).toContainText('"mobileAppScannedData": "4006381333931"');

  await dashboard.getByTestId('MOBILE_PRINT').click();
  await expect(page.getByRole('img', { name: 'Modern' })).toBeVisible();
  // The listener has to stand before the click, or a quick download would be missed.
  const shared = page.waitForEvent('download');
  await page.getByTestId('printAction').click();
  expect((await shared).suggestedFilename()).toBe('SI-0042.pdf');

  await dashboard.getByRole('button', { name: 'Fern & Field Ltd' }).click();
  await expect(dashboard.getByTestId('organisation')).toHaveText('Fern & Field Ltd');
  await dashboard.getByTestId('signIn').click();
  await expect(page.getByTestId('signInWithEmail')).toBeVisible();
});

test.describe(() => {
  // Replaces the file's `device` for this group, so that the scan yields an address and not a
  // barcode; the viewport stays as set above.
  test.use({ device: { scans: ['leela.nair@harbour.example'] } });

  test("a business card that the dashboard asks for is saved, and the suite's contacts show", async ({ page, signIn }) => {
    await signIn('asha@chai.example');
    await page.frameLocator('[data-testid=webPage]').getByTestId('SCANNER').click();
    await page.getByTestId('capture').click();
    await expect(page.getByTestId('textInputViewName')).toHaveValue('Leela Nair');
    await page.getByText('Save', { exact: true }).click();
    await expect(page.getByTestId('webPage')).toHaveAttribute('src', /\/web\/crm-contacts\//);
    await expect(page.getByTestId('webPage')).toBeVisible();
  });
});
