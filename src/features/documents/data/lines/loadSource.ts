import { answered, noneIfRefused, type Result } from '@/core/network/result';
import type { BusinessDocument } from '../BusinessDocument';
import { getDesignByServerType } from '../DocumentDesign';
import { getAddDocumentRepository } from '../services/documentRepositories';

interface Link {
  documentType?: string;
  documentCode?: string;
}

/** The quotation or the order that a document is made from, as it is now. None for who may not read it, which leaves the checks to the server. */
export async function loadSource({ documentType, documentCode }: Link): Promise<Result<BusinessDocument | null>> {
  const design = getDesignByServerType(documentType);
  if (!design || !documentCode) return answered(null);
  return noneIfRefused(await getAddDocumentRepository(design.type).apiClient.getDocumentDetails(documentCode), null);
}
