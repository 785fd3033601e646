import type { BaseException } from '@/core/errors/BaseException';
import { attempt, unexpected } from '@/core/errors/unexpected';
import type { Result } from '@/core/network/result';
import { doubtsSoFar } from '@/core/screen/doubts';

/** Asks the server. A repository that holds an earlier copy of the answer may hand it over meanwhile. */
export type Load<Question, Answer> = (question: Question, showCached: (answer: Answer) => void) => Promise<Result<Answer>>;
export type Fail = (error: BaseException, retry: () => void) => void;

/**
 * Shows the answer to the newest question only: what arrives for an older one is dropped, its failure too. A cached copy
 * shows until the server has answered, also when the server can't be reached.
 */
export class Newest<Question, Answer> {
  private asked?: { question: Question; answered: boolean; goesOn: boolean };
  private running?: { doubts: number };
  /** Those before the last answer was asked for. */
  private doubts = 0;
  private latest?: object;

  constructor(
    private readonly load: Load<Question, Answer>,
    private readonly show: (answer: Answer, question: Question, cached: boolean) => void,
    private readonly fail: Fail,
  ) {}

  get busy() {
    return !!this.running;
  }

  /** Something may have changed since the answer was asked for, and nothing newer is under way. */
  get isDoubtful() {
    return (this.running?.doubts ?? this.doubts) < doubtsSoFar();
  }

  /** With `goesOn` the answer adds to those before, which become no newer by it. */
  ask(question: Question, goesOn = false) {
    this.asked = { question, answered: false, goesOn };
    this.reload();
  }

  /** The answer is known already. Nothing is asked before `reload`, and what is under way for another question is dropped. */
  know(question: Question) {
    this.latest = this.running = undefined;
    this.asked = { question, answered: true, goesOn: false };
    this.doubts = doubtsSoFar();
  }

  /** Asks the same again. What is shown stays until the answer comes. */
  reload() {
    const { asked } = this;
    if (!asked) return;
    const own = { doubts: asked.goesOn ? this.doubts : doubtsSoFar() };
    this.latest = this.running = own;

    const showCached = (answer: Answer) => {
      if (this.latest === own && !asked.answered) this.tryToShow(answer, asked.question, true);
    };
    void attempt(() => this.load(asked.question, showCached)).then((result) => {
      if (this.latest !== own) return;
      this.running = undefined;
      asked.answered ||= result.success;
      if (result.success) this.doubts = own.doubts;
      const error = result.success ? this.tryToShow(result.data, asked.question, false) : result.error;
      if (error) this.fail(error, () => this.latest === own && this.reload());
    });
  }

  /** An answer that can't be shown is a failure. A cached copy that can't is passed over. */
  private tryToShow(answer: Answer, question: Question, cached: boolean) {
    try {
      this.show(answer, question, cached);
    } catch (thrown) {
      return unexpected(thrown).error;
    }
  }
}
