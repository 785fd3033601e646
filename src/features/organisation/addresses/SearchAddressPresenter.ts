/*
 * Supplies the address search with its pages: a typed text goes to the tax client after a delay,
 * and an empty one is answered with the rows already held.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import { handleError } from '@/core/errors/showErrors';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { answered, type Result } from '@/core/network/result';
import { type AddressSuggestion, USTaxApiClient } from '../data/USTaxApiClient';

export class SearchAddressPresenter extends ListPresenter<AddressSuggestion, { search: string }, AddressSuggestion[]> {
  private readonly client = new USTaxApiClient();
  protected readonly options: ListOptions = {
    searchDelay: AppConstants.DebounceTimeout,
    // A 401 is passed over without a message here; other errors are shown along with the retry.
    onError: (error, retry) => error.code !== 401 && handleError(error, retry),
  };

  /** An emptied field asks nothing, and leaves what was found. */
  async getPage({ search }: { search: string }): Promise<Result<AddressSuggestion[]>> {
    return search ? this.client.searchAddress(search) : answered(this.list.get().rows);
  }
}
