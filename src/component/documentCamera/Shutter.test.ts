/*
 * Runs `Shutter` on a fake clock against a scripted lens. Each test starts a watch, moves the
 * clock on, and compares the log of looks and pictures with the order it expects.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Outline } from '@/platform/outline';
import { Shutter } from './Shutter';

/**
 * A round without a capture takes 60 ms, 10 for the look and 50 of rest; one with a capture rests
 * 100 more.
 */
const pace = { detectionCountBeforeCapture: 3, detectionRefreshRateInMS: 50, durationBetweenCaptures: 100 };
/**
 * `Shutter` asks only whether there is an outline, so an empty object will do.
 */
const outline = {} as Outline;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Each look takes 10 ms and sees the next sign: a card "#", nothing "-", or it fails "!". The log has these, and "P" for a picture. */
function shutterSeeing(sights: string) {
  // A copy that is used up from the front. Once it is empty, a look logs an empty text and counts
  // as nothing seen.
  const coming = [...sights];
  const log: string[] = [];
  const shutter = new Shutter();
  shutter.follow({
    showOutline() {},
    async look() {
      await new Promise((done) => setTimeout(done, 10));
      const sight = coming.shift() ?? '';
      log.push(sight);
      if (sight === '!') throw new Error('The camera is busy.');
      return sight === '#' ? outline : undefined;
    },
    takePicture: async () => void log.push('P'),
  });
  return { shutter, log };
}

test('it captures after enough detections in a row, and then counts anew', async () => {
  // "-" and "!" each end a run of two. The seven cards after them give two runs of three, each
  // with a picture, and one card left over.
  const { shutter, log } = shutterSeeing('##-##!#######');
  const stop = shutter.watch(pace);
  await vi.advanceTimersByTimeAsync(2000);
  stop();
  expect(log.join('')).toBe('##-##!###P###P#');
});

test('a capture by hand waits for the look under way, and two taps take one picture', async () => {
  const { shutter, log } = shutterSeeing('#');
  const stop = shutter.watch(pace);
  // The watch has begun its first look by now, so this capture waits for it, and the "P" comes
  // after the "#".
  void shutter.capture();
  void shutter.capture();
  await vi.advanceTimersByTimeAsync(500);
  stop();
  expect(log.join('')).toBe('#P');
});

test('what is seen after the watch has ended captures nothing', async () => {
  const { shutter, log } = shutterSeeing('####');
  const stop = shutter.watch(pace);
  // Looks begin at 0, 60 and 120 ms. At 125 the third is under way; it still logs its "#" at 130,
  // but the watch has stopped and the count of three is never reached.
  await vi.advanceTimersByTimeAsync(125);
  stop();
  await vi.advanceTimersByTimeAsync(500);
  expect(log.join('')).toBe('###');
});
