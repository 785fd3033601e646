import { getFallbackErrorMessageByCode, PERMISSION_NOT_GRANTED } from '@/core/errors/BaseException';
import { displayError } from '@/core/errors/showErrors';
import { DeviceContactDataSource } from '@/core/files/DeviceContactDataSource';
import { getDeviceContactFromContacts } from '@/core/format/deviceContacts';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { answered, failed, type Result } from '@/core/network/result';
import { contacts } from '@/platform/contacts';
import { CRMRepository } from '../data/CRMRepository';
import type { ImportedContact } from '../data/CrmContact';

/** One number of somebody in the address book, or one e-mail address of somebody without a number. */
export interface PhoneContactRow {
  /** Among all rows, whatever a search shows. */
  position: number;
  name: string;
  phone?: string;
  selected?: boolean;
}

const readingError = (error: unknown) =>
  error === true
    ? getFallbackErrorMessageByCode(PERMISSION_NOT_GRANTED)
    : getFallbackErrorMessageByCode(-1, undefined, error instanceof Error ? error.message : JSON.stringify(error));

export class CRMImportContactScreenPresenter extends ListPresenter<PhoneContactRow, { search: string }, PhoneContactRow[], { onImported(): void }> {
  private readonly repository = new CRMRepository();
  private readonly addressBook = new DeviceContactDataSource();
  protected readonly options: ListOptions = { onError: displayError, holdsInput: true };

  /** The whole address book is one page. */
  getPage() {
    return new Promise<Result<PhoneContactRow[]>>((done) =>
      this.addressBook.loadDeviceContact((error, entries) => {
        if (!entries) return done(failed(readingError(error)));
        done(answered(getDeviceContactFromContacts(entries).map(({ name, phone }, position) => ({ position, name, phone: phone || undefined }))));
      }),
    );
  }

  protected searchedTexts({ name }: PhoneContactRow) {
    return [name];
  }

  readonly onUserListCheck = ({ position }: PhoneContactRow) =>
    this.changeRows((rows) => rows.map((row) => (row.position === position ? { ...row, selected: !row.selected } : row)));

  /** Ticks the rows that the search shows, or clears them if all are ticked. */
  onSelectAll() {
    const shown = new Set(this.list.get().rows);
    const selected = [...shown].some((row) => !row.selected);
    this.changeRows((rows) => rows.map((row) => (shown.has(row) ? { ...row, selected } : row)));
  }

  /** Opens the phone's own form, and reads the address book again after it. */
  addNewContact() {
    return this.send(() => contacts.create().then(answered), this.refresh, { loader: 'never', key: 'form' });
  }

  /** All ticked rows, also those that the search hides. */
  importContacts() {
    const items = this.held.filter(({ selected }) => selected).map(({ name, phone }): ImportedContact => ({ name, phone, type: 'person' }));
    return this.send(() => this.repository.importContacts(items), this.view.onImported, { onError: displayError });
  }
}
