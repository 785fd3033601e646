import { isMissing } from '@/core/errors/BaseException';
import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfMissing, noneIfRefused, type Result } from '@/core/network/result';
import type { BusinessDocument, LinkedDocument } from '../BusinessDocument';
import { getDesignByServerType } from '../DocumentDesign';
import { getAddDocumentRepository } from '../services/documentRepositories';

interface Link {
  documentType?: string;
  documentCode?: string;
}

/**
 * The quotation or the order that a document is made from, as it is now. None for who may not read it, or where another one comes, which
 * leaves the checks to the server. One that was deleted is no such case: that failure stays one.
 */
export async function loadSource({ documentType, documentCode }: Link): Promise<Result<BusinessDocument | null>> {
  const design = getDesignByServerType(documentType);
  if (!design || !documentCode) return answered(null);
  const answer = await getAddDocumentRepository(design.type).apiClient.getDocumentDetails(documentCode);
  if (!answer.success) return isMissing(answer.error) ? answer : noneIfRefused(answer, null);
  return answered(answer.data[design.codeKey] === documentCode ? answer.data : null);
}

/** The same for a look at it that asks nothing of its source: one that was deleted is none. */
export const loadLinked = async (link: Link): Promise<Result<BusinessDocument | null>> => noneIfMissing(await loadSource(link), null);

/** Begins what is told of a source that was deleted. */
export const sourceDeleted = ({ documentSequenceCode: document = '' }: LinkedDocument) => strings('source_deleted', { document });

/** Fails with these words where the source was deleted: what was withdrawn is taken no further. */
export const toldIfSourceDeleted = <Answer extends Result<unknown>>(answer: Answer, link: LinkedDocument, ...advice: string[]) =>
  !answer.success && isMissing(answer.error) ? conflict([sourceDeleted(link), ...advice].join('\n\n')) : answer;
