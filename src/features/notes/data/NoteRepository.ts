import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { onlyPages } from '@/features/documents/data/services/pages';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import { NoteApiClient, type NoteQuery } from './NoteApiClient';
import type { Note, NoteDesign, NoteKnockOff } from './notes';

/** What screens ask about credit notes, or about debit notes. */
export class NoteRepository extends BaseRepository {
  private readonly client: NoteApiClient;

  constructor(design: NoteDesign) {
    super();
    this.client = new NoteApiClient(design);
  }

  getList(question: NoteQuery, cached?: (page: Page<Note>) => void) {
    this.loadCache(this.client.listKey(question), onlyPages(cached));
    return this.client.getList(question);
  }

  getOpenNotes(contactCode: string, currency: string) {
    return this.client.getOpenNotes(contactCode, currency);
  }

  create(request: Note) {
    return this.client.create(request);
  }

  update(id: Note['id'], request: Note) {
    return this.client.update(id, request);
  }

  delete(id: Note['id']) {
    return this.client.delete(id);
  }

  knockOff(request: NoteKnockOff[]) {
    return this.client.knockOff(request);
  }

  /** Those in effect on that day, "YYYY-MM-DD". */
  getTaxes(date: string) {
    return new TaxApiClient().getAllTaxes(date);
  }
}
