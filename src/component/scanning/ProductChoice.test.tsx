/*
 * Drives ProductChoice through an empty list, then two products and a tap, with spies in place of
 * the owner's handlers.
 */
import { render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { tap } from '../../../suite/steps';
import { ProductChoice } from './ProductChoice';

test('it stays away without products, and answers the one that is tapped', async () => {
  const products = [
    { id: 'P-1', name: 'Frame' },
    { id: 'P-2', name: 'Saddle' },
  ];
  const answers = { onChoose: vi.fn(), onDismiss: vi.fn() };
  const { rerender } = render(<ProductChoice products={[]} {...answers} />);
  // The query form gives null for absent text, where the get form would throw.
  expect(screen.queryByText('Select product')).toBeNull();
  rerender(<ProductChoice products={products} {...answers} />);
  await tap('Name: Saddle');
  // One call with one argument, the second product itself; choosing does not count as dismissing.
  expect(answers.onChoose.mock.calls).toEqual([[products[1]]]);
  expect(answers.onDismiss).not.toHaveBeenCalled();
});
