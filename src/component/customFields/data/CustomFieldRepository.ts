import { CustomFieldApiClient } from './CustomFieldApiClient';
import type { CustomFieldDimension } from './records';

/** What presenters ask about custom fields. Nothing of it is cached, so it is the client's requests and little else. */
export class CustomFieldRepository extends CustomFieldApiClient {
  saveDimension(field: CustomFieldDimension) {
    return (field.id ?? 0) > 0 ? this.updateDimension(field) : this.createDimension(field);
  }
}
