import { useEffect, useState } from 'react';

type Range = [start: Date, end: Date];

/** How long the calendar shows the range before it closes. */
const rangeShown = 200;

/** The `onSelect` of a list's range calendar: after a moment it closes, by `show(undefined)`, and the list is asked for the range. */
export function useMarkedRange(ask: (patch: { range: Range }) => void, show: (open: undefined) => void) {
  const [marked, mark] = useState<Range>();
  useEffect(() => {
    if (!marked) return;
    const timer = setTimeout(() => {
      show(undefined);
      ask({ range: marked });
    }, rangeShown);
    return () => clearTimeout(timer);
  }, [marked, ask, show]);
  return (start: Date, end: Date) => mark([start, end]);
}
