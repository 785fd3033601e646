import { getFallbackErrorMessageByCode, isMissing } from '@/core/errors/BaseException';
import { conflict } from '@/core/errors/conflicts';
import { displayError } from '@/core/errors/showErrors';
import { attempt } from '@/core/errors/unexpected';
import type { PickedFile } from '@/core/files/AttachmentApiClient';
import { ShareUtils } from '@/core/files/ShareUtils';
import { strings } from '@/core/localisation/strings';
import { answered, failed, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { TokenManager } from '@/core/session/TokenManager';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import { PaymentTermsRepository } from '@/features/contacts/data/PaymentTermsRepository';
import { ApprovalRepository } from '@/features/documents/data/approval/ApprovalRepository';
import type { ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import type { BusinessDocument, PaymentEntry } from '@/features/documents/data/BusinessDocument';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { DocumentRepository } from '@/features/documents/data/services/DocumentRepository';
import { getViewDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import { device } from '@/platform/device';
import { TemplateRepository } from '../data/TemplateRepository';
import { getPrintTemplates, isReceipt, nameOfTemplate, type PrintTemplate, type PrintTemplateAnswer } from '../data/templates';
import { getViewDataProvider, type ViewDataProvider } from '../data/ViewDataProvider';
import { viewDesigns } from '../data/viewDesigns';
import { storeDesignerSelection } from '../documentDesigner/selection';
import { DocumentShareUtils } from '../localPage/DocumentShareUtils';
import type { ViewDocumentParams } from '../routes';
import type { Output, ViewerState } from './ViewerState';

const unknownFailure = () => failed(getFallbackErrorMessageByCode(-1));

/** The share sheet of iOS prints too. */
const printsItself = (output: Output) => output === 'print' && device.system !== 'ios';

/** What lists show of a document and others may have changed; a record that lacks one tells nothing of it. */
const listedFacts = ['dueAmount', 'totalAmount', 'status', 'fulfillmentStatus', 'receiptStatus'] as const;
const looksOtherwise = (known: BusinessDocument, now: BusinessDocument) =>
  listedFacts.some((fact) => (known[fact] ?? now[fact]) !== (now[fact] ?? known[fact]));

/** Fetches one document and its templates, and sends what is done with it. */
export abstract class ViewDocumentPresenter<View extends object> extends Presenter<View> {
  readonly state = new Store<ViewerState>({ uploading: false, added: 0, changed: false });
  readonly dataProvider: ViewDataProvider;
  private readonly repository: DocumentRepository;
  private readonly templateRepository = new TemplateRepository();
  private readonly shareUtils = new ShareUtils();
  /** The request of the latest load. */
  private templatesAsked?: Promise<Result<PrintTemplateAnswer>>;

  constructor(
    view: View,
    protected readonly params: ViewDocumentParams,
  ) {
    super(view);
    this.dataProvider = getViewDataProvider(params.type);
    this.repository = getViewDocumentRepository(params.type);
  }

  getDocument() {
    this.load(
      () => this.readRecord(),
      (record) => this.show(record),
      { key: 'document', loader: 'always', catchesUp: true },
    );
  }

  /** Every screen that is opened from here calls it after a change. */
  readonly reload = () => {
    this.state.set({ changed: true });
    if (this.isOpen) this.getDocument();
  };

  /** Others may have taken it further since it was shown: what is made from it starts from how it is now. */
  protected renewed(then: () => unknown) {
    const goOn = (record: BusinessDocument) => {
      this.take(record);
      return this.isOpen && then();
    };
    return this.send(() => this.readRecord(), goOn, { key: 'renew' });
  }

  /** With what a colleague has deleted nothing can be done any more. */
  private async readRecord() {
    const answer = await this.repository.getDocumentData(this.params.code);
    if (answer.success || !isMissing(answer.error)) return answer;
    if (this.isOpen) {
      if (this.state.get().shown) this.leave(true);
      // The list from which it was opened still has it.
      else this.state.set({ changed: true });
    }
    return conflict(strings('deleted_by_colleague'), strings('changed_meanwhile'));
  }

  protected abstract leave(changed: boolean): void;

  private show(record: BusinessDocument) {
    void this.getPrintTemplate(this.take(record));
  }

  private take(record: BusinessDocument) {
    const { dataProvider } = this;
    const document = this.normaliseDocument(record);
    const shown = {
      document,
      viewData: dataProvider.getDocumentDetails(document),
      actionDetails: dataProvider.getActionDetails(document),
      paymentInfo: dataProvider.getPaymentInfo(document),
      linkedDocument: dataProvider.getLinkedDocumentDetails(document),
    };
    const known = this.state.get().shown?.document ?? this.params.linkedDoc;
    this.state.set({ shown, ...(known && looksOtherwise(known, document) && { changed: true }) });
    return document;
  }

  /** Runs `then` once it is known what was made from the document. The screen shows it by then. */
  protected whenLinksKnown(then: () => unknown) {
    const { shown } = this.state.get();
    if (!shown?.document.linksUnknown) return then();
    return this.send(
      () => this.repository.getLinks(this.params.code),
      (links) => {
        const document = { ...shown.document, ...links, linksUnknown: undefined };
        const viewData = { ...shown.viewData, documentInfo: this.dataProvider.documentInfo(document) };
        this.state.set({ shown: { ...shown, document, viewData, actionDetails: this.dataProvider.getActionDetails(document) } });
        return then();
      },
    );
  }

  private normaliseDocument(record: BusinessDocument): BusinessDocument {
    const { linkedSalesInvoices } = this.params;
    const { resident, tdsApplicableIndia, tdsInfoIndia } = record.contactDto ?? {};
    // The list's are stale once anything was done here.
    const listStandsIn = !record.linkedSalesInvoices && !this.state.get().changed && linkedSalesInvoices;
    return {
      ...record,
      ...(listStandsIn && { linkedSalesInvoices }),
      currency: record.currency || record.currencyCode,
      contact: { ...record.contact, resident, tdsApplicableIndia, tdsInfoIndia },
    };
  }

  /** A failure tells nobody, and leaves the templates as they were. */
  private getPrintTemplate(document: BusinessDocument) {
    const { type, code } = this.params;
    const asked: Promise<Result<PrintTemplateAnswer>> = attempt(async () => {
      const answer = await this.templateRepository.getPrintTemplate(type, document[documentDesigns[type].contactKey], code);
      if (!answer.success || asked !== this.templatesAsked) return answer;
      if (!answer.data.code) return unknownFailure();
      const entries = getPrintTemplates(answer.data).map((data) => ({ name: nameOfTemplate(data), data }));
      const [pages, receipts] = [entries.filter(({ data }) => !isReceipt(data)), entries.filter(({ data }) => isReceipt(data))];
      this.state.set({ templates: { docPrintSequence: answer.data.code, pages, receipts } });
      return answer;
    });
    this.templatesAsked = asked;
    return asked;
  }

  /** Runs `then` once the latest request for the templates has ended, whether or not it has brought them. */
  protected afterTemplates(then: (arrived: boolean) => unknown) {
    return this.send(
      async () => answered(!!(await this.templatesAsked)?.success),
      (arrived) => this.isOpen && then(arrived),
    );
  }

  /** Opens the preview; without the server's templates the local page goes out at once. */
  protected outputNow(output: Output, document: BusinessDocument) {
    const preview = () => this.state.set({ sheet: 'preview', previewFor: output });
    return this.afterTemplates(async (arrived) => {
      if (arrived) return preview();
      if (viewDesigns[this.params.type].hasLocalPage) return void this.handOverLocalPage(output, document);
      const answer = await this.getPrintTemplate(document);
      return answer.success ? preview() : answer;
    });
  }

  getPDFPrintDocument(template: PrintTemplate) {
    const { type, code } = this.params;
    return this.templateRepository.getPDFPrintDocument(template.wordDoc ? code : (this.state.get().templates?.docPrintSequence ?? code), template, type);
  }

  protected handOverFile(output: Output, address: string) {
    return this.handOver(() => (printsItself(output) ? this.shareUtils.printPDF(address) : this.shareUtils.sharePdf(address, this.params.code)));
  }

  private handOverLocalPage(output: Output, document: BusinessDocument) {
    const { type, code } = this.params;
    return this.handOver(() => {
      const page = [DocumentShareUtils.generateHtml(document, type), document.documentSequenceCode ?? code] as const;
      return printsItself(output) ? this.shareUtils.printDocument(...page) : this.shareUtils.writePdfAndShare(...page);
    });
  }

  /** Phones answer only when their dialogue has closed, so nothing covers the screen meanwhile. */
  private handOver(open: () => Promise<boolean>) {
    return this.send(async () => ((await open()) ? answered(null) : unknownFailure()), undefined, { key: 'output', loader: 'never', onError: displayError });
  }

  protected storeForDesigner(output: Output, document: BusinessDocument, then: () => void) {
    const store = async () => answered(await storeDesignerSelection(this.params.type, document, output === 'print' ? 'PRINT' : 'SHARE'));
    return this.send(store, then, { onError: displayError });
  }

  protected deleteDocument(id: number, then: () => void) {
    return this.send(() => this.repository.deleteDocument(id), then, { key: 'delete', onError: displayError });
  }

  protected addAttachment(file: PickedFile, documentId?: number) {
    return this.repository.addAttachment(file, documentId);
  }

  /** Those of the route, else the server's; none where it doesn't answer. */
  protected getApprovalConditions(then: (rules: ApprovalRules) => void) {
    const ask = async () => {
      const rules = this.params.approvalAllConditions ?? (await new ApprovalRepository().getApprovalConditions()).data;
      if (!rules) TokenManager.shared().setApprovalConditionData();
      return answered(rules ?? undefined);
    };
    return this.send(ask, (rules) => this.isOpen && then(rules));
  }

  // What belongs to a document, and no screen of the viewer asks for.

  /** The code under which the document is served as a web page. */
  async getImagePrintDocument(printCode: string) {
    const answer = await this.templateRepository.getImagePrintDocument(printCode);
    return answer.success ? this.getImageCodeForHTML(answer.data) : answer;
  }

  async getImageCodeForHTML(body: Parameters<TemplateRepository['getImageCodeForHTML']>[0]) {
    const answer = await this.templateRepository.getImageCodeForHTML(body);
    return answer.success ? answered(answer.data.code) : answer;
  }

  getPaymentTerms(id: Parameters<PaymentTermsRepository['getPaymentTermById']>[0]) {
    return new PaymentTermsRepository().getPaymentTermById(id);
  }

  getContactByCode(code: string) {
    return new ContactsRepository().getContactByCode(code);
  }

  getAppsCustomization() {
    return new DashboardRepository().getAppsCustomization();
  }

  deletePayment(payment: PaymentEntry, paymentType: string, code: string) {
    return this.repository.deletePayment(payment, paymentType, code);
  }
}
