import { CustomFieldRepository } from '@/component/customFields/data/CustomFieldRepository';
import type { CustomFieldApp, CustomFieldDimension, SupportedModules } from '@/component/customFields/data/records';
import { findInPages } from '@/core/lists/findInPages';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { withFittedDefault } from './fieldDraft';

export interface CustomFieldDimensionSaveView {
  showSupportedModules(modules: SupportedModules | null): void;
  onCustomFieldActionFinished(): void;
}

export class CustomFieldDimensionSavePresenter extends Presenter<CustomFieldDimensionSaveView> {
  private readonly repository = new CustomFieldRepository();

  getSupportedData(appName: CustomFieldApp) {
    void this.repository.getSupportedFields(appName);
    this.load(() => this.repository.getSupportedModules(appName), this.view.showSupportedModules);
  }

  saveCustomField(field: CustomFieldDimension, opened: CustomFieldDimension) {
    const { id, appName } = field;
    const finish = this.view.onCustomFieldActionFinished;
    const save = (body: CustomFieldDimension) => this.repository.saveDimension(body);
    if (!id) return this.send(() => save(field), finish, { creates: true });
    const read = async () =>
      mapped(
        await findInPages(
          (page) => this.repository.getDimensionList(page, 100, appName),
          (other) => other.id === id,
        ),
        (newest) => newest && withFittedDefault(newest),
      );
    return this.sendChange({ opened: withFittedDefault(opened), changed: field, read, update: save, lists: ['attributes', 'modules'] }, finish);
  }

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
