import { isValidEmail } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { BookKeeperRepository } from '../data/BookKeeperRepository';
import { type BookKeeperListType, type BookKeeperRecord, isSameId, type PersonRequest } from '../data/bookKeeperRecords';

/** What is known of one address. It is good where nothing is wrong with it. */
export interface Verdict {
  email: string;
  fault?: string;
}

export interface PersonFormView {
  /** Nothing for an empty address. */
  showVerdict(verdict?: Verdict): void;
  onSaved(): void;
}

/** A stored person, and who has access. */
export interface Membership {
  record: BookKeeperRecord;
  access: BookKeeperRecord[];
}

/** What the forms of a client and of a team member share: the test of the address, and the reading of who has access. */
export abstract class PersonFormPresenter<View extends object = object> extends Presenter<PersonFormView & View> {
  /** Who has access; nothing before that is known. */
  readonly access = new Store<{ records?: BookKeeperRecord[] }>({ records: undefined });
  protected readonly repository = new BookKeeperRepository();
  /** How long typing has to rest before the address is tested. */
  protected abstract readonly emailDelay: number;
  /** As the server had it when the form was opened. */
  private stored?: Membership;
  private email = '';
  private verdict?: Verdict;
  private typing?: ReturnType<typeof setTimeout>;
  private lastTestFailed = false;

  constructor(
    view: PersonFormView & View,
    protected readonly user?: BookKeeperRecord,
  ) {
    super(view);
  }

  protected abstract readAccess(): Promise<Result<BookKeeperRecord[]>>;

  /** For an address that is well formed. */
  protected async judge(email: string): Promise<Result<Verdict>> {
    return answered({ email });
  }

  readonly setAccess = (records: BookKeeperRecord[]) => this.access.set({ records });

  /** A save without it would take the access away. */
  getAccess() {
    const show = (access: BookKeeperRecord[]) => {
      this.stored = this.user && { record: this.user, access };
      this.setAccess(access);
    };
    this.load(() => this.readAccess(), show, { key: 'access', loader: 'always', onError: 'silent', needed: true, refusable: false });
  }

  /** A choice that began without the present access would take it away. */
  readonly withAccess = (then: (records?: BookKeeperRecord[]) => unknown) => this.whenLoaded(['access'], () => then(this.access.get().records));

  onEmailChanged(email: string, delay = this.emailDelay) {
    this.email = email;
    this.lastTestFailed = false;
    clearTimeout(this.typing);
    this.typing = setTimeout(() => this.isOpen && this.testEmail(), delay);
  }

  /** What follows the address stays hidden while the server hasn't answered, so it is asked once more. */
  repeatFailedTest() {
    if (this.lastTestFailed) this.testEmail();
  }

  /** Goes on only if the present address is good, which is tested first where that isn't known. */
  protected async withGoodEmail(goOn: () => unknown) {
    const { email, verdict } = this;
    if (verdict?.email === email) return verdict.fault ? undefined : goOn();
    clearTimeout(this.typing);
    return this.send(
      () => this.verdictOn(email),
      (found) => this.take(found) && !found.fault && goOn(),
      { key: 'email' },
    );
  }

  protected save(request: () => Promise<Result<unknown>>) {
    return this.send(request, this.own.onSaved, { creates: !this.user });
  }

  /** Roles and access that a colleague has given or taken meanwhile stay so. `unchanged` makes the body that a save without any change would send. */
  protected saveChange<Body extends object>(
    type: BookKeeperListType,
    unchanged: (membership: Membership) => Body,
    changed: Body,
    update: (body: Body) => Promise<Result<unknown>>,
  ) {
    const { stored } = this;
    if (!stored) return this.save(() => update(changed));
    const read = async () => {
      const [all, access] = await Promise.all([this.repository.getWholeList(type), this.readAccess()]);
      if (!access.success) return access;
      return mapped(noneIfRefused(all, []), (records) => ({ record: records.find(({ id }) => isSameId(id, stored.record.id)), access: access.data }));
    };
    return this.sendChange({ stored, unchanged, changed, read, update }, this.own.onSaved);
  }

  /** The records of a whole list that the server names by one of their ids, in the list's order. */
  protected async named<Key extends 'bkTeamId' | 'userId'>(
    type: BookKeeperListType,
    key: Key,
    names: Promise<Result<Pick<BookKeeperRecord, Key>[]>>,
  ): Promise<Result<BookKeeperRecord[]>> {
    const [all, listed] = await Promise.all([this.repository.getWholeList(type), names]);
    if (!all.success) return all;
    if (!listed.success) return listed;
    return answered(all.data.filter((record) => listed.data.some((entry) => isSameId(entry[key], record[key]))));
  }

  private get own() {
    return this.view as PersonFormView;
  }

  private testEmail() {
    const { email } = this;
    this.lastTestFailed = false;
    if (!email) return void this.take(undefined);
    const onError = () => {
      this.lastTestFailed = email === this.email;
    };
    this.load(
      () => this.verdictOn(email),
      (verdict) => this.take(verdict),
      { key: 'email', loader: 'never', onError },
    );
  }

  private async verdictOn(email: string) {
    return isValidEmail(email) ? this.judge(email) : answered<Verdict>({ email, fault: strings('msg_valid_email') });
  }

  /** An answer about an address that has been changed since counts for nothing. */
  private take(verdict?: Verdict) {
    if (verdict && verdict.email !== this.email) return false;
    this.verdict = verdict;
    this.own.showVerdict(verdict);
    return true;
  }
}

export const personOf = ({ firstName, lastName, email, contact }: BookKeeperRecord): PersonRequest => ({
  firstName: firstName ?? '',
  lastName: lastName ?? '',
  emailId: email ?? '',
  contact: contact || null,
});
