/*
 * Turns the taps in the document viewer into sheets, alerts, requests and other screens. Since
 * colleagues may work on the same document, many steps run inside `renewed` or `whenLinksKnown`
 * and judge the shown document again there before they go on. A choice in a sheet closes it first
 * and follows after a short delay. Most screens opened from here get `reload` as their callback,
 * so that the viewer catches up with what was done in them.
 */
import type { ImagePickerModules } from '@/component/sheet/ImagePickerModuleAlert';
import { ActionType, AppModules, type DocumentType, isOffer, isSalesDocument } from '@/core/constants/AppModules';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { showAlertDialog, showApiError } from '@/core/errors/showErrors';
import { attachPicture } from '@/core/files/attachPicture';
import { checkForBluetoothPermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { answered, type Result } from '@/core/network/result';
import { approvalOf } from '@/features/documents/data/approval/approvalOf';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getDesignByServerType } from '@/features/documents/data/DocumentDesign';
import { dropShippedFrom, wayOf } from '@/features/documents/data/lines/goodsWay';
import { getTableData } from '@/features/documents/data/tables/columns';
import { hasWaitingDropShip } from '@/features/documents/data/tables/waitingDropShip';
import { alert } from '@/platform/alert';
import { type DocumentInfoAction, DocumentInfoActions, getDocumentActions, type SheetAction } from '../data/actions';
import { DocumentConvertUtils, hasAdditionalCharges } from '../data/conversion/DocumentConvertUtils';
import type { ActionItem } from '../data/viewDesigns';
import { type Conversion, comesInUnnamed, conversionOf, type FulfilmentWay, shipToText, stepOfCard, wayOfFulfilment } from './flows';
import { ViewDocumentAnalytics } from './ViewDocumentAnalytics';
import { ViewDocumentPresenter } from './ViewDocumentPresenter';
import type { SheetName, ShownDocument, TemplateEntry } from './ViewerState';

export interface ViewerView {
  /**
   * The name settles which params are accepted, so a set meant for another route doesn't compile.
   */
  push<Name extends RouteName>(name: Name, params: RouteParams<Name>): void;
  /** Runs once, when the viewer is uncovered again. */
  whenBack(then: () => void): void;
  close(): void;
}

/** How long a phone needs to take one sheet away before it can show the next, and before an alert. */
const sheetCloses = 100;
const beforeAlert = 200;

const { APPLY_NOTE, APPLY_PREPAYMENT, APPLY_ADVANCE_PAYMENT, DOCUMENT_OFFSET, RETURN } = DocumentInfoActions;
/** What is entered next counts on what is due or left by now. */
const startFromNewest: DocumentInfoAction[] = [APPLY_NOTE, APPLY_PREPAYMENT, APPLY_ADVANCE_PAYMENT, DOCUMENT_OFFSET, RETURN];

/** Additional charges can't be written on the phone. */
const warn = (about: 'copy' | 'edit' | 'invoice' | 'bill') => alert(strings('warning'), strings(`charges_no_${about}`));

/**
 * Titles for the message in `renewedFor`, by the way that the goods have now. `ask` is needed for
 * goods whose way was settled at the tap but is open again after renewing.
 */
const wayNames = { direct: 'direct', pickPackShip: 'pick_pack_ship', dropShip: 'drop_ship', ask: 'changed_meanwhile' } as const;

/** What the taps of the viewer do. Only `back` can be reached before the document has arrived. */
export class DocumentActionsPresenter extends ViewDocumentPresenter<ViewerView> {
  /**
   * Read anew on each use. Code that runs after `renewed` or a request must come back here,
   * because a copy taken before may be out of date.
   */
  private get shown() {
    return this.state.get().shown as ShownDocument;
  }

  private get document() {
    return this.shown.document;
  }

  /**
   * An arrow property, like the other handlers for the screen, so that it can be passed on without
   * losing `this`.
   */
  readonly closeSheet = () => this.state.set({ sheet: undefined });

  readonly back = () => {
    // During a deletion the tap is ignored, for the deletion leaves the viewer by itself and tells
    // the list.
    if (this.work.get().sendingKeys.includes('delete')) return;
    ViewDocumentAnalytics.backButtonClick(this.params.type);
    this.leave(this.state.get().changed);
  };

