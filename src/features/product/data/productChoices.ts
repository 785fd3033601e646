/*
 * Supplies the rows of the product form's bottom sheets and the texts for values already chosen.
 * The tables hold text keys, not texts, and `labelOf` translates at the moment of the call;
 * `choices` then pairs the actions with their names. What is offered depends on the current usage,
 * the document type, the taxes of the organisation or the user's permissions.
 */
import { AppModules, BottomListActionType, type ByDocumentType, type DocumentType } from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { ITCAdjustment, ProductExciseType, ZelkProductTransactionType, ZelkProductType } from './productEnums';

/** A row of a bottom sheet. Ask for the rows when the sheet is drawn, so that they follow a change of language. */
export interface Choice<Action> {
  action: Action;
  name: string;
  isCancel: boolean;
}

/**
 * Undefined is part of the type because the tables are read with values that they may not list.
 */
type Labels = Record<string, TextKey | undefined>;

const typeLabels: Labels = { TRACKED: 'tracked', NONTRACKED: 'non_tracked', BILL_OF_MATERIALS: 'bom', BOM: 'bom' };
const usageLabels: Labels = { PURCHASE: 'purchase', SALES: 'Sales', BOTH: 'both' };
const adjustmentLabels: Labels = { ITC_IS_BLOCKED: 'itc_adjustment_blocked', ITC_IS_REVERSED: 'itc_adjustment_reversed' };

/**
 * Undefined for a missing or unlisted value, which leaves the fallback to the caller.
 */
function labelOf(labels: Labels, value?: string | null) {
  const key = labels[value ?? ''];
  return key && strings(key);
}

/**
 * An unknown or missing type reads as tracked.
 */
export const getProductTypeText = (type?: string | null) => labelOf(typeLabels, type) ?? strings('tracked');
/**
 * 'EMPTY' has no label, so it shows as '-'.
 */
export const getProductTransactionTypeText = (usage?: string | null) => labelOf(usageLabels, usage) ?? '-';
/**
 * Anything but 'FLAT', null included, reads as a percentage.
 */
export const getProductExciseName = (type?: string | null) => strings(type === 'FLAT' ? 'value_per_uom' : 'percent_prod_cost');
export const getITCAdjustmentName = (adjustment?: string | null) => labelOf(adjustmentLabels, adjustment) ?? '';

function choices<Action>(actions: Action[], nameOf: (action: Action) => string): Choice<Action>[] {
  return actions.map((action) => ({ action, name: nameOf(action), isCancel: false }));
}

/**
 * A function rather than a constant, so that its name is translated anew for each sheet.
 * `isCancel` tells this row from the real choices.
 */
const cancel = (): Choice<'CANCEL'> => ({ action: 'CANCEL', name: strings('Cancel'), isCancel: true });

/** A product that is only sold or only bought can gain the other side, but not lose its own. */
const usagesAfter: Record<string, ZelkProductTransactionType[]> = {
  SALES: ['SALES', 'BOTH'],
  PURCHASE: ['PURCHASE', 'BOTH'],
  EMPTY: ['PURCHASE', 'SALES', 'BOTH', 'EMPTY'],
};

export function getProductTransactionTypes(current?: string | null) {
  // For 'SALES' the rows are 'SALES' and 'BOTH'. 'BOTH' itself isn't in `usagesAfter`, nor is a
  // missing usage, so these get all three; 'EMPTY' is offered only to a product that already has
  // it.
  return choices<ZelkProductTransactionType>(usagesAfter[current ?? ''] ?? ['PURCHASE', 'SALES', 'BOTH'], getProductTransactionTypeText);
}

const anyType: ZelkProductType[] = ['TRACKED', 'NONTRACKED', 'BILL_OF_MATERIALS'];

const typesFor: ByDocumentType<ZelkProductType[]> = {
  [AppModules.Product]: ['TRACKED'],
  [AppModules.PurchaseOrder]: ['TRACKED', 'NONTRACKED'],
  [AppModules.PurchaseInvoiceProduct]: ['TRACKED', 'NONTRACKED'],
  [AppModules.PurchaseInvoiceExpense]: anyType,
  [AppModules.Quotation]: anyType,
  [AppModules.SalesOrder]: anyType,
  [AppModules.SalesInvoice]: anyType,
};

/** The types that a product may have which is made for a document of this type. */
export function getProductTypeList(documentType?: string | null) {
  // A missing or unlisted document type puts no limit on the product's type.
  return choices<ZelkProductType>(typesFor[documentType ?? ''] ?? anyType, getProductTypeText);
}

export function getExciseDetails(): Choice<ProductExciseType>[] {
  // The flat amount is offered only where the organisation's taxes have it; the percentage is
  // there in both cases.
  return [...choices<ProductExciseType>(ownTaxes().excise?.flat ? ['FLAT', 'PERCENT'] : ['PERCENT'], getProductExciseName), cancel()];
}

export function getItcAdjustmentActions(): Choice<ITCAdjustment>[] {
  const adjustments: ITCAdjustment[] = ['ITC_IS_BLOCKED', 'ITC_IS_REVERSED', 'NONE'];
  // 'NONE' has no entry in `adjustmentLabels`, so its name comes from the fallback after `||`.
  return [...choices(adjustments, (adjustment) => getITCAdjustmentName(adjustment) || strings('None')), cancel()];
}

export function getHsnSacListActions() {
  return [
    { action: BottomListActionType.EDIT, name: strings('Edit') },
    { action: BottomListActionType.DELETE, name: strings('delete') },
  ];
}

const { INVOICE, QUOTATION, BILL, PURCHASE_ORDER } = PERMISSIONS_BY_MODULE;

/** In the order in which they are offered. */
const documents: Record<DocumentType, { label: TextKey; permission: string; notFor: 'SALES' | 'PURCHASE' } | undefined> = {
  [AppModules.SalesInvoice]: { label: 'Sales Invoice', permission: INVOICE.CREATE, notFor: 'PURCHASE' },
  [AppModules.Quotation]: { label: 'Quotation', permission: QUOTATION.CREATE, notFor: 'PURCHASE' },
  [AppModules.PurchaseInvoiceProduct]: { label: 'Purchase Invoice', permission: BILL.CREATE, notFor: 'SALES' },
  [AppModules.PurchaseOrder]: { label: 'Purchase Order', permission: PURCHASE_ORDER.CREATE, notFor: 'SALES' },
  [AppModules.SalesOrder]: undefined,
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

/** The documents that the user may start from a product of this usage. */
export function getActionsList(_product?: unknown, usage: string | null = 'BOTH') {
  // The keys come in the order in which `documents` lists them, so moving an entry there moves its
  // row.
  return (Object.keys(documents) as DocumentType[]).flatMap((moduleType) => {
    const offer = documents[moduleType];
    // An empty array makes `flatMap` drop the document. For 'PURCHASE' the two sales documents
    // fall out by `notFor`, and the purchase invoice and order stay if the user may create them.
    // Types set to undefined above are never offered.
    return offer && usage !== offer.notFor && hasPermissionFor(offer.permission) ? { moduleType, moduleName: strings(offer.label) } : [];
  });
}
