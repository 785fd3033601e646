/*
 * Asks for a period's product sales and volumes in two separate loads and hands the rows of each
 * to its own method of the view.
 */
import { Presenter } from '@/core/screen/Presenter';
import type { ProductSales } from '@/features/documents/data/services/documentClients';
import { ProductReportRepository, type ZelkSalesReportTenure } from '../data/ProductReportRepository';

interface ReportView {
  displayZelkProductSalesReport(rows: ProductSales[]): void;
  displayZelkProductVolumeReport(rows: ProductSales[]): void;
}

export class ProductReportPresenter extends Presenter<ReportView> {
  private readonly repository = new ProductReportRepository();

  /** Each card fills as its own answer arrives, and stays usable without the other's. */
  getProductReport(tenure: ZelkSalesReportTenure) {
    // The view's method goes in as a bare reference, so whoever implements it should not count on
    // `this`.
    this.load(() => this.repository.getProductSalesReportSales(tenure), this.view.displayZelkProductSalesReport, { loader: 'never' });
    this.load(() => this.repository.getProductSalesReportVolume(tenure), this.view.displayZelkProductVolumeReport, { loader: 'never' });
  }
}
