import { documentLists, type ListDesign } from '../data/listDesigns';
import type { ListParams } from '../data/listParams';
import { DocumentListScreen } from './DocumentListScreen';

const documentListScreen =
  (design: ListDesign) =>
  ({ route }: { route: { params?: ListParams } }) => <DocumentListScreen design={design} params={route.params} />;

export const QuotationListScreen = documentListScreen(documentLists.quotation);
export const SalesOrderListScreen = documentListScreen(documentLists.salesOrder);
export const InvoiceListScreen = documentListScreen(documentLists.invoice);
export const PurchaseInvoiceListScreen = documentListScreen(documentLists.bill);
export const PurchaseOrderListScreen = documentListScreen(documentLists.purchaseOrder);
