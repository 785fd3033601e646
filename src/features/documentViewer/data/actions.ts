/*
 * Decides which actions a document's screen offers and how they are split between buttons and
 * menus. One list, filtered by the document's state and the user's rights, feeds both the row of
 * buttons and the "more" list, which cut it at the same place so that no action is lost or shown
 * twice. The remaining functions build the choices that follow an action, such as printing or
 * generating an invoice, through one helper that ends them with a cancel entry. It all returns
 * plain data and carries out no action itself.
 */
import type { IconName } from '@/component/picture/Icon';
import {
  ActionType,
  AppModules,
  type DocumentType,
  isBillDocument,
  isProductInvoice,
  isSalesDocument,
  natureOf,
  type ValueOf,
} from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';
import {
  getOffsetPermission,
  getRecurringPermission,
  getTransactionsPermission,
  hasPermissionFor,
  PERMISSIONS_BY_MODULE,
} from '@/core/permissions/permissions';
import { device } from '@/platform/device';
import type { DocumentInfo } from './ViewDataProvider';
import { becomesOrder, viewDesigns } from './viewDesigns';

/**
 * `as const` keeps the numbers as literal types, so that DocumentInfoAction is a union of them and
 * not just `number`. EDIT is 0, so an action must be compared with `===` or against undefined, not
 * tested for truth.
 */
export const DocumentInfoActions = {
  EDIT: 0,
  DELETE: 1,
  PRINT: 2,
  SHARE: 3,
  COPY: 4,
  ATTACHMENT: 5,
  FULFILLMENT: 6,
  RECEIVED_GOODS: 7,
  APPLY_NOTE: 8,
  RECURRENCE: 9,
  MORE: 10,
  RETURN: 11,
  DOCUMENT_OFFSET: 12,
  APPLY_PREPAYMENT: 13,
  APPLY_ADVANCE_PAYMENT: 14,
} as const;
export type DocumentInfoAction = ValueOf<typeof DocumentInfoActions>;

/** With more than these, the last button gives way to "more". */
export const MAX_DOCUMENT_ACTIONS = 5;

export interface DocumentAction {
  name: string;
  icon: IconName;
  action: DocumentInfoAction;
  testId: string;
}

/**
 * `when` is unknown because the conditions are a mix of booleans, strings and possibly undefined;
 * only their truthiness counts.
 */
type Row = [when: unknown, name: string, icon: IconName, action: DocumentInfoAction, testId: string];

export const getInfoAction = (type: DocumentType) => (isSalesDocument(type) ? DocumentInfoActions.FULFILLMENT : DocumentInfoActions.RECEIVED_GOODS);

/**
 * A type whose goods action is never offered needs a text here too, since getDocumentActions looks
 * the name up before it drops the row.
 */
const goodsActions: Record<DocumentType, TextKey> = {
  [AppModules.Quotation]: 'fulfill_your_quotation',
  [AppModules.SalesOrder]: 'fulfillment',
  [AppModules.SalesInvoice]: 'fulfill_your_invoice',
  [AppModules.PurchaseOrder]: 'received_goods',
  [AppModules.PurchaseInvoiceProduct]: 'received_goods',
  [AppModules.PurchaseInvoiceExpense]: 'received_goods',
};

/** What the document's state and the user's rights allow. */
export function getDocumentActions(info: DocumentInfo): DocumentAction[] {
  const { type, returnTitle = '' } = info;
  const isSale = isSalesDocument(type);
  // A missing due amount counts as 0, so without one there is no advance, prepayment or offset to
  // apply.
  const isDue = isProductInvoice(type) && (info.dueAmount?.value ?? 0) > 0;
  const movesGoods = info.showFRG && !becomesOrder(type);
  // What has no right of its own is offered to everybody: the server refuses what a user may not do.
  const recurs = natureOf(type).recurs && getRecurringPermission(type);
  const takesAdvance = isDue && isSale;
  const takesPrepayment = isDue && !isSale && getTransactionsPermission(type);
  // The title is both the button's name and part of the condition: the right is only asked for
  // when there is a title to show.
  const takesReturn = returnTitle && hasPermissionFor(PERMISSIONS_BY_MODULE.PURCHASE_SELL_RETURN.VIEW);
  const takesOffset = isDue && getOffsetPermission(type);
  const { PRINT, SHARE, COPY, ATTACHMENT, APPLY_NOTE, RECURRENCE, APPLY_ADVANCE_PAYMENT, APPLY_PREPAYMENT, RETURN, DOCUMENT_OFFSET } = DocumentInfoActions;
  // The order is the priority. When there are too many, the first four that are offered keep their
  // buttons and the later ones move to the "more" list, so moving a row can change what is seen at
  // once.
  const rows: Row[] = [
    [movesGoods, strings(goodsActions[type]), 'local-shipping', getInfoAction(type), 'FRG'],
    [info.hasPrintPermission, strings('print'), 'print', PRINT, 'Print'],
    [true, strings('share'), 'share', SHARE, 'Share'],
    [info.hasCreatePermission, strings('copy_document'), 'content-copy', COPY, 'Copy'],
    [info.hasWritePermission, strings('attachments'), 'attach-file', ATTACHMENT, 'Attachment'],
    [info.showNote, strings(isSale ? 'apply_credit_note' : 'apply_debit_note'), 'request-quote', APPLY_NOTE, 'ApplyNote'],
    [recurs, strings('set_recurring'), 'repeat', RECURRENCE, 'Recurrence'],
    [takesAdvance, strings('apply_advance_payment'), 'payments', APPLY_ADVANCE_PAYMENT, 'AdvancePayment'],
    [takesPrepayment, strings('apply_pre_payment'), 'payments', APPLY_PREPAYMENT, 'AdvancePrePayment'],
    [takesReturn, returnTitle, 'undo', RETURN, 'Return'],
    [takesOffset, strings(isSale ? 'offset_document_bill' : 'offset_document_invoice'), 'swap-horiz', DOCUMENT_OFFSET, 'DocumentOffset'],
  ];
  return rows.flatMap(([when, name, icon, action, testId]) => (when ? [{ name, icon, action, testId }] : []));
}

