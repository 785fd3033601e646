import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused, type Result } from '@/core/network/result';
import { WarehouseApiClient } from './WarehouseApiClient';

/** Fails where goods would come into a warehouse that a colleague has deactivated since the form was opened: nobody could move them on. */
export async function checkWarehouses(codes: (string | null | undefined)[]): Promise<Result<unknown>> {
  const active = noneIfRefused(await new WarehouseApiClient().getAllActiveWarehouses(), null);
  const open = active.data?.content;
  const isClosed = open && codes.some((code) => code && !open.some((warehouse) => warehouse.code === code));
  return isClosed ? conflict(strings('warehouse_deactivated')) : active;
}
