import { CustomFieldRepository } from './data/CustomFieldRepository';
import type { CustomFieldApp, CustomFieldDimension } from './data/records';

export interface CustomFieldIntegrationView {
  showDefinitions(definitions: CustomFieldDimension[]): void;
}

export class CustomFieldListIntegrationPresenter {
  private readonly repository = new CustomFieldRepository();

  constructor(private readonly view: CustomFieldIntegrationView) {}

  /** A failure is not told: the form around the fields stays usable, and keeps their values. */
  async getCustomFields(moduleName: string, appName: CustomFieldApp) {
    const { data } = await this.repository.getActiveDimensionList(moduleName, appName);
    if (data?.content) this.view.showDefinitions(data.content);
  }
}
