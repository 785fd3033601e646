import type { Address } from '@/core/session/records';

export const CustomFieldDimensionFieldType = { DROPDOWN: 'DROPDOWN', NUMBER: 'NUMBER', TEXT: 'TEXT', DATE: 'DATE', USER: 'USER' } as const;
export type CustomFieldDimensionFieldType = keyof typeof CustomFieldDimensionFieldType;

/** The kinds of records that a field can be attached to. Expenses and deposits go by "EXPENSE" and "DEPOSIT". */
export const CustomFieldModule = {
  CONTACT: 'CONTACT',
  DEAL: 'DEAL',
  PRODUCT: 'PRODUCT',
  ACCOUNT: 'ACCOUNT',
  JOURNAL: 'JOURNAL',
  SALESORDER: 'SALESORDER',
  ORDER: 'ORDER',
  INVOICE: 'INVOICE',
  QUOTATION: 'QUOTATION',
  PURCHASE_INVOICE: 'BILL',
} as const;
export type CustomFieldModule = (typeof CustomFieldModule)[keyof typeof CustomFieldModule] | 'EXPENSE' | 'DEPOSIT';

export const CustomFieldIntegrationLayoutType = { SAME_LINE: 'SAME_LINE', NEXT_LINE: 'NEXT_LINE' } as const;
export type CustomFieldIntegrationLayoutType = keyof typeof CustomFieldIntegrationLayoutType;

export type CustomFieldApp = 'ERP' | 'CRM';
export type CustomFieldStatus = 'ACTIVE' | 'INACTIVE';

/** An option of a drop-down. `id` and `code` are the server's. */
export interface CustomFieldAttribute {
  id?: number | string;
  code?: string;
  value: string;
  status?: CustomFieldStatus;
  defaultOption?: boolean;
  /** The options of another drop-down under which this one is offered. */
  parentIdList?: (number | string)[] | null;
}

/** A field that the organisation has defined; the server calls it a dimension. Keys that the app doesn't know go back as they came. */
export interface CustomFieldDimension {
  id?: number;
  label: string;
  code: string;
  fieldType: CustomFieldDimensionFieldType;
  modules?: string[] | null;
  status: CustomFieldStatus;
  /** Digits as they were typed, like `decimalPrecision`. */
  maxLength?: string | null;
  decimalPrecision?: string | null;
  defaultValue?: string | null;
  mandatory?: boolean;
  attributes?: CustomFieldAttribute[] | null;
  appName: CustomFieldApp;
  description?: string;
  shortName?: string;
}

/** The value of a field in a record. Stored ones may lack what their definition tells. */
export interface CustomFieldInput
  extends Partial<Pick<CustomFieldDimension, 'id' | 'fieldType' | 'attributes' | 'maxLength' | 'mandatory' | 'decimalPrecision'>> {
  label: string;
  code: string;
  /** A date is written month first, an option by its text. */
  value?: string | null;
  module?: string;
}

/** What fields can be attached to. `value` is the name to show; in capitals it is the module. */
export type SupportedModules = Partial<Record<'General' | 'Buy' | 'Sell', { key: string; value: string }[] | null>>;

/** An option of the field "LOCATION", with its address. */
export interface LocationEntry {
  label: string;
  locationDetails?: { address?: Address } | null;
}
