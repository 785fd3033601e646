/*
 * Allocates material to a work order, beginning at the scanner and going on to the list of
 * materials. From there the stops choose serials, batches, warehouses or substitutes. Texts that
 * `tap` can't address are found on the page through `words`, so they follow the wording the app is
 * shown in.
 */
import { signedIn } from '../guide/way';

const owner = signedIn('unitedStates');
/**
 * Takes the way as an argument so that the same path can run with a device prepared for scanning,
 * as `sharedBarcode` is.
 */
const scannerOf = (way: typeof owner, number: string) => way.open('MRPStack', {}).tap('MRPItemWORK_ORDERS', number, 'Allocate material');
const scanner = scannerOf(owner, 'WO-1011');
const materials = scanner.tap('Skip');
const numbersOf = (name: string) => materials.do((page, _, words) => page.getByLabel(words(`Choose batches or serial numbers: ${name}`)).click());
/**
 * The row just added is the last one. Without `last()` the click would fail as soon as a second
 * row matches, since Playwright refuses to click an ambiguous locator.
 */
const choosingInNewRow = (way: typeof owner, line: string) => way.tap('allocationAdd').do((page) => page.getByTestId(`${line}SelectTextAction`).last().click());
/**
 * The scanned code and the one set on the product must stay equal; the stop then waits for the
 * question which product is meant.
 */
const sharedBarcode = owner.device({ scans: ['0860943001013'] }).given(({ first }) => {
  first('products', { name: 'Touring Saddle' }).barcode = '0860943001013';
});

export default {
  'allotment, scanner': scanner,
  'allotment, scanned so far': scanner.tap('materialSheetToggle'),
  'allotment, which product': scannerOf(sharedBarcode, 'WO-1011').do((page, _, words) => page.getByText(words('Select product')).waitFor()),
  'allotment, materials': materials.allow('asking'),
  'allotment, serials': numbersOf('Hub Motor 250 W').tap('allocationAdd'),
  'allotment, which serial': choosingInNewRow(numbersOf('Hub Motor 250 W'), 'number'),
  'allotment, batches': numbersOf('Bearing Grease 2 oz'),
  'allotment, warehouses': materials.tap('Choose warehouses', 'allocationAdd'),
  'allotment, which warehouse': choosingInNewRow(materials.tap('Choose warehouses'), 'warehouse'),
  'allotment, reserving': materials.tap('plus-circle', 'Save'),
  'allotment, substitutes': materials.do((page, _, words) => page.getByRole('button', { name: words('Substitutes (0)') }).click()),
};
