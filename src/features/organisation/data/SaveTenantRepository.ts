import { CacheManager } from '@/core/cache/CacheManager';
import { AttachmentApiClient, type PickedFile } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';
import { saveDefaultAccountsInCache } from '@/core/session/defaultAccounts';
import type { TokenAnswer } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { AccountApiClient } from '@/features/accounting/data/AccountApiClient';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import type { OrganisationRequest } from './organisationRequest';

/** After a deletion: the tokens for the organisation that the user lands in. */
export interface TenantRemoved {
  authenticationResultType?: TokenAnswer;
}

/** What presenters know of saving organisations. */
export class SaveTenantRepository {
  private readonly tenants = new TenantApiClient();
  private readonly accounts = new AccountApiClient();
  private readonly attachments = new AttachmentApiClient();

  readonly getTenantDetails = forwarded(this.tenants, 'getTenantDetails');
  /** Changes what the request names, whatever is still to be set up. */
  readonly updateTenantData = forwarded(this.tenants, 'updateTenant');

  createTenant(request: OrganisationRequest) {
    CacheManager.shared().clearAll();
    return this.tenants.createTenant(request);
  }

  /** Until the organisation is set up, the request that creates one also changes it. */
  updateTenant(request: OrganisationRequest) {
    return TokenManager.shared().isOrgSetupCompleted() ? this.tenants.updateTenant(request) : this.tenants.updateTenantUsingSetup(request);
  }

  uploadFile(file: PickedFile) {
    return this.attachments.uploadFile(file, 'COMPANY_LOGO');
  }

  async removeTenant(tenantId: number) {
    const isSameSession = rememberSession();
    const answer = await this.tenants.removeTenant(tenantId);
    if (answer.success && isSameSession()) await this.resetTenants(answer.data);
    return answer;
  }

  /** Moves the session on after a deletion. What comes of the accounts that new products start with doesn't matter to it. */
  async resetTenants(removed: TenantRemoved | null) {
    if (!removed) return;
    CacheManager.shared().clearAll();
    if (removed.authenticationResultType) await saveTokens(removed.authenticationResultType);
    await saveDefaultAccountsInCache().catch(() => {});
    const isSameSession = rememberSession();
    const { tenantId = 0 } = TokenManager.shared().getIdTokenDecoded();
    if (tenantId <= 0) return;
    const answer = await this.tenants.getDefaultAccounts(tenantId, 'INVENTORY');
    if (answer.success && isSameSession()) await this.accounts.saveDefaultAccountDetails(answer.data);
  }
}
