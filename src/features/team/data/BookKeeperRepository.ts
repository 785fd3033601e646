import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Result } from '@/core/network/result';
import { BookKeeperApiClient } from './BookKeeperApiClient';
import type { BookKeeperId, BookKeeperListType, BookKeeperRecord, ChangedClientRequest, NewClientRequest, TeamRequest } from './bookKeeperRecords';
import { RoleGroupApiClient } from './RoleGroupApiClient';

/** A firm's team and clients. Nothing of them is cached. */
export class BookKeeperRepository extends BaseRepository {
  private readonly client = new BookKeeperApiClient();
  private readonly roleGroups = new RoleGroupApiClient();

  getBookKeeperList(type: BookKeeperListType, page: number) {
    return this.client.getBookKeeperList(type, page);
  }

  /** All of its pages, or the failure of one. */
  async getWholeList(type: BookKeeperListType): Promise<Result<BookKeeperRecord[]>> {
    const records = new Map<BookKeeperId, BookKeeperRecord>();
    for (let page = 0; ; page++) {
      const answer = await this.getBookKeeperList(type, page);
      if (!answer.success) return answer;
      const known = records.size;
      for (const record of answer.data.content) records.set(record.id, record);
      if (answer.data.last || records.size === known) return { ...answer, data: [...records.values()] };
    }
  }

  resendInvites(ids: BookKeeperId[]) {
    return this.client.resendInvites(ids);
  }

  updateStatus(id: BookKeeperId, type: BookKeeperListType, status: string) {
    return this.client.updateStatus(id, type, status);
  }

  transferOwner(bkTeamId: BookKeeperId) {
    return this.client.transferOwner(bkTeamId);
  }

  addBookKeeperClient(body: NewClientRequest) {
    return this.client.addBookKeeperClient(body);
  }

  updateBookKeeperClient(body: ChangedClientRequest) {
    return this.client.updateBookKeeperClient(body);
  }

  getClientTeamMembers(clientDefaultUserId?: BookKeeperId, clientTenantId?: BookKeeperId) {
    return this.client.getClientTeamMembers(clientDefaultUserId, clientTenantId);
  }

  addBookKeeperTeam(body: TeamRequest, manageClient: boolean) {
    return this.client.addBookKeeperTeam(body, manageClient);
  }

  updateBookKeeperTeam(body: TeamRequest, manageClient: boolean) {
    return this.client.updateBookKeeperTeam(body, manageClient);
  }

  getTeamClients(bkTeamId?: BookKeeperId | null) {
    return this.client.getTeamClients(bkTeamId);
  }

  getTeamDetail() {
    return this.client.getTeamDetail();
  }

  getRoleGroup() {
    return this.roleGroups.getAll();
  }
}
