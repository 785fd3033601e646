/*
 * Saves and deletes holidays through the inherited `write`, which reloads the list and closes the
 * form after a success. The form's values are turned into the request body by `holidayBody`,
 * together with the stored record if there is one.
 */
import type { PeopleId } from '@/core/session/records';
import type { Holiday } from '../data/peopleRecords';
import { type HolidayValues, holidayBody } from './holidayValues';
import { RegisterFormPresenter } from './RegisterFormPresenter';

export class HolidayPresenter extends RegisterFormPresenter {
  readonly setRepository = this.setRepo;

  saveHoliday(values: HolidayValues, stored: Holiday | undefined, reloadList: () => void) {
    const body = holidayBody(values, stored);
    // A stored holiday means an update, none means a new one; `creates` below follows the same
    // test, so the two must stay in step.
    const save = () => (stored ? this.repository.updateHoliday(body) : this.repository.saveHoliday(body));
    return this.write(save, reloadList, { creates: !stored });
  }

  deleteHoliday(id: PeopleId, reloadList: () => void) {
    return this.write(() => this.repository.deleteHoliday({ holidayIds: [id] }), reloadList);
  }
}
