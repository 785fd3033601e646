/*
 * Asks the invoice client for the product sales report; two methods fix the type of report and
 * leave the tenure, a month or a year, to the caller.
 */
import { InvoiceApiClient } from '@/features/documents/data/services/documentClients';

export const ZelkSalesReportTenure = { MONTH: 'MONTH', YEAR: 'YEAR' } as const;
/**
 * The type shares its name with the object, so one import serves as both.
 */
export type ZelkSalesReportTenure = keyof typeof ZelkSalesReportTenure;

export const ZelkSalesReportTenureType = { SALES: 'SALES', VOLUME: 'VOLUME' } as const;

/** What has sold best, by amount and by quantity. */
export class ProductReportRepository {
  private readonly client = new InvoiceApiClient();

  getProductSalesReportSales(tenure: ZelkSalesReportTenure) {
    return this.client.getProductSalesReport(ZelkSalesReportTenureType.SALES, tenure);
  }

  getProductSalesReportVolume(tenure: ZelkSalesReportTenure) {
    return this.client.getProductSalesReport(ZelkSalesReportTenureType.VOLUME, tenure);
  }
}
