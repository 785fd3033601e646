/*
 * Offers presenters four of the template client's calls by way of `forwarded`, all over one client
 * for each repository.
 */
import { forwarded } from '@/core/network/forwarded';
import { TemplateApiClient } from './TemplateApiClient';

/** What presenters know of the templates of documents. */
export class TemplateRepository {
  /**
   * Has to stay above the fields below, which use it as they are initialised, in order of
   * declaration.
   */
  private readonly client = new TemplateApiClient();

  readonly getPrintTemplate = forwarded(this.client, 'getPrintTemplate');
  readonly getPDFPrintDocument = forwarded(this.client, 'getPDFPrintDocument');
  readonly getImagePrintDocument = forwarded(this.client, 'getImagePrintDocument');
  readonly getImageCodeForHTML = forwarded(this.client, 'getImageCodeForHTML');
}
