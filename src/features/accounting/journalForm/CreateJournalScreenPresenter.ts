/*
 * Carries the requests behind both journal forms: loading rates, asking the budgets, updating a
 * stored journal and creating a new one. The form awaits `checkBudget` first where its design has
 * budgets, and goes on to `change` or `create` if the answer is true. The journal's type selects
 * the endpoint for a transfer or for an entry. Success comes back to the form through
 * `displaySuccess`.
 */
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import type { BaseException } from '@/core/errors/BaseException';
import { displayError, handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { CurrencyRepository } from '@/features/settings/data/CurrencyRepository';
import type { BudgetAnswer, BudgetCheck } from '../data/AccountApiClient';
import { NewJournalEntryCreateEvents } from '../data/events';
import { type JournalBody, type JournalEntry, JournalEntryType } from '../data/journals/JournalEntry';
import { JournalEntryRepository } from '../data/journals/JournalEntryRepository';
import { askBudgets, askToCross } from '../data/passesBudget';
import type { RecurrenceSchedule } from '../data/recurrence/schedule';
import { tellUnfinished, type Unfinished } from '../data/unfinished';

interface JournalFormView {
  displaySuccess(saved: JournalBody): void;
  /** Whether the journal, as it is by then, is booked at today's rates. */
  needsRates(): boolean;
}

/** All that says how much goes from where to where. */
const amounts = [
  'lineItems',
  'amount',
  'currency',
  'currencyExchangeRate',
  'exchangeRate',
  'baseExchangeRate',
  'toExchangeRate',
  'bankToBaseExchangeRate',
  'fromAccount',
  'toAccount',
  'fromBankCurrency',
  'toBankCurrency',
] as const;

export class CreateJournalScreenPresenter extends Presenter<JournalFormView> {
  private readonly repository = new JournalEntryRepository();

  loadRates() {
    // `needed` is a function because the answer changes with the accounts picked while the form is
    // open. A design without `needsRates`, such as that of the entry, gives false.
    const options = { key: 'rates', loader: 'never', onError: 'silent', needed: () => this.view.needsRates(), refusable: false } as const;
    this.load(
      () => new CurrencyRepository().loadCurrencies(),
      () => {},
      options,
    );
  }

  /** Whether it may be booked. After a check that failed `again` repeats the whole save. */
  async checkBudget(check: BudgetCheck, exchangeRate: number | null | undefined, again: () => void) {
    // Stays undefined when the request fails, which makes the result false and so stops the save;
    // `again` then starts a new one from the beginning.
    let budgets: BudgetAnswer | undefined;
    const keep = (answer: BudgetAnswer) => {
      budgets = answer;
    };
    await this.send(() => askBudgets(check, exchangeRate), keep, { onError: (error) => handleError(error, again) });
    // Without a crossed limit the result is true and no question is asked. With one, the user's
    // answer in `askToCross` decides.
    return !!budgets && (!budgets.limitCrossed || askToCross(budgets, 'JE'));
  }

  /** What else a colleague has changed in the stored journal stays. `unchanged` makes the body of one that nobody has touched. */
  change(stored: JournalEntry, changed: JournalBody, unchanged: (journal: JournalEntry) => JournalBody) {
    const { repository } = this;
    const isTransfer = changed.type === JournalEntryType.BANK_TRANSFER;
    // Fetches the journal anew, so that `unchanged` can be applied to its present state as well as
    // to `stored`.
    const read = () => repository.getJournal(stored);
    const update = (body: JournalBody): Promise<Result<unknown>> =>
      isTransfer ? repository.updateJournalFundTransferEntry(body) : repository.updateJournalEntry(body);
    const change = { stored, unchanged, changed, read, update, together: amounts };
    // Reports the body that was sent, not `changed`, as the two can differ once a colleague's
    // changes are kept.
    return this.sendChange(change, (_, sent) => this.view.displaySuccess(sent));
  }

  create(body: JournalBody, recurrence?: RecurrenceSchedule) {
    const { repository } = this;
    const done = () => this.view.displaySuccess(body);
    // A transfer takes no schedule, so `recurrence` is ignored on this path.
    if (body.type === JournalEntryType.BANK_TRANSFER) return this.send(() => repository.createJournalFundTransferEntry(body), done, { creates: true });

    // Filled by `create` and read by `finish`, which takes no arguments. It is local to one call,
    // so a later save starts without the remains of an earlier one.
    let unfinished: Unfinished | undefined;
    const create = async () => {
      const created = await repository.createJournalEntry(body, recurrence);
      unfinished = created.unfinished;
      return created;
    };
    // Closes the form through `done` before telling what was left unfinished, so the notice
    // belongs to a journal that is already saved.
    const finish = () => {
      FirebaseAnalyticsUtil.trackEvent(NewJournalEntryCreateEvents.Name.createJournalEntry);
      done();
      tellUnfinished(unfinished, strings('journal_saved_without_schedule'));
    };
    if (!recurrence?.active) return this.send(create, finish, { creates: true });

    const onError = (error: BaseException, retry: () => void) => {
      // Where the journal may have been booked in spite of the error, no retry is offered, since
      // repeating the request could book it twice. Other errors keep the usual retry.
      if (error.mayBeDone) displayError({ title: strings('journal_perhaps_without_schedule'), message: error.message });
      else handleError(error, retry);
    };
    return this.send(create, finish, { creates: true, onError });
  }
}
