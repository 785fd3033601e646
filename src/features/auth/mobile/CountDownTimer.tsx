/*
 * Shows hours, minutes and seconds and takes one second off with a chain of timeouts: each render
 * sets one, and its tick renders again.
 */
import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { AppText } from '@/component/text/AppText';

interface HoursMinSecs {
  hours?: number | string;
  minutes?: number | string;
  seconds?: number | string;
}

/** Counts down to zero, and then starts again. */
export function CountDownTimer({ hoursMinSecs = {}, style }: { hoursMinSecs?: HoursMinSecs; style?: StyleProp<TextStyle> }) {
  // Without a start time the count begins at 00:00:60 and goes on with 00:00:59, as seconds are
  // not carried into minutes.
  const { hours = 0, minutes = 0, seconds = 60 } = hoursMinSecs;
  const start = [hours, minutes, seconds].map((part) => Number.parseInt(String(part), 10));
  const [shown, show] = useState(start);

  useEffect(() => {
    const timer = setTimeout(() => show(oneSecondLater(shown) ?? start), 1000);
    return () => clearTimeout(timer);
  });

  return (
    <AppText kind="message" tone="inverse" role="timer" testID="countDownTimer" style={style}>
      {shown.map((part) => String(part).padStart(2, '0')).join(':')}
    </AppText>
  );
}

/**
 * Borrows from the next larger part: [1, 0, 0] becomes [0, 59, 59], and [0, 2, 0] becomes [0, 1,
 * 59]. At zero it gives undefined, which makes the caller fall back to start.
 */
function oneSecondLater([hours = 0, minutes = 0, seconds = 0]: number[]) {
  if (seconds) return [hours, minutes, seconds - 1];
  if (minutes) return [hours, minutes - 1, 59];
  return hours ? [hours - 1, 59, 59] : undefined;
}
