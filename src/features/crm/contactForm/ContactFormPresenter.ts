import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { Presenter } from '@/core/screen/Presenter';
import { type ContactFormLists, CRMRepository } from '../data/CRMRepository';
import type { CrmContact } from '../data/CrmContact';
import { type ContactValues, contactBody } from './contactValues';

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
    const body = contactBody(values.kind, values, id ? record : undefined);
    if (values.kind === 'organization') {
      return this.send(() => (id ? this.repository.updateOrganizationNew(id, body) : this.repository.createOrganisation(body)), this.view.onFinish);
    }
    MixPanelManager.shared().trackWithInfo(FinishContactCreation);
    return this.send(() => (id ? this.repository.updateContactNew(id, body) : this.repository.createContact(body)), this.view.onFinish);
  }
}
