import { conflict } from '@/core/errors/conflicts';
import { currencyCodeToSymbol, getCurrencyCode, isMultiCurrencyEnabled } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { answered, mapped, type Result } from '@/core/network/result';
import type { ChosenCurrency } from './ChosenCurrency';
import { CurrencyRepository } from './CurrencyRepository';
import { confirmCurrency, isForeign } from './confirmCurrency';

export interface FormCurrency {
  currencyCode: string;
  currencySymbol: string;
  /** Units of this currency for one of the organisation's own. */
  exchangeRate: number;
}

const formCurrency = (currencyCode: string, exchangeRate: number): FormCurrency => ({
  currencyCode,
  currencySymbol: currencyCodeToSymbol(currencyCode),
  exchangeRate,
});

/** The currency of a form and its rate: the organisation's own at first, then the contact's or what the user chooses. */
export class DocumentCurrency {
  current = formCurrency(getCurrencyCode(), 1);
  /** How a form's presenter loads `confirmRate`: no save goes out at the rate of the currency before. */
  readonly loading = { key: 'rate', loader: 'never', needed: () => !this.isRated, refusable: false } as const;
  private readonly repository = new CurrencyRepository();
  /** What is still to be found out of a contact's currency, such as its rate, and the look-up while it runs. It answers what follows. */
  private unrated?: { ask(): Promise<Result<() => void>>; lookUp?: Promise<Result<FormCurrency>> };

  /** `onChange` is told of every change but `start`, so that the form can convert its amounts. */
  constructor(private readonly onChange: (now: FormCurrency, before: FormCurrency) => void) {}

  /** Whether the rate is that of the currency. */
  get isRated() {
    return !this.unrated;
  }

  /** Takes the currency of a stored record. */
  start(currencyCode?: string | null, exchangeRate?: number | string | null) {
    this.unrated = undefined;
    this.current = formCurrency(currencyCode || getCurrencyCode(), Number(exchangeRate) || 1);
    return this.current;
  }

  /** For `navigation.push('CurrencyChooser', …)`. */
  chooserParams() {
    return { docCurrency: this.current.currencyCode, onSetCurrency: (chosen: ChosenCurrency) => this.choose(chosen) };
  }

  /** The user's choice, or a typed rate alone. It holds over a look-up that is still under way. */
  choose({ currencyCode, exchangeRate }: Pick<ChosenCurrency, 'currencyCode' | 'exchangeRate'>) {
    this.unrated = undefined;
    this.change(currencyCode ?? this.current.currencyCode, exchangeRate);
  }

  /** Takes the contact's currency at once, and its rate when that has come. In an organisation with one currency, `keepOne` says what becomes of it. */
  followContact(contact?: { currencyCode?: string | null } | null, keepOne = (_currencyCode: string) => {}): Promise<Result<FormCurrency>> {
    const code = contact?.currencyCode;
    if (code && isMultiCurrencyEnabled()) {
      this.unrated = { ask: () => this.askForRate() };
      this.change(code, this.current.exchangeRate);
    } else if (code && isForeign(code)) {
      const follow = () => {
        this.unrated = undefined;
        if (isMultiCurrencyEnabled()) void this.followContact(contact);
        else keepOne(code);
      };
      this.unrated = { ask: async () => mapped(await confirmCurrency(code), () => follow) };
    } else if (code) keepOne(code);
    return this.confirmRate();
  }

  /** A load that a save needs, and the retry of `followContact`: until it succeeds, the rate may still be that of the currency before. */
  async confirmRate(): Promise<Result<FormCurrency>> {
    const { unrated } = this;
    if (!unrated) return answered(this.current);
    unrated.lookUp ??= unrated.ask().then((answer) => {
      unrated.lookUp = undefined;
      if (this.unrated !== unrated) return this.confirmRate();
      if (!answer.success) return answer;
      answer.data();
      return this.confirmRate();
    });
    return unrated.lookUp;
  }

  private async askForRate(): Promise<Result<() => void>> {
    const { currencyCode } = this.current;
    const answer = await this.repository.getCurrencyByCode(currencyCode);
    if (!answer.success) return answer;
    const exchangeRate = Number(answer.data.currencyExchangeRate);
    if (!exchangeRate) return conflict(strings('set_exchange_rate'), strings('no_exchange_rate', { currency: currencyCode }));
    return answered(() => this.choose({ exchangeRate }));
  }

  private change(currencyCode: string, exchangeRate: number) {
    const before = this.current;
    if (currencyCode === before.currencyCode && exchangeRate === before.exchangeRate) return;
    this.current = formCurrency(currencyCode, exchangeRate);
    this.onChange(this.current, before);
  }
}
