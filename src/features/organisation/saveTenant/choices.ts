import type { ActionRow } from '@/component/BottomActionView';
import { DateFormatList } from '@/core/constants/dateFormats';
import { type NumberForm, writeNumber } from '@/core/format/numberForm';
import type { TextKey } from '@/core/localisation/strings';

interface Choice extends ActionRow {
  value: string | number;
}

export type ChoiceName = 'dateFormat' | 'decimalScale' | 'numberFormat';

const numberForms: NumberForm[] = ['in', 'us', 'es', 'fr'];

/** What the form offers in sheets. */
export const choices: Record<ChoiceName, { title: TextKey; rows: Choice[] }> = {
  dateFormat: { title: 'date_format', rows: Object.values(DateFormatList).map((value) => ({ value, name: value, customData: value.toUpperCase() })) },
  decimalScale: { title: 'decimal_places', rows: [2, 3, 4].map((value) => ({ value, name: String(value) })) },
  numberFormat: { title: 'number_format', rows: numberForms.map((value) => ({ value, name: writeNumber(1234567.89, 2, value) })) },
};

/** How numbers are usually written in a country; the English way where nothing else is known. */
export const getUsualNumberFormat = (countryCode = ''): NumberForm => usual[countryCode] ?? 'us';

const usual: Partial<Record<string, NumberForm>> = { IN: 'in', ES: 'es', ID: 'es', FR: 'fr' };
