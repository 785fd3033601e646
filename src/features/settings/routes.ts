import { screens } from '@/core/navigation/routes';
import type { CurrencyListSelectionType } from './data/CurrencyListSelectionType';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    CurrencyListScreen: {
      isCallbackType: typeof CurrencyListSelectionType.MULTI_SELECTION;
      /** Codes of the currencies that were chosen before. */
      selectedItems: string[];
      callbackData(codes: string[]): void;
    };
  }
}

export const settingsScreens = screens({ CurrencyListScreen: () => import('./currencyList/CurrencyListScreen') });
