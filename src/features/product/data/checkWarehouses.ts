import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused, type Result } from '@/core/network/result';
import { WarehouseApiClient } from './WarehouseApiClient';

/** Fails where goods would come into a warehouse that a colleague has deactivated since the form was opened: nobody could move them on. */
export async function checkWarehouses(codes: (string | null | undefined)[]): Promise<Result<unknown>> {
  const stored = noneIfRefused(await new WarehouseApiClient().getList(), []);
  const isClosed = stored.data?.some(({ code, active }) => active === false && codes.includes(code));
  return isClosed ? conflict(strings('warehouse_deactivated')) : stored;
}
