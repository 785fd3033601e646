import type { GestureResponderEvent } from 'react-native';

/** Taps that follow one another within this time are one double tap, in ms. */
export const doubleTap = 300;

let lastTap = Number.NEGATIVE_INFINITY;

/** Whether a tap is the second of a double one, also if the first has hit another button at the same place. It has to be asked at every tap. */
export function isSecondTap({ nativeEvent: { timestamp } }: GestureResponderEvent): boolean {
  const isSecond = timestamp - lastTap < doubleTap;
  lastTap = timestamp;
  return isSecond;
}