/** Those that have no button. */
export function getMoreInfoActionList(info: DocumentInfo) {
  const actions = getDocumentActions(info);
  // Must mirror getActionButtons. With 7 actions the first 4 are buttons, the fifth button is
  // "more", and this returns the other 3; with 5 it returns none, as they all fit.
  return actions.length > MAX_DOCUMENT_ACTIONS ? actions.slice(MAX_DOCUMENT_ACTIONS - 1) : [];
}

export function getActionButtons(info: DocumentInfo): DocumentAction[] {
  const actions = getDocumentActions(info);
  if (actions.length <= MAX_DOCUMENT_ACTIONS) return actions;
  return [
    ...actions.slice(0, MAX_DOCUMENT_ACTIONS - 1),
    { name: strings('more_actions'), icon: 'more-vert', action: DocumentInfoActions.MORE, testId: 'More' },
  ];
}

export type SheetAction = ValueOf<typeof ActionType>;

/**
 * A condition that is left out or undefined counts as true, so a choice that is to be hidden must
 * be given an explicit false.
 */
function sheet(...rows: [action: SheetAction, name: TextKey, when?: boolean][]) {
  const offered = rows.filter(([, , when = true]) => when).map(([action, name]) => ({ action, name: strings(name), isCancel: false }));
  return [...offered, { action: ActionType.Cancel as SheetAction, name: strings('cancel'), isCancel: true }];
}

/**
 * Drops the designer's choice from both the print and the share sheet, which leaves bills with the
 * immediate one.
 */
const hasDesigner = (type: DocumentType) => !isBillDocument(type);

export const getPrintActionsList = (type: DocumentType) =>
  sheet(
    [ActionType.Print, 'print_with_document_designer', hasDesigner(type)],
    [ActionType.PrintNow, 'print_now'],
    [ActionType.ThermalPrinter, 'thermal_printer', device.system !== 'ios'],
  );

export const getShareActionsList = (type: DocumentType) =>
  sheet([ActionType.Share, 'share_with_document_designer', hasDesigner(type)], [ActionType.ShareNow, 'share_now']);

export const getFRGActionsList = (type: DocumentType) =>
  sheet([ActionType.Direct, 'direct'], [ActionType.PickPackShip, 'pick_pack_ship', viewDesigns[type].isPicked], [ActionType.DropShip, 'drop_ship']);

export const getGenerateSalesInvoiceActionsList = () =>
  sheet(
    [ActionType.GenerateAutoFulfilledInvoice, 'generate_auto_fulfilled_invoice'],
    [ActionType.GenerateInvoiceOnly, 'generate_invoice_only'],
    [ActionType.GeneratePartialInvoice, 'generate_partial_invoice'],
  );

/**
 * Uses the same action values as the sales sheet under other texts, so a handler needs the
 * document's type to tell them apart. There is no partial choice, and
 * DocumentConvertUtils.generate ignores its partial flag for bills.
 */
export const getGeneratePurchaseInvoiceActionsList = () =>
  sheet([ActionType.GenerateAutoFulfilledInvoice, 'generate_auto_received_invoice'], [ActionType.GenerateInvoiceOnly, 'generate_bill_only']);

/**
 * Types that becomesOrder accepts don't get the auto-fulfilled choice, by the same test that keeps
 * the goods button from them in getDocumentActions.
 */
export const getGenerateSalesOrderActionsList = (type: DocumentType) =>
  sheet(
    [ActionType.GenerateAutoFulfilledSO, 'generate_auto_fulfilled_so', !becomesOrder(type)],
    [ActionType.GenerateSOOnly, 'generate_so_only'],
    [ActionType.GeneratePartialSO, 'generate_partial_so'],
  );
