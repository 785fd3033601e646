/*
 * Checks `passesBudget` against the suite's Indian organisation, with one amount that stays below
 * the rent budget and the same amount in dollars that goes above it.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { accounts } from '@/../suite/reference/accounts';
import { signIn, useSuite } from '@/../suite/testing';
import { AlertHost } from '@/platform/alert';
import { passesBudget } from './passesBudget';

const { suite } = useSuite();

// The demo's budget for rent is 200,000 rupees.
const rent = { documentDate: '01-06-2026', data: [{ accountCode: accounts.find(({ name }) => name === 'Rent')?.code, amount: 3000 }] };

// Without a rate the amount counts as rupees: 3,000 of 200,000.
test('what stays within the budget passes without a question', async () => {
  await signIn(suite, 'india');
  expect((await passesBudget(rent, { subject: 'document' })).data).toBe(true);
});

test.each([
  ['Yes', true],
  ['No', false],
])('as many dollars cross it, and "%s" decides', async (button, passes) => {
  await signIn(suite, 'india');
  render(<AlertHost />);
  const onWarning = vi.fn();
  // At 0.0125 dollars to the rupee, 3,000 dollars are 240,000 rupees, which is 40,000 too much.
  // The promise isn't awaited yet, as it settles only once a button is tapped.
  const asking = passesBudget(rent, { subject: 'expense', exchangeRate: 0.0125, onWarning });
  expect((await screen.findByRole('alertdialog')).textContent).toMatch(/^Warning1\. .* exceeded by 40000\.\n\n \nDo you want to save this expense\?/);
  expect(onWarning).toHaveBeenCalledOnce();
  fireEvent.click(screen.getByText(button));
  expect((await asking).data).toBe(passes);
});
