import { APPROVAL_STATUS, AppModules, type DocumentType, isBillDocument, isSalesDocument } from '@/core/constants/AppModules';
import { isMissing } from '@/core/errors/BaseException';
import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfMissing, noneIfRefused, type Result } from '@/core/network/result';
import { noteDoubt } from '@/core/screen/doubts';
import { type Clash, replaceQuestion } from '@/core/screen/replaceQuestion';
import type { BusinessDocument, LinkedDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns, getDesignByServerType, getDocumentLines } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { checkDropShip, goodsOf, isDropShipOrder } from '@/features/documents/data/lines/goodsWay';
import { loadLinked, loadSource, sourceDeleted } from '@/features/documents/data/lines/loadSource';
import { changesSince, leavesSome, restsIn } from '@/features/documents/data/lines/sourceRest';
import { termsOf } from '@/features/documents/data/lines/sourceTerms';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { CRMTableRepository } from '@/features/documents/data/tables/CRMTableRepository';
import { sourceTermsIn } from '@/features/documents/data/tables/createFromDraft';
import { getFormattedDocumentForDraft } from '@/features/documents/data/tables/draftDocuments';
import type { Draft } from '@/features/documents/data/tables/payload';
import { DocumentConvertUtils, hasAdditionalCharges } from '@/features/documentViewer/data/conversion/DocumentConvertUtils';
import { viewDesigns } from '@/features/documentViewer/data/viewDesigns';
import type { OpenedDocument } from '../data/editorParams';
import { DocumentContextPresenter } from './DocumentContextPresenter';
import { awaited } from './DocumentTaxesPresenter';
import { openingState } from './EditorState';
import { keepingQuantities } from './keepingQuantities';

/** The fourth layer: how the document, and the one that it is made from, stand by now, since others work on them too. */
export class CurrentDocumentPresenter<View extends object> extends DocumentContextPresenter<View> {
  /** As it was opened, or last read before a save. */
  protected document = this.params.document;
  /** A draft's row as the save has last read it. */
  private row?: Draft;
  /** How its source stood when this was begun from it, or when the user was last told what has changed there. */
  protected sourceTerms = this.params.document?.sourceTerms ?? sourceTermsIn(this.params.document?.cells ?? this.params.draftCells);

  /** The user was told that a vendor delivers what was to be delivered with this. */
  private knowsOfVendor = false;
  /** The user knows that this closes its order, though it covers only a part. */
  private mayClose = false;
  /** The user saves it without its source, which was deleted. */
  private standsAlone = false;
  /** The server doesn't tell of the stored document: with a 404 it then says that a colleague has deleted it. */
  protected isUntold = false;

  open() {
    super.open();
    const { isPartialInvoice, isStored, isDraft, isLinked } = this.rules;
    const takesOfSource = isDraft ? isLinked && !this.isDropShip : isStored && isPartialInvoice;
    if (!takesOfSource) return;
    // It was saved with what was left of its source at that time.
    this.load(
      // Of one that was deleted the save tells.
      async () => noneIfMissing(await this.readSource(), null),
      (source) => source && this.showRests(source),
      awaited('rests'),
    );
  }

  /** What takes a whole document further keeps all its lines, but for those of which others have left nothing. */
  readonly mayRemove = (line: DocumentLine) =>
    this.rules.canChangeItems || (!this.rules.isStored && isSalesDocument(this.params.type) && line.pendingQuantity === 0);

  /**
   * Puts the user's changes onto the document as it is now, and minds what others have left of its source. A draft takes nothing
   * of that yet. Answers whether it is still to be saved.
   */
  protected async takeNewest(draft: boolean): Promise<Result<boolean>> {
    const [newest, source] = await Promise.all([this.rules.isStored ? this.readStored() : this.readDraft(), draft ? answered(null) : this.readSource()]);
    if (!newest.success) return newest;
    this.isUntold = this.rules.isStored && !newest.data;
    if (!source.success) return isMissing(source.error) ? this.confirmAlone() : source;
    if (newest.data) {
      let isAsked = false;
      const mayReplace = (clashes: Clash[]) => {
        isAsked = true;
        return this.askOfChange(replaceQuestion(clashes));
      };
      if (!(await this.moveOnto(newest.data, mayReplace))) return answered(false);
      this.document = newest.data;
      // The answer may have taken a while.
      if (isAsked) return this.takeNewest(draft);
    }
    if (this.standsAlone) this.leaveSource();
    if (!source.data) return answered(true);
    const terms = await this.confirmTerms(source.data);
    if (terms || this.isDropShip) return terms ?? answered(true);
    const rest = await this.confirmSource(source.data);
    return rest.data ? this.confirmWay(source.data) : rest;
  }

