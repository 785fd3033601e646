import type { BaseException } from '@/core/errors/BaseException';
import { Newest } from '@/core/lists/Newest';
import { type AddressSuggestion, USTaxApiClient } from '../data/USTaxApiClient';

export interface SearchAddressView {
  showAddresses(addresses: AddressSuggestion[]): void;
  showError(error: BaseException, retry: () => void): void;
}

export class SearchAddressPresenter {
  private readonly newest: Newest<string, AddressSuggestion[]>;

  constructor(view: SearchAddressView, client = new USTaxApiClient()) {
    this.newest = new Newest(
      (text) => client.searchAddress(text),
      (addresses) => view.showAddresses(addresses),
      (error, retry) => error.code !== 401 && view.showError(error, retry),
    );
  }

  searchAddress(text: string) {
    this.newest.ask(text);
  }
}
