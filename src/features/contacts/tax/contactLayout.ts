import type { TaxField, TaxLayout, TaxOption } from '@/component/TaxForm/TaxLayout';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { ContactTax } from '../data/Contact';
import type { FixedOption } from '../data/taxClassifications';

export type ContactLayout = TaxLayout<ContactTax>;
export type ContactTaxField = TaxField<ContactTax>;

interface ContactLayoutDesign extends Omit<ContactLayout, 'result'> {
  /** An emptied field is taken off the contact, where it would otherwise be stored as "". */
  dropsEmptyTexts?: boolean;
}

/**
 * What the countries have in common. A layout answers every key of its fields, the hidden ones too, and a key without a
 * value clears the contact's field. A stored null goes back as it came.
 */
export function contactLayout({ dropsEmptyTexts, ...layout }: ContactLayoutDesign): ContactLayout {
  const keys = layout.fields.map(({ key }) => key);
  return {
    ...layout,
    firstAlertOnly: true,
    read: (record) => ({ ...Object.fromEntries(keys.map((key) => [key, record[key]])), ...layout.read?.(record) }),
    result: (_, values) => Object.fromEntries(keys.map((key) => [key, dropsEmptyTexts && values[key] === '' ? undefined : values[key]])),
  };
}

/** What a check answers to be shown as an alert. */
export const alertOf = (message: TextKey) => ({ title: strings(message) });

export const fixed = (options: FixedOption[]): TaxOption[] => options.map(({ label, value }) => ({ label: { fixed: label }, value }));

/** A row that chooses from a sheet. */
export function choice(key: ContactTaxField['key'], label: TextKey, options: TaxOption[] | ContactTaxField['optionsFor']): ContactTaxField {
  return { key, kind: 'option', label, placeholder: 'select', ...(Array.isArray(options) ? { options } : { optionsFor: options }) };
}
