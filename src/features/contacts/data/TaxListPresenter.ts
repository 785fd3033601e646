import type { BaseException } from '@/core/errors/BaseException';
import type { Page } from '@/core/lists/PagedList';
import type { Result, Success } from '@/core/network/result';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';

type TaxSource = Pick<TaxApiClient, 'getTaxes' | 'getTaxByCode' | 'getTaxesByType' | 'changeStatus'>;
type OnError = (failure: { error: BaseException; onRepeat(): void }) => void;

/** The organisation's taxes, for screens that list or pick them. Each call ends in exactly one of its two callbacks. */
export class TaxListPresenter {
  private repository: TaxSource = new TaxApiClient();

  setRepo(repository: TaxSource) {
    this.repository = repository;
  }

  getTaxList(search: string, page: number, onSuccess: (answer: Success<Page<Tax>>) => void, onError: OnError) {
    return repeatable(() => this.repository.getTaxes(search, page), onSuccess, onError);
  }

  /** The taxes that aren't for the other side only. */
  getTaxesByType(isSell: boolean, onSuccess: (answer: { data: Page<Tax> }) => void, onError: OnError) {
    return repeatable(() => this.repository.getTaxesByType(isSell ? 'type!PURCHASE' : 'type!SALES'), onSuccess, onError);
  }

  changeStatus(id: number, status: 'active' | 'inactive', onSuccess: (answer: Success<unknown>) => void, onError: OnError) {
    return repeatable(() => this.repository.changeStatus(id, status), onSuccess, onError);
  }

  /** A failure has no code, so it is always told in an alert. */
  async getTaxDetailsByCode(code: string, onSuccess: (answer: { data: Tax[] }) => void, onError: (failure: Pick<BaseException, 'title' | 'message'>) => void) {
    const answer = await this.repository.getTaxByCode([code]);
    if (answer.success) onSuccess({ data: answer.data });
    else onError({ title: answer.error.title, message: answer.error.message });
  }
}

async function repeatable<Data>(ask: () => Promise<Result<Data>>, onSuccess: (answer: Success<Data>) => void, onError: OnError) {
  const answer = await ask();
  if (answer.success) onSuccess(answer);
  else onError({ error: answer.error, onRepeat: () => void repeatable(ask, onSuccess, onError) });
}
