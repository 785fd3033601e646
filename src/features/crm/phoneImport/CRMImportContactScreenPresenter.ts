import { getFallbackErrorMessageByCode, PERMISSION_NOT_GRANTED } from '@/core/errors/BaseException';
import { displayError } from '@/core/errors/showErrors';
import { DeviceContactDataSource } from '@/core/files/DeviceContactDataSource';
import { type DeviceContact, getDeviceContactFromContacts, getRawPhoneNumber } from '@/core/format/deviceContacts';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { answered, failed, mapped, type Result } from '@/core/network/result';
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
  /** The CRM holds the person already. It is marked once the CRM has answered. */
  known?: boolean;
}

const keyOf = ({ name, phone }: { name?: string | null; phone?: string | null }) => `${name?.trim().toLowerCase()} ${phone ? getRawPhoneNumber(phone) : ''}`;

/** An address book that several accounts fill holds many people twice. */
function withoutDoubles(entries: DeviceContact[]) {
  const seen = new Set<string>();
  return entries.filter((entry) => !entry.phone || (!seen.has(keyOf(entry)) && seen.add(keyOf(entry))));
}

const readingError = (error: unknown) =>
  error === true
    ? getFallbackErrorMessageByCode(PERMISSION_NOT_GRANTED)
    : getFallbackErrorMessageByCode(-1, undefined, error instanceof Error ? error.message : JSON.stringify(error));

export class CRMImportContactScreenPresenter extends ListPresenter<PhoneContactRow, { search: string }, PhoneContactRow[], { onImported(): void }> {
  private readonly repository = new CRMRepository();
  private readonly addressBook = new DeviceContactDataSource();
  protected readonly options: ListOptions = { onError: displayError, holdsInput: true };

  private known = new Set<string>();
  /** An import has failed, which may have arrived all the same. */
  private mayHaveArrived = false;

  /** The whole address book is one page. */
  getPage() {
    return new Promise<Result<PhoneContactRow[]>>((done) =>
      this.addressBook.loadDeviceContact((error, entries) => {
        if (!entries) return done(failed(readingError(error)));
        const rowOf = ({ name, phone, emails }: DeviceContact, position: number): PhoneContactRow =>
          this.marked({ position, name: name || phone || emails?.[0] || '', phone: phone || undefined });
        done(answered(withoutDoubles(getDeviceContactFromContacts(entries)).map(rowOf)));
        const mark = (known: Set<string>) => {
          this.known = known;
          this.changeRows((rows) => rows.map(this.marked));
        };
        // Without the CRM's answer nobody is marked, and the import works all the same.
        this.load(() => this.getKnown(), mark, { key: 'known', loader: 'never', onError: 'silent', awaited: true });
      }),
    );
  }

  private readonly marked = (row: PhoneContactRow) => ({ ...row, known: this.known.has(keyOf(row)) });

  private async getKnown(): Promise<Result<Set<string>>> {
    return mapped(await this.repository.getListOfContacts(), ({ data }) => new Set((data ?? []).map(keyOf)));
  }

  protected searchedTexts({ name, phone }: PhoneContactRow) {
    return [name, phone];
  }

  readonly onUserListCheck = ({ position }: PhoneContactRow) =>
    this.changeRows((rows) => rows.map((row) => (row.position === position ? { ...row, selected: !row.selected } : row)));

  /** Ticks the rows that the search shows, or clears them if all are ticked. Who is in the CRM already is ticked by hand only. */
  onSelectAll() {
    void this.whenLoaded(['known'], () => {
      const { rows: shown } = this.list.get();
      const unknown = shown.filter(({ known }) => !known);
      const meant = new Set(unknown.length ? unknown : shown);
      const selected = [...meant].some((row) => !row.selected);
      this.changeRows((rows) => rows.map((row) => (meant.has(row) ? { ...row, selected } : row)));
    });
  }

  /** Opens the phone's own form, and reads the address book again after it. */
  addNewContact() {
    return this.send(() => contacts.create().then(answered), this.refresh, { loader: 'never', key: 'form' });
  }

  /** All ticked rows, also those that the search hides. */
  importContacts() {
    const ticked = this.held.filter(({ selected }) => selected);
    const send = async (): Promise<Result<unknown>> => {
      const arrived = this.mayHaveArrived ? await this.getKnown() : answered(new Set<string>());
      if (!arrived.success) return arrived;
      const missing = ticked.filter((row) => row.known || !arrived.data.has(keyOf(row)));
      if (ticked.length && !missing.length) return answered(undefined);
      const answer = await this.repository.importContacts(missing.map(({ name, phone }): ImportedContact => ({ name, phone, type: 'person' })));
      this.mayHaveArrived = !answer.success;
      return answer;
    };
    return this.send(send, this.view.onImported, { onError: displayError });
  }
}
