import type { BaseException } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';
import { type OnError, Presenter, tell } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { findRows } from '../format/text';
import { type Page, PagedList, type PageQuery, readPage } from './PagedList';

export interface ListOptions {
  /** The number that the service gives to the first page; 0 without it. */
  firstPage?: 0 | 1;
  limit?: number;
  /** The service gives no larger pages, so `reload` asks for each one that the list holds. */
  fixedLimit?: boolean;
  /** How long typing has to rest before the search counts: 300 ms, or none for a search on the device. An emptied field counts at once. */
  searchDelay?: number;
  /** The rows of the question before stay on view when a new one fails. */
  keepsRows?: boolean;
  /** The rows hold what the user has chosen or entered, so they are never brought up to date unasked. */
  holdsInput?: true;
  onError?: OnError;
  /** For the pages after the first, where that differs. */
  onMoreError?: OnError;
}

/** What is under way: the list's very first rows, those of another question, the next page, or newer ones for those on view. */
export type Waiting = 'first' | 'question' | 'more' | 'refresh';

export interface ListState<Row, Question, Answer> {
  rows: Row[];
  question: Question;
  /** The newest page as it came, for what it tells besides its rows. */
  answer?: Answer;
  waiting?: Waiting;
  /** Nothing has arrived for the question, or its next page hasn't. */
  failed?: 'rows' | 'more';
  /** Counts the questions whose rows have been shown. */
  edition: number;
}

export interface Searched {
  search?: string;
}

/** What a paged list's presenter builds on. It says how a page is asked for; `usePagedList` does the rest. */
export abstract class ListPresenter<
  Row,
  Question extends object = { search: string },
  Answer = Page<Row>,
  View extends object = object,