  readonly act = (action: DocumentInfoAction) => {
    if (!startFromNewest.includes(action)) return this.carryOut(action);
    // A function, because it has to be asked after renewing: the newest document may no longer
    // offer the action, and then nothing opens.
    const isOffered = () => getDocumentActions(this.shown.viewData.documentInfo).some((offered) => offered.action === action);
    void this.renewed(() => isOffered() && this.carryOut(action));
  };

  private carryOut(action: DocumentInfoAction) {
    // These are read before anything is renewed. Effects that renew first therefore call methods
    // that read the document again, as `edit` does.
    const { document, reload } = this;
    const { type, code } = this.params;
    const openItems = { data: { document, documentType: type }, callbackOffsetData: reload };
    // A full record, so a new action doesn't compile until it has an effect here.
    const effects: Record<DocumentInfoAction, () => void> = {
      [DocumentInfoActions.EDIT]: () => this.renewed(() => this.whenLinksKnown(this.edit)),
      [DocumentInfoActions.DELETE]: () => this.whenLinksKnown(this.askToDelete),
      [DocumentInfoActions.PRINT]: () => this.openSheet('print'),
      [DocumentInfoActions.SHARE]: () => this.openSheet('share'),
      [DocumentInfoActions.COPY]: () =>
        hasAdditionalCharges(this.shown.viewData.additionalCharges) ? warn('copy') : this.write(type, DocumentConvertUtils.copy(document, type)),
      [DocumentInfoActions.ATTACHMENT]: () => this.openSheet('picture'),
      [DocumentInfoActions.FULFILLMENT]: () => this.fulfil(),
      [DocumentInfoActions.RECEIVED_GOODS]: () => this.moveGoods(),
      [APPLY_NOTE]: () => this.view.push('ApplyNoteScreen', { type, data: document, callbackPayment: reload }),
      [DocumentInfoActions.RECURRENCE]: () => this.view.push('DocumentRecurrenceScreen', { documentType: type, documentCode: code, onSaved: reload }),
      [DocumentInfoActions.MORE]: () => this.openSheet('more'),
      [RETURN]: () => this.view.push('ReturnsStack', { documentType: type, documentCode: code, document }),
      [DOCUMENT_OFFSET]: () => this.view.push('DocumentOffsetScreen', openItems),
      [APPLY_PREPAYMENT]: () => this.view.push('ApplyPaymentScreen', openItems),
      [APPLY_ADVANCE_PAYMENT]: () => this.view.push('ApplyPaymentScreen', openItems),
    };
    effects[action]();
  }

  /**
   * The sheet has to go first, because the action may open another one, such as that for printing.
   */
  readonly chooseMore = ({ action }: { action: DocumentInfoAction }) => this.afterSheet(() => this.act(action));

  /** A row of any sheet but that of the further actions. */
  readonly choose = ({ action }: { action: SheetAction }) => {
    const { document } = this;
    const conversion = conversionOf(action, this.params.type);
    const openDesigner = () => this.view.push('DocumentDesignerStack', undefined);
    // Only partial, because an action that `conversionOf` recognises never gets here. One that is
    // in neither just closes the sheet.
    const effects: Partial<Record<SheetAction, () => void>> = {
      [ActionType.Print]: () => this.storeForDesigner('print', document, openDesigner),
      [ActionType.Share]: () => this.storeForDesigner('share', document, openDesigner),
      [ActionType.PrintNow]: () => this.outputNow('print', document),
      [ActionType.ShareNow]: () => this.outputNow('share', document),
      [ActionType.ThermalPrinter]: () => this.afterTemplates(() => this.printReceipt()),
      [ActionType.Direct]: () => this.moveGoods(),
      [ActionType.PickPackShip]: () => this.renewedFor(['ask', 'pickPackShip'], () => this.pickPackShip()),
      [ActionType.DropShip]: () => this.askToDropShip(),
    };
    // Drop shipping begins with an alert, hence its longer delay.
    this.afterSheet(conversion ? () => this.convert(conversion) : effects[action], action === ActionType.DropShip ? beforeAlert : sheetCloses);
  };

  readonly choosePreviewed = ({ pdfFilePath }: TemplateEntry) => {
    const { previewFor } = this.state.get();
    // An entry without a file does nothing, and the sheet stays open.
    if (previewFor && pdfFilePath) this.afterSheet(() => this.handOverFile(previewFor, pdfFilePath));
  };

