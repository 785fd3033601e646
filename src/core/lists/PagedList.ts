import { AppConstants } from '@/core/constants/AppConstants';
import { isRefusal } from '@/core/errors/BaseException';
import { answered, mapped, type Result } from '@/core/network/result';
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
  /** The service gives no larger pages, whatever is asked for. */
  fixedLimit?: boolean;
}

/** So many rows are asked for at once when a list is to be had whole. */
const manyRows = 500;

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
  private readonly newest: Newest<Question & PageQuery, Answer[]>;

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
      (answers, asked, cached) => {
        if (cached && this.pages) return;
        this.take(answers, asked, cached);
        show(this.rows, answers.at(-1) as Answer, cached);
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

  /** Brings all rows that the list holds up to date at once, so that the user keeps the place. */
  reload() {
    this.askFromStart(this.pages);
  }

  /** Goes on towards the last page, in large steps if the service allows them. Tells whether it has asked. */
  finish() {
    const pages = Math.ceil(manyRows / this.limit);
    if (this.fixedLimit || this.pages >= pages) return this.next();
    if (!this.pages || this.last || this.newest.busy) return false;
    this.askFromStart(pages);
    return true;
  }

  private askFromStart(pages: number) {
    if (this.question) this.newest.ask({ ...this.question, page: this.firstPage, limit: this.limit * Math.max(pages, 1) });
  }

  /** Several pages come as a large one, or one after another from a service that gives none. */
  private async loadPages(asked: Question & PageQuery, showCached: (answers: Answer[]) => void): Promise<Result<Answer[]>> {
    const { load, limit, firstPage } = this;
    if (asked.limit === limit || !this.fixedLimit) {
      const result = await load(asked, (answer) => showCached([answer]));
      if (asked.limit === limit || (result.success ? this.isWhole(result.data, asked) : !isRefusal(result.error))) return mapped(result, (answer) => [answer]);
      this.fixedLimit = true;
    }
    const answers: Answer[] = [];
    // A search shows what the next page brings before it goes on.
    const pages = Math.min(asked.limit / limit, this.pages + 1);
    while (answers.length < pages) {
      const question = { ...asked, page: firstPage + answers.length, limit };
      const result = await load(question, () => {});
      if (!result.success) return result;
      answers.push(result.data);
      // The list may have become shorter.
      if (this.read(result.data, question).last) break;
    }
    return answered(answers);
  }

  private isWhole(answer: Answer, asked: PageQuery) {
    const { rows, last } = this.read(answer, asked);
    return last || rows.length >= asked.limit;
  }

  private take(answers: Answer[], asked: PageQuery, cached: boolean) {
    const pages = answers.map((answer, place) => this.read(answer, answers.length > 1 ? { ...asked, page: this.firstPage + place, limit: this.limit } : asked));
    const rows = pages.flatMap((page) => page.rows);
    // Removed rows have drawn the next ones up, so the page asked for begins with some that are held already.
    const known = (this.limit - (this.madeUp % this.limit)) % this.limit;
    this.rows = asked.page === this.firstPage ? rows : [...this.rows, ...rows.slice(known)];
    this.removed = asked.page === this.firstPage ? 0 : this.removed - this.madeUp;
    if (cached) return;
    this.last = !!pages.at(-1)?.last || !rows.length;
    this.pages = asked.page - this.firstPage + (answers.length > 1 ? answers.length : asked.limit / this.limit);
  }
}

/** An array is the whole list. */
export const readPage = <Row>(page: Page<Row> | Row[]) =>
  Array.isArray(page) ? { rows: page, last: true } : { rows: [...(page.content ?? [])], last: page.last };
