/*
 * Gives the screens one place to reach the team and client requests and the role groups. Most
 * members pass a call straight to one of two API clients. Reading a whole list is the exception:
 * it goes through the pages and joins them into one result.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { readPages } from '@/core/lists/readPages';
import { forwarded } from '@/core/network/forwarded';
import { answered, type Result } from '@/core/network/result';
import { BookKeeperApiClient } from './BookKeeperApiClient';
import type { BookKeeperId, BookKeeperListType, BookKeeperRecord } from './bookKeeperRecords';
import { RoleGroupApiClient } from './RoleGroupApiClient';

/** A firm's team and clients. Nothing of them is cached. */
export class BookKeeperRepository extends BaseRepository {
  private readonly client = new BookKeeperApiClient();
  private readonly roleGroups = new RoleGroupApiClient();

  readonly getBookKeeperList = forwarded(this.client, 'getBookKeeperList');
  readonly resendInvites = forwarded(this.client, 'resendInvites');
  readonly updateStatus = forwarded(this.client, 'updateStatus');
  readonly transferOwner = forwarded(this.client, 'transferOwner');
  readonly addBookKeeperClient = forwarded(this.client, 'addBookKeeperClient');
  readonly updateBookKeeperClient = forwarded(this.client, 'updateBookKeeperClient');
  readonly getClientTeamMembers = forwarded(this.client, 'getClientTeamMembers');
  readonly addBookKeeperTeam = forwarded(this.client, 'addBookKeeperTeam');
  readonly updateBookKeeperTeam = forwarded(this.client, 'updateBookKeeperTeam');
  readonly getTeamClients = forwarded(this.client, 'getTeamClients');
  readonly getTeamDetail = forwarded(this.client, 'getTeamDetail');
  /**
   * The only member that uses the role group client; the other forwarded ones use the bookkeeper
   * client.
   */
  readonly getRoleGroup = forwarded(this.roleGroups, 'getAll');

  /** All of its pages, or the failure of one. */
  async getWholeList(type: BookKeeperListType): Promise<Result<BookKeeperRecord[]>> {
    // Keyed by id, so a record that moves to a later page while reading appears once, at its first
    // place with its latest values.
    const records = new Map<BookKeeperId, BookKeeperRecord>();
    const failure = await readPages(
      (page) => this.getBookKeeperList(type, page),
      ({ content, last }) => {
        const known = records.size;
        for (const record of content) records.set(record.id, record);
        // True ends the reading. A page that adds no new id ends it as well, or a server repeating
        // its pages without ever setting last would keep the loop going. With 50 known and 50
        // after the page, it stops.
        return last || records.size === known;
      },
    );
    // A failed page outweighs the records read before it, so a caller never takes a partial list
    // for the whole.
    return failure ?? answered([...records.values()]);
  }
}
