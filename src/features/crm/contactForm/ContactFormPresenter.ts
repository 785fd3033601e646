/*
 * Loads the lists that the contact form offers and saves what was filled in. A save either creates
 * a contact or, for a record with an id, sends an edit that is weighed against the stored record.
 * Success ends in the view's onFinish either way.
 */
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { Presenter } from '@/core/screen/Presenter';
import { type ContactFormLists, CRMRepository } from '../data/CRMRepository';
import type { CrmContact } from '../data/CrmContact';
import { type ContactValues, contactBody, contactValues } from './contactValues';

const { StartContactCreation, FinishContactCreation } = MixPanelAnalyticsConstant;

export class ContactFormPresenter extends Presenter<{ showLists(lists: ContactFormLists): void; onFinish(): void }> {
  private readonly repository = new CRMRepository();

  open() {
    this.load(() => this.repository.getCreateContactInitialLoadData(), this.view.showLists, { awaited: true });
    MixPanelManager.shared().trackWithInfo(StartContactCreation);
    MixPanelManager.shared().trackWithSessionTime(FinishContactCreation);
  }

  /** A record without an id is a copy, and is saved as a new contact. */
  save(values: ContactValues, record?: CrmContact) {
    const id = record?.id;
    const isPerson = values.kind === 'person';
    const changed = contactBody(values, id ? record : undefined);
    // Counted for persons alone and before the request goes out, so a refused save and its
    // repetition count twice.
    if (isPerson) MixPanelManager.shared().trackWithInfo(FinishContactCreation);
    const create = () => (isPerson ? this.repository.createContact(changed) : this.repository.createOrganisation(changed));
    if (!id) return this.send(create, this.view.onFinish, { creates: true });
    // The stored record takes the same way through the form's values as the edit did, so an
    // untouched field comes out alike on both sides: persons 5 and 6 give person_ids [5, 6] twice.
    const unchanged = (stored: CrmContact) => contactBody(contactValues(stored), stored);
    return this.sendChange(
      {
        stored: record,
        unchanged,
        changed,
        // Somebody whom a colleague has linked elsewhere isn't taken back.
        together: ['type', 'organization_id', 'organization_name', 'person_ids', 'person_names'],
        read: () => this.repository.getContactByContactIdNew(id),
        update: (body) => (isPerson ? this.repository.updateContactNew(id, body) : this.repository.updateOrganizationNew(id, body)),
      },
      this.view.onFinish,
    );
  }
}
