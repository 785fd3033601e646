/*
 * Holds the settings by which the same code handles goods coming back from a customer and goods
 * going back to a vendor. `returnSideOf` leads from a document type to its goods side and on to
 * one of the two sets. The path, keys and request name steer the API client and the repository.
 * Where the sides differ in how they count or whom they permit, the set holds a function instead
 * of a value.
 */
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import type { TextKey } from '@/core/localisation/strings';
import { hasPermissionFor, mayChange, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { type GoodsSide, goodsSideOf, goodsSides } from '@/features/documents/data/GoodsSide';
import { DepositListType, ExpenseListType } from '@/features/payments/data/listTypes';
import type { AddExpenseDepositParams } from '@/features/payments/data/params';
import type { NoteType } from '../notes';
import type { BatchQuantityKey, ReturnEntry } from './returns';

/** What differs between goods that a customer sends back and goods that go back to a vendor. */
export interface ReturnSide {
  goods: GoodsSide;
  path: string;
  /**
   * Besides naming a field, this is the query key by which `ReturnApiClient` deletes a return.
   */
  codeKey: 'salesReturnCode' | 'purchaseReturnCode';
  dateKey: 'salesReturnDate' | 'purchaseReturnDate';
  linesKey: 'salesReturnItems' | 'purchaseReturnItems';
  /**
   * `ReturnRepository` calls the method of this name on `ProductApiClient`, so the two have to
   * match.
   */
  trackingRequest: 'getSalesReturnAdvTrackingData' | 'getPurchaseReturnAdvTrackingData';
  /** What a request's line tells of the quantity that had moved. */
  movedFields(quantity?: number): object;
  /**
   * A function rather than a value, so the permission is looked up when asked for and not once
   * when the module loads.
   */
  mayAdd(): boolean;
  /** How much of a batch can still go back. */
  leftOf(batch: ReturnEntry): number;
  /**
   * A list of pairs, so the order of the facts is fixed along with their labels.
   */
  batchFacts: [label: TextKey, key: BatchQuantityKey][];
  /** The two ways to settle the money afterwards. */
  noteType: NoteType;
  /**
   * Goods back from a customer are settled by an expense, goods back to a vendor by a deposit.
   */
  payment: AddExpenseDepositParams;
  /**
   * The right to create what `payment` describes, so the two have to change together.
   */
  paymentRight: string;
  texts: Record<'title' | 'createTitle' | 'moved' | 'deleteQuestion' | 'created' | 'note' | 'payment', TextKey>;
}

export const mayCreateReturns = () => hasPermissionFor(PERMISSIONS_BY_MODULE.PURCHASE_SELL_RETURN.CREATE);

/**
 * `satisfies` checks both sets against `ReturnSide` but keeps their own keys, so `returnSideOf`
 * can only index them with a side that exists.
 */
const returnSides = {
  sales: {
    goods: goodsSides.sales,
    path: 'returns/sales',
    codeKey: 'salesReturnCode',
    dateKey: 'salesReturnDate',
    linesKey: 'salesReturnItems',
    trackingRequest: 'getSalesReturnAdvTrackingData',
    // The parameter's name becomes the field's name in the request: 7 gives `{ quantityFulfilled:
    // 7 }`. Renaming it would change what is sent.
    movedFields: (quantityFulfilled) => ({ quantityFulfilled }),
    mayAdd: mayCreateReturns,
    // With 10 fulfilled and 4 already returned, 6 are left. Rounding removes the residue that
    // subtracting decimals can leave.
    leftOf: ({ batchSizeFulfilled, batchSizeReturned }) => roundQuantity(toAmount(batchSizeFulfilled) - toAmount(batchSizeReturned)),
    batchFacts: [
      ['r_fulfilled_quantity', 'batchSizeFulfilled'],
      ['r_returned_quantity', 'batchSizeReturned'],
    ],
    noteType: 'SALES',
    payment: { type: AppModules.Expense, documentType: ExpenseListType.DIRECT_EXPENSE },
    paymentRight: PERMISSIONS_BY_MODULE.EXPENSE.CREATE,
    texts: {
      title: 'r_sale_return',
      createTitle: 'r_create_sale_return',
      moved: 'r_fulfilled_quantity',
      deleteQuestion: 'r_delete_sales_return',
      created: 'r_create_sale_return_success',
      note: 'credit_notes',
      payment: 'r_direct_expense',
    },
  },
  purchase: {
    goods: goodsSides.purchase,
    path: 'returns/purchase',
    codeKey: 'purchaseReturnCode',
    dateKey: 'purchaseReturnDate',
    linesKey: 'purchaseReturnItems',
    trackingRequest: 'getPurchaseReturnAdvTrackingData',
    // The name is the request's field here too, and a vendor return also sends a fixed `value` of
    // 0.
    movedFields: (quantityReceived) => ({ quantityReceived, value: 0 }),
    // Vendor returns go by the right to change goods receipts, not by the one for creating returns
    // that customer returns use.
    mayAdd: () => mayChange('goodsReceipts'),
    // The batch already carries what is available, so nothing is subtracted. Taking off the
    // returned quantity, as the sales side does, would bring a second figure into it.
    leftOf: ({ batchSizeAvailableForReturn }) => toAmount(batchSizeAvailableForReturn),
    batchFacts: [
      ['r_received_quantity', 'batchSizeFulfilled'],
      ['r_available_quantity', 'batchSizeAvailableForReturn'],
      ['r_returned_quantity', 'batchSizeReturnedPurchase'],
    ],
    noteType: 'PURCHASE',
    payment: { type: AppModules.Deposit, documentType: DepositListType.DIRECT_PAYMENT },
    paymentRight: PERMISSIONS_BY_MODULE.DEPOSIT.CREATE,
    texts: {
      title: 'r_purchase_return',
      createTitle: 'r_create_purchase_return',
      moved: 'r_received_quantity',
      deleteQuestion: 'r_delete_purchase_return',
      created: 'r_create_purchase_return_success',
      note: 'debit_notes',
      payment: 'r_direct_deposit',
    },
  },
} satisfies Record<string, ReturnSide>;

/**
 * The keys of `returnSides` have to be the very names that `goodsSideOf` gives, since its result
 * is the index.
 */
export const returnSideOf = (type: DocumentType) => returnSides[goodsSideOf(type)];