  readonly attach = (source?: ImagePickerModules) => {
    const { id } = this.document;
    this.closeSheet();
    attachPicture(
      source,
      (picture) => this.addAttachment(picture, id),
      () => {
        this.state.set({ added: this.state.get().added + 1 });
        this.reload();
      },
      (uploading) => this.state.set({ uploading }),
    );
  };

  /** The card: its button, or with `item` the row of a document that was made from this one. */
  readonly goOn = (toSalesOrder: boolean, item?: ActionItem) => {
    // The row of a document that exists already goes on at once. The button may make a new
    // document, so it first has to be known whether that has been done; `actionCompleted` is read
    // only at that moment.
    const go = () => this.takeStep(toSalesOrder, item);
    if (item) go();
    else this.whenFree(() => !this.shown.actionDetails.actionCompleted, go);
  };

  private takeStep(toSalesOrder: boolean, item?: ActionItem) {
    const { type } = this.params;
    // A function, since the step is worked out again after renewing. Where the row and the card
    // have the same field, the card's value wins, as it is spread last.
    const next = () => stepOfCard(this.document, { ...item, ...this.shown.actionDetails }, toSalesOrder);
    const step = next();
    if (step?.does === 'warn') return warn(step.about);
    if (isOffer(type) && !toSalesOrder) ViewDocumentAnalytics.generateInvoiceClick();
    if (step?.does === 'view') this.openViewer(step.type, step.code);
    if (step?.does === 'ask') this.openSheet(step.sheet);
    if (step?.does === 'convert') this.convert(step);
    // From here on it is only about payments.
    if (step?.does !== 'pay') return;
    ViewDocumentAnalytics.paymentClick(type);
    // The step is asked for a second time because the document may have been paid meanwhile; then
    // no screen opens. The document is also read in here, so that the payment starts from the
    // renewed one.
    void this.renewed(() => next()?.does === 'pay' && this.view.push(step.route, { invoiceData: this.document, callbackPayment: this.reload }));
  }

  readonly openSource = () => {
    const { documentType, documentCode } = this.shown.linkedDocument ?? {};
    const design = getDesignByServerType(documentType);
    // A type without a design, or a source without a code, can't be opened, and the tap has no
    // effect.
    if (design && documentCode) this.openViewer(design.type, documentCode);
  };

  readonly openGoods = () => {
    const { documentSequenceCode, billTo, shipTo } = this.document;
    const { type, code } = this.params;
    this.view.push('FRGDetailsStack', { documentType: type, documentCode: code, documentSequenceCode, billTo, shipTo, onUpdate: this.reload });
  };

  readonly openAttachments = () => {
    const { attachments, id } = this.document;
    this.view.push('AttachmentListScreen', { type: this.params.type, attachments, documentId: id, callbackOffsetData: this.reload });
  };

  readonly openPayment = (paymentData: RouteParams<'PaymentItemDetailScreen'>['paymentData']) => {
    this.view.push('PaymentItemDetailScreen', { paymentData, invoiceData: this.document, callbackPayment: this.reload });
  };

  private openSheet(sheet: SheetName) {
    this.state.set({ sheet });
  }

  /** A second tap on the sheet that is leaving does nothing. */
  private afterSheet(then?: () => void, delay = sheetCloses) {
    if (!this.state.get().sheet) return;
    this.closeSheet();
    // The viewer may have been left during the delay, and then nothing more may happen.
    if (then) setTimeout(() => this.isOpen && then(), delay);
  }

  protected leave(changed: boolean) {
    // The flag is cleared before the list is told and the viewer closes, so that neither finds it
    // still set. `changed` was read by the caller and isn't affected.
    this.state.set({ changed: false });
    if (changed) this.params.listCallBack?.();
    this.view.close();
  }

  /**
   * Another viewer on top of this one. This viewer takes the place of the list there, so a
   * deletion or change in the other one reloads this document.
   */
  private openViewer(type: DocumentType, code: string) {
    this.view.push('ViewDocumentScreen', { type, code, listCallBack: this.reload });
  }

  private write(type: DocumentType, document?: BusinessDocument, more?: Partial<RouteParams<'AddDocumentScreen'>>) {
    this.view.push('AddDocumentScreen', { type, document, callBackCreateNew: this.reload, ...more });
  }

