import type { DocumentType } from '@/core/constants/AppModules';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { documentKinds, type PrintTemplate, type PrintTemplateAnswer } from './templates';

/** Prints the suite's documents as PDF files. */
export class TemplateApiClient extends BaseApiClient {
  getPath() {
    return 'template';
  }

  /** The templates that a document can be printed with. */
  getPrintTemplate(type: DocumentType, contactCode: string | undefined, documentCode: string) {
    const document = { parentDocumentType: null, parentDocumentCode: null, documentCode, contactCode };
    return this.post<PrintTemplateAnswer>('/template-print-info', { ...documentKinds[type], event: 'PRINT', ...document });
  }

  /** Answers where the printed document lies on the device, with a file for each template. Word templates go by the document's own code, all others by its print code. */
  getPDFPrintDocument(code: string, { id, wordDoc }: PrintTemplate, type: DocumentType) {
    const { documentType } = documentKinds[type];
    const base = this.getFullBaseUrl();
    const name = `${[code, id].filter((part) => part !== undefined).join('-')}.pdf`;
    if (wordDoc) return this.download(`${base}/print`, name, { documentCode: code, documentType, templateId: id, preview: true });
    return this.download(`${base}/print-info/print-design-doc-by-uid/${code}&${id === undefined ? '' : `tid=${id}`}`, name);
  }

  /** Answers where a pay slip lies on the device, as `fileName` with ".pdf". */
  getPeoplePrintTemplate(code: string, templateId: number | string | null | undefined, fileName: string) {
    const template = templateId ? `?tid=${templateId}` : '';
    return this.download(`${this.getFullBaseUrl()}/print-info/print-design-doc-by-uid/${code}${template}`, `${fileName}.pdf`);
  }

  /** All that the service knows of a print code. */
  getImagePrintDocument(code: string) {
    return this.get<object>(`/print-info/${code}`);
  }

  /** Hands that back, for a new print code. */
  getImageCodeForHTML(body: object) {
    return this.post<{ code: string }>('/print-info', body);
  }
}
