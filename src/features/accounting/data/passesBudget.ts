import { CurrencyUtils } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import { alert } from '@/platform/alert';
import { AccountApiClient, type BudgetAnswer, type BudgetCheck } from './AccountApiClient';

const questions = { document: 'budget_save_document', expense: 'budget_save_expense', JE: 'budget_save_journal' } as const;
type Subject = keyof typeof questions;

interface BudgetQuestion {
  /** What is being saved, as the warning calls it. */
  subject: Subject;
  /** Of the currency that the amounts are in. Budgets are kept in the organisation's own. */
  exchangeRate?: number;
  /** The warning shows now: time to take the loader away. */
  onWarning?(): void;
}

/** Whether the record is to be saved: it crosses no budget, or the user wants it all the same. */
export async function passesBudget(request: BudgetCheck, { subject, exchangeRate, onWarning }: BudgetQuestion): Promise<Result<boolean>> {
  const answer = await askBudgets(request, exchangeRate);
  if (!answer.success) return answer;
  if (answer.data.limitCrossed) onWarning?.();
  return answered(!answer.data.limitCrossed || (await askToCross(answer.data, subject)));
}

/** The two steps of `passesBudget`, for a presenter that sends the first and asks the second once its loader has gone. */
export function askBudgets(request: BudgetCheck, exchangeRate?: number | null) {
  const data = request.data.map((entry) => ({ ...entry, amount: CurrencyUtils.convertToBase(entry.amount, exchangeRate || 1) }));
  return new AccountApiClient().checkBudget({ ...request, data });
}

export function askToCross({ data }: BudgetAnswer, subject: Subject) {
  const messages = (data ?? []).map(({ message }, place) => `${place + 1}. ${message}\n\n`).join('');
  return new Promise<boolean>((answer) => {
    alert(strings('warning'), `${messages} \n${strings(questions[subject])}`, [
      { text: strings('no'), style: 'cancel', onPress: () => answer(false) },
      { text: strings('yes'), style: 'destructive', onPress: () => answer(true) },
    ]);
  });
}
