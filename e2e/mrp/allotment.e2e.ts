/*
 * Walks one work order from scanned codes through quantities entered by hand to a saved allotment,
 * then compares the stored order with what was entered. The small helpers return functions of the
 * page, so that they can stand as steps in the walk.
 */
import { expect, type Page } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const done = (page: Page) => page.getByTestId('actionsHeaderRightButtonAction').last().click();
/**
 * Materials and substitutes are found alike by their text. The last match is taken, because a name
 * may show more than once.
 */
const row = (page: Page, name: string) =>
  page
    .getByTestId(/^(material|substitute)_/)
    .filter({ hasText: name })
    .last();
const press = (name: string, control: string) => (page: Page) => row(page, name).getByTestId(control).click();
const fill = (quantity: string) => (page: Page) =>
  page
    .getByTestId(/^allocation_/)
    .last()
    .getByTestId('textInputViewQuantity')
    .fill(quantity);
/**
 * `place` counts from 0 in the open list. The wait for an empty list keeps a following step from
 * meeting the options of the one just closed.
 */
const warehouse = (place: number) => async (page: Page) => {
  await page.getByTestId('allocationAdd').click();
  await page.getByTestId('warehouseSelectTextAction').last().click();
  await page
    .getByTestId(/^bottomActionsItemAction_/)
    .nth(place)
    .click();
  await expect(page.getByTestId(/^bottomActionsItemAction_/)).toHaveCount(0);
};

test('a work order is allotted by scanning, finished by hand, and saved', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn('unitedStates')
      .device({ scans: ['0860943001013', 'MOT-2020', 'mot-2021', 'GRS-02'] })
      .open('MRPStack', {})
      .tap('MRPItemWORK_ORDERS', 'WO-1012', 'Allocate material')
      .do((page) => expect(page.getByTestId('numberSelectTextValueText')).toHaveText('GRS-02'))
      .do(fill('2'))
      .do(done)
      .do((page) => expect(page.getByTestId('materialSheetTotal')).toHaveText('5 / 16'))
      .tap('Skip')
      .do(press('Aluminum Frame', 'plus-circle'))
      .do(press('Touring Saddle', 'plus-circle'))
      .tap('Choose warehouses')
      .do(warehouse(0))
      .do(fill('5'))
      .do(warehouse(1))
      .do(fill('3'))
      .do(done)
      .do((page) => row(page, 'Touring Saddle').getByText('Substitutes (0)').click())
      .do(press('Gel Saddle', 'plus-circle'))
      .do(done)
      .do((page) => expect(row(page, 'Touring Saddle').getByTestId('allotted')).toHaveText('2 / 2'))
      .do(done)
      .tap('OK'),
  );
  await expect(page.getByTestId('allocated0')).toBeVisible();
  // Builds the stored shape: `reserving(5, 3)` stands for two reservations, of 5 and of 3.
  const reserving = (...quantities: number[]) => ({ reservedQuantitiesData: quantities.map((reservedQuantity) => ({ reservedQuantity })) });
  // The order of items and the number of reservations count, while other fields are ignored. The
  // quantities add up to the sheet's total: 2 + (1 + 1) + 2 + (5 + 3) + 1 + 1 = 16. The last item
  // holds one of its own and one of its substitute, which is the '2 / 2' seen on the way.
  expect(demo.first('workOrders', { documentSequenceCode: 'WO-1012' })).toMatchObject({
    workOrderItems: [reserving(2), reserving(1, 1), reserving(2), reserving(5, 3), { ...reserving(1), productSubstitutesDetails: [reserving(1)] }],
  });
});
