/*
 * Follows one expense through its life: booked with tax, given a photo, edited, and found by a
 * word of its new description. Each stage is a longer walk made from the one before, and the last
 * is walked.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
/**
 * A picture held as a data URL, so the test needs no file on disk.
 */
const receipt = 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

test('an expense is booked, gets a photo, is edited and found again by search', async ({ guide }) => {
  const booked = signedIn()
    .device({ picture: receipt })
    .tile('Expenses')
    .tap(rightButton, 'Direct expense')
    .type('description', 'Taxi to the fair')
    .tap('ownAccountToggle', 'Current Account')
    .type('lineAccount0', 'Trav')
    .tap(/^lineAccount0_/)
    .type('lineAmount0', '400')
    .tap('lineTax0', 'GST 5%', rightButton);
  // 400 with 5% tax is listed as 420.00. Waiting for the attachments keeps the edit from starting
  // before the photo is there.
  const withPhoto = booked.tap(/420\.00$/, 'actionsHeaderRightButton3Action', 'Gallery').do((page) => page.getByTestId('detailsAttachments').waitFor());
  const edited = withPhoto.tap(rightButton).type('description', 'Taxi to the airport').type('lineAmount0', '600').tap(rightButton);
  const { page } = await guide.walk(
    edited
      .tap('actionsHeaderLeftButtonAction')
      .type('searchBar', 'airport')
      .tap(/^documentItem_/),
  );

  await expect(page.getByTestId(/^documentItem_/)).toHaveCount(1);
  await expect(page.getByText('Taxi to the airport')).toBeVisible();
  // After the edit the tax follows the new amount: 600 + 30 = 630.
  await expect(page.getByTestId('details_total')).toContainText('630.00');
  await expect(page.getByTestId('detailsAttachments')).toContainText('Attachments (1)');
});
