/*
 * Renders the introduction without a navigator and watches what it sends and where its button
 * leads.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { preferences } from '@/platform/preferences';
import { IntroductionScreen } from './IntroductionScreen';

// Gives the real `fetch` back, even after a failed test.
afterEach(() => vi.restoreAllMocks());

test('the public web site hears of the first start only, without a token', async () => {
  // The refused request also shows that a missing connection doesn't disturb the first start.
  const sent = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('no connection'));
  const first = open();
  await waitFor(() => expect(sent).toHaveBeenCalledWith(expect.stringMatching(/\/\?device=mob_start$/), { headers: { Accept: 'application/json' } }));
  expect(await preferences.get('first_time_open')).toBe('true');
  first.unmount();
  open();
  // Gives the second start time to read the same preference before the requests are counted.
  await preferences.get('first_time_open');
  expect(sent).toHaveBeenCalledTimes(1);
});

test('one button on every page leads to the sign-in, and not back', () => {
  const replace = vi.fn();
  open({ replace });
  fireEvent.click(screen.getByTestId('startButton'));
  expect(replace).toHaveBeenCalledWith('SignInScreen');
});

function open(navigation = {}) {
  return render(<IntroductionScreen navigation={navigation as never} route={{} as never} />);
}
