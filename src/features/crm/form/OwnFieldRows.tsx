/*
 * Connects the `custom_field` value of a CRM form to the shared editor of custom fields, using the
 * props that `customFieldsOf` makes from the form.
 */
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import { customFieldsOf } from '@/component/customFields/customFieldsOf';
import type { CustomFieldInput, CustomFieldModule } from '@/component/customFields/data/records';
import type { Form } from '@/component/form/useForm';

interface OwnFieldRowsProps<Values extends object> {
  module: CustomFieldModule;
  /**
   * The component's type constraint lets in only forms whose values have a `custom_field` list.
   */
  form: Form<Values>;
  isNew: boolean;
}

/** The organisation's own fields in a form of deals or their contacts. */
export function OwnFieldRows<Values extends { custom_field: CustomFieldInput[] }>({ module, form, isNew }: OwnFieldRowsProps<Values>) {
  return <CustomFieldIntegrationComponent moduleName={module} appName="CRM" {...customFieldsOf(form, 'custom_field', isNew)} />;
}
