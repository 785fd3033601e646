import type { Page } from '@/core/lists/PagedList';
import { type LoadOptions, Presenter } from '@/core/screen/Presenter';
import { CustomFieldRepository } from './data/CustomFieldRepository';
import type { CustomFieldApp, CustomFieldDimension } from './data/records';

export interface CustomFieldIntegrationView {
  showDefinitions(definitions: CustomFieldDimension[]): void;
}

export class CustomFieldListIntegrationPresenter extends Presenter<CustomFieldIntegrationView> {
  private readonly repository = new CustomFieldRepository();

  /** A failure is not told: the form around the fields stays usable, and keeps their values. `options` say what a save makes of it. */
  getCustomFields(moduleName: string, appName: CustomFieldApp, options: Pick<LoadOptions, 'needed' | 'awaited' | 'catchesUp'>) {
    this.load<Page<CustomFieldDimension>>(
      () => this.repository.getActiveDimensionList(moduleName, appName),
      ({ content }) => content && this.view.showDefinitions(content),
      { key: 'customFields', loader: 'never', onError: 'silent', ...options },
    );
  }
}
