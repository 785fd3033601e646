import type { BaseException } from '@/core/errors/BaseException';
import { strings } from '@/core/localisation/strings';
import { groupUserTenantByRole } from '@/core/permissions/tenants';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import type { OrganisationEntry } from '@/features/landing/data/records';

export interface UserTenantsView {
  onList(userTenants: OrganisationEntry[]): void;
  onError(error: BaseException, retry: () => void): void;
}

export class UserTenantsPresenter {
  private readonly repository = new DashboardRepository();

  constructor(private readonly view: UserTenantsView) {}

  /** `type` is the title of the group, in the user's language. */
  async getUserTenants(type: string) {
    const { success, data, error } = await this.repository.getUserTenants();
    if (!success) return this.view.onError(error, () => this.getUserTenants(type));
    const { asOwner, asMember } = groupUserTenantByRole(data);
    this.view.onList(type === strings('as_an_owner') ? asOwner : asMember);
  }
}
