import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { mapped, noneIfRefused, type Result } from '@/core/network/result';
import { CRMRepository } from './CRMRepository';
import { getDealStatusEnum } from './common';
import type { Deal } from './records';

/** The deal before a change, as it is now; nothing where the server doesn't tell. A failure once it has been won or lost, unless the change itself ends it so: its answer may have been lost. */
export async function readOpenDeal(id: number, outcome?: number): Promise<Result<Partial<Deal> | null>> {
  const found = noneIfRefused(await new CRMRepository().getDealById(id), null);
  const answer = found.data?.id === id ? found : mapped(found, () => null);
  const status = getDealStatusEnum(answer.data?.status);
  return status && status !== outcome ? conflict(strings('deal_closed_meanwhile'), strings('changed_meanwhile')) : answer;
}
