import dayjs from 'dayjs';
import { useState } from 'react';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { type OnError, Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { CRMRepository } from '../data/CRMRepository';
import type { Activity } from '../data/records';

class DayPresenter extends Presenter<{ showDay(day: string, activities: Activity[]): void }> {
  private readonly repository = new CRMRepository();

  /** The server leaves out what begins at the first of the two times, so that one lies a second before midnight. */
  fetch(day: string, onError?: OnError) {
    const from = dayjs(day).startOf('day').valueOf() - 1000;
    const request = () => this.repository.getActivitiesByDateNew(from, dayjs(day).endOf('day').valueOf());
    this.load(request, ({ data }) => this.view.showDay(day, data ?? []), { key: 'day', loader: 'always', onError, catchesUp: true });
  }
}

/** The day that is chosen on a calendar, as "YYYY-MM-DD", and its activities once they have arrived. */
export function useDay(first: Date, onError?: OnError) {
  const [day, setDay] = useState(() => getDateInYYYYMMDDFormat(first));
  const [days, setDays] = useState<Record<string, Activity[]>>({});
  const showDay = (fetched: string, activities: Activity[]) => setDays((held) => ({ ...held, [fetched]: activities }));
  const [presenter, work] = usePresenter(DayPresenter, { showDay }, (opened) => opened.fetch(day, onError));
  const select = (tapped: string) => {
    setDay(tapped);
    presenter.fetch(tapped, onError);
  };
  return { day, activities: days[day], loading: work.loading, select };
}
