/*
 * Keeps a list of currencies in one shared instance, where each set replaces the former list
 * whole.
 */
import type { CurrencyConfiguration } from './records';

/** The organisation's active currencies. Empty until they are loaded after sign-in. */
export class CurrencyManager {
  private static instance?: CurrencyManager;
  private currencies: CurrencyConfiguration[] = [];

  static getCurrencyInstance(): CurrencyManager {
    CurrencyManager.instance ??= new CurrencyManager();
    return CurrencyManager.instance;
  }

  currencyConfig() {
    return this.currencies;
  }

  setCurrencyConfig(currencies: CurrencyConfiguration[]) {
    // Entries with an empty or missing currencyCode are dropped, so readers needn't check for one.
    this.currencies = currencies.filter(({ currencyCode }) => currencyCode);
  }
}
