import type { PeopleId } from '@/core/session/records';
import type { HolidayRequest } from '../data/peopleRecords';
import { RegisterFormPresenter } from './RegisterFormPresenter';

export class HolidayPresenter extends RegisterFormPresenter {
  readonly setRepository = this.setRepo;

  saveHoliday(holiday: HolidayRequest, reloadList: () => void) {
    return this.write(() => (holiday.id === undefined ? this.repository.saveHoliday(holiday) : this.repository.updateHoliday(holiday)), reloadList);
  }

  deleteHoliday(id: PeopleId, reloadList: () => void) {
    return this.write(() => this.repository.deleteHoliday({ holidayIds: [id] }), reloadList);
  }
}
