/*
 * Turns each operation on custom field definitions into one request below the `dimension` path and
 * types its answer. The methods only put together path, query and body and leave the sending to
 * the base client; they keep no state, so they can be called in any order.
 */
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam } from '@/core/network/requests';
import type { CustomFieldApp, CustomFieldDimension, CustomFieldStatus, LocationEntry, SupportedModules } from './records';

/** The definitions of custom fields. */
export class CustomFieldApiClient extends BaseApiClient {
  getPath() {
    return 'dimension';
  }

  getLocationDimension() {
    return this.get<LocationEntry[]>('/location', { list: true });
  }

  getDimensionList(page: number, limit: number, appName: CustomFieldApp) {
    return this.get<Page<CustomFieldDimension>>(`?limit=${limit}&page=${page}&query=appName=${appName}`);
  }

  /**
   * Asks for one page of up to 1000, so callers needn't page. The conditions share a single
   * `query` parameter, parted by commas.
   */
  getActiveDimensionList(module: string, appName: CustomFieldApp) {
    return this.get<Page<CustomFieldDimension>>(`?query=module=${module},status=ACTIVE,appName=${appName}&limit=1000`);
  }

  getSupportedFields(appName?: CustomFieldApp) {
    return this.get(`/supported-fields${buildQueryParam([{ key: 'appName', value: appName }])}`);
  }

  /**
   * The answer may be empty, so callers must be ready for null.
   */
  getSupportedModules(appName?: CustomFieldApp) {
    return this.get<SupportedModules | null>(`/supported-modules${buildQueryParam([{ key: 'appName', value: appName }])}`, { mayBeEmpty: true });
  }

  createDimension(field: CustomFieldDimension) {
    return this.post<CustomFieldDimension>('', field, { mayBeEmpty: true });
  }

  /**
   * The ID in the path is the field's own, so the field must have been saved before.
   */
  updateDimension(field: CustomFieldDimension) {
    return this.put<CustomFieldDimension>(`/${field.id}`, field, { field: 'content' });
  }

  deleteDimension({ id }: CustomFieldDimension) {
    return this.remove<CustomFieldDimension>(`/${id}`, undefined, { field: 'content' });
  }

  /**
   * Sends the status alone, whereas `updateDimension` sends the whole field.
   */
  changeStatusForDimension(id: string, status: CustomFieldStatus) {
    return this.patch<CustomFieldDimension>(`/${id}`, { status }, { mayBeEmpty: true });
  }
}
