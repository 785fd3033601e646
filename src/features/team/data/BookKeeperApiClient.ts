import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { BookKeeperUser } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';

/** The team and the clients of organisations that keep books for others. */
export class BookKeeperApiClient extends BaseApiClient {
  getPath() {
    return 'tenants';
  }

  /** The signed-in user's own record in the team. The session keeps it. */
  async getTeamDetail() {
    const isSameSession = rememberSession();
    const session = TokenManager.shared();
    const answer = await this.get<BookKeeperUser>(`/bookkeeper/team-user-detail?userId=${session.getIdTokenDecoded().userId}`);
    if (answer.success && isSameSession()) session.setBookKeeperUserInfo(answer.data);
    return answer;
  }
}
