/*
 * Asks for the attendance groups of the given tenants.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';

export class AttendanceGroupApiClient extends BaseApiClient {
  getPath() {
    return 'attendance/attendance-group';
  }

  async getAttendanceGroupByTenant(body: { tenant_id: string[] }) {
    const answer = await this.post<{ id: number | string }[] | null>('/get-attendance-group-by-tenant-id', body, {
      field: 'data',
      list: true,
      mayBeEmpty: true,
    });
    // A successful answer without data becomes an empty list, so callers needn't tell the two
    // apart. A failure passes through unchanged.
    return answer.success ? { ...answer, data: answer.data || [] } : answer;
  }
}
