/*
 * Opens the employee's people tiles and checks for three of them that the right screen shows. The
 * shared start of the walk is extended by one tap for each test.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const tiles = signedIn('employee').tap('appsMenuAction', 'drawerApp_PEOPLE');

for (const [name, tile, shown] of [
  ['attendance', 'appGridItem_1', 'clockAction'],
  ['leave', 'appGridItem_31', 'leaveDashboardTile_1'],
  ['pay slips', 'appGridItem_53', /^paystubs_/],
] as const) {
  test(`an employee's tile opens ${name}`, async ({ guide }) => {
    const { page } = await guide.walk(tiles.tap(tile));
    await expect(page.getByTestId(shown).first()).toBeVisible();
  });
}
