import { getCountryData } from '@/core/constants/countries';
import { getErrorResponse } from '@/core/errors/httpErrors';
import { getCurrentCountry } from '@/core/format/currentCountry';
import type { Failure } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import { pause } from '../data/pause';
import type { Merchant } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { CategoryRepository, MerchantRepository } from '../data/ShopRepositories';

interface CreateShopView {
  showForm(): void;
  /** The user has a shop already. */
  openShop(merchant: Merchant): void;
  shopCreatedResponseReceived(merchant: Merchant): void;
}

export class CreateShopPresenter extends Presenter<CreateShopView> {
  private readonly merchants = new MerchantRepository();
  private readonly session = TokenManager.shared();

  /** They are for the store, which asks again and tells of a failure itself. */
  getCategories() {
    this.load(
      () => new CategoryRepository().confirmCategories(),
      () => {},
      { key: 'categories', loader: 'never', onError: 'silent' },
    );
  }

  /** A creation names no shop and would replace an existing one, so the server must have said that there is none. */
  startSelling() {
    const proceed = (merchant: Merchant | null) => (merchant ? this.view.openShop(merchant) : this.view.showForm());
    const known = ShopDataManager.getInstance().getMyShopDetails();
    if (known !== undefined) proceed(known);
    else void this.send(() => this.merchants.getMyMerchantDetails(), proceed);
  }

  createMerchant(name: string, businessType: string) {
    const { userId } = this.session.getIdTokenDecoded();
    const request = async () => this.merchants.createMerchant({ name, businessType, country: await this.getCountryCode() });
    return this.send(request, async (merchant) => {
      const failure = this.session.getSelectedTenant() ? undefined : await this.enterOrganisation();
      if (failure) return failure;
      await pause(100);
      if (this.session.getIdTokenDecoded().userId !== userId) return;
      ShopDataManager.getInstance().setMyShopDetails(merchant);
      this.view.shopCreatedResponseReceived(merchant);
    });
  }

  private async getCountryCode() {
    const countries = getCountryData();
    return this.session.getSelectedTenant()?.country || ((await getCurrentCountry(countries).catch(() => countries[0]))?.code ?? '');
  }

  /** The first shop of somebody without an organisation brings one along, which the session doesn't know yet. */
  private async enterOrganisation(switched = false): Promise<Failure | undefined> {
    const home = new DashboardRepository();
    const [status, tenant] = await home.getUserAndTenant();
    if (!tenant.success) return tenant;
    if (!status.success) return status;
    if (tenant.data.code !== 404) return void ShopDataManager.fireTenantCreationCallback();
    if (switched) return getErrorResponse(JSON.stringify(tenant.data));

    const organisations = await home.getUserTenants();
    if (!organisations.success) return organisations;
    const [first] = organisations.data ?? [];
    // The shop exists all the same.
    if (!first) return undefined;
    const tokens = await home.switchTenant(first.tenantId);
    return tokens.success ? this.enterOrganisation(true) : tokens;
  }
}
