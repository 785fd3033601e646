/*
 * Defines the ids of the settings and builds the rows that the settings screen and the TDS menu
 * show. The ids are split by type into switches and areas that open a screen, so the compiler can
 * hold other tables to one group. Rows are built on each call, with their names read at that
 * moment and the country's own areas taken from ownTaxes.
 */
import type { IconName } from '@/component/picture/Icon';
import { strings, type TextKey } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';

/**
 * The values, not the keys, serve as row ids and as keys of other tables. The two can differ:
 * PAYMENT_TERMS has the value PaymentTerms.
 */
export const SettingOption = {
  CustomField: 'CustomField',
  TaxList: 'TaxList',
  Currency: 'Currency',
  UOM: 'UOM',
  PAYMENT_TERMS: 'PaymentTerms',
  TCS: 'TCS',
  TDS: 'TDS',
  NEGATIVE_INVENTORY: 'NEGATIVE_INVENTORY',
  FILTER_ACCOUNTING_SETTING: 'FILTER_ACCOUNTING_SETTING',
  TAX_AGENCY: 'TAX_AGENCY',
} as const;
export type SettingOption = (typeof SettingOption)[keyof typeof SettingOption];

/** The rows that are switches, and those that open a screen. */
export type SettingSwitch = typeof SettingOption.NEGATIVE_INVENTORY | typeof SettingOption.FILTER_ACCOUNTING_SETTING;
/**
 * Whatever isn't named as a switch counts as an area, so a new option falls in here unless
 * SettingSwitch lists it.
 */
export type SettingArea = Exclude<SettingOption, SettingSwitch>;

/** What India's tax deducted at source draws on. */
export const TDSSetupOptions = { TDS_RATES: 'TDS_RATES', NATURE_INCOME_PAYMENT: 'NATURE_INCOME_PAYMENT', DEDUCTEE_TYPE: 'DEDUCTEE_TYPE' } as const;
export type TDSSetupOptions = keyof typeof TDSSetupOptions;

/** A row of the settings, or of the TDS menu. */
export interface SettingItem<Id extends string> {
  id: Id;
  name: string;
  icon: IconName;
}

/**
 * Id is inferred from the argument, so a row keeps its exact id type and can index a table keyed
 * by those ids.
 */
const item = <Id extends string>(id: Id, text: TextKey, icon: IconName): SettingItem<Id> => ({ id, name: strings(text), icon });

/** The areas that the organisation's tax country has. */
export function getSettingItems(): SettingItem<SettingArea>[] {
  const { tdsAndTcs, byService } = ownTaxes();
  // A tax area that doesn't apply leaves a falsy entry in its place, which the filter at the end
  // removes; the order of the others stays as written.
  return [
    item(SettingOption.CustomField, 'label_title_custom_field_list', 'playlist-add'),
    item(SettingOption.Currency, 'currency', 'currency-exchange'),
    item(SettingOption.UOM, 'UOM', 'straighten'),
    item(SettingOption.PAYMENT_TERMS, 'payment_terms', 'event-note'),
    tdsAndTcs && item(SettingOption.TCS, 'tcs_setup', 'receipt-long'),
    tdsAndTcs && item(SettingOption.TDS, 'tds_setup', 'percent'),
    byService && item(SettingOption.TAX_AGENCY, 'agencies', 'account-balance'),
  ].filter((row) => !!row);
}

export const getTDSSetupItems = (): SettingItem<TDSSetupOptions>[] => [
  item(TDSSetupOptions.TDS_RATES, 'title_tds_rates', 'percent'),
  item(TDSSetupOptions.NATURE_INCOME_PAYMENT, 'add_nature_of_payment', 'category'),
  item(TDSSetupOptions.DEDUCTEE_TYPE, 'deductee_type', 'groups'),
];
