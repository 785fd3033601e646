import type { Page } from '@/core/lists/PagedList';
import { answered, type Result } from '@/core/network/result';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import type { CurrencyConfiguration } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import type { CurrencyEntry } from '../data/CurrencyApiClient';
import { CurrencyListSelectionType } from '../data/CurrencyListSelectionType';
import { CurrencyRepository } from '../data/CurrencyRepository';

/** Only the organisation's own configurations have a rate and a status. */
export type ListedCurrency = CurrencyEntry & Partial<CurrencyConfiguration>;

export interface CurrencyListMode {
  load(showCached: (page: Page<ListedCurrency>) => void): Promise<Result<Page<ListedCurrency>>>;
  /** What a tap on a row does. Where it opens the rate, the row has a check box of its own. */
  tap: 'pick' | 'tick' | 'openRate';
  rightButton?: 'handBack' | 'changeStatus';
  hasAutomaticUpdate: boolean;
}

const repository = new CurrencyRepository();
const { SINGLE_SELECTION, MULTI_SELECTION, MULTI_SELECTION_NOCALLBACK } = CurrencyListSelectionType;

export const currencyListModes: Record<(typeof CurrencyListSelectionType)[keyof typeof CurrencyListSelectionType], CurrencyListMode> = {
  [SINGLE_SELECTION]: {
    async load() {
      const confirmed = await repository.confirmCurrencies();
      return confirmed.success ? answered({ content: CurrencyManager.getCurrencyInstance().currencyConfig(), last: true }) : confirmed;
    },
    tap: 'pick',
    hasAutomaticUpdate: false,
  },
  [MULTI_SELECTION]: { load: () => repository.getCountrySymbols(), tap: 'tick', rightButton: 'handBack', hasAutomaticUpdate: true },
  [MULTI_SELECTION_NOCALLBACK]: { load: loadConfigurations, tap: 'openRate', rightButton: 'changeStatus', hasAutomaticUpdate: true },
};

let newestLoad = 0;

/** Payments and transfers are booked at the rates of the session, so these follow the server's newest answer. */
async function loadConfigurations(showCached: (page: Page<ListedCurrency>) => void) {
  const isSameSession = rememberSession();
  const load = ++newestLoad;
  const answer = await repository.getCurrencyConfigurations(false, showCached);
  const currencies = answer.data?.content;
  if (currencies && load === newestLoad && isSameSession()) {
    CurrencyManager.getCurrencyInstance().setCurrencyConfig(currencies.filter(({ currencyStatus }) => currencyStatus === 'ACTIVE'));
  }
  return answer;
}
