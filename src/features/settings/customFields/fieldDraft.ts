import type { CustomFieldApp, CustomFieldDimension, CustomFieldDimensionFieldType, SupportedModules } from '@/component/customFields/data/records';
import { CustomFieldModulesNotSupported } from '@/core/constants/AppConstants';
import { strings, type TextKey } from '@/core/localisation/strings';

/** Fields of the type USER are made on the server. */
export const creatableTypes: CustomFieldDimensionFieldType[] = ['TEXT', 'NUMBER', 'DROPDOWN', 'DATE'];

export const blankField = (appName: CustomFieldApp): CustomFieldDimension => ({
  ...{ label: '', description: '', shortName: '', maxLength: '', code: '', defaultValue: '', decimalPrecision: '' },
  ...{ fieldType: 'TEXT', mandatory: false, modules: [], attributes: [], status: 'ACTIVE', appName },
});

/** The options stay, so that a change of type and back loses none. */
export const withType = (field: CustomFieldDimension, fieldType: CustomFieldDimensionFieldType): CustomFieldDimension => ({
  ...field,
  fieldType,
  defaultValue: '',
  maxLength: undefined,
  decimalPrecision: undefined,
});

/** The default as the field's own settings allow it. Never for a text that is being typed: its next key would be cut off. */
export function withFittedDefault(field: CustomFieldDimension): CustomFieldDimension {
  const { fieldType, maxLength, decimalPrecision, attributes } = field;
  const text = String(field.defaultValue ?? '');
  const decimals = Number(decimalPrecision);
  if (fieldType === 'TEXT' && maxLength) return { ...field, defaultValue: text.slice(0, Number(maxLength)) };
  if (fieldType === 'NUMBER' && decimals >= 1 && decimals <= 20) return { ...field, defaultValue: withDecimals(text, decimals) };
  if (fieldType === 'DROPDOWN') return { ...field, defaultValue: attributes?.find(({ defaultOption }) => defaultOption)?.value ?? '' };
  return field;
}

/** Works on the digits: as a number, 0.1 would end in 555 with twenty decimals. */
function withDecimals(text: string, decimals: number) {
  const [read, sign = '', whole = '', fraction = ''] = text.trim().match(/^(-?)(\d*)\.?(\d*)$/) ?? [];
  if (read === undefined) return text;
  const rounded = (BigInt(whole + fraction.padEnd(decimals + 1, '0').slice(0, decimals + 1)) + 5n) / 10n;
  const digits = String(rounded).padStart(decimals + 1, '0');
  return `${sign}${digits.slice(0, -decimals)}.${digits.slice(-decimals)}`;
}

/** A module by its name, and whether the field is attached to it. */
export interface ModuleRow {
  key: string;
  value: boolean;
}

const groupTitles: [group: keyof SupportedModules, title: TextKey][] = [
  ['General', 'label_general'],
  ['Buy', 'buy'],
  ['Sell', 'sell'],
];

const isSameModule = (one: string, other: string) => one.toUpperCase() === other.toUpperCase();
const isModuleAssigned = ({ modules }: CustomFieldDimension, name: string) => !!modules?.some((module) => isSameModule(module, name));

/** The groups of modules that the field can be attached to. */
export function buildMenuItem(supported: SupportedModules | null | undefined, field: CustomFieldDimension): { title: string; data: ModuleRow[] }[] {
  return groupTitles.flatMap(([group, title]) => {
    const entries = supported?.[group];
    if (!entries?.length) return [];
    const offered = entries.filter(({ key }) => group !== 'General' || !CustomFieldModulesNotSupported.includes(key));
    return [{ title: strings(title), data: offered.map(({ value }) => ({ key: value, value: isModuleAssigned(field, value) })) }];
  });
}

export function withModule(field: CustomFieldDimension, { key, value }: ModuleRow): CustomFieldDimension {
  const others = (field.modules ?? []).filter((module) => !isSameModule(module, key));
  return { ...field, modules: value ? [...others, key.toUpperCase()] : others };
}
