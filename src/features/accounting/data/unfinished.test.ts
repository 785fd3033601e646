/*
 * Follows one failed follow-up request through `followedBy` and `tellUnfinished`, with a mock in
 * place of the offline overlay, until a retry succeeds.
 */
import { expect, test, vi } from 'vitest';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { registerNoInternet } from '@/core/errors/noInternet';
import { answered } from '@/core/network/result';
import { followedBy, tellUnfinished } from './unfinished';

test('a create stays a success when the connection goes after it, and "Try Again" is owed until the rest is sent', async () => {
  const offline = { success: false, data: null, error: getFallbackErrorMessageByCode(NETWORK_NOT_AVAILABLE) };
  // Offline for the first send and the first retry; the second retry gets through.
  const request = vi.fn().mockResolvedValueOnce(offline).mockResolvedValueOnce(offline).mockResolvedValue(answered(null));
  const [overlay, onFinished] = [vi.fn(), vi.fn()];
  const unregister = registerNoInternet(overlay);

  const created = await followedBy(answered({ id: 7 }), request);
  expect(created).toMatchObject({ success: true, data: { id: 7 } });
  tellUnfinished(created.unfinished, 'The account is saved.', onFinished);
  // The overlay's first argument is the "Try Again" action. This retry fails too, so the overlay
  // is called a second time and `onFinished` has to wait.
  await overlay.mock.calls[0]?.[0]();
  expect(onFinished).not.toHaveBeenCalled();
  await overlay.mock.calls[1]?.[0]();

  expect(overlay.mock.calls.map(([, owed]) => owed)).toEqual([true, true]);
  // One send by `followedBy` and two retries.
  expect(request).toHaveBeenCalledTimes(3);
  expect(onFinished).toHaveBeenCalledOnce();
  unregister();
});
