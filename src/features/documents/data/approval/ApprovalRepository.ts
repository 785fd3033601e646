import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { Result } from '@/core/network/result';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import type { ApprovalRule } from './ApprovalRule';

export class ApprovalApiClient extends BaseApiClient {
  getPath() {
    return 'workflow/flow/node/books_vexa_approval';
  }

  /** An organisation without rules may get an answer without a body. */
  async getApprovalConditions(): Promise<Result<ApprovalRule[]>> {
    const answer = await this.get<ApprovalRule[] | '' | null>('', { list: true, mayBeEmpty: true });
    return answer.success ? { ...answer, data: answer.data || [] } : answer;
  }
}

export class ApprovalRepository {
  private readonly client = new ApprovalApiClient();

  /** The session keeps the rules that came. Hand on `data ?? undefined`: an empty list would say that nothing needs approval. */
  async getApprovalConditions() {
    const isSameSession = rememberSession();
    const answer = await this.client.getApprovalConditions();
    if (answer.success && isSameSession()) TokenManager.shared().setApprovalConditionData(answer.data);
    return answer;
  }
}
