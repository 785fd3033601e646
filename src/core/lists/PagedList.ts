import { AppConstants } from '@/core/constants/AppConstants';
import { isRefusal } from '@/core/errors/BaseException';
import { answered, type Result } from '@/core/network/result';
import { type Fail, type Load, Newest } from './Newest';
import { atOnce } from './readPages';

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
  /** The service gives no larger pages, whatever is asked for. */
  fixedLimit?: boolean;
}

/** So many rows are asked for at once when a list is to be had whole. */
const manyRows = 500;

/** An answer, and what was asked for it. */
interface Part<Answer> {
  answer: Answer;
  question: PageQuery;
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
  private fixedLimit: boolean;
  private readonly read: OtherPages<Row, Answer>['read'];
  private readonly newest: Newest<Question & PageQuery, Part<Answer>[]>;

  constructor(
    private readonly load: Load<Question & PageQuery, Answer>,
    show: (rows: Row[], newest: Answer, cached: boolean) => void,
    fail: Fail,
    options: PagedListOptions & Partial<OtherPages<Row, Answer>> = {},
  ) {
    const { firstPage = 0, limit = AppConstants.Api.Default_Limit, fixedLimit = false, read = readPage } = options;
    this.firstPage = firstPage;
    this.limit = limit;
    this.fixedLimit = fixedLimit;
    this.read = read as OtherPages<Row, Answer>['read'];
    this.newest = new Newest(
      (asked, showCached) => this.loadPages(asked, showCached),
      (parts, asked, cached) => {
        if (cached && this.pages) return;
        this.take(parts, asked, cached);
        show(this.rows, parts.at(-1)?.answer as Answer, cached);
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
    return this.goOn(1);
  }

  /** Changes the rows held, and answers them. */
  change(change: (rows: Row[]) => Row[]) {
    const rows = change(this.rows);
    this.removed += Math.max(this.rows.length - rows.length, 0);
    this.rows = rows;
    return rows;
  }

  /** Brings all rows that the list holds up to date at once, so that the user keeps the place. */
  reload() {
    this.askFromStart(this.pages);
  }

  /** Goes on towards the last page, in large steps: one large page, or several side by side from a service that gives none. Tells whether it has asked. */
  finish() {
    const { largest } = this;
    if (this.fixedLimit) return this.goOn(atOnce);
    const pages = Math.ceil(this.pages / largest) * largest;
    if (pages === this.pages) return this.goOn(this.removed ? 1 : largest);
    if (this.last || this.newest.busy) return false;
    this.askFromStart(pages);
    return true;
  }

  private goOn(pages: number) {
    if (!this.question || !this.pages || this.last || this.newest.busy) return false;
    this.madeUp = this.removed;
    const page = this.firstPage + Math.max(this.pages - Math.ceil(this.removed / this.limit), 0);
    this.newest.ask({ ...this.question, page, limit: this.limit * pages }, true);
    return true;
  }

  /** So many pages can come as one. */
  private get largest() {
    return Math.ceil(manyRows / this.limit);
  }

  private askFromStart(pages: number) {
    if (this.question) this.newest.ask({ ...this.question, page: this.firstPage, limit: this.limit * Math.max(pages, 1) });
  }

  /** Many pages come as a few large ones, or as they are from a service that gives none of these: side by side. */
  private async loadPages(asked: Question & PageQuery, showCached: (parts: Part<Answer>[]) => void): Promise<Result<Part<Answer>[]>> {
    const { limit, firstPage } = this;
    const pages = asked.limit / limit;
    const size = this.fixedLimit ? 1 : Math.min(pages, this.largest);
    const first = firstPage + (asked.page - firstPage) / size;
    const questions = Array.from({ length: Math.ceil(pages / size) }, (_, place) => ({ ...asked, page: first + place, limit: limit * size }));
    const results = await Promise.all(questions.map((question) => this.load(question, (answer) => showCached([{ answer, question }]))));
    const parts: Part<Answer>[] = [];
    for (const [place, question] of questions.entries()) {
      const result = results[place] as Result<Answer>;
      if (size > 1 && (result.success ? !this.isWhole(result.data, question) : isRefusal(result.error))) {
        this.fixedLimit = true;
        const few = this.pages + atOnce - (asked.page - firstPage);
        return this.loadPages({ ...asked, limit: limit * Math.min(pages, few) }, showCached);
      }
      // The pages before a failed one show, if they are more than the list holds. The next to be asked for is that one.
      if (!result.success) return asked.page - firstPage + place * size > this.pages ? answered(parts) : result;
      parts.push({ answer: result.data, question });
      // The list may have become shorter.
      if (questions.length > 1 && this.read(result.data, question).last) break;
    }
    return answered(parts);
  }

  private isWhole(answer: Answer, asked: PageQuery) {
    const { rows, last } = this.read(answer, asked);
    return last || rows.length >= asked.limit;
  }

  private take(parts: Part<Answer>[], asked: PageQuery, cached: boolean) {
    const pages = parts.map(({ answer, question }) => this.read(answer, question));
    const rows = pages.flatMap((page) => page.rows);
    // Removed rows have drawn the next ones up, so the page asked for begins with some that are held already.
    const known = (this.limit - (this.madeUp % this.limit)) % this.limit;
    this.rows = asked.page === this.firstPage ? rows : [...this.rows, ...rows.slice(known)];
    this.removed = asked.page === this.firstPage ? 0 : this.removed - this.madeUp;
    if (cached) return;
    this.last = !!pages.at(-1)?.last || !rows.length;
    this.pages = asked.page - this.firstPage + parts.reduce((sum, { question }) => sum + question.limit / this.limit, 0);
  }
}

/** An array is the whole list. */
export const readPage = <Row>(page: Page<Row> | Row[]) =>
  Array.isArray(page) ? { rows: page, last: true } : { rows: [...(page.content ?? [])], last: page.last };
