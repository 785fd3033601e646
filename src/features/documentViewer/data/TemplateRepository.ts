import { TemplateApiClient } from './TemplateApiClient';

/** What presenters know of the templates of documents. */
export class TemplateRepository {
  private readonly client = new TemplateApiClient();

  getPrintTemplate(...document: Parameters<TemplateApiClient['getPrintTemplate']>) {
    return this.client.getPrintTemplate(...document);
  }

  getPDFPrintDocument(...document: Parameters<TemplateApiClient['getPDFPrintDocument']>) {
    return this.client.getPDFPrintDocument(...document);
  }

  getImagePrintDocument(code: string) {
    return this.client.getImagePrintDocument(code);
  }

  getImageCodeForHTML(body: object) {
    return this.client.getImageCodeForHTML(body);
  }
}
