import { BaseException } from '@/core/errors/BaseException';
import { strings } from '@/core/localisation/strings';
import { failed, type Result } from '@/core/network/result';
import { CRMRepository } from './CRMRepository';
import { getDealStatusEnum } from './common';
import type { Deal } from './records';

/** The deal before a change, as it is now. A failure once it has been won or lost, unless the change itself ends it so: its answer may have been lost. */
export async function readOpenDeal(id: number, outcome?: number): Promise<Result<Partial<Deal> | null>> {
  const answer = await new CRMRepository().getDealById(id);
  const status = getDealStatusEnum(answer.data?.status);
  return status && status !== outcome ? failed(new BaseException(409, strings('changed_meanwhile'), strings('deal_closed_meanwhile'))) : answer;
}
