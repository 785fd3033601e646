import type { DocumentType } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { preferences } from '@/platform/preferences';
import { type DocumentDesigner, DocumentDesignerUtil } from './DocumentDesignerUtil';

const typeKey = 'DOCUMENT_DESIGNER_MODULE';
const recordKey = 'DOCUMENT_DESIGNER_MODULE_DATA';

export type DesignerOption = 'PRINT' | 'SHARE';

/** What the designer is opened for: to lay out the form of a type, or to put a document out through it. */
export interface DesignerSelection {
  designerType: string;
  output?: { option: DesignerOption; record: DocumentDesigner };
}

/** Comes before "DocumentDesignerStack" is opened. The document is written last, so that a failure doesn't leave it behind. */
export async function storeDesignerSelection(type: DocumentType, document: BusinessDocument, option: DesignerOption) {
  await preferences.set(typeKey, `${DocumentDesignerUtil.getDocumentViewProvider(type)};${option}`);
  await preferences.set(recordKey, DocumentDesignerUtil.getDocumentDesignerData(type, document));
}

/** Reads the selection and removes its document: preferences are kept in the clear, and outlast the session. */
export async function takeDesignerSelection(): Promise<DesignerSelection> {
  const [designerType, option] = ((await preferences.get(typeKey).catch(() => '')) ?? '').split(';');
  const record = await preferences
    .get(recordKey)
    .then((text) => JSON.parse(text ?? ''))
    .catch(() => undefined);
  await preferences.remove(recordKey).catch(console.warn);
  const isOutput = !!record && typeof record === 'object' && (option === 'PRINT' || option === 'SHARE');
  return { designerType: designerType || 'Invoice', output: isOutput ? { option, record } : undefined };
}
