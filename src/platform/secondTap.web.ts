import type * as phone from './secondTap';

export const doubleTap: typeof phone.doubleTap = 300;

/** A browser counts the clicks that follow one another at one place. */
export const isSecondTap: typeof phone.isSecondTap = ({ nativeEvent }) => (nativeEvent as unknown as MouseEvent).detail > 1;
