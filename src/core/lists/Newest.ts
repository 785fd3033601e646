import type { BaseException } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';

/** Asks the server. A repository that holds an earlier copy of the answer may hand it over meanwhile. */
export type Load<Question, Answer> = (question: Question, showCached: (answer: Answer) => void) => Promise<Result<Answer>>;
export type Fail = (error: BaseException, retry: () => void) => void;

/**
 * Shows the answer to the newest question only: what arrives for an older one is dropped, its failure too. A cached copy
 * shows until the server has answered, also when the server can't be reached.
 */
export class Newest<Question, Answer> {
  private asked?: { question: Question; answered: boolean };
  private running?: object;
  private latest?: object;

  constructor(
    private readonly load: Load<Question, Answer>,
    private readonly show: (answer: Answer, question: Question, cached: boolean) => void,
    private readonly fail: Fail,
  ) {}

  get busy() {
    return !!this.running;
  }

  ask(question: Question) {
    this.asked = { question, answered: false };
    this.reload();
  }

  /** Asks the same again. What is shown stays until the answer comes. */
  reload() {
    const { asked } = this;
    if (!asked) return;
    const own = {};
    this.latest = this.running = own;

    const showCached = (answer: Answer) => {
      if (this.latest === own && !asked.answered) this.show(answer, asked.question, true);
    };
    this.load(asked.question, showCached).then((result) => {
      if (this.latest !== own) return;
      this.running = undefined;
      if (result.success) {
        asked.answered = true;
        this.show(result.data, asked.question, false);
      } else {
        this.fail(result.error, () => {
          if (this.latest === own) this.reload();
        });
      }
    });
  }
}
