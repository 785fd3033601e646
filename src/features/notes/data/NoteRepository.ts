/*
 * Stands between the screens and the note requests, with a client bound to the design that the
 * constructor gets. Single requests are forwarded as they are. The list also looks in the cache,
 * so a stored page can show while the request is under way.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { onlyPages } from '@/features/documents/data/services/pages';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import { NoteApiClient, type NoteQuery } from './NoteApiClient';
import type { Note, NoteDesign } from './notes';

/** What screens ask about credit notes, or about debit notes. */
export class NoteRepository extends BaseRepository {
  private readonly client: NoteApiClient;

  /**
   * The client is given as a function because these fields are set up before the constructor's
   * body assigns `client`. Read directly, it would still be undefined here.
   */
  readonly getOpenNotes = forwarded(() => this.client, 'getOpenNotes');
  readonly getNote = forwarded(() => this.client, 'getNote');
  readonly create = forwarded(() => this.client, 'create');
  readonly update = forwarded(() => this.client, 'update');
  readonly delete = forwarded(() => this.client, 'delete');
  readonly knockOff = forwarded(() => this.client, 'knockOff');
  /** Those in effect on that day, "YYYY-MM-DD". */
  readonly getTaxes = forwarded(new TaxApiClient(), 'getAllTaxes');

  constructor(design: NoteDesign) {
    super();
    this.client = new NoteApiClient(design);
  }

  getList(question: NoteQuery, cached?: (page: Page<Note>) => void) {
    // The key has to be the one under which the client's `getList` stores its answer, or the
    // cached page would not be found.
    this.loadCache(this.client.listKey(question), onlyPages(cached));
    return this.client.getList(question);
  }
}
