/*
 * Binds the shared dashboard screen to the design of each type that has one.
 */
import { AppModules } from '@/core/constants/AppModules';
import { DocumentDashboardScreen } from './DocumentDashboardScreen';
import { type DashboardDesign, documentDashboards } from './dashboardDesigns';

/**
 * Call it at module level: each call yields a new component, and one made during a render would
 * lose its state at the next.
 */
const dashboardScreen = (design: DashboardDesign) => () => <DocumentDashboardScreen design={design} />;

export const QuotationDashBoardScreen = dashboardScreen(documentDashboards[AppModules.Quotation]);
export const InvoiceDashBoardScreen = dashboardScreen(documentDashboards[AppModules.SalesInvoice]);
export const PurchaseInvoiceDashBoardScreen = dashboardScreen(documentDashboards[AppModules.PurchaseInvoiceProduct]);
export const PurchaseOrderDashBoardScreen = dashboardScreen(documentDashboards[AppModules.PurchaseOrder]);
