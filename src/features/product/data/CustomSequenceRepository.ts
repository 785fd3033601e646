/*
 * Loads, saves and deletes number formats through one client, and shows the cached formats while
 * the current ones load.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { forwarded } from '@/core/network/forwarded';
import { SequenceNumberApiClient } from './SequenceNumberApiClient';
import { type ActiveFormats, sequenceFormatsKey, sequenceKind, sequenceModuleOf } from './sequenceFormats';

/** The number formats of every kind of record. Forms use them through `useNumberPicker`. */
export class CustomSequenceRepository extends BaseRepository {
  /**
   * Must stay above the forwarded methods: fields are set in order, and those read it at once.
   */
  readonly sequenceNumberApiClient = new SequenceNumberApiClient();

  readonly saveSequenceFormatSave = forwarded(this.sequenceNumberApiClient, 'saveSequenceFormatSave');
  readonly updateSequenceFormat = forwarded(this.sequenceNumberApiClient, 'updateSequenceFormat');
  readonly deleteSequenceNumber = forwarded(this.sequenceNumberApiClient, 'deleteSequenceFormat');

  getSequenceFormat(kind: string, showCached?: (formats: ActiveFormats) => void) {
    const module = sequenceModuleOf(kind);
    // Cache key and request come from the same module, so the copy shown first belongs to the kind
    // that was asked for.
    this.loadCache(sequenceFormatsKey(module), showCached);
    return this.sequenceNumberApiClient.getSequenceFormat(sequenceKind(module));
  }
}
