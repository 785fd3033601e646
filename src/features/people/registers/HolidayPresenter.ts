import { updating } from '@/core/errors/conflicts';
import type { PeopleId } from '@/core/session/records';
import type { Holiday } from '../data/peopleRecords';
import { type HolidayValues, holidayBody } from './holidayValues';
import { RegisterFormPresenter } from './RegisterFormPresenter';

export class HolidayPresenter extends RegisterFormPresenter {
  readonly setRepository = this.setRepo;

  saveHoliday(values: HolidayValues, stored: Holiday | undefined, reloadList: () => void) {
    const body = holidayBody(values, stored);
    if (!stored) return this.write(() => this.repository.saveHoliday(body), reloadList, { creates: true });
    const update = updating(() => this.repository.updateHoliday(body));
    return this.write(update, reloadList);
  }

  deleteHoliday(id: PeopleId, reloadList: () => void) {
    return this.write(() => this.repository.deleteHoliday({ holidayIds: [id] }), reloadList);
  }
}
