/*
 * Runs the requests of the save screen and tells the view how they end. Saving, switching the
 * status and deleting all finish in the same callback, so the view can't tell them apart by it.
 */
import { CustomFieldRepository } from '@/component/customFields/data/CustomFieldRepository';
import type { CustomFieldApp, CustomFieldDimension, SupportedModules } from '@/component/customFields/data/records';
import { Presenter } from '@/core/screen/Presenter';

export interface CustomFieldDimensionSaveView {
  showSupportedModules(modules: SupportedModules | null): void;
  onCustomFieldActionFinished(): void;
}

export class CustomFieldDimensionSavePresenter extends Presenter<CustomFieldDimensionSaveView> {
  private readonly repository = new CustomFieldRepository();

  getSupportedData(appName: CustomFieldApp) {
    // Started alongside the modules and not waited for; its answer isn't passed to the view.
    void this.repository.getSupportedFields(appName);
    this.load(() => this.repository.getSupportedModules(appName), this.view.showSupportedModules);
  }

  saveCustomField(field: CustomFieldDimension) {
    // A field without an id counts as a new one.
    return this.send(() => this.repository.saveDimension(field), this.view.onCustomFieldActionFinished, { creates: !field.id });
  }

  /**
   * "ACTIVE" becomes "INACTIVE", and any other status becomes "ACTIVE". Only the id and the new
   * status are sent.
   */
  changeStatus({ id, status }: CustomFieldDimension) {
    return this.send(
      () => this.repository.changeStatusForDimension(String(id), status === 'ACTIVE' ? 'INACTIVE' : 'ACTIVE'),
      this.view.onCustomFieldActionFinished,
    );
  }

  deleteCustomField(field: CustomFieldDimension) {
    return this.send(() => this.repository.deleteDimension(field), this.view.onCustomFieldActionFinished);
  }
}
