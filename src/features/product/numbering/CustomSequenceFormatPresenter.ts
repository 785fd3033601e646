/*
 * Sends the two writes of sequence formats, a new format and a change of the default, through one
 * repository. Both hand the view's `onSaved` to `send` as the follow-up and share the way errors
 * are shown.
 */
import { showRefusal } from '@/core/errors/showErrors';
import { Presenter, type SendOptions } from '@/core/screen/Presenter';
import { CustomSequenceRepository } from '../data/CustomSequenceRepository';
import type { DefaultFormatBody } from '../data/SequenceNumberApiClient';
import type { NewSequenceFormat } from '../data/sequenceFormats';

const told: SendOptions = { onError: showRefusal };

export class CustomSequenceFormatPresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new CustomSequenceRepository();

  saveSequenceFormat(format: NewSequenceFormat) {
    // Only this request creates a record, so it adds `creates` to the shared options.
    return this.send(() => this.repository.saveSequenceFormatSave(format), this.view.onSaved, { ...told, creates: true });
  }

  /** Makes a stored format the default. */
  updateSequenceFormat(body: DefaultFormatBody) {
    return this.send(() => this.repository.updateSequenceFormat(body), this.view.onSaved, told);
  }
}
