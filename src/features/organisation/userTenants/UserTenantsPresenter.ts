/*
 * Loads the user's organisations afresh, splits them by role and hands the view one of the two
 * groups. The caller picks the group by the title it has on screen.
 */
import { strings } from '@/core/localisation/strings';
import { groupUserTenantByRole } from '@/core/permissions/tenants';
import { Presenter } from '@/core/screen/Presenter';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import type { OrganisationEntry } from '@/features/landing/data/records';

export interface UserTenantsView {
  onList(userTenants: OrganisationEntry[]): void;
}

export class UserTenantsPresenter extends Presenter<UserTenantsView> {
  private readonly repository = new DashboardRepository();

  /** `type` is the title of the group, in the user's language. */
  getUserTenants(type: string) {
    this.load(
      () => this.repository.getUserTenants(),
      (tenants) => {
        const { asOwner, asMember } = groupUserTenantByRole(tenants);
        // The choice compares translated texts: `type` has to be in the language that `strings`
        // uses now, and a text other than the owner title gives the memberships.
        this.view.onList(type === strings('as_an_owner') ? asOwner : asMember);
      },
      { key: 'tenants', loader: 'never' },
    );
  }
}
