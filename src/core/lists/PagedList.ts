import { AppConstants } from '@/core/constants/AppConstants';
import { type Fail, type Load, Newest } from './Newest';

/** A page as most services answer it. */
export interface Page<Row> {
  content: Row[];
  last: boolean;
  totalElements?: number;
  pageable?: { pageNumber: number };
}

/** What a list adds to the question of its screen. */
export interface PageQuery {
  page: number;
  limit: number;
}

interface PagedListOptions {
  /** The number that the service gives to the first page. */
  firstPage?: 0 | 1;
  limit?: number;
}

interface OtherPages<Row, Answer> {
  /** Reads the pages of services that answer in a form of their own. */
  read(answer: Answer, asked: PageQuery): { rows: Row[]; last: boolean };
}

/**
 * A list that grows page by page. It asks for the page after the last one received, one at a time, and shows all rows
 * so far. What a screen shows while a new question is under way is its own choice: the list answers when rows come.
 */
export class PagedList<Row, Question extends object = object, Answer = Page<Row>> {
  private question?: Question;
  private rows: Row[] = [];
  private pages = 0;
  private last = false;
  /** Rows taken out since the last page came. Those of the next page have moved up by as many. */
  private removed = 0;
  /** How many of them the page asked for has made up for. */
  private madeUp = 0;
  private readonly firstPage: number;
  private readonly limit: number;
  private readonly read: OtherPages<Row, Answer>['read'];
  private readonly newest: Newest<Question & PageQuery, Answer>;

  constructor(
    load: Load<Question & PageQuery, Answer>,
    show: (rows: Row[], newest: Answer, cached: boolean) => void,
    fail: Fail,
    options: PagedListOptions & Partial<OtherPages<Row, Answer>> = {},
  ) {
    const { firstPage = 0, limit = AppConstants.Api.Default_Limit, read = readPage } = options;
    this.firstPage = firstPage;
    this.limit = limit;
    this.read = read as OtherPages<Row, Answer>['read'];
    this.newest = new Newest(
      load,
      (answer, asked, cached) => {
        if (cached && this.pages) return;
        this.take(answer, asked, cached);
        show(this.rows, answer, cached);
      },
      fail,
    );
  }

  get isDoubtful() {
    return this.newest.isDoubtful;
  }

  /** Starts afresh with another question. */
  ask(question: Question) {
    this.question = question;
    this.pages = 0;
    this.newest.ask({ ...question, page: this.firstPage, limit: this.limit });
  }

  /** The first page of the same question again. Should that fail, the list goes on where it was. */
  refresh() {
    if (this.question) this.newest.ask({ ...this.question, page: this.firstPage, limit: this.limit });
  }

  /** The next page, if there is one and no other is under way. Tells whether it has asked. */
  next() {
    if (!this.question || !this.pages || this.last || this.newest.busy) return false;
    this.madeUp = this.removed;
    const page = this.firstPage + Math.max(this.pages - Math.ceil(this.removed / this.limit), 0);
    this.newest.ask({ ...this.question, page, limit: this.limit }, true);
    return true;
  }

  /** Changes the rows held, and answers them. */
  change(change: (rows: Row[]) => Row[]) {
    const rows = change(this.rows);
    this.removed += Math.max(this.rows.length - rows.length, 0);
    this.rows = rows;
    return rows;
  }

  /** Brings all rows that the list holds up to date with one request, so that the user keeps the place. */
  reload() {
    if (this.question) this.newest.ask({ ...this.question, page: this.firstPage, limit: this.limit * Math.max(this.pages, 1) });
  }

  private take(answer: Answer, asked: PageQuery, cached: boolean) {
    const { rows, last } = this.read(answer, asked);
    // Removed rows have drawn the next ones up, so the page asked for begins with some that are held already.
    const known = (this.limit - (this.madeUp % this.limit)) % this.limit;
    this.rows = asked.page === this.firstPage ? rows : [...this.rows, ...rows.slice(known)];
    this.removed = asked.page === this.firstPage ? 0 : this.removed - this.madeUp;
    if (cached) return;
    this.last = last || !rows.length;
    this.pages = asked.page - this.firstPage + asked.limit / this.limit;
    if (asked.limit > this.limit && !last && rows.length < asked.limit) {
      // The service allows no page of this size. Whole pages count, so that the next one follows without a gap.
      this.pages = Math.max(Math.floor(rows.length / this.limit), 1);
      this.rows = rows.slice(0, this.pages * this.limit);
    }
  }
}

/** An array is the whole list. */
export const readPage = <Row>(page: Page<Row> | Row[]) =>
  Array.isArray(page) ? { rows: page, last: true } : { rows: [...(page.content ?? [])], last: page.last };