  /** The screens behind may show it as it was, whatever the answer: the user may leave, and open it anew from there. */
  private askOfChange(question: string, ...buttons: string[]) {
    noteDoubt();
    return this.ask(strings('changed_meanwhile'), question, ...buttons);
  }

  /** Its goods move in full once it is issued. A draft remembers that it was begun so. */
  protected get isAutoFulfilled() {
    const { fulfillmentComplete, receivedComplete } = (this.rules.isDraft && this.document) || {};
    return this.params.isAutoFulfilled ?? fulfillmentComplete ?? receivedComplete;
  }

  /** What was withdrawn is not taken further without a word. */
  private async confirmAlone(): Promise<Result<boolean>> {
    const { linkedDocument: link = {} } = this.state.get();
    if (!(await this.askOfChange(`${sourceDeleted(link)}\n\n${strings('save_without_source')}`))) return answered(false);
    this.standsAlone = true;
    this.leaveSource();
    // The answer may have taken a while.
    return this.takeNewest(false);
  }

  /** Also what was read anew since may still name it. */
  private leaveSource() {
    const { type } = this.params;
    const { linesKey } = documentDesigns[type];
    const { lines } = this.state.get();
    const own = DocumentConvertUtils.withoutSource({ [linesKey]: lines }, type);
    this.state.set({ linkedDocument: undefined, lines: getDocumentLines(type, own), changed: true });
    this.document = this.document && DocumentConvertUtils.withoutSource(this.document, type);
    this.sourceTerms = undefined;
  }

  private get isDropShip() {
    return this.rules.isDropShip || isDropShipOrder(this.params.type, this.document);
  }

  /** What a new document has taken over from its source may have been changed there. Answers nothing while it is as it was. */
  private async confirmTerms(source: BusinessDocument): Promise<Result<boolean> | undefined> {
    const { linkedDocument: link = {} } = this.state.get();
    const changes = this.rules.isStored ? undefined : changesSince(this.sourceTerms, source, link, this.isDropShip);
    const design = getDesignByServerType(link.documentType);
    if (!changes || !design) return undefined;
    const ask = (question: 'source_changed_drop_ship' | 'source_take_newest', ...buttons: string[]) =>
      this.askOfChange(`${changes}\n\n${strings(question)}`, ...buttons);
    const told = termsOf(source, design.type);
    if (this.isDropShip) {
      const goesOn = await ask('source_changed_drop_ship');
      this.sourceTerms = told;
      return goesOn ? this.takeNewest(false) : answered(false);
    }
    if (await ask('source_take_newest', strings('use_changes'), strings('save_without_changes'))) return this.beginAnew(design.type, link);
    this.sourceTerms = told;
    // The answer may have taken a while.
    return this.takeNewest(false);
  }

  /** A new sale's goods go out the way that others have chosen for its source meanwhile. */
  private async confirmWay(source: BusinessDocument): Promise<Result<boolean>> {
    if (this.rules.isStored || !isSalesDocument(this.params.type)) return answered(true);
    const goods = await goodsOf(source);
    if (!goods.success) return goods;
    const isNews = goods.data.fulfillmentType === 'DROP_SHIP' && this.document?.fulfillmentType !== 'DROP_SHIP';
    this.document = { ...this.document, ...goods.data };
    if (!this.isAutoFulfilled || !isNews || this.knowsOfVendor) return answered(true);
    this.knowsOfVendor = true;
    const { documentSequenceCode: document = '' } = source;
    // The answer may have taken a while.
    return (await this.askOfChange(strings('vendor_delivers_already', { document }))) ? this.takeNewest(false) : answered(false);
  }