  /** `then` only happens if it still may, once it is known what was made from the document. */
  private whenFree(mayStill: () => boolean, then: () => void) {
    // Must be read before the links are fetched. If they were known at the tap, the button was
    // drawn with them and needs no second check; if not, the answer may have turned out
    // differently.
    const wasKnown = !this.document.linksUnknown;
    this.whenLinksKnown(() => (wasKnown || mayStill() ? then() : showApiError(strings('Error'), strings('already_taken_further'))));
  }

  private readonly edit = () => {
    // Asked here once more, since the button was drawn from the document as it was before
    // renewing.
    if (!this.shown.viewData.documentInfo.showEdit) return showApiError(strings('Error'), strings('no_longer_editable'));
    if (hasAdditionalCharges(this.shown.viewData.additionalCharges)) return warn('edit');
    ViewDocumentAnalytics.editButtonClick(this.params.type);
    this.write(this.params.type, this.document);
  };

  private readonly askToDelete = () => {
    const { id } = this.document;
    // A document without an id gets the same message as one that may not be deleted.
    if (!id || !this.shown.viewData.documentInfo.allowDelete) return showApiError(strings('Error'), strings('cannot_delete_document_message'));
    askToConfirm({
      title: strings('confirm'),
      message: strings('delete_document_alert_message'),
      // Passes true whatever `changed` says, because the list has lost a row.
      onYes: () => this.deleteDocument(id, () => this.leave(true)),
    });
  };

  /** Of a document that others have taken further meanwhile, only the rest; if nothing is left, it shows what they have made. */
  private convert(chosen: Conversion) {
    const goOn = () => {
      const { actionDetails } = this.shown;
      const [made] = actionDetails.actionItems ?? [];
      // The card is asked again with the renewed document. If its step is now to view something,
      // the next document exists already and is opened instead of being made twice.
      const step = stepOfCard(this.document, actionDetails, chosen.target === AppModules.SalesOrder);
      if (step?.does === 'view') this.openViewer(step.type, step.code);
      else if (!actionDetails.actionCompleted) {
        // The card's newest step is preferred, as it fits what is left by now; the choice made at
        // the tap only stands in where the card has no conversion. Automatic fulfilment is kept if
        // either of them has it, so that choosing it in the sheet isn't lost.
        const newest = step?.does === 'convert' ? step : chosen;
        this.makeNext({ ...newest, isAutoFulfilled: newest.isAutoFulfilled || chosen.isAutoFulfilled });
      } else if (made?.documentSequenceCode) this.openViewer(made.documentType, made.documentSequenceCode);
    };
    return this.renewed(() => this.whenLinksKnown(goOn));
  }

  private makeNext(conversion: Conversion) {
    const { target, partial, isAutoFulfilled } = conversion;
    // Goods that can't be received along with the bill in this way lead to a question. Agreeing
    // calls this method again with the flag cleared, so the condition fails and the question
    // doesn't come back.
    if (isAutoFulfilled && comesInUnnamed(this.params.type, this.document)) {
      const billOnly = () => this.makeNext({ ...conversion, isAutoFulfilled: false });
      return showAlertDialog(strings('confirm'), strings('receive_tracked_alone'), strings('generate_bill_only'), strings('cancel'), billOnly);
    }
    // The rules are needed first, because they decide whether the new document is saved as a
    // draft. The document is generated only in the callback, from what is shown by then.
    this.getApprovalConditions((rules) => {
      const document = DocumentConvertUtils.generate(this.document, target, partial, this.params.type === AppModules.SalesOrder);
      const { approvalConditions, draftFlag } = approvalOf(target, rules);
      this.write(target, document, { isAutoFulfilled, approvalConditions, saveAsDraft: draftFlag, tableId: getTableData('DRAFT')?._id });
    });
  }

  private printReceipt() {
    const { type, code } = this.params;
    const { templates } = this.state.get();
    // Templates that aren't there and a list without receipts end in the same alert, so below this
    // both are certain to exist.
    if (!templates?.receipts.length) return alert(strings('no_receipt_template_title'), strings('no_receipt_template'));
    const { receipts: dataSource, docPrintSequence } = templates;
    const itemCount = this.shown.viewData.documentItems.length;
    // The printer screen looks for Bluetooth printers as soon as it opens, so the permission is
    // dealt with before.
    void checkForBluetoothPermission(() => this.view.push('ThermalPrinter', { dataSource, type, code, docPrintSequence, itemCount }));
  }

  /**
   * Worked out on each read, so that `renewedFor` sees the way just written into the document.
   */
  private get way() {
    return wayOfFulfilment(this.params.type, this.document);
  }

