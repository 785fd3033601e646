/*
 * Saves the schedule by which a document recurs and looks up the schedules of several documents by
 * their codes, both with POST requests below `recur`.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { RecurrenceSchedule } from './schedule';

export class DocumentRecurrenceApiClient extends BaseApiClient {
  getPath() {
    return 'recur';
  }

  save(schedule: RecurrenceSchedule) {
    return this.post('/schedule', schedule, { mayBeEmpty: true });
  }

  getDetails(request: { documentCodes: string[]; documentType?: string }) {
    return this.post<RecurrenceSchedule[]>('/schedule-details', request, { list: true, looksUp: true });
  }
}
