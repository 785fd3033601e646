/*
 * Loads what the contact form starts with, and saves or deletes the contact. `open` either reads
 * an existing contact or fetches the default accounts for a new one; the account codes from either
 * answer then lead to a request for the account details. Results reach the form through the view's
 * methods. After a save or a deletion, `announce` tells the rest of the app before the form
 * closes, and a failed load ends in `giveUp`.
 */
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import type { BaseException } from '@/core/errors/BaseException';
import { displayError, handleError, showApiError } from '@/core/errors/showErrors';
import { raise } from '@/core/events';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import type { FinanceAccounts } from '@/core/session/defaultAccounts';
import { TokenManager } from '@/core/session/TokenManager';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { type State, USTaxApiClient } from '@/features/organisation/data/USTaxApiClient';
import { alert } from '@/platform/alert';
import { AccountsRepository } from '../data/AccountsRepository';
import type { Contact, StoredContact } from '../data/Contact';
import { ContactEventsAnalyticsConstants } from '../data/ContactEventsAnalyticsConstants';
import { ContactsRepository } from '../data/ContactsRepository';
import type { PaymentTerm } from '../data/PaymentTerm';
import { PaymentTermsRepository } from '../data/PaymentTermsRepository';
import type { ContactFormParams } from '../routes';
import { unchangedBody } from './contactBody';
import { organisationCountry } from './contactValues';

export interface SaveContactView {
  showContact(contact: StoredContact): void;
  showDefaultAccounts(codes: FinanceAccounts): void;
  showAccounts(accounts: AccountName[]): void;
  showPaymentTerm(term: PaymentTerm | undefined): void;
  showStates(states: State[]): void;
  /** Something that the form starts with could not be loaded. */
  giveUp(): void;
  close(): void;
}

const events = ContactEventsAnalyticsConstants.Name;

export class SaveContactPresenter extends Presenter<SaveContactView> {
  private readonly contacts = new ContactsRepository();
  private readonly accounts = new AccountsRepository();
  private readonly terms = new PaymentTermsRepository();
  private readonly places = new USTaxApiClient();

  constructor(
    view: SaveContactView,
    private readonly caller: ContactFormParams,
  ) {
    super(view);
  }

  /** Each answer starts the loads that follow from it, so the loader stays until the last of them has ended. */
  open() {
    // The default accounts are asked for only without a contact code, so they cannot overwrite the
    // accounts of an existing contact.
    if (this.caller.contactCode) this.getContactByCode(this.caller.contactCode);
    else this.getDefaultAccountsForFinance();
    // Depends on neither answer above, so it starts at once beside them.
    this.getStatesForCountry(organisationCountry());
  }

  /** `stored` is the contact as the form was opened with it. */
  saveContact(contact: Contact, stored?: Contact) {
    const { onUpdate, onContactUpdate } = this.caller;
    const update = (body: Contact) => this.contacts.saveContact(body);
    // Runs after a successful save, new or changed. The lists and `onUpdate` hear of it first,
    // then `onContactUpdate` gets the contact as the server returned it, and the form closes last.
    const finish = (saved: StoredContact) => {
      this.announce(onUpdate ? events.createContact : events.updateContact);
      onContactUpdate?.(saved);
      this.view.close();
    };
    // "Try Again" repeats nothing: the user saves again, with what the form holds by then.
    const options = { onError: (error: BaseException) => handleError(error) };
    // Without a stored code the contact counts as new, and the request is marked as one that
    // creates something.
    if (!stored?.code) return this.send(() => update(contact), finish, { ...options, creates: true });
    // A change is sent with the contact as it was opened, the edited one, and this way to read the
    // current one from the server.
    const read = () => this.contacts.getContactByCode(String(stored.code));
    return this.sendChange({ stored, unchanged: unchangedBody, changed: contact, read, update }, finish, options);
  }

  deleteContact(id: number) {
    return this.send(
      () => this.contacts.deleteContact(id),
      () => {
        // Comes only after the server has accepted the deletion; a failure shows its error and
        // leaves the form open.
        this.announce(events.deleteContact);
        this.view.close();
      },
      { onError: displayError },
    );
  }

  /** Here and not in the view: the lists must hear of it also when the form was closed meanwhile. */
  private announce(event: string) {
    FirebaseAnalyticsUtil.trackEvent(event);
    // Raised for whoever listens in the app, while `onUpdate` reaches only the screen that opened
    // the form, if it gave one.
    raise('RefreshContacts');
    this.caller.onUpdate?.();
  }

  private getContactByCode(code: string) {
    this.load(
      () => this.contacts.getContactByCode(code),
      (contact) => {
        // The contact is shown first, since its accounts and payment term hold only codes until
        // the two loads below bring their details.
        this.view.showContact(contact);
        this.getAccountsDetailsForPayAndReceivableAccounts(contact);
        if (contact.paymentTermCode) this.getPaymentTerms(contact.paymentTermCode);
      },
      { key: 'contact', onError: this.giveUp },
    );
  }

  private getDefaultAccountsForFinance() {
    // Without a selected tenant the request goes out with the id 0.
    this.load(
      () => this.contacts.getDefaultAccountsForFinance(TokenManager.shared().getSelectedTenant()?.id ?? 0),
      ({ payableAccountCode, receivableAccountCode }) => {
        // Takes only the two codes out of the answer, so nothing else in it reaches the form.
        this.view.showDefaultAccounts({ payableAccountCode, receivableAccountCode });
        this.getAccountsDetailsForPayAndReceivableAccounts({ payableAccountCode, receivableAccountCode });
      },
      { key: 'defaults', needed: true, onError: this.giveUp },
    );
  }

  private getAccountsDetailsForPayAndReceivableAccounts({ payableAccountCode, receivableAccountCode }: FinanceAccounts) {
    // Drops missing codes and keeps the order: undefined and "200" give ["200"]. Equal codes are
    // not merged, so "200" twice stays twice.
    const codes = [payableAccountCode, receivableAccountCode].flatMap((code) => code || []);
    // With no codes there is nothing to ask for, and `showAccounts` is not called. It is passed as
    // a bare function, so the view must not rely on `this` in it.
    if (codes.length) this.load(() => this.accounts.getAccountDetailsByCodes(codes), this.view.showAccounts, { onError: this.giveUp });
  }

  /**
   * The answer is a page of terms, of which the first is taken; an empty page gives the view
   * undefined.
   */
  private getPaymentTerms(id: string) {
    this.load(
      () => this.terms.getPaymentTermById(id),
      ({ content }) => this.view.showPaymentTerm(content?.[0]),
      { key: 'term', needed: true, onError: this.giveUp },
    );
  }

  /**
   * Runs without a loader, so the form can be used meanwhile. An answer that is not an array
   * counts as no states.
   */
  private getStatesForCountry(countryCode: string) {
    this.load(
      () => this.places.getStatesForCountry(countryCode),
      (states) => this.view.showStates(Array.isArray(states) ? states : []),
      { key: 'states', loader: 'never', onError: this.giveUp },
    );
  }

  /** A form that couldn't be loaded says why, and closes unless somebody has begun to write. The end of the session has its own alert. */
  private readonly giveUp = ({ code, title, message }: BaseException) => {
    // Leaves before any message, so the user does not get two alerts for one ended session.
    if (code === 401) return;
    if (title && message) showApiError(title, message, undefined, this.view.giveUp);
    else alert(strings('no_access_add_contact'));
  };
}
