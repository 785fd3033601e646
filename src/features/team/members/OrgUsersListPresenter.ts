/*
 * Keeps the people on offer and the people chosen so far in one store and turns taps into changes
 * of the choice. The rows come either straight from the opener through `setUpContacts` or from
 * `loadContacts`, which reads the address book, has the repository match the entries with
 * registered users, then filters and sorts them. A tap, an item action and a removal all end in
 * `setUpGroupMember`, which stores a new array instead of changing the old one.
 */
import { handleError } from '@/core/errors/showErrors';
import { DeviceContactDataSource } from '@/core/files/DeviceContactDataSource';
import { type DeviceContact, filterNonRegistered, getDeviceContactFromContacts, sortContacts } from '@/core/format/deviceContacts';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { contacts } from '@/platform/contacts';
import { type ActionResolver, DeviceContactListItemAction } from '../data/DeviceContactListItemAction';
import { OrgUsersRepository } from '../data/OrgUsersRepository';

/** A person is chosen by their user's id: the address book can hold them more than once. */
export class OrgUsersListPresenter extends Presenter implements ActionResolver {
  private readonly repository = new OrgUsersRepository();
  private readonly addressBook = new DeviceContactDataSource();
  /** Without `rows` nobody knows yet who is offered. */
  readonly people = new Store<{ rows?: DeviceContact[]; chosen: DeviceContact[] }>({ chosen: [] });

  setUpGroupMember(chosen: DeviceContact[]) {
    this.people.set({ chosen });
  }

  setUpContacts(rows: DeviceContact[]) {
    this.people.set({ rows });
  }

  /** Offers those of the phone's contacts who are registered. */
  readonly loadContacts = () => {
    // Undefined rows bring the screen's loader back until one of the paths below sets a list, so
    // each path has to end in `setUpContacts`.
    this.people.set({ rows: undefined });
    this.addressBook.loadDeviceContact((error, entries) => {
      if (error && __DEV__) console.warn('The contacts could not be read.');
      const rows = getDeviceContactFromContacts(entries ?? []);
      // A failed reading without entries ends here too, as does an empty address book: there is
      // nothing to match, so no request is made.
      if (!rows.length) return this.setUpContacts([]);
      this.load(
        (showCached) => this.repository.getRegisteredUser(rows, showCached),
        (matched: DeviceContact[]) => this.setUpContacts(sortContacts(filterNonRegistered(matched))),
        {
          key: 'contacts',
          loader: 'never',
          onError: (failure, retry) => {
            // A cached answer may have filled the rows before the request failed, and then they
            // stay. Otherwise they are still undefined from the start of the load, and the empty
            // list ends the loader.
            this.setUpContacts(this.people.get().rows ?? []);
            handleError(failure, retry);
          },
        },
      );
    });
  };

  /** The phone's own form. Where that can't be opened, the reading asks for the permission. */
  readonly createContact = () => contacts.create().then(this.loadContacts, this.loadContacts);

  /**
   * With 5 and 7 chosen, a tap on 7 leaves 5, and a tap on 9 gives 5, 7, 9. Newcomers go to the
   * end, which the strip on the screen relies on when it scrolls.
   */
  readonly onUserListClick = (row: DeviceContact) => {
    if (this.isChosen(row)) this.removeMember(row);
    else this.setUpGroupMember([...this.people.get().chosen, row]);
  };

  readonly handleItemAction = (_action: number, row: DeviceContact) => this.onUserListClick(row);

  readonly removeMember = (row: DeviceContact) => this.setUpGroupMember(this.people.get().chosen.filter(({ user }) => user?.id !== row.user?.id));

  getActions(row: DeviceContact) {
    return { actionType: DeviceContactListItemAction.SELECT, actionState: this.isChosen(row) };
  }

  isChosen(row: DeviceContact) {
    return this.people.get().chosen.some(({ user }) => user?.id === row.user?.id);
  }
}
