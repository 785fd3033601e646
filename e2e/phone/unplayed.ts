import type { Line } from '../guide/lines';
import type { System } from './phone';

/** The lines that a played phone can't walk, and why: on both, or on one. */
const unplayed: Record<string, { on?: System; since: string }> = {
  'auth: sign-up': { on: 'ios', since: 'iPhones offer no sign-up by mail.' },
};

export function isPlayed(system: System, { file, name }: Line) {
  const { [`${file}: ${name}`]: reason } = unplayed;
  return !reason || (!!reason.on && reason.on !== system);
}
