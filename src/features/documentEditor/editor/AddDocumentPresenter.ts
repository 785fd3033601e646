import { validateCustomFieldInput } from '@/component/customFields/data/validation';
import { getMixPanelTrackerFinishTag } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { APPROVAL_STATUS, AppModules, hasAccountLines, isBillDocument } from '@/core/constants/AppModules';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { outdated, toldIfDeleted } from '@/core/errors/conflicts';
import { handleError, showMessage, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { hasCreateDocPermission } from '@/core/permissions/permissions';
import { passesBudget } from '@/features/accounting/data/passesBudget';
import type { StoredContact } from '@/features/contacts/data/Contact';
import { ApprovalRepository } from '@/features/documents/data/approval/ApprovalRepository';
import type { ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { DraftDeleted } from '@/features/documents/data/tables/CRMTableRepository';
import { type ChosenNumber, isOtherNumber } from '@/features/product/data/NumberPickerPresenter';
import { otherCurrency, otherGst, otherTotal } from '../data/otherTotal';
import { findSaved, type Saved, saveDocument } from '../data/saveDocument';
import { AddDocumentAnalytics } from './AddDocumentAnalytics';
import { CurrentDocumentPresenter } from './CurrentDocumentPresenter';
import { offerContactForm } from './offerContact';
import { chosenTaxesOf } from './productTaxes';
import { budgetRequestOf, saveRequestOf } from './saveRequests';

export interface AddDocumentView {
  /** Closes the editor; with a code, the viewer takes its place. */
  onSaved(codeToView?: string): void;
}

/** The last layer of the editor: checking and saving. */
export class AddDocumentPresenter extends CurrentDocumentPresenter<AddDocumentView> {
  /** Its draft was deleted, and the user saves it once more. */
  private anew = false;
  /** A scanned document may have been saved, by the number on its paper, although nobody heard of it. */
  private isUnheard = false;

  get hasDrafts() {
    return !!documentDesigns[this.params.type].draftText;
  }

  /** Everybody may edit a draft, but not make a document of it. */
  get mayIssue() {
    return !this.rules.isDraft || hasCreateDocPermission(this.params.type);
  }

  get itemType() {
    return this.dataProvider.getItemType();
  }

  /** A stored document, or one that waits for approval, can't become a draft. */
  get savesAtOnce() {
    const { document, approvalStatus } = this.params;
    return this.rules.isStored || (this.rules.isDraft && (document?.approvalStatus ?? approvalStatus) === APPROVAL_STATUS.PENDING_FOR_APPROVAL);
  }

  /** The number that it was opened with, or its format. */
  get numberOpened() {
    const { document } = this.params;
    const draft = this.rules.isDraft ? document : undefined;
    return { typed: document?.scanDocSeqNumber ?? draft?.documentSequenceCode, picked: draft?.sequenceFormat };
  }

  /** Whether tax can be withheld on this line from this vendor. */
  isDocumentTDSApplicable(line: DocumentLine) {
    const { type } = this.params;
    const bearsTds = hasAccountLines(type) ? line.account?.isTdsApplicable : line.product?.tdsApplicableIndia;
    return this.taxes.tdsAndTcs && isBillDocument(type) && !!bearsTds && !!this.state.get().contact?.tdsInfoIndia?.deductionApplicable;
  }

  save(draft: boolean, number: () => ChosenNumber) {
    AddDocumentAnalytics.saveAsButtonClick(this.params.type, draft);
    // What a stored draft has become is looked up, and a deletion is told by the request that finds it.
    const creates = (!this.rules.isStored && (!this.params.recordId || this.anew)) || undefined;
    const save = () =>
      this.send(
        () => this.saveDocument(draft, number),
        (saved) => saved && this.finish(saved),
        { confirms: true, creates },
      );
    if (!this.isUnheard || draft) return save();
    const { type } = this.params;
    return this.send(
      () => findSaved(type, { ...saveRequestOf(type, this.state.get()), ...this.numberFor(number()) }),
      (document) => (document ? this.finish({ outcome: 'created', document }) : save()),
      { key: 'unheard' },
    );
  }

  private isComplete() {
    const { contact, lines, docDate, dueDate, customField } = this.state.get();
    const missing =
      (!contact?.code && strings('please_select_contact')) ||
      (!lines.length && strings(this.itemType === AppModules.Accounts ? 'please_add_account' : 'please_add_product')) ||
      (!(docDate && dueDate) && strings('please_select_dates'));
    const fields = validateCustomFieldInput(customField);
    if (missing) showSingleActionAlertDialog(strings('missing_field'), missing, strings('ok'));
    else if (fields) showSingleActionAlertDialog(fields, '', strings('ok'));
    return !missing && !fields;
  }

  /** Nothing where something is missing, or the user has given way to the budget. */
  private async saveDocument(draft: boolean, number: () => ChosenNumber, mayCrossBudget = false): Promise<Result<Saved | undefined>> {
    if (!this.isComplete()) return answered(undefined);
    const [current, approval] = await Promise.all([this.takeNewest(draft), draft ? answered(undefined) : this.readApprovalRules()]);
    if (!current.success) return current;
    if (!current.data) return answered(undefined);
    if (!approval.success) return approval;
    const totals = await this.confirmTotals();
    if (!totals.success) return totals;
    const compared = draft ? totals : this.confirmPaper();
    if (!compared.success) return compared;
    const standing = draft ? totals : await this.confirmStanding();
    if (!standing.success) return standing;

    const { document, paper } = this;
    const { type, saveAsDraft, tableId, recordId, draftCells, draftConfigData, approvalStatus, multiApprovalDetails, picture } = this.params;
    const state = this.state.get();
    if (isBillDocument(type) && !draft && !mayCrossBudget) {
      let isAsked = false;
      const onWarning = () => {
        isAsked = true;
        this.awaitAnswer();
      };
      const question = { subject: 'document', exchangeRate: state.exchangeRate, onWarning } as const;
      const budget = await passesBudget(budgetRequestOf(type, state, this.fieldDefinitions), question);
      this.state.set({ warned: false });
      if (!budget.success) return budget;
      if (!budget.data) return { ...budget, data: undefined };
      // The answer may have taken a while.
      if (isAsked) return this.saveDocument(draft, number, true);
    }

    const chosen = number();
    this.sent = this.state.get();
    const saved = await saveDocument(type, document, {
      ...saveRequestOf(type, state),
      ...{ saveAsDraft, tableId, recordId, draftCells, draftConfigData, approvalStatus, multiApprovalDetails, picture, paper },
      anew: this.anew,
      sourceTerms: this.sourceTerms,
      keptTaxes: this.keptTaxes,
      chosenTaxes: this.taxes.ofContact ? undefined : chosenTaxesOf(this.state.get().lines),
      approvalConditions: approval.data,
      draft,
      changed: state.changed || isOtherNumber(chosen, this.numberOpened),
      isAutoFulfilled: this.isAutoFulfilled,
      isDropShipped: this.rules.isDropShip || undefined,
      receiptDate: document?.receiptDate,
      ...this.numberFor(chosen),
    });
    // Without a paper, another document may have the same number.
    if (saved.error?.mayBeDone && !draft && picture && chosen.source === 'typed') this.isUnheard = true;
    if (saved.error instanceof DraftDeleted) return outdated(() => this.confirmAnew(() => this.save(draft, number)));
    return this.isUntold ? toldIfDeleted(saved) : saved;
  }

  /** A scanned document is saved at odds with its paper only by who knows of that. */
  private confirmPaper(): Result<unknown> {
    const { paper } = this;
    if (!paper) return answered(null);
    const state = this.state.get();
    const { contact, lines, currencyCode } = state;
    const gst = otherGst(paper, lines);
    const differences = [otherCurrency(paper, currencyCode), otherTotal(paper, lines, state), gst].filter(this.isNew);
    if (!differences.length) return answered(null);
    const message = differences.join('\n\n');
    const takeAddress = (saved: StoredContact) => {
      // Another address may leave it as it is.
      this.told.delete(gst);
      this.changeAddresses({ contact: saved });
    };
    return outdated(() => (gst && differences.includes(gst) ? offerContactForm(message, contact?.code, takeAddress) : showMessage(message)));
  }

  /** A draft that a colleague has withdrawn doesn't come back without a word, to be approved after all. */
  private confirmAnew(save: () => unknown) {
    const onYes = () => {
      this.anew = true;
      void save();
    };
    askToConfirm({ title: strings('changed_meanwhile'), message: strings('draft_deleted_save_anew'), onYes });
  }

  /** Whichever screen has opened the editor, and however long ago, nobody gets past approval. */
  private async readApprovalRules(): Promise<Result<ApprovalRules>> {
    const { approvalConditions } = this.params;
    if (this.rules.isStored || !this.hasDrafts) return answered(approvalConditions);
    return noneIfRefused(await new ApprovalRepository().getRulesOf(documentDesigns[this.params.type].serverType), approvalConditions);
  }

  /** Where the user has chosen no other one, a draft keeps its own, which may be a colleague's by now. */
  private numberFor(chosen: ChosenNumber) {
    const { sequenceFormat, documentSequenceCode } = this.document ?? {};
    const keepsOwn = this.rules.isDraft && !isOtherNumber(chosen, this.numberOpened) && (sequenceFormat || documentSequenceCode);
    return keepsOwn ? { sequenceFormat, documentSequenceCode } : { sequenceFormat: chosen.formatId, documentSequenceCode: chosen.code.trim() || undefined };
  }

  private finish({ outcome, document, approvers, draftLeft }: Saved) {
    const { type, saveAsDraft, listCallBack, callBackCreateNew, callBackCreateNewWithId } = this.params;
    const { currencyCode, summary } = this.state.get();
    AddDocumentAnalytics.addUpdateDocument(type, this.rules.edit);
    MixPanelManager.shared().trackWithInfo(getMixPanelTrackerFinishTag(type), { currency: currencyCode, baseValueCurrency: summary.totalAmount });

    const code = document?.[documentDesigns[type].codeKey];
    const codeToView = outcome === 'created' && !saveAsDraft && !this.rules.isDraft ? code : undefined;
    this.view.onSaved(codeToView);
    if (!codeToView) listCallBack?.();
    callBackCreateNew?.();
    if (document && code) callBackCreateNewWithId?.(document);
    if (draftLeft) tellOfDraft(draftLeft, listCallBack);
    if (approvers) showMessage(approvers.length ? strings('waits_for_approval_by', { approvers: approvers.join(', ') }) : strings('waits_for_approval'));
  }
}

/** The document exists; only the note on its draft is tried again. */
function tellOfDraft({ error, retry }: NonNullable<Saved['draftLeft']>, onWritten?: () => void) {
  handleError(error, async () => {
    const answer = await retry();
    if (answer.success) onWritten?.();
    else tellOfDraft({ error: answer.error, retry }, onWritten);
  });
}
