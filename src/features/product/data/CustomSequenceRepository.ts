import { BaseRepository } from '@/core/cache/BaseRepository';
import { type DefaultFormatBody, SequenceNumberApiClient } from './SequenceNumberApiClient';
import { type ActiveFormats, type NewSequenceFormat, type SequenceFormat, sequenceFormatsKey, sequenceKind, sequenceModuleOf } from './sequenceFormats';

/** The number formats of every kind of record. Forms use them through `useNumberPicker`. */
export class CustomSequenceRepository extends BaseRepository {
  readonly sequenceNumberApiClient = new SequenceNumberApiClient();

  getSequenceFormat(kind: string, showCached?: (formats: ActiveFormats) => void) {
    const module = sequenceModuleOf(kind);
    this.loadCache(sequenceFormatsKey(module), showCached);
    return this.sequenceNumberApiClient.getSequenceFormat(sequenceKind(module));
  }

  saveSequenceFormatSave(format: NewSequenceFormat) {
    return this.sequenceNumberApiClient.saveSequenceFormatSave(format);
  }

  updateSequenceFormat(body: DefaultFormatBody) {
    return this.sequenceNumberApiClient.updateSequenceFormat(body);
  }

  deleteSequenceNumber(id: SequenceFormat['id']) {
    return this.sequenceNumberApiClient.deleteSequenceFormat(id);
  }
}
