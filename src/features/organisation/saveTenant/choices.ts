/*
 * Supplies the rows of the sheets in which a format is picked, and tells which number format is
 * usual in a country. Both use the same names for the number formats, so a usual format can be
 * picked in the sheet as well.
 */
import type { ActionRow } from '@/component/sheet/BottomActionView';
import { DateFormatList } from '@/core/constants/dateFormats';
import { type NumberForm, writeNumber } from '@/core/format/numberForm';
import type { TextKey } from '@/core/localisation/strings';

interface Choice extends ActionRow {
  value: string | number;
}

export type ChoiceName = 'dateFormat' | 'decimalScale' | 'numberFormat';

/**
 * The sheet lists them in this order, each shown as the number 1234567.89 written its way.
 */
const numberForms: NumberForm[] = ['in', 'us', 'es', 'fr'];

/** What the form offers in sheets. */
export const choices: Record<ChoiceName, { title: TextKey; rows: Choice[] }> = {
  dateFormat: { title: 'date_format', rows: Object.values(DateFormatList).map((value) => ({ value, name: value, customData: value.toUpperCase() })) },
  decimalScale: { title: 'decimal_places', rows: [2, 3, 4].map((value) => ({ value, name: String(value) })) },
  numberFormat: { title: 'number_format', rows: numberForms.map((value) => ({ value, name: writeNumber(1234567.89, 2, value) })) },
};

/** The countries that don't write their numbers in the English way. */
const usual = {
  in: 'BD BT IN NP',
  es: 'AD AO AR AT AW AZ BA BE BI BO BR CF CH CL CO CR CU CV CY DE DK DO EC ES FO GL GQ GR GT GW HN HR ID IS IT LA LI MD ME MK MX MZ NI NL PA PE PR PT RO RS RW SI SM SN SR ST SV TL TR UY VA VE VN',
  fr: 'AL AM AX BF BG BJ BL BY CD CG CI CM CZ DJ EE FI FR GA GE GF GN GP HU KG KZ LT LU LV MC MF MQ MU NA NC NO PF PL PM RE RU SC SE SJ SK TG TJ TM UA UZ WF XK YT',
};

/** How numbers are usually written in a country. */
export function getUsualNumberFormat(countryCode: string): NumberForm {
  // DE is found under es and FR under fr. A code in none of the lists leaves the empty array, and
  // the default gives us.
  const [form = 'us'] = Object.entries(usual).find(([, countries]) => countries.split(' ').includes(countryCode)) ?? [];
  return form as NumberForm;
}
