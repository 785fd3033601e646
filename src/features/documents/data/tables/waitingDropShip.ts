import { APPROVAL_STATUS, AppModules } from '@/core/constants/AppModules';
import { CRMTableRepository } from './CRMTableRepository';
import { draftQuery } from './draftRows';

/** Whether an order that has a vendor deliver this sale waits for approval. The sale doesn't tell. Who can't find out isn't kept waiting: such an order is checked again once it is approved. */
export async function hasWaitingDropShip(saleCode: string) {
  const repository = new CRMTableRepository();
  const { data: table } = await repository.getDraftTable();
  const { data: drafts } = table ? await repository.getAllDrafts(draftQuery(table, AppModules.PurchaseOrder)) : {};
  return !!drafts?.some(
    ({ dropShip, approvalStatus, linkedDocuments }) =>
      dropShip && approvalStatus === APPROVAL_STATUS.PENDING_FOR_APPROVAL && linkedDocuments?.[0]?.documentCode === saleCode,
  );
}
