import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { isRefusal } from '@/core/errors/BaseException';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { answered, type Result } from '@/core/network/result';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import type { ApprovalRule, ApprovalRules } from './ApprovalRule';
import { isApprovalColumn } from './rules';

const cacheAs = CacheConstants.ApprovalApiClient.getApprovalConditions;

export class ApprovalApiClient extends BaseApiClient {
  getPath() {
    return 'workflow/flow/node/books_vexa_approval';
  }

  /** An organisation without rules may get an answer without a body. */
  async getApprovalConditions(): Promise<Result<ApprovalRule[]>> {
    const answer = await this.get<ApprovalRule[] | '' | null>('', { list: true, mayBeEmpty: true, cacheAs, cacheForm: (rules) => rules || [] });
    return answer.success ? { ...answer, data: answer.data || [] } : answer;
  }
}

export class ApprovalRepository extends BaseRepository {
  private readonly client = new ApprovalApiClient();

  /** The session keeps the rules that came. Hand on `data ?? undefined`: an empty list would say that nothing needs approval. */
  async getApprovalConditions() {
    const isSameSession = rememberSession();
    const answer = await this.client.getApprovalConditions();
    if (answer.success && isSameSession()) TokenManager.shared().setApprovalConditionData(answer.data);
    return answer;
  }

  /**
   * The rules that decide what becomes of a document. While their service fails, the last ones that this phone has read count, unless
   * there are none for the type: then nobody knows of any, which frees nothing that waits or was rejected.
   */
  async getRulesOf(serverType?: string): Promise<Result<ApprovalRules>> {
    const answer = await this.getApprovalConditions();
    if (answer.success || isRefusal(answer.error)) return answer;
    const kept = await this.cachedCopy<ApprovalRule[]>(cacheAs);
    return kept ? answered(isApprovalColumn(kept, serverType) ? kept : undefined) : answer;
  }
}
