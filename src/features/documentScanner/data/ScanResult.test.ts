/*
 * Checks how a ScanResult splits raw scanned text and scales its picture. Each test fills some
 * fields, calls the methods on the same object and compares only the fields it names.
 */
import { expect, test } from 'vitest';
import { MatchKeyValue, ScanResult } from './ScanResult';

/**
 * Assigns onto a real instance, so the methods are there and fields not given keep their defaults.
 */
const resultWith = (fields: Partial<ScanResult>) => Object.assign(new ScanResult(), fields);

// The address starts at '12 Main Road' and leaves out 'Thanks', which follows the country; the
// postal code loses its comma. The tenant's text names no country, and its raw address stays
// empty.
test('an info text is split; the address runs from the first digit to the country', () => {
  const pieces = ['+91 484 1', '(484) 22', 'a.b@acme.in', 'see www.acme.in', 'Acme', '12 Main Road', 'Kochi', 'Pin 682031,', 'India', 'Thanks'];
  const result = resultWith({ contactInfo: pieces.join('^,^'), tenantInfo: '12 Main Road' });
  result.processContactInfo(false);
  result.processContactInfo(true);
  expect(result).toMatchObject({
    contactPhone: '(484) 22',
    contactEmail: 'a.b@acme.in',
    contactWebSite: 'see www.acme.in',
    contactRawAddress: '12 Main Road^,^Kochi^,^Pin 682031,^,^India',
    contactAddress: { address1: ' 12 Main Road Kochi', postalCode: 'Pin 682031', country: 'India' },
    tenantRawAddress: '',
  });
});

// '18%' and '54.00' are parted at the separator and the percent sign goes. The cleaned amount has
// to arrive in the total as well as in the found position.
test('the tax is split, and found amounts lose their dollar sign', () => {
  const total = Object.assign(new MatchKeyValue(), { systemField: 'total', valueText: '$354.00' });
  const result = resultWith({ tax: '18%^,^54.00', positionDetail: [total] });
  result.assignRawTax();
  result.postProcessingAmountField();
  expect(result).toMatchObject({ taxRate: '18', taxAmount: '54.00', total: '354.00', positionDetail: [{ valueText: '354.00', value: { text: '354.00' } }] });
});

// 400 by 800 shrinks to four fifths, 320 by 640, and the ratio is the new width over the
// picture's: 320 / 1000 = 0.32.
test('the picture takes its share of the screen', () => {
  const result = resultWith({ screenWidth: 400, screenHeight: 800, imageWidth: 1000, imageHeight: 2000 });
  result.calculateScreenRatio();
  expect(result).toMatchObject({ screenWidth: 320, screenHeight: 640, screenOffsetWidth: 32, screenOffsetHeight: 64, screenWidthRatio: 0.32 });
});
