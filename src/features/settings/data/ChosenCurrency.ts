/** What the currency chooser answers. */
export interface ChosenCurrency {
  /** Absent when the form had no currency and none was chosen. */
  currencyCode?: string;
  /** The rate as it was shown: the organisation's currency for one unit of the chosen one. */
  currencyAmount: string;
  /** Units of the chosen currency for one of the organisation's own. */
  exchangeRate: number;
}
