import { type BaseException, getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { ShareUtils } from '@/core/files/ShareUtils';
import { endSession } from '@/features/auth/data/endSession';
import { TemplateRepository } from '@/features/documentViewer/data/TemplateRepository';
import { getPrintTemplates, isReceipt, type PrintTemplate } from '@/features/documentViewer/data/templates';
import { alertGate } from '@/platform/alert';
import { AppsPresenter } from '../apps/AppsPresenter';
import { DashboardRepository } from '../data/DashboardRepository';
import type { PrintedDocument } from './pageMessages';

/** A document in one of the templates that it can be printed in. */
export interface PrintOption {
  name: string;
  template: PrintTemplate;
  document: PrintedDocument;
  /** The template service's own code for the document. */
  docPrintSequence: string;
  pdfFilePath?: string;
}

export interface WebView {
  showError(error: BaseException, retry?: () => void): void;
  switchTenantDone(): void;
  switchTenantFailed(): void;
  showPrintOptions(printDataOptions: PrintOption[]): void;
}

/** What the pages of the suite need of the app's session and of its services. */
export class WebViewPresenter {
  private readonly repository = new DashboardRepository();
  private readonly templates = new TemplateRepository();
  /** The page shows nothing of what this loads, but the screens that it opens rely on it. */
  private readonly session: AppsPresenter;
  private signedOut?: Promise<void>;

  constructor(private readonly view: WebView) {
    this.session = new AppsPresenter({
      showError: (error, retry) => view.showError(error, retry),
      // The organisation didn't exist any more, and another one has taken its place.
      forgetTenant: () => view.switchTenantDone(),
    });
  }

  /** The page can report its way out several times. An alert that tells of the session's end leads out by itself. */
  signOut() {
    if (alertGate.lets()) this.signedOut ??= endSession();
  }

  async switchTenant(tenantId: number) {
    const { success } = await this.repository.switchTenant(tenantId);
    if (!success) return this.view.switchTenantFailed();
    this.view.switchTenantDone();
    this.session.loadSession();
  }

  async getPrintTemplate(document: PrintedDocument) {
    const { success, data, error } = await this.templates.getPrintTemplate(document.type, document.contactCode, document.code);
    if (!success) return this.view.showError(error);
    const pages = getPrintTemplates(data).filter((template) => !isReceipt(template));
    this.view.showPrintOptions(pages.map((template) => ({ name: template.templateName, template, document, docPrintSequence: data.code })));
  }

  getPDFPrintDocument({ template, document, docPrintSequence }: PrintOption) {
    return this.templates.getPDFPrintDocument(template.wordDoc ? document.code : docPrintSequence, template, document.type);
  }

  async share({ document, pdfFilePath }: PrintOption) {
    try {
      if (pdfFilePath) await new ShareUtils().sharePdf(pdfFilePath, document.code);
    } catch {
      this.view.showError(getFallbackErrorMessageByCode(-1));
    }
  }
}
