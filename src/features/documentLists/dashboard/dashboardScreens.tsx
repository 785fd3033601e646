import { DocumentDashboardScreen } from './DocumentDashboardScreen';
import { type DashboardDesign, documentDashboards } from './dashboardDesigns';

const dashboardScreen = (design: DashboardDesign) => () => <DocumentDashboardScreen design={design} />;

export const QuotationDashBoardScreen = dashboardScreen(documentDashboards.quotation);
export const InvoiceDashBoardScreen = dashboardScreen(documentDashboards.invoice);
export const PurchaseInvoiceDashBoardScreen = dashboardScreen(documentDashboards.bill);
export const PurchaseOrderDashBoardScreen = dashboardScreen(documentDashboards.purchaseOrder);
