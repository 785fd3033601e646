import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { displayError, handleError } from '@/core/errors/showErrors';
import { ShareUtils } from '@/core/files/ShareUtils';
import { Presenter } from '@/core/screen/Presenter';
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
  switchTenantDone(): void;
  showPrintOptions(printDataOptions: PrintOption[]): void;
}

/** What the pages of the suite need of the app's session and of its services. */
export class WebViewPresenter extends Presenter<WebView> {
  private readonly repository = new DashboardRepository();
  private readonly templates = new TemplateRepository();
  /** The page shows nothing of what this loads, but the screens that it opens rely on it. */
  private readonly session = new AppsPresenter({
    showError: (error, retry) => this.isOpen && handleError(error, retry),
    // The organisation didn't exist any more, and another one has taken its place.
    forgetTenant: this.view.switchTenantDone,
  });
  private signedOut?: Promise<void>;

  /** The page can report its way out several times. An alert that tells of the session's end leads out by itself. */
  signOut() {
    if (alertGate.lets()) this.signedOut ??= endSession();
  }

  switchTenant(tenantId: number) {
    const done = () => {
      this.view.switchTenantDone();
      this.session.loadSession();
    };
    return this.send(() => this.repository.switchTenant(tenantId), done, { onError: 'silent' });
  }

  getPrintTemplate(document: PrintedDocument) {
    return this.send(
      () => this.templates.getPrintTemplate(document.type, document.contactCode, document.code),
      (answer) => {
        const pages = getPrintTemplates(answer).filter((template) => !isReceipt(template));
        this.view.showPrintOptions(pages.map((template) => ({ name: template.templateName, template, document, docPrintSequence: answer.code })));
      },
    );
  }

  getPDFPrintDocument({ template, document, docPrintSequence }: PrintOption) {
    return this.templates.getPDFPrintDocument(template.wordDoc ? document.code : docPrintSequence, template, document.type);
  }

  async share({ document, pdfFilePath }: PrintOption) {
    try {
      if (pdfFilePath) await new ShareUtils().sharePdf(pdfFilePath, document.code);
    } catch {
      displayError(getFallbackErrorMessageByCode(-1));
    }
  }
}
