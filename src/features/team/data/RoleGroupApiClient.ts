import { BaseApiClient } from '@/core/network/BaseApiClient';
import { RL_SC_ATTENDANCE_GROUP_MANAGEMENT, RL_SC_EXPENSE_GROUP_MANAGEMENT } from '@/core/permissions/roles';
import type { RoleGroup } from './records';

const SEARCH_LIMIT = 1000;
const groupManagement = [RL_SC_ATTENDANCE_GROUP_MANAGEMENT, RL_SC_EXPENSE_GROUP_MANAGEMENT];

/** The roles that the apps of the suite have. */
export class RoleGroupApiClient extends BaseApiClient {
  getPath() {
    return 'rolegroups';
  }

  async getAllRoles() {
    const answer = await this.get<{ content?: RoleGroup[] | null }>(`?limit=${SEARCH_LIMIT}`);
    return answer.success ? { ...answer, data: answer.data.content ?? [] } : answer;
  }

  /** Those of every app. */
  getAll() {
    return this.get<RoleGroup[]>('/get/roles', { list: true });
  }

  /** Those of one app. Who manages a group is settled with the group. */
  async getRoleGroups(appName: string) {
    const answer = await this.get<RoleGroup[] | null>(`/${appName}`, { list: true, mayBeEmpty: true });
    return answer.success ? { ...answer, data: (answer.data || []).filter(({ shortCode }) => !groupManagement.includes(shortCode)) } : answer;
  }
}
