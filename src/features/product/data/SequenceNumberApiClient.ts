/*
 * Reads, saves and deletes sequence formats on the server and chooses the default one, with all
 * paths below `sequenceformat`.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { type ActiveFormats, type NewSequenceFormat, type SequenceFormat, type SequenceKind, sequenceFormatsKey } from './sequenceFormats';

export type DefaultFormatBody = SequenceKind & { sequenceId: SequenceFormat['id'] };

export class SequenceNumberApiClient extends BaseApiClient {
  getPath() {
    return 'sequenceformat';
  }

  getSequenceFormat(kind: SequenceKind) {
    // The whole `kind` is sent, but the answer is cached by its `module` alone.
    return this.post<ActiveFormats>('/fetchActive', kind, { cacheAs: sequenceFormatsKey(kind.module) });
  }

  saveSequenceFormatSave(format: NewSequenceFormat) {
    return this.post<unknown>('/save', format, { mayBeEmpty: true });
  }

  /** Makes a format the default of its kind. */
  updateSequenceFormat(body: DefaultFormatBody) {
    // The path speaks of toggling, and the body carries no on or off value, only the kind and the
    // format's id.
    return this.put<unknown>('/toggleIsDefault', body, { mayBeEmpty: true });
  }

  /** The format is gone only when the answer's `status` is 200. */
  deleteSequenceFormat(sequenceId: SequenceFormat['id']) {
    return this.remove<{ status?: number } | null>('/delete', { sequenceId });
  }
}