  /** The form shows what the source holds by now, with the quantities that the user has chosen. It is not saved before the user has seen that. */
  private async beginAnew(from: DocumentType, { documentCode = '' }: LinkedDocument): Promise<Result<boolean>> {
    const { type } = this.params;
    const newest = await getAddDocumentRepository(from).getNewest(documentCode);
    if (!newest.success) return newest;
    if (hasAdditionalCharges(newest.data.additionalCharges)) return conflict(strings(isBillDocument(type) ? 'charges_no_bill' : 'charges_no_invoice'));
    const document = DocumentConvertUtils.generate(newest.data, type, this.rules.isPartialInvoice, from === AppModules.SalesOrder);
    const opened = openingState({ ...this.params, document });
    const lines = keepingQuantities(this.state.get().lines, opened.lines, this.sourceTerms, this.lineContext);
    if (!lines.length) return conflict(strings('already_taken_further'));
    const { memo } = this.state.get();
    const isOwnMemo = memo !== this.sourceTerms?.memo;
    this.sourceTerms = document?.sourceTerms;
    this.startFrom({ ...opened, lines, memo: isOwnMemo ? memo : opened.memo });
    return answered(false);
  }

  private async confirmSource(source: BusinessDocument): Promise<Result<boolean>> {
    const refusal = this.showRests(source);
    const { lines, linkedDocument = {} } = this.state.get();
    // Its own document may have taken what is missing, which the save finds out.
    if (refusal && !this.row?.cells.creation && this.row?.approvalStatus !== APPROVAL_STATUS.APPROVED) return refusal;

    const closesOrder = isBillDocument(this.params.type) && !this.rules.isStored && !source.billed;
    if (this.mayClose || !closesOrder || !leavesSome(lines, source, linkedDocument)) return answered(true);
    const document = linkedDocument.documentSequenceCode ?? '';
    const hasReceived = source.receiptStatus === 'PARTIAL_RECEIVED' || source.receiptStatus === 'FULLY_RECEIVED';
    const message = strings(hasReceived ? 'close_received_order_with_part' : 'close_order_with_part', { document });
    this.mayClose = await this.ask(strings('close_order'), message);
    return answered(this.mayClose);
  }

  private async readStored(): Promise<Result<OpenedDocument | undefined>> {
    const { type } = this.params;
    const code = this.document?.[documentDesigns[type].codeKey];
    if (!code) return answered(undefined);
    const newest = noneIfRefused(await getAddDocumentRepository(type).getNewest(code), undefined);
    if (!newest.data) return newest;
    if (newest.data.id !== this.document?.id) return answered(undefined);
    if (!viewDesigns[type].isEditable(newest.data)) return conflict(strings('no_longer_editable'));
    return answered({ ...newest.data, contact: { ...this.document?.contact, ...newest.data.contact } });
  }

  /** Nothing for one that has been approved or deleted, with which the save deals, or isn't told of. */
  private async readDraft(): Promise<Result<OpenedDocument | undefined>> {
    const { type, recordId, draftConfigData } = this.params;
    if (!recordId) return answered(undefined);
    const repository = new CRMTableRepository();
    const table = await repository.getDraftTable(draftConfigData);
    if (!table.success) return table;
    if (!table.data) return answered(undefined);
    const answer = noneIfRefused(await repository.readDraft(table.data, type, recordId), undefined);
    if (!answer.success) return answer;
    const draft = answer.data;
    this.row = draft;
    if (!draft || draft.approvalStatus === APPROVAL_STATUS.APPROVED) return answered(undefined);
    return answered(getFormattedDocumentForDraft(type, getDocumentLines(type, draft), draft.contact, !!this.document?.isEdit, draft));
  }

  private async readSource(): Promise<Result<BusinessDocument | null>> {
    const { linkedDocument: link } = this.state.get();
    if (!link) return answered(null);
    if (!this.isDropShip) return this.rules.isStored ? loadLinked(link) : loadSource(link);
    // A drop-ship order names its sale, and takes nothing from it.
    return this.rules.isStored ? answered(null) : checkDropShip(link);
  }

  /** Tells the lines how much they may take of the source. Answers the refusal where one takes more. */
  private showRests(source: BusinessDocument) {
    const { lines, linkedDocument = {} } = this.state.get();
    const stored = this.rules.isStored && this.document ? getDocumentLines(this.params.type, this.document) : [];
    const { rests, refusal } = restsIn(source, lines, stored, linkedDocument);
    if (rests.size) this.state.set({ lines: lines.map((line) => (rests.has(line) ? { ...line, pendingQuantity: rests.get(line) } : line)) });
    return refusal;
  }
}
