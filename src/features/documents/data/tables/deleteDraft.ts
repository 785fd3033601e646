/*
 * Reads the draft's row afresh and lets three checks decide in order: an approved row is a
 * conflict, a document already made of it takes over, and otherwise the row is deleted.
 */
import type { DocumentType } from '@/core/constants/AppModules';
import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import type { TableConfiguration } from '@/core/session/records';
import { CRMTableRepository } from './CRMTableRepository';
import { giveWayTo, madeBefore } from './createFromDraft';

/** Deletes a draft, unless it has become a document: whoever deletes it would believe that to be gone, too. */
export async function deleteDraft(table: TableConfiguration, type: DocumentType, recordId: string): Promise<Result<unknown>> {
  const repository = new CRMTableRepository();
  const answer = noneIfRefused(await repository.readDraft(table, type, recordId), undefined);
  if (!answer.success) return answer;
  const row = answer.data;
  if (row?.approvalStatus === 'APPROVED') return conflict(strings('draft_approved'));
  // With no row to compare, the deletion is still sent under the given id. A search that fails
  // ends the work, because a document might exist after all.
  const made = row ? await madeBefore({ table, type, row }) : answered(undefined);
  if (!made.success) return made;
  if (row && made.data) return giveWayTo(made.data, { table, type, row });
  return repository.deleteDraftObject({ tableId: table._id, recordId });
}
