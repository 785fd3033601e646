import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import { CurrencyRepository } from '@/features/settings/data/CurrencyRepository';
import type { BudgetAnswer, BudgetCheck } from '../data/AccountApiClient';
import { NewJournalEntryCreateEvents } from '../data/events';
import { type JournalBody, JournalEntryType } from '../data/journals/JournalEntry';
import { JournalEntryRepository } from '../data/journals/JournalEntryRepository';
import { askBudgets, askToCross } from '../data/passesBudget';
import type { RecurrenceSchedule } from '../data/recurrence/schedule';
import { tellUnfinished, type Unfinished } from '../data/unfinished';

interface JournalFormView {
  displaySuccess(saved: JournalBody): void;
  /** Whether the journal, as it is by then, is booked at today's rates. */
  needsRates(): boolean;
}

export class CreateJournalScreenPresenter extends Presenter<JournalFormView> {
  private readonly repository = new JournalEntryRepository();

  loadRates() {
    const options = { key: 'rates', loader: 'never', onError: 'silent', needed: () => this.view.needsRates(), refusable: false } as const;
    this.load(
      () => new CurrencyRepository().confirmCurrencies(),
      () => {},
      options,
    );
  }

  /** Whether it may be booked. After a check that failed `again` repeats the whole save. */
  async checkBudget(check: BudgetCheck, exchangeRate: number | null | undefined, again: () => void) {
    let budgets: BudgetAnswer | undefined;
    const keep = (answer: BudgetAnswer) => {
      budgets = answer;
    };
    await this.send(() => askBudgets(check, exchangeRate), keep, { onError: (error) => handleError(error, again) });
    return !!budgets && (!budgets.limitCrossed || askToCross(budgets, 'JE'));
  }

  save(body: JournalBody, recurrence?: RecurrenceSchedule) {
    const { repository } = this;
    const done = () => this.view.displaySuccess(body);
    if (body.type === JournalEntryType.BANK_TRANSFER) {
      return this.send<unknown>(
        () => (body.id === null ? repository.createJournalFundTransferEntry(body) : repository.updateJournalFundTransferEntry(body)),
        done,
      );
    }
    if (body.id !== null) return this.send(() => repository.updateJournalEntry(body), done);

    let unfinished: Unfinished | undefined;
    const create = async () => {
      const created = await repository.createJournalEntry(body, recurrence);
      unfinished = created.unfinished;
      return created;
    };
    return this.send(create, () => {
      FirebaseAnalyticsUtil.trackEvent(NewJournalEntryCreateEvents.Name.createJournalEntry);
      done();
      tellUnfinished(unfinished, strings('journal_saved_without_schedule'));
    });
  }
}
