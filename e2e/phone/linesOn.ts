import { type Line, linesIn } from '../guide/lines';
import type { System } from './phone';

/** The lines that a played phone can't walk, and why: on both systems, or on one. */
const unplayed: Record<string, { on?: System; since: string }> = {
  'auth: sign-up': { on: 'ios', since: 'iPhones offer no sign-up by mail.' },
};

function isPlayed(system: System, { file, name, way }: Line) {
  const { [`${file}: ${name}`]: reason } = unplayed;
  return way.setting.sizes.includes('phone') && (!reason || (reason.on && reason.on !== system));
}

/** The tour's lines that this system's phones can walk: all, or those of some features. */
export const linesOn = (system: System, features?: string[]) => linesIn('e2e/tour', features).filter((line) => isPlayed(system, line));
