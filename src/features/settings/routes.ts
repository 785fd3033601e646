/*
 * Declares the params of the settings screens and ties each route name to a dynamic import, so a
 * screen's module is loaded when it is needed. Most screens live in a nested stack, the custom
 * field screens stand outside it, and the currency list is registered in both places. A new screen
 * needs its params in `AppRoutes` as well as an entry in one of the `screens` calls.
 */
import type { CustomFieldApp, CustomFieldDimension } from '@/component/customFields/data/records';
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { CurrencyConfiguration } from '@/core/session/records';
import type { PaymentTerm } from '@/features/contacts/data/PaymentTerm';
import type { UnitOfMeasurement } from '@/features/product/data/UnitOfMeasurementApiClient';
import type { CurrencyListSelectionType } from './data/CurrencyListSelectionType';
import type { SettingItem, TDSSetupOptions } from './data/settingItems';
import type { TaxAgency } from './data/TaxAgencyApiClient';

/**
 * Takes the type of the constant itself, so that the params below can name its single modes.
 */
type Modes = typeof CurrencyListSelectionType;

/**
 * Merges these entries into the app's own route table. Code that takes a route name with its
 * params, such as `formAt`, is checked against them.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    SettingsStack: undefined;
    SettingsMainScreen: undefined;
    NegativeInventoryScreen: undefined;

    /**
     * `isCallbackType` tells the variants apart: a single choice hands back the whole currency, a
     * multiple one an array of codes, and the last takes no callback at all.
     */
    CurrencyListScreen:
      | { isCallbackType: Modes['SINGLE_SELECTION']; callbackData(currency: CurrencyConfiguration): void }
      /** `selectedItems` are the codes of the currencies that were chosen before. */
      | { isCallbackType: Modes['MULTI_SELECTION']; selectedItems: string[]; callbackData(codes: string[]): void }
      | { isCallbackType: Modes['MULTI_SELECTION_NOCALLBACK'] };
    ExchangeRateScreen: { currencyData: CurrencyConfiguration; callback?(): void };

    UnitOfMeasurementListScreen: undefined;
    /**
     * `initialData` is absent when a unit is added. The callback is required, unlike those of the
     * tax forms.
     */
    CreateUnitOfMeasurementScreen: { initialData?: UnitOfMeasurement; callbackRefresh(): void };
    PaymentTermListScreen: undefined;
    CreatePaymentTermsScreen: { initialData?: PaymentTerm; callbackRefresh(): void };
    TDSSetupScreen: undefined;
    /**
     * The item's id decides which of the three TDS lists is shown.
     */
    TDSSetupDetailScreen: { data: SettingItem<TDSSetupOptions> };
    /**
     * May be opened without params. There is no field for an existing record, so the form can't be
     * given one to edit.
     */
    AddNatureOfIncomePaymentScreen: { callback?(): void } | undefined;
    TaxListScreen: undefined;
    AddTaxScreen: { callback?(): void } | undefined;
    TaxAgencyListScreen: undefined;
    AddTaxAgencyScreen: { data?: TaxAgency; callback?(): void } | undefined;

    CustomFieldDimensionListScreen: { appName?: CustomFieldApp } | undefined;
    /**
     * The field to save is required here, and the outcome is reported as an object that says
     * whether data changed.
     */
    CustomFieldDimensionSaveScreen: { customField: CustomFieldDimension; appName?: CustomFieldApp; onDataChanged(result: { isDataChanged: boolean }): void };
  }
}

/** The organisation's form opens it too. */
const currencyList = screens({ CurrencyListScreen: () => import('./currencyList/CurrencyListScreen') });

/** The screens of other features that the settings open are found further out. */
const SettingsStack = nestedStack(
  {
    ...currencyList,
    ...screens({
      SettingsMainScreen: () => import('./main/SettingsMainScreen'),
      NegativeInventoryScreen: () => import('./main/NegativeInventoryScreen'),
      TDSSetupScreen: () => import('./main/TDSSetupScreen'),
      ExchangeRateScreen: () => import('./exchangeRate/ExchangeRateScreen'),
      UnitOfMeasurementListScreen: () => import('./masterData/UnitOfMeasurementListScreen'),
      CreateUnitOfMeasurementScreen: () => import('./masterData/CreateUnitOfMeasurementScreen'),
      // The route name has "Term" where the module has "Terms"; navigation goes by the route name.
      PaymentTermListScreen: () => import('./masterData/PaymentTermsListScreen'),
      CreatePaymentTermsScreen: () => import('./masterData/CreatePaymentTermsScreen'),
      TDSSetupDetailScreen: () => import('./masterData/TDSSetupDetailScreen'),
      AddNatureOfIncomePaymentScreen: () => import('./masterData/AddNatureOfIncomePaymentScreen'),
      TaxListScreen: () => import('./masterData/TaxListScreen'),
      AddTaxScreen: () => import('./masterData/AddTaxScreen'),
      TaxAgencyListScreen: () => import('./masterData/TaxAgencyListScreen'),
      AddTaxAgencyScreen: () => import('./masterData/AddTaxAgencyScreen'),
    }),
  },
  'SettingsMainScreen',
);

/**
 * What the rest of the app can open directly. From out here `SettingsMainScreen` leads to the
 * whole nested stack, while inside that stack the same name stands for the screen itself. The
 * currency list is spread in again so that it can be opened without entering the settings.
 */
export const settingsScreens = {
  ...currencyList,
  ...screens({
    CustomFieldDimensionListScreen: () => import('./customFields/CustomFieldDimensionListScreen'),
    CustomFieldDimensionSaveScreen: () => import('./customFields/CustomFieldDimensionSaveScreen'),
  }),
  SettingsStack,
  SettingsMainScreen: SettingsStack,
};
