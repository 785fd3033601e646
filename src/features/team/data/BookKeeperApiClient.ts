/*
 * Sends the requests about a firm's team and clients, all below the tenants path. The list type or
 * the client's country chooses the path where it matters, and requests that carry a password pass
 * it on as a secret too. Apart from the user's own team record, which goes into the session,
 * nothing is kept here.
 */
import { offersIn } from '@/core/constants/countryRules';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { BookKeeperUser } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import type { BookKeeperId, BookKeeperListType, BookKeeperRecord, ChangedClientRequest, NewClientRequest, TeamRequest } from './bookKeeperRecords';

/**
 * The list request sends this as its limit, so page 1 starts after the first 50 records if pages
 * count from 0.
 */
export const bookKeeperPageSize = 50;
/**
 * For requests whose answer may come without a body.
 */
const unread = { mayBeEmpty: true };
/** Updates carry the initial password too. The server asks for it, and must not set it. */
const carrying = ({ password }: { password: string }) => ({ ...unread, secret: password });

/** The team and the clients of organisations that keep books for others. */
export class BookKeeperApiClient extends BaseApiClient {
  getPath() {
    return 'tenants';
  }

  getBookKeeperList(type: BookKeeperListType, page: number) {
    return this.get<Page<BookKeeperRecord>>(`/bookkeeper?type=${type}&limit=${bookKeeperPageSize}&page=${page}`, { needs: 'content' });
  }

  resendInvites(bookkeeperIds: BookKeeperId[]) {
    return this.post('/bookkeeper/resend-invite', { bookkeeperIds }, unread);
  }

  updateStatus(id: BookKeeperId, type: BookKeeperListType, status: string) {
    // The type picks between team-status and client-status. The id and status go both in the query
    // and in the body.
    return this.put(`/bookkeeper/${type === 'TEAM' ? 'team' : 'client'}-status?id=${id}&status=${status}`, { id, status }, unread);
  }

  /** By the country of the client, not by that of the firm. */
  getPrefix(countryCode = '') {
    // Where the country's rules ask for it, 'GB' would give '/gb'; elsewhere the prefix is empty
    // and the path starts at /bookkeeper.
    return offersIn(countryCode).inClientPath ? `/${countryCode.toLowerCase()}` : '';
  }

  addBookKeeperClient(body: NewClientRequest) {
    // The country comes from the sign-up part of the body, and the password from its web sign-up
    // part.
    return this.post(`${this.getPrefix(body.orgSignUpRequest.countryLookupCode)}/bookkeeper/client`, body, carrying(body.webSignupRequest));
  }

  addBookKeeperTeam(body: TeamRequest, manageClient: boolean) {
    return this.post(`/bookkeeper?manageClient=${manageClient}`, body, carrying(body));
  }

  updateBookKeeperTeam(body: TeamRequest, manageClient: boolean) {
    return this.put(`/bookkeeper?manageClient=${manageClient}`, body, carrying(body));
  }

  transferOwner(bkTeamId: BookKeeperId) {
    return this.put(`/bookkeeper/transfer-ownership?bkTeamId=${bkTeamId}`, { id: bkTeamId }, unread);
  }

  updateBookKeeperClient(body: ChangedClientRequest) {
    return this.put('/bookkeeper/client', body, carrying(body.webSignupRequest));
  }

  getClientTeamMembers(clientDefaultUserId?: BookKeeperId, clientTenantId?: BookKeeperId) {
    const query = `clientDefaultUserId=${clientDefaultUserId}&clientTenantId=${clientTenantId}`;
    return this.get<Pick<BookKeeperRecord, 'bkTeamId'>[]>(`/bookkeeper/client/team-members?${query}`, { list: true });
  }

  getTeamClients(bkTeamId?: BookKeeperId | null) {
    return this.get<Pick<BookKeeperRecord, 'userId'>[]>(`/bookkeeper/team-member/clients?bkTeamId=${bkTeamId}`, { list: true });
  }

  /** The signed-in user's own record in the team. The session keeps it. */
  async getTeamDetail() {
    // Taken before the request goes out, so that an answer arriving after a change of session
    // isn't stored in the new one. The caller gets the answer in either case.
    const isSameSession = rememberSession();
    const session = TokenManager.shared();
    const answer = await this.get<BookKeeperUser>(`/bookkeeper/team-user-detail?userId=${session.getIdTokenDecoded().userId}`);
    if (answer.success && isSameSession()) session.setBookKeeperUserInfo(answer.data);
    return answer;
  }
}
