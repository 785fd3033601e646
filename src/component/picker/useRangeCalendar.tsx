import { useEffect, useState } from 'react';
import { useLatest } from '@/core/screen/useLatest';
import { OverlayDateRangePicker } from './OverlayDateRangePicker';

/** How long the calendar shows the range before it closes. */
const rangeShown = 200;

/** The calendar of a range, which closes by itself and then tells the choice. */
export function useRangeCalendar(onChosen: (from: Date, to: Date) => void) {
  const [isOpen, setOpen] = useState(false);
  const [marked, mark] = useState<[Date, Date]>();
  const tell = useLatest(onChosen);

  useEffect(() => {
    if (!marked) return;
    const timer = setTimeout(() => {
      setOpen(false);
      tell()(...marked);
    }, rangeShown);
    return () => clearTimeout(timer);
  }, [marked, tell]);

  const calendar = <OverlayDateRangePicker isVisible={isOpen} onSelect={(from, to) => mark([from, to])} didTapOnClose={() => setOpen(false)} />;
  return { calendar, open: () => setOpen(true) };
}