> extends Presenter<View> {
  readonly list = new Store<ListState<Row, Question, Answer>>({ rows: [], question: {} as Question, waiting: 'first', edition: 0 });
  /** What stands in the search field. It is kept apart, so that typing draws nothing but the field. */
  readonly typed = new Store({ text: '' });
  protected readonly options: ListOptions = {};
  private paged?: PagedList<Row, Question, Answer>;
  /** All rows that have arrived, also those that a search on the device hides. */
  protected held: Row[] = [];
  /** Whether the rows held answer the newest question. */
  private answered = false;
  /** Whether the rows that `renew` took away have yet to come back. */
  private lacksRows = false;
  private wantsMore = false;
  /** Nobody has asked for the newer rows, so nobody is told if they don't come. */
  private quiet = false;
  private typing?: ReturnType<typeof setTimeout>;

  abstract getPage(question: Question & PageQuery, showCached: (answer: Answer) => void): Promise<Result<Answer>>;

  /** For services whose answer is neither a `Page` nor the whole list as an array. */
  protected read(answer: Answer, _asked: PageQuery): { rows: Row[]; last: boolean } {
    return readPage(answer as Page<Row>);
  }

  /** What a row is found by. With it the search is made on the device, among the rows held, and the server never hears of it. */
  protected searchedTexts?(row: Row): (string | null | undefined)[];

  /** What a search on the device has found, the best first, as it is shown: a list with sections puts them together again. */
  protected arranged(found: Row[]) {
    return found;
  }

  /** The question to begin with. Nothing is asked yet. */
  prepare(question: Question) {
    this.list.set({ question });
    this.typed.set({ text: (question as Searched).search ?? '' });
    return this;
  }

  /** Starts again at the first page, with what has changed of the question. */
  readonly ask = (patch: Partial<Question> = {}) => {
    clearTimeout(this.typing);
    if ('search' in patch) this.typed.set({ text: (patch as Searched).search ?? '' });
    const { question, waiting } = this.list.get();
    const search = this.typed.get().text;
    this.answered = false;
    this.list.set({ question: { ...question, ...patch, ...((search || 'search' in question) && { search }) } });
    this.begin(waiting === 'first' ? 'first' : 'question');
    this.pages.ask(this.asked);
  };

  readonly search = (text: string) => {
    this.typed.set({ text });
    clearTimeout(this.typing);
    const delay = this.options.searchDelay ?? (this.searchedTexts ? 0 : 300);
    if (delay && text) this.typing = setTimeout(() => this.isOpen && this.takeSearch(), delay);
    else this.takeSearch();
  };

  readonly next = () => {
    // The end of a cached copy can be reached before the server has said whether more follows.
    if (this.list.get().waiting === 'refresh') this.wantsMore = true;
    else if (this.pages.next()) this.begin('more');
  };

  /** Brings the rows up to date after a change; they stay on view meanwhile, and the user keeps the place. */
  readonly reload = () => {
    if (!this.answered) return this.ask();
    this.begin('refresh');
    this.pages.reload();
  };

  /** The same with the loader over the rows, so that none is opened as it was before the change. Should it fail, they go. */
  readonly reloadCovered = () => {
    this.reload();
    this.lacksRows = true;
    this.list.set({ waiting: 'question' });
  };

  /** Starts again at the first page; the rows stay on view meanwhile. */
  readonly refresh = () => {
    if (!this.answered) return this.ask();
    this.begin('refresh');
    this.pages.refresh();
  };

  /**
   * Records of these rows have changed. Until the new rows come the old ones are gone: opened again meanwhile, they would
   * be edited as they were, and saving them would undo the change.
   */
  readonly renew = (isOld: (row: Row) => boolean) => {
    const before = this.held.length;
    this.changeRows((rows) => rows.filter((row) => !isOld(row)));
    this.reload();
    this.lacksRows ||= this.held.length < before || !before;
    // Without another row the list would look as if there were no records.
    if (!this.list.get().rows.length) this.list.set({ waiting: 'question' });
  };

  catchUp() {
    super.catchUp();
    if (this.options.holdsInput || !this.answered || !this.pages.isDoubtful) return;
    this.reload();
    this.quiet = true;
  }

  /** Changes, adds or removes rows in place, without a request. */
  readonly changeRows = (change: (rows: Row[]) => Row[]) => {
    this.held = this.pages.change(change);
    this.list.set({ rows: this.found() });
  };

  private get pages() {
    const { firstPage, limit, fixedLimit } = this.options;
    this.paged ??= new PagedList<Row, Question, Answer>(
      (question, showCached) => this.getPage(question, showCached),
      (rows, answer, cached) => this.showRows(rows, answer, cached),
      (error) => this.showFailure(error),
      { firstPage, limit, fixedLimit, read: (answer, asked) => this.read(answer, asked) },
    );
    return this.paged;
  }

  private get asked(): Question {
    const { question } = this.list.get();
    return this.searchedTexts ? { ...question, search: '' } : question;
  }

  private begin(waiting: Waiting) {
    this.wantsMore = false;
    this.quiet = false;
    this.list.set({ waiting, failed: undefined });
  }

  private takeSearch() {
    const { question } = this.list.get();
    const search = this.typed.get().text;
    if (search === ((question as Searched).search ?? '')) return;
    if (!this.searchedTexts) return this.ask();
    this.list.set({ question: { ...question, search }, rows: this.found(search) });
    this.searchOn();
  }

  /** A search on the device finds only what is there, so it loads all pages, however few rows it shows. */
  private searchOn() {
    const { question, waiting, failed } = this.list.get();
    if (this.searchedTexts && (question as Searched).search && !waiting && !failed && this.pages.finish()) this.begin('more');
  }

  private found(search = (this.list.get().question as Searched).search) {
    if (!search || !this.searchedTexts) return this.held;
    return this.arranged(findRows(this.held, search, (row) => this.searchedTexts?.(row) ?? []));
  }

  private showRows(rows: Row[], answer: Answer, cached: boolean) {
    const { edition, waiting } = this.list.get();
    this.held = rows;
    this.lacksRows = false;
    this.list.set({
      rows: this.found(),
      answer,
      failed: undefined,
      waiting: cached && waiting ? 'refresh' : undefined,
      edition: edition + Number(!this.answered),
    });
    this.answered = true;
    if (cached) return;
    if (this.wantsMore) this.next();
    this.searchOn();
  }

  private showFailure(error: BaseException) {
    const more = this.list.get().waiting === 'more';
    // What is left would pass for the whole list, as if the changed record had been deleted.
    if (this.lacksRows) this.answered = false;
    if (this.answered) this.list.set({ waiting: undefined, failed: more ? 'more' : undefined });
    else if (this.options.keepsRows && !this.lacksRows) this.list.set({ waiting: undefined, failed: 'rows' });
    else {
      // The rows of the question before must not pass for the answer to this one.
      this.held = this.pages.change(() => []);
      this.list.set({ rows: [], answer: undefined, waiting: undefined, failed: 'rows' });
    }
    const { onError, onMoreError = onError } = this.options;
    if (this.isOpen && !this.quiet) tell(more ? onMoreError : onError, error, more ? this.next : this.reload);
  }
}
