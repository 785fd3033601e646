import { forgetWith } from '@/core/session/leftovers';
import type { AttachmentModule } from './AttachmentApiClient';
import type { EntityId } from './recordPictures';

/** The id of a record's newest attachment, or "empty" where it has none. */
type Known = number | 'empty';

/** Remembers which picture belongs to which record. Ids only count within their organisation and their kind of record. */
export class AttachmentIdCache {
  private static instance?: AttachmentIdCache;
  private readonly known = new Map<string, Known>();

  static shared() {
    AttachmentIdCache.instance ??= new AttachmentIdCache();
    return AttachmentIdCache.instance;
  }

  getCache(entityName: AttachmentModule, entityId: EntityId) {
    return this.known.get(`${entityName} ${entityId}`);
  }

  setCache(entityName: AttachmentModule, entityId: EntityId, value: Known) {
    this.known.set(`${entityName} ${entityId}`, value);
  }

  clear() {
    this.known.clear();
  }
}

forgetWith('organisation', () => AttachmentIdCache.shared().clear());
