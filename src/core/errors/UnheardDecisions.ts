import type { Result } from '@/core/network/result';

/** The user's decisions whose answers were lost. Where the record has come to the same, the next try finds it done. */
export class UnheardDecisions<Decision extends string> {
  private readonly decisions = new Set<string>();

  async send<Data>(id: string | number, decision: Decision, request: () => Promise<Result<Data>>) {
    const answer = await request();
    if (answer.error?.mayBeDone) this.decisions.add(`${id} ${decision}`);
    return answer;
  }

  has(id: string | number, decision: Decision) {
    return this.decisions.has(`${id} ${decision}`);
  }
}
