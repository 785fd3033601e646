/*
 * Sends a new deductee type to the repository through the inherited send, marked as a creation,
 * with the view's onSaved as the follow-up.
 */
import { Presenter } from '@/core/screen/Presenter';
import { ContactsRepository } from '../data/ContactsRepository';
import type { DeducteeType } from '../data/tdsRecords';

export class AddDeducteeTypePresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new ContactsRepository();

  saveDeducteeType(type: DeducteeType) {
    return this.send(() => this.repository.saveDeducteeType(type), this.view.onSaved, { creates: true });
  }
}
