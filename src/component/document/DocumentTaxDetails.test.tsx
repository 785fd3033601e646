/*
 * Renders the tax rows for an organisation in Canada and compares the amounts as they are shown.
 * The cases hold half cents, where rounding each row alone would miss the total.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { DocumentTaxDetails } from './DocumentTaxDetails';

const { suite } = useSuite();

// In the first case the sum is 554.10. The first row shows 230.88, which leaves 323.22 for the
// second, though 323.225 alone would round up.
test.each([
  ['CA', [230.875, 323.225], ['230.88', '323.22']],
  ['CA', [5, 8.25], ['5.00', '8.25']],
  // 5% and 9.975% of 943.50 are 47.175 and 94.114125, together 141.29.
  ['CA', [47.175, 141.29 - 47.175], ['47.18', '94.11']],
  // 5%, 7% and 1.5% of 1,234.50 less 7.5%, which is 1,141.91: 57.0955, 79.9337 and 17.12865, together 154.16.
  ['CA', [57.0955, 79.9337, 154.16 - 57.0955 - 79.9337], ['57.10', '79.93', '17.13']],
  // 5% and 7% of 327,684.50: 16,384.225 and 22,937.915, together 39,322.14.
  ['CA', [16384.225, 39322.14 - 16384.225], ['16,384.23', '22,937.91']],
])('in %s taxes of %j are shown as %j', async (where, amounts, expected) => {
  await (where === 'india' ? signIn(suite, where) : signInFrom(suite, where));
  // With `taxDetailsView` false the rows are open from the start, so no press is needed.
  render(<DocumentTaxDetails taxDetails={amounts.map((taxAmount, place) => ({ code: `T${place}`, taxAmount }))} taxDetailsView={false} currencySymbol="$" />);
  // Keeps only digits, commas and points, without symbol and brackets.
  expect(screen.getAllByText(/\$/).map(({ textContent }) => textContent?.match(/[\d.,]+/)?.[0])).toEqual(expected);
});
