/*
 * Shows the seconds a card has spent in progress and on hold, and counts on while it is in one of
 * these two states.
 */
import { useEffect, useState } from 'react';
import { SelectTextView } from '@/component/form/SelectTextView';
import { strings } from '@/core/localisation/strings';
import type { JobCard } from '../data/records';
import { asCounter, type Clock, secondsOf } from './counters';

/** The only part of the editor that is drawn again each second. */
export function LiveCounters({ card, clock }: { card: JobCard; clock: Clock }) {
  const [now, setNow] = useState(Date.now);
  const runs = card.status === 'IN_PROGRESS' || card.status === 'ON_HOLD';
  useEffect(() => {
    if (!runs) return;
    // A tick only stores the present time. secondsOf takes the difference to the clock anew, so a
    // late or skipped tick loses no seconds.
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [runs]);

  const { inProgress, onHold } = secondsOf(card, clock, now);
  return (
    <>
      <SelectTextView label={strings('jc_status_in_progress')} value={asCounter(inProgress)} disableIcon testIdPrefix="inProgress" />
      <SelectTextView label={strings('jc_status_on_hold')} value={asCounter(onHold)} disableIcon testIdPrefix="onHold" />
    </>
  );
}
