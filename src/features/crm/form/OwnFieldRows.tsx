import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import type { CustomFieldInput, CustomFieldModule } from '@/component/customFields/data/records';

interface OwnFieldRowsProps {
  module: CustomFieldModule;
  values: { custom_field?: CustomFieldInput[] };
  onChange(values: { custom_field: CustomFieldInput[] }): void;
}

/** The organisation's own fields in a form of deals or their contacts. */
export function OwnFieldRows({ module, values, onChange }: OwnFieldRowsProps) {
  const change = (custom_field: CustomFieldInput[]) => onChange({ custom_field });
  return <CustomFieldIntegrationComponent moduleName={module} appName="CRM" inputList={values.custom_field} onDataChanged={change} />;
}
