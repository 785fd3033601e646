/*
 * Supplies the user list with its pages, 100 users at a time, sorted by first name.
 * `AddUserPresenter` asks for its pages with the same size and order when it looks a user up.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import type { ManagedUser } from '../data/records';
import { UserManagementRepository } from '../data/UserManagementRepository';

export class UsersListScreenPresenter extends ListPresenter<ManagedUser, object> {
  private readonly repository = new UserManagementRepository();
  protected readonly options: ListOptions = { limit: 100, fixedLimit: true };

  getPage({ limit, page }: PageQuery) {
    return this.repository.getUsersList(limit, page, 'firstName', 'ASC', '');
  }
}
