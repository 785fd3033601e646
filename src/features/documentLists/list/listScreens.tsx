/*
 * Makes a screen component for each of five document types by binding its design to the one shared
 * list screen.
 */
import { AppModules } from '@/core/constants/AppModules';
import { documentLists, type ListDesign } from '../data/listDesigns';
import type { ListParams } from '../data/listParams';
import { DocumentListScreen } from './DocumentListScreen';

/**
 * Called while the module loads, not during a render: a component made anew at each render would
 * be a new type to React, which would then throw away the screen's state.
 */
const documentListScreen =
  (design: ListDesign) =>
  ({ route }: { route: { params?: ListParams } }) => <DocumentListScreen design={design} params={route.params} />;

/**
 * The routes pick these exports by name, so a renamed one has to be renamed there too.
 */
export const QuotationListScreen = documentListScreen(documentLists[AppModules.Quotation]);
export const SalesOrderListScreen = documentListScreen(documentLists[AppModules.SalesOrder]);
export const InvoiceListScreen = documentListScreen(documentLists[AppModules.SalesInvoice]);
export const PurchaseInvoiceListScreen = documentListScreen(documentLists[AppModules.PurchaseInvoiceProduct]);
export const PurchaseOrderListScreen = documentListScreen(documentLists[AppModules.PurchaseOrder]);
