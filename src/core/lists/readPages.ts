import type { Failure, Result } from '../network/result';

/** Phones send no more requests to a server side by side. */
export const atOnce = 5;

/** Reads the pages of a whole list in their order, counted from 0, until `isLast` has taken the last one: the first alone, the others several at once. Answers the failure that ended it. */
export async function readPages<Answer>(ask: (page: number) => Promise<Result<Answer>>, isLast: (answer: Answer) => boolean): Promise<Failure | undefined> {
  for (let first = 0; ; first += first ? atOnce : 1) {
    const answers = await Promise.all(Array.from({ length: first ? atOnce : 1 }, (_, place) => ask(first + place)));
    for (const answer of answers) {
      if (!answer.success) return answer;
      if (isLast(answer.data)) return undefined;
    }
  }
}
