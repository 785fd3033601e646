import { conflict } from '@/core/errors/conflicts';
import { type Amount, CurrencyUtils, currencyCodeToSymbol, getCurrencyCode, isMultiCurrencyEnabled, roundToScale } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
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

/** Turns an amount as it was typed into one of the same worth. An empty field stays empty. */
export type ConvertTyped = <Typed extends Amount>(typed: Typed) => Typed | string;

interface Following {
  /** What becomes of the contact's currency in an organisation that has only one. */
  keepOne?(currencyCode: string): void;
  /** For what was typed in another currency before: runs once the rate of the contact's is known. */
  convertTyped?(convert: ConvertTyped): void;
}

/** In which currency the form's amounts stand until the rate of the contact's is known, and what becomes of them then. */
interface Followed extends Pick<Following, 'convertTyped'> {
  before?: FormCurrency;
}

const isSame = (one: FormCurrency, other: FormCurrency) => one.currencyCode === other.currencyCode && one.exchangeRate === other.exchangeRate;

/** The currency of a form and its rate: the organisation's own at first, then the contact's or what the user chooses. */
export class DocumentCurrency {
  current = formCurrency(getCurrencyCode(), 1);
  /** How a form's presenter loads `confirmRate`: no save goes out at the rate of the currency before. */
  readonly loading = { key: 'rate', loader: 'never', needed: () => !this.isRated, refusable: false } as const;
  private readonly repository = new CurrencyRepository();
  /** What is still to be found out of a contact's currency, such as its rate, and the look-up while it runs. It answers what follows. */
  private unrated?: Followed & { ask(): Promise<Result<() => void>>; lookUp?: Promise<Result<FormCurrency>> };
  /** What was typed before the contact came, while the rate by which it is converted is still being typed. */
  private followed?: Followed;
  /** What converted amounts were typed as, so that a contact who was picked by mistake leaves no rounding behind. */
  private readonly typedAs = new Map<string, { typed: Amount; by: FormCurrency }>();
  /** The user has chosen the currency, as opposed to the contact's. */
  isChosen = false;

  /** `onChange` is told of every change but `start`. Once `isRated`, the form can convert its amounts, which stood in the currency `before`. */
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

  /** The currency in which the form's amounts stand: that of the contact only once its rate is known. */
  get ofAmounts() {
    return this.unrated?.before ?? this.current;
  }

  /** For `navigation.push('CurrencyChooser', …)`. */
  chooserParams() {
    const onSetCurrency = (chosen: ChosenCurrency) => {
      this.isChosen = true;
      this.choose(chosen);
    };
    return { docCurrency: this.current.currencyCode, exchangeRate: this.isRated ? this.current.exchangeRate : undefined, onSetCurrency };
  }

  /** The user's choice, or a rate alone, digit by digit until `leaveRate`. It holds over a look-up that is still under way. */
  choose({ currencyCode, exchangeRate }: Pick<ChosenCurrency, 'currencyCode' | 'exchangeRate'>) {
    const followed = this.unrated ?? this.followed;
    this.take(currencyCode ?? this.current.currencyCode, exchangeRate, followed);
    if (!currencyCode) this.followed = followed;
  }

  readonly leaveRate = () => {
    this.followed = undefined;
  };

  /** Takes the contact's currency at once, and its rate when that has come. */
  followContact(contact?: { currencyCode?: string | null } | null, following: Following = {}): Promise<Result<FormCurrency>> {
    const code = contact?.currencyCode;
    if (code && isMultiCurrencyEnabled()) {
      const before = this.ofAmounts;
      // What was typed since a contact with another currency, whose rate hasn't come, doesn't stand in the one before.
      const { convertTyped } = (this.current.currencyCode !== before.currencyCode && this.unrated) || following;
      this.unrated = { before, convertTyped, ask: () => this.askForRate() };
      this.change(code, this.current.exchangeRate);
    } else if (code && isForeign(code)) {
      const follow = () => {
        this.unrated = undefined;
        if (isMultiCurrencyEnabled()) void this.followContact(contact, following);
        else following.keepOne?.(code);
      };
      this.unrated = { ask: async () => mapped(await confirmCurrency(code), () => follow) };
    } else if (code) following.keepOne?.(code);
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
    return answered(() => this.take(currencyCode, exchangeRate, this.unrated));
  }

  private take(currencyCode: string, exchangeRate: number, { before = this.current, convertTyped }: Followed = {}) {
    this.unrated = undefined;
    this.followed = undefined;
    this.change(currencyCode, exchangeRate, before);
    if (currencyCode !== before.currencyCode) convertTyped?.((amount) => (toAmount(amount) ? this.convert(amount, before) : amount));
  }

  private convert(amount: Amount, before: FormCurrency) {
    const { typed, by } = this.typedAs.get(`${before.currencyCode} ${amount}`) ?? { typed: amount, by: before };
    const worth = CurrencyUtils.convertExchangeRate(by.exchangeRate, this.current.exchangeRate);
    const converted = String(by.currencyCode === this.current.currencyCode ? typed : roundToScale(toAmount(typed) * worth));
    this.typedAs.set(`${this.current.currencyCode} ${converted}`, { typed, by });
    return converted;
  }

  private change(currencyCode: string, exchangeRate: number, before = this.current) {
    const now = formCurrency(currencyCode, exchangeRate);
    if (isSame(now, this.current) && isSame(now, before)) return;
    this.current = now;
    this.onChange(now, before);
  }
}
