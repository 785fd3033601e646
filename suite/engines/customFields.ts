import type { Fields, Store } from './store';

export interface FieldOption extends Fields {
  id?: number;
  code?: string;
  value: string;
}

export interface CustomField extends Fields {
  label: string;
  fieldType: string;
  modules: string[];
  attributes?: FieldOption[];
}

export const customFieldsOf = (records: Store, tenantId: number) => records.collection<CustomField>('customFields', tenantId);

/** The options of the field "LOCATION", with their addresses. */
export const locationsOf = (records: Store, tenantId: number) => records.collection<{ label: string; locationDetails: Fields }>('locations', tenantId);

/** Options that have no id yet get one, and a code. The ids of all fields count on together, since options name their parents by them. */
export function withNumberedOptions(records: Store, tenantId: number, field: CustomField): CustomField {
  const numbered = (option: FieldOption) => {
    const { id, code } = records.collection('option', tenantId).add({});
    return { status: 'ACTIVE', defaultOption: false, ...option, id, code };
  };
  return { ...field, attributes: (field.attributes ?? []).map((option) => (option.id ? option : numbered(option))) };
}

export function addCustomField(records: Store, tenantId: number, field: CustomField) {
  const usual = { appName: 'ERP', status: 'ACTIVE', mandatory: false, defaultValue: '', description: '', shortName: '' };
  return customFieldsOf(records, tenantId).add(withNumberedOptions(records, tenantId, { ...usual, ...field }));
}
