import { screens } from '@/core/navigation/routes';
import type { ChosenCurrency } from '@/features/settings/data/ChosenCurrency';
import type { AddDocumentParams, AddProductParams, DocBarcodeScannerParams } from './data/editorParams';
import type { SavedTdsRate, TcsNature, TcsRate, TdsCalculationParams, TdsRateData } from './data/indiaTaxes';
import type { SearchItemParams } from './data/itemSearch';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    AddDocumentStack: AddDocumentParams;
    AddDocumentScreen: AddDocumentParams;
    AddProductScreen: AddProductParams;
    DocBarcodeScannerScreen: DocBarcodeScannerParams;
    SearchItemScreen: SearchItemParams;
    SearchItemPaginationScreen: SearchItemParams;
    /**
     * It opens with the form's own `exchangeRate`, or that of the list where the form holds none. With `codeOnly` the opener takes no
     * rate, so none is asked for where nobody has set one.
     */
    CurrencyChooser: { docCurrency?: string; exchangeRate?: number; codeOnly?: true; onSetCurrency(chosen: ChosenCurrency): void };
    /** With `isFromDocument` a tap picks a rate; without it, it opens the rate's form. */
    TcsSetupScreen: { isFromDocument: true; selectedItem(rate: TcsRate): void } | undefined;
    CreateTcsScreen: { initialData?: TcsRate; tcsNature: TcsNature[]; callbackRefresh(): void };
    TDSCalculationScreen: TdsCalculationParams;
    AddNewTDSRatesScreen: { data?: TdsRateData; callback?(rate: SavedTdsRate): void } | undefined;
  }
}

export const documentEditorScreens = screens({
  // One screen under two names. All that it opens belongs to the signed-in app, so it needs no stack of its own.
  AddDocumentStack: () => import('./editor/AddDocumentScreen'),
  AddDocumentScreen: () => import('./editor/AddDocumentScreen'),
  SearchItemScreen: () => import('./search/SearchItemScreen'),
  AddProductScreen: () => import('./line/AddProductScreen'),
  DocBarcodeScannerScreen: () => import('./scanner/DocBarcodeScannerScreen'),
  SearchItemPaginationScreen: () => import('./search/SearchItemPaginationScreen'),
  CurrencyChooser: () => import('./currency/CurrencyChooser'),
  TcsSetupScreen: () => import('./indiaTaxes/TcsSetupScreen'),
  CreateTcsScreen: () => import('./indiaTaxes/CreateTcsScreen'),
  TDSCalculationScreen: () => import('./indiaTaxes/TDSCalculationScreen'),
  AddNewTDSRatesScreen: () => import('./indiaTaxes/AddNewTDSRatesScreen'),
});
