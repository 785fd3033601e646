/*
 * Checks the code, the period and the seconds left for fixed times, then unusable secrets, then
 * the variant that fetches the time itself.
 */
import { expect, test } from 'vitest';
import { otpGenerate, otpGenerator } from './otpGenerate';

// the key and the codes that RFC 6238 gives to test by
const secret = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';

// The last column is what remains of the 30 seconds: 59 is 29 seconds into its period and leaves
// 1, while 1234567890 starts a period and leaves all 30.
test.each([
  [59, '94287082', 1],
  [1111111109, '07081804', 1],
  [1111111111, '14050471', 29],
  [1234567890, '89005924', 30],
  [2000000000, '69279037', 10],
  [20000000000, '65353130', 10],
])('%i seconds after the epoch the code is %s', (seconds, code, remaining) => {
  // `otpGenerate` takes milliseconds, the table has seconds.
  expect(otpGenerate(secret, seconds * 1000)).toEqual({ code, period: 30, remaining });
});

test('a text that is no secret has no code', () => {
  expect(['', '018!', 'A'].map((text) => otpGenerate(text, 0))).toEqual([undefined, undefined, undefined]);
});

test('the code for a sign-in is that of the network time', async () => {
  window.simulatedDevice = { clockOffset: 1111111081000 - Date.now() };
  const code = await new Promise((answer) => otpGenerator(secret, answer));
  expect(code).toBe('07081804');
  window.simulatedDevice = undefined;
});
