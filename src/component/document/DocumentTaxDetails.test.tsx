import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { DocumentTaxDetails } from './DocumentTaxDetails';

const { suite } = useSuite();

test.each([
  ['CA', [230.875, 323.225], ['230.88', '323.22']],
  ['CA', [5, 8.25], ['5.00', '8.25']],
  ['india', [4.625, 4.625], ['4.63', '4.63']],
])('in %s taxes of %j are shown as %j', async (where, amounts, expected) => {
  await (where === 'india' ? signIn(suite, where) : signInFrom(suite, where));
  render(<DocumentTaxDetails taxDetails={amounts.map((taxAmount, place) => ({ code: `T${place}`, taxAmount }))} taxDetailsView={false} currencySymbol="$" />);
  expect(screen.getAllByText(/\$/).map(({ textContent }) => textContent?.match(/[\d.]+/)?.[0])).toEqual(expected);
});
