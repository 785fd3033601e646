import type { DocumentType } from '@/core/constants/AppModules';
import { isRefusal } from '@/core/errors/BaseException';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { forgetWith } from '@/core/session/leftovers';
import type { TableConfiguration } from '@/core/session/records';
import type { BusinessDocument } from '../BusinessDocument';
import { CRMTableRepository } from './CRMTableRepository';
import type { Cells } from './columns';
import { cellsOfNewDraft, cellsWithPayload, draftQuery } from './draftRows';
import { encodeDraft } from './payload';

/** The payload of a new row whose answer got lost. */
let unconfirmed: unknown;
forgetWith('organisation', () => {
  unconfirmed = undefined;
});

/** Adds a row for the document, unless it is there: it may have arrived before, when the answer got lost. Each row that waits would be approved. */
export async function addDraft(table: TableConfiguration, type: DocumentType, document: BusinessDocument, more?: Cells): Promise<Result<unknown>> {
  const repository = new CRMTableRepository();
  const cells = cellsWithPayload(table, { ...more, ...cellsOfNewDraft(table, type, document) }, document);
  const payload = encodeDraft(document);
  if (payload === unconfirmed) {
    const drafts = noneIfRefused(await repository.getAllDrafts(draftQuery(table, type)), []);
    if (!drafts.success) return drafts;
    unconfirmed = undefined;
    if (drafts.data.some((draft) => encodeDraft(draft) === payload)) return answered(undefined);
  }
  const answer = await repository.saveNewDraftObject({ tableId: table._id, request: { cells } });
  unconfirmed = answer.success || isRefusal(answer.error) ? undefined : payload;
  return answer;
}
