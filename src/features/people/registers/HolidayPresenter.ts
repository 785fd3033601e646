import { mapped } from '@/core/network/result';
import type { PeopleId } from '@/core/session/records';
import type { Holiday, HolidayRequest } from '../data/peopleRecords';
import { type HolidayValues, holidayBody, holidayValues } from './holidayValues';
import { RegisterFormPresenter } from './RegisterFormPresenter';

export class HolidayPresenter extends RegisterFormPresenter {
  readonly setRepository = this.setRepo;

  saveHoliday(values: HolidayValues, stored: Holiday | undefined, reloadList: () => void) {
    if (!stored) return this.write(() => this.repository.saveHoliday(holidayBody(values)), reloadList, { creates: true });
    const unchanged = (holiday: Holiday) => holidayBody(holidayValues(holiday), holiday);
    const read = async () =>
      mapped(await this.repository.getHolidayList(), ({ holidays }) => {
        const newest = holidays?.find(({ id }) => String(id) === String(stored.id));
        return newest && unchanged(newest);
      });
    const update = (body: HolidayRequest) => this.repository.updateHoliday(body);
    return this.writeChange(
      { opened: unchanged(stored), changed: holidayBody(values, stored), read, update, together: ['holidayDate', 'dayName'] },
      reloadList,
    );
  }

  deleteHoliday(id: PeopleId, reloadList: () => void) {
    return this.write(() => this.repository.deleteHoliday({ holidayIds: [id] }), reloadList);
  }
}
