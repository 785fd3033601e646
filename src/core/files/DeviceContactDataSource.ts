import { contacts, type PhoneContact } from '@/platform/contacts';
import { permissions } from '@/platform/permissions';

/** The people in the phone's address book. */
export class DeviceContactDataSource {
  /** The error is true when the user doesn't let the app read them. */
  loadDeviceContact(callback: (error: unknown, contacts: PhoneContact[] | null) => void) {
    this.load().then(
      (entries) => callback(null, entries),
      (error) => callback(error, null),
    );
  }

  private async load() {
    if ((await permissions.ask('contacts')) !== 'granted') throw true;
    return contacts.all();
  }
}