  /**
   * The sheet is only opened while the way is still open; goods with a settled way go straight on
   * with it.
   */
  private readonly fulfil = () => {
    const { way } = this;
    if (way === 'ask') this.openSheet('fulfilment');
    else if (way === 'pickPackShip') this.pickPackShip();
    else this.moveGoods(way === 'dropShip');
  };

  /** Goods go out once: if a colleague has chosen another way for them meanwhile, the user is told which, and begins anew with that one. */
  private renewedFor(ways: FulfilmentWay[], then: () => unknown) {
    const isSale = isSalesDocument(this.params.type);
    const goOn = () => {
      // The order of the checks decides the message: first whether goods still wait at all, then
      // whether their way is among those expected. With `ask` and `direct` expected, goods that
      // are now to be picked, packed and shipped stop here with that way as the title.
      if (!this.shown.viewData.documentInfo.showFRG) return showApiError(strings('alert'), strings('goods_no_longer_wait'));
      // As long as `ask` is among the expected ways, a vendor may have been given the order
      // without the way showing it, so a sale is checked for that too.
      if (ways.includes(this.way)) return isSale && ways.includes('ask') ? this.unlessOrdered(then) : then();
      showApiError(strings(wayNames[this.way]), strings('goods_have_their_way'));
    };
    // A purchase is judged by the renewed document alone. For a sale the way is requested as well.
    if (!isSale) return this.renewed(goOn);
    const takeWay = (fulfillmentType: BusinessDocument['fulfillmentType']) => {
      // Must be set before `goOn` runs, which reads the way from the shown document. The rest of
      // the document stays as it is.
      this.state.set({ shown: { ...this.shown, document: { ...this.document, fulfillmentType } } });
      return goOn();
    };
    return this.renewed(() => this.send(() => wayOf(this.document), takeWay, { key: 'way' }));
  }

  /** A colleague may have ordered them from a vendor: on a document that was made from this one, or with an order that isn't approved yet. */
  private unlessOrdered(then: () => unknown) {
    const findOrder = async (): Promise<Result<string | undefined>> => {
      const made = await dropShippedFrom(this.document);
      // A failed request is passed on as a failure. Taken for an empty answer, it would let the
      // goods go out a second time.
      if (!made.success) return made;
      if (made.data) return answered(strings('vendor_delivers_already', { document: made.data.documentSequenceCode ?? '' }));
      // The question about waiting orders is only sent while no way is settled; otherwise `&&`
      // saves the request.
      return answered(this.way === 'ask' && (await hasWaitingDropShip(this.params.code)) ? strings('drop_ship_waits') : undefined);
    };
    // An order found isn't a ban: the user can still go on after confirming. Without a message
    // `then` runs at once.
    const goOn = (message?: string) => (message ? askToConfirm({ title: strings('drop_ship'), message, onYes: then }) : then());
    return this.whenLinksKnown(() => this.send(findOrder, goOn, { key: 'order' }));
  }

  /** The dashboard doesn't tell which documents it has moved on. */
  private pickPackShip() {
    // Registered before the viewer is covered, so that it reloads on return whether or not
    // anything was done there.
    this.view.whenBack(this.reload);
    this.view.push('PickPackShipStack', undefined);
  }

  private moveGoods(isDropShipFulfillment = false) {
    // Drop shipping must still be the settled way. Direct delivery also accepts `ask`, because it
    // can be chosen in the sheet while no way is settled yet.
    return this.renewedFor(isDropShipFulfillment ? ['dropShip'] : ['ask', 'direct'], () =>
      this.view.push('FRGStack', {
        isDropShipFulfillment,
        isTypeFulfill: isSalesDocument(this.params.type),
        shippingAddresses: shipToText(this.document),
        receivedFRGRequest: this.dataProvider.getFRGRequestDetails(this.document),
        callbackPayment: this.reload,
      }),
    );
  }

  private askToDropShip() {
    // A function, so that the purchase order is made from the document as it is after the alert
    // and the renewal.
    const write = () => this.write(AppModules.PurchaseOrder, DocumentConvertUtils.createPurchaseOrderForDropShip(this.document, this.params.type));
    const buttons = [
      { text: strings('Cancel'), style: 'cancel' as const },
      { text: strings('ok'), onPress: () => this.renewedFor(['ask'], write) },
    ];
    alert('', strings('you_selected_drop_ship_message'), buttons);
  }
}
