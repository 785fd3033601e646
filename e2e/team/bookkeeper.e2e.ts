/*
 * Follows the owner of an accounting firm from adding a teammate, through adding a client whom
 * that teammate may serve, to passing on the ownership. The order matters: the teammate must exist
 * before the client's access list can offer her, and the transfer comes last because the owner
 * loses the team's tile with it.
 */
import { expect, test } from '../journey';

test.use({ device: { country: 'DE' } });

test("a firm's owner adds a teammate and a client whom she serves, and hands the firm on", async ({ page, suite, signIn }) => {
  // Several screens of the stack can hold the same test id at once, so the last visible match in
  // the page is taken.
  const onView = (id: string) => page.getByTestId(id).filter({ visible: true }).last();
  const text = (words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
  const rightButton = () => onView('actionsHeaderRightButtonAction').click();
  const back = () => onView('actionsHeaderLeftButtonAction').click();
  const ok = () => page.getByRole('alertdialog').getByText('OK').click();
  const [teamTile, clientTile] = [page.getByTestId('appGridItem_34'), page.getByTestId('appGridItem_33')];
  const enter = async (firstName: string, lastName: string, email: string) => {
    await rightButton();
    // The argument names double as the ends of the test ids: firstName fills
    // textInputViewfirstName.
    for (const [field, value] of Object.entries({ firstName, lastName, email })) await page.getByTestId(`textInputView${field}`).fill(value);
  };
  await signIn('nina@ledgerlane.example');
  await page.getByRole('button', { name: 'Show more' }).first().click();

  await teamTile.click();
  await expect(text('Priya Raman')).toBeVisible();
  await enter('Ida', 'Lund', 'ida@ledgerlane.example');
  await page.getByTestId('roleSelectTextAction').click();
  await page.getByTestId('bottomActionsItemAction_Accounting').click();
  await rightButton();
  await ok();
  await expect(text('Ida Lund')).toBeVisible();
  await back();

  await clientTile.click();
  await expect(text('Maya Brooks')).toBeVisible();
  await enter('Jonas', 'Weber', 'jonas@weber.example');
  await page.getByTestId('addOrganization').click();
  await page.getByTestId('tenantName').fill('Weber Brot');
  // Both pickers are confirmed as they open, which accepts the day they propose.
  for (const row of ['Financial year starts on', 'Books start on']) {
    await page.getByText(row).click();
    await page.getByText('Confirm').click();
  }
  await rightButton();
  await page.getByTestId('addAccess').click();
  await text('Ida Lund').click();
  await rightButton();
  await expect(page.getByTestId(/^access_/)).toHaveText([/Nina Clarke/, /Ida Lund/]);
  await rightButton();
  await ok();
  await expect(page.getByTestId(/^clients_/).first()).toContainText('Weber Brot');
  // The demo sessions are asked here, not the screen: the new teammate must hold exactly one
  // membership at a client.
  expect(suite.sessions.called('ida@ledgerlane.example').memberships.filter(({ client }) => client)).toHaveLength(1);
  await back();

  await teamTile.click();
  await page.getByRole('checkbox', { name: 'Nina Clarke' }).click();
  await page.getByTestId('transfer_owner').click();
  await page.getByTestId('ownerSelectTextAction').click();
  await page.getByTestId('bottomActionsItemAction_Priya Raman').click();
  await rightButton();
  await ok();
  // The tile that stays is awaited first, since a count of 0 for the other would also hold before
  // the grid is drawn.
  await expect(clientTile).toBeVisible();
  await expect(teamTile).toHaveCount(0);

  await page.getByTestId('appsMenuAction').click();
  await page.getByTestId('drawerTenantsToggle').click();
  await expect(page.getByRole('dialog').getByText('Weber Brot')).toBeVisible();
});
