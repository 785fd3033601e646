import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { PeopleTenant } from '@/core/session/records';

/** The HR service. */
export class PeopleApiClient extends BaseApiClient {
  getPath() {
    return 'people/';
  }

  /** The organisation as the HR service knows it. */
  getPeopleTenant() {
    return this.get<{ tenant?: PeopleTenant }>('tenants');
  }
}
