import { cacheKey } from '@/core/cache/cacheKey';
import { getDateFromDDMMYYString, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import { firstFound, mapped, type Result } from '@/core/network/result';
import { isFirstPage } from '@/features/documents/data/services/pages';
import type { Note, NoteDesign, NoteKnockOff, NoteListRow } from './notes';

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

  /** The note as it is now, never the cached one: among its contact's of that day, or where a colleague has changed day or contact. Nothing where none holds it. */
  getNote({ id, documentDate, contactCode }: Pick<NoteListRow, 'id' | 'documentDate' | 'contactCode'>) {
    const day = getDateInYYYYMMDDFormat(getDateFromDDMMYYString(documentDate));
    const { dateKey } = this.design;
    const [ofDay, ofContact] = [`${dateKey}>=${day},${dateKey}<=${day}`, `contactCode=${contactCode}`];
    const ofBoth = `${ofContact},${ofDay}`;
    const find = async (query: string, page = 0): Promise<Result<Note | undefined>> => {
      const answer = await this.get<Page<Note>>(addressOf({ query, page }));
      const found = answer.data?.content?.find((note) => note.id === id);
      // Of a contact's notes of one day there are few pages. A server that doesn't count them sends the first one again.
      return !found && query === ofBoth && answer.data?.last === false && page < 9 ? find(query, page + 1) : mapped(answer, () => found);
    };
    return firstFound([ofBoth, ofDay, ofContact], find);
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
