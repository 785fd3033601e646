import { toAmount } from '@/core/format/quantity';
import type { JobCard } from '../data/records';

/** When the card's seconds were received, and since when they stand still. Reading the clock keeps them right while the app sleeps. */
export interface Clock {
  since: number;
  pausedAt?: number;
}

export function secondsOf(card: JobCard, { since, pausedAt }: Clock, now: number) {
  const running = card.trackingHistory === null ? 0 : Math.max(Math.floor(((pausedAt ?? now) - since) / 1000), 0);
  const count = (received: JobCard['iptime'], status: string) => toAmount(received) + (card.status === status ? running : 0);
  return { inProgress: count(card.iptime, 'IN_PROGRESS'), onHold: count(card.holdTime, 'ON_HOLD') };
}

/** Half a minute is rounded down. */
export const elapsedMinutes = (seconds: number) => Math.floor(seconds / 60) + (seconds % 60 > 30 ? 1 : 0);

export const asCounter = (seconds: number) =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
