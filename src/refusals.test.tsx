import '@/component/dragged/dragged';
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { closingsOf } from '@/../suite/engines/closings';
import { type DocumentKindName, documentKinds, linesOf } from '@/../suite/engines/documentKinds';
import { type Document, Documents } from '@/../suite/engines/documents';
import { goodsSideOf } from '@/../suite/engines/goodsShares';
import { Ledger } from '@/../suite/engines/ledger';
import { Products } from '@/../suite/engines/products';
import { found } from '@/../suite/engines/refusal';
import { Returns } from '@/../suite/engines/returns';
import { warehousesOf } from '@/../suite/engines/warehouses';
import { answer, back, choice, comesToShow, type as enterText, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { openRoute } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getViewDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { getViewDataProvider } from '@/features/documentViewer/data/ViewDataProvider';
import { documentViewerScreens } from '@/features/documentViewer/routes';
import { goodsFormScreens } from '@/features/fulfilment/routes';
import { stockFormScreens } from '@/features/inventory/routes';
import { goodsRecordScreens } from '@/features/notes/routes';
import type { Product } from '@/features/product/data/Product';
import { closingScreens } from '@/features/reports/routes';

const { suite } = useSuite();
const open = await opener({
  ...documentViewerScreens,
  ...documentEditorScreens,
  ...goodsFormScreens,
  ...stockFormScreens,
  ...goodsRecordScreens,
  ...closingScreens,
});

const second = 'Bengaluru Store Room';
const choose = (row: string, option: string) => tap(`${row}SelectTextAction`, choice(option));
const settled = () => waitFor(() => expect(screen.queryByTestId(/loaderView/i)).toBeNull());
const refreshed = vi.fn();

/** Ten pieces of a product, and what colleagues do with it while the app shows how it stood before. */
async function beginning(warehouseCode: string) {
  await signIn(suite, 'india');
  const { records } = suite;
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const documents = new Documents(records, tenantId);
  const inventory = { openingQuantity: 10, openingValuation: 50, warehouseCode };
  const product = new Products(records, tenantId).create({ name: 'Kettle', type: 'TRACKED', purchasePrice: 5, inventory });
  const partners = { contactCode: documents.of('SALES_INVOICE')[0]?.contactCode, vendorCode: documents.of('PURCHASE_ORDER')[0]?.vendorCode };
  const line = { productCode: product.productId, productName: 'Kettle', productType: 'TRACKED', productQuantity: 10, uomQuantity: 10, unitPrice: 5 };

  /** A document over the ten pieces. */
  function write(kind: DocumentKindName, source?: Document) {
    const { linesKey, isSale, currencyKey, dateKey, dueDateKey } = documentKinds[kind];
    const linkedDocuments = source && [{ documentType: source.documentType, documentCode: source.code }];
    const lines = [{ ...line, [isSale ? 'linkedQuoteItem' : 'linkedOrderItem']: source && linesOf(source)[0]?.id }];
    const head = { ...partners, ...(!isSale && { contactCode: partners.vendorCode }), [dateKey]: '01-12-2025', [dueDateKey]: '01-12-2035' };
    return documents.create(kind, { ...head, [currencyKey]: 'INR', exchangeRate: 1, [linesKey]: lines, linkedDocuments });
  }

  function move(document: Document, quantity: number) {
    const moved = { ...documents.goods.lineFor(document, found(linesOf(document)[0]), quantity), warehouseCode };
    return documents.goods.add(document, { [goodsSideOf(document).linesKey]: [moved] });
  }

  return {
    tenantId,
    documents,
    product,
    write,
    move,
    deactivate: (name: string) => Object.assign(found(warehousesOf(records, tenantId).rows.find((row) => row.name === name)), { active: false }),
    reserve: (quantity: number) => new Ledger(records, tenantId).reserve(product.productId, warehouseCode, quantity),
  };
}
type Beginning = Awaited<ReturnType<typeof beginning>>;

interface Step {
  /** Saves, or deletes. */
  send(): Promise<unknown>;
  /** What a colleague does before. */
  colleague(): unknown;
  /** What the app shows then, besides the message. */
  renewed(): unknown;
}

async function view(type: DocumentType, { code }: Document, ...targets: string[]) {
  open('ViewDocumentScreen', { type, code });
  await tap(...targets);
  await returnsTo('AddDocumentScreen');
  await screen.findByText('Save');
  await settled();
  await enterText('Memo', 'By truck');
}

async function goodsForm(type: DocumentType, { code }: Document) {
  const { data } = await getViewDocumentRepository(type).getDocumentData(code);
  const receivedFRGRequest = getViewDataProvider(type).getFRGRequestDetails(data as BusinessDocument);
  open('FRGEntryForm', { isTypeFulfill: type === SalesInvoice, receivedFRGRequest, callbackPayment: refreshed });
  await enterText('quantity', '8');
}

async function records(documentType: DocumentType, { code }: Document) {
  open('FRGListScreen', { documentType, documentCode: code, onUpdate: refreshed });
  await screen.findByTestId('delete');
}

const save = () => tapAgain(rightButton);
const remove = async () => {
  await tap('delete');
  await answer('Delete this record?', 'Yes');
};
/** The viewer behind the editor. */
const viewerShows = (target: string, text: string) => async () => {
  await tap(back);
  await answer('discard your changes', 'Yes');
  await comesToShow(target, text);
};
const { PurchaseOrder, PurchaseInvoiceProduct: Bill, SalesInvoice } = AppModules;

test.each<[string, RegExp, Record<string, string>, (begun: Beginning) => Promise<Step>]>([
  [
    'a second bill for an order that is billed in full',
    /has already been billed/,
    { Memo: 'By truck' },
    async ({ write }) => {
      const order = write('PURCHASE_ORDER');
      await view(PurchaseOrder, order, 'purchaseOrderViewDocumentAction', choice('Bill only'));
      const renewed = viewerShows('purchaseOrderViewStatusText', 'Billed');
      return { colleague: () => write('PURCHASE_INVOICE', order), send: () => tap(rightButton, 'documentButtonAction'), renewed };
    },
  ],
  [
    'less in an order than has been received of it',
    /10 of Kettle were received already/,
    { Memo: 'By truck' },
    async ({ write, move }) => {
      const order = write('PURCHASE_ORDER');
      await view(PurchaseOrder, order, 'purchaseOrderViewActionsHeaderRightButtonAction');
      await tap('documentItemClick');
      await returnsTo('AddProductScreen');
      await enterText('textInputViewAddProductQuantity', '4');
      await tap('addProductScreenActionsHeaderRightButtonAction');
      await returnsTo('AddDocumentScreen');
      return { colleague: () => move(order, 10), send: save, renewed: viewerShows('purchaseOrderViewFRGStatusText', 'Received') };
    },
  ],
  [
    'the deletion of a receipt that a bill repeats from its order',
    /belongs to/,
    {},
    async ({ write, move }) => {
      const order = write('PURCHASE_ORDER');
      move(order, 4);
      await records(Bill, write('PURCHASE_INVOICE', order));
      return { colleague: () => move(order, 2), send: remove, renewed: () => waitFor(() => expect(screen.getAllByTestId('delete')).toHaveLength(2)) };
    },
  ],
  [
    'the deletion of a delivery of which something was returned',
    /Delete the return first/,
    {},
    async ({ write, move, tenantId, product }) => {
      const invoice = write('SALES_INVOICE');
      move(invoice, 4);
      await records(SalesInvoice, invoice);
      const salesReturnItems = [{ productCode: product.productId, quantityToReturn: 1 }];
      const colleague = () => new Returns(suite.records, tenantId, 'sales').add(invoice, { salesReturnItems });
      return { colleague, send: remove, renewed: () => screen.findByTestId('delete') };
    },
  ],
  [
    'the transfer of what is reserved',
    /Only 3 .* 6 are reserved/,
    { textInputViewStockQuantity0: '5', textInputViewStockNotes: 'For the fair' },
    async ({ product, write, move, reserve }) => {
      open('SaveStockTransfer', { items: [product as unknown as Product] });
      await isAt('SaveStockTransfer');
      await choose('stockDestination', 'Kozhikode Kiosk');
      await enterText('textInputViewStockNotes', 'For the fair');
      await enterText('textInputViewStockQuantity0', '5');
      const colleague = () => [move(write('SALES_INVOICE'), 1), reserve(6)];
      return { colleague, send: save, renewed: () => comesToShow('stockLine0System', '3') };
    },
  ],
  [
    'the transfer to a warehouse that a colleague has deactivated',
    /has been deactivated/,
    { textInputViewStockQuantity0: '5' },
    async ({ product, deactivate }) => {
      open('SaveStockTransfer', { items: [product as unknown as Product] });
      await isAt('SaveStockTransfer');
      await choose('stockDestination', 'Kozhikode Kiosk');
      await enterText('textInputViewStockNotes', 'For the fair');
      await enterText('textInputViewStockQuantity0', '5');
      return { colleague: () => deactivate('Kozhikode Kiosk'), send: save, renewed: () => isAt('SaveStockTransfer') };
    },
  ],
  [
    'the receipt in a warehouse that a colleague has deactivated',
    /has been deactivated/,
    { quantity: '8' },
    async ({ write, deactivate }) => {
      await goodsForm(PurchaseOrder, write('PURCHASE_ORDER'));
      return { colleague: () => deactivate('Primary Warehouse'), send: save, renewed: () => isAt('FRGEntryForm') };
    },
  ],
  [
    'the removal of what is reserved',
    /Only 3 .* 6 are reserved/,
    { textInputViewStockQuantity0: '5' },
    async ({ product: { productId }, write, move, reserve }) => {
      open('SaveStockAdjustment', {});
      await isAt('SaveStockAdjustment');
      await choose('stockWarehouse', second);
      await choose('stockType', 'Stock out');
      await tap('stockAddLine', 'stockLine0ProductToggle', `stockLine0Product_${productId}`);
      await enterText('textInputViewStockQuantity0', '5');
      const colleague = () => [move(write('SALES_INVOICE'), 1), reserve(6)];
      return { colleague, send: save, renewed: () => comesToShow('stockLine0System', '3') };
    },
  ],
  [
    'the delivery of what is reserved',
    /Only 4 .* 6 are reserved/,
    { quantity: '8' },
    async ({ write, reserve }) => {
      await goodsForm(SalesInvoice, write('SALES_INVOICE'));
      return { colleague: () => reserve(6), send: save, renewed: () => comesToShow('required', 'Required: 10') };
    },
  ],
  [
    'the delivery of what a colleague has ordered from a vendor',
    /another way/,
    { quantity: '8' },
    async ({ write }) => {
      const invoice = write('SALES_INVOICE');
      await goodsForm(SalesInvoice, invoice);
      return { colleague: () => Object.assign(invoice, { fulfillmentType: 'DROP_SHIP' }), send: save, renewed: () => isAt('FRGEntryForm') };
    },
  ],
  [
    'the delivery of what a colleague has delivered',
    /goods have already been moved/,
    { quantity: '8' },
    async ({ write, move }) => {
      const invoice = write('SALES_INVOICE');
      await goodsForm(SalesInvoice, invoice);
      return { colleague: () => move(invoice, 4), send: save, renewed: () => comesToShow('required', 'Required: 6') };
    },
  ],
])('%s is refused: the app says so, keeps what was typed, and shows how it stands', async (what, message, kept, enter) => {
  refreshed.mockClear();
  const { send, colleague, renewed } = await enter(await beginning(what.startsWith('the delivery') ? 'WH-1' : 'WH-2'));
  colleague();
  await send();
  await answer(message);
  for (const [field, text] of Object.entries(kept)) expect(shown(field)).toBe(text);
  await renewed();
});

test('a month that a colleague has closed is not closed again, and the list shows that closing', async () => {
  await signIn(suite, 'unitedKingdom');
  open('FinancialYearLogScreen');
  await settled();
  act(() => openRoute('ClosePeriodScreen', { refreshData: refreshed }));
  await enterText('textInputViewClosingName', 'March');
  await tap('periodDateSelectTextAction', 'monthPickerMonth_3');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const [closings, year] = [closingsOf(suite.records, tenantId), new Date().getFullYear()];
  closings.rows = [];
  closings.add({ name: 'Spring', fromDate: `${year}-03-01`, toDate: `${year}-05-31` });
  await tap(rightButton);
  await answer('"Spring" has closed some of these days already.');
  expect(shown('textInputViewClosingName')).toBe('March');
  await tap(back);
  await answer('discard your changes', 'Yes');
  await screen.findByText('Spring');
});
