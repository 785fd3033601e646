/*
 * Turns the sort order and date range chosen on the notes list into a repository request, and the
 * page that comes back into rows. The note design given to the constructor names the date field
 * for both sorting and filtering, and also shapes the rows.
 */
import type { SortAndRange } from '@/component/documentList/SortAndRangeChoices';
import { SortState } from '@/core/constants/AppModules';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import { type Page, type PageQuery, readPage } from '@/core/lists/PagedList';
import { NoteRepository } from '../data/NoteRepository';
import { type Note, type NoteDesign, type NoteListRow, toRow } from '../data/notes';

export class CreditDebitNotesListPresenter extends ListPresenter<NoteListRow, SortAndRange, Page<Note>> {
  protected readonly options: ListOptions = { limit: 10 };
  private readonly repository: NoteRepository;

  constructor(
    view: object,
    private readonly design: NoteDesign,
  ) {
    super(view);
    this.repository = new NoteRepository(design);
  }

  getPage({ limit, page, sort, range }: SortAndRange & PageQuery, showCached: (page: Page<Note>) => void) {
    const { dateKey } = this.design;
    const orders = {
      [SortState.SORT_AMOUNT_LARGEST]: { sort: 'amountDue', sortDir: 'desc' },
      [SortState.SORT_AMOUNT_SMALLEST]: { sort: 'amountDue', sortDir: 'asc' },
      [SortState.SORT_DATE_LATEST]: { sort: dateKey, sortDir: 'desc' },
      [SortState.SORT_DATE_OLDEST]: { sort: dateKey, sortDir: 'asc' },
    };
    // Both bounds are inclusive, as in `cnDate>=2026-03-01,cnDate<=2026-03-20`. Without a range
    // the query stays undefined.
    const query = range && `${dateKey}>=${getDateInYYYYMMDDFormat(range[0])},${dateKey}<=${getDateInYYYYMMDDFormat(range[1])}`;
    // Spreading `false` adds no keys, so an unsorted question carries neither `sort` nor
    // `sortDir`.
    return this.repository.getList({ limit, page, query, ...(sort != null && orders[sort]) }, showCached);
  }

  protected read(answer: Page<Note>) {
    const { rows, last } = readPage(answer);
    return { rows: rows.map((note) => toRow(note, this.design)), last };
  }
}
