import { cacheKey } from '@/core/cache/cacheKey';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import { mapped, type Result } from '@/core/network/result';
import { isFirstPage } from '@/features/documents/data/services/pages';
import type { Note, NoteDesign, NoteKnockOff } from './notes';

export interface NoteQuery {
  limit?: number;
  page?: number;
  sort?: string;
  sortDir?: string;
  query?: string;
}

const addressOf = ({ limit = 10, page = 0, sort, sortDir, query }: NoteQuery) => queryOf({ limit, page, sort, sortDir, query });

/** The requests of credit notes, or of debit notes. */
export class NoteApiClient extends BaseApiClient {
  constructor(private readonly design: NoteDesign) {
    super();
  }

  getPath() {
    return this.design.path;
  }

  listKey(question: NoteQuery) {
    return cacheKey(this.design.cachedList, question);
  }

  getList(question: NoteQuery) {
    return this.get<Page<Note>>(addressOf(question), { cacheAs: this.listKey(question), cacheIf: isFirstPage });
  }

  /** The first ten of which something is left. Never cached: they are asked for to move money. */
  getOpenNotes(contactCode: string, currency: string) {
    return this.get<Note[]>(addressOf({ query: `contactCode=${contactCode},amountDue>0,currency=${currency}` }), { field: 'content', list: true });
  }

  /** The note as it is now, never the cached one. Nothing where there is none of this code. */
  async getNote(code: string): Promise<Result<Note | undefined>> {
    return mapped(await this.get<Note[]>(addressOf({ limit: 1, query: `code=${code}` }), { field: 'content', list: true }), ([note]) => note);
  }

  create(request: Note) {
    return this.post<unknown>('', request, { mayBeEmpty: true });
  }

  update(id: Note['id'], request: Note) {
    return this.put<unknown>(`/${id}`, request, { mayBeEmpty: true });
  }

  delete(id: Note['id']) {
    return this.remove<unknown>(`/${id}`, undefined, { field: 'content' });
  }

  knockOff(request: NoteKnockOff[]) {
    return this.put<unknown>('/knock-off', request, { mayBeEmpty: true });
  }
}
