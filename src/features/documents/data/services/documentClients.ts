/*
 * Gives each type of document a client of its own by handing its design to `DocumentApiClient`,
 * which does the work. Most members are further names for inherited methods; the rest are requests
 * that one type needs in another form. Two smaller clients stand apart from that base, one for
 * free reads below `invoices` and one for posting opening invoices.
 */
import { AppModules } from '@/core/constants/AppModules';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { BusinessDocument } from '../BusinessDocument';
import { documentDesigns } from '../DocumentDesign';
import { DocumentApiClient } from './DocumentApiClient';

/** A best-selling product: what it brought in, or how much of it was sold. */
export interface ProductSales {
  name: string;
  sale?: number;
  volume?: number;
}

export class QuotationApiClient extends DocumentApiClient {
  constructor() {
    super(documentDesigns[AppModules.Quotation]);
  }

  /**
   * These fields are set once the base constructor is done and hold the inherited methods
   * themselves. They rely on `this`, so they must be called on the client and not passed around
   * bare.
   */
  createQuotation = this.create;
  updateQuotation = this.update;
  deleteQuotation = this.delete;
  getQuotationsList = this.getList;
  getQuotationSummary = this.getSummary;
  getQuotationIntervalSummary = this.getIntervalSummary;

  /**
   * Looks the quotation up by code where the base method goes by id. The `%3D` is an encoded
   * equals sign, which keeps the condition together as the value of `query`: the code Q1 gives
   * `?query=quotationCode%3DQ1`.
   */
  getDocument(code: string) {
    return this.get<unknown>(`?query=quotationCode%3D${code}`, { countryPrefix: true });
  }

  /**
   * Names its path outright, so the design's `deleteAt` isn't used here. The order and invoice
   * clients do use it, through the plain second name.
   */
  deleteFulfilmentRecord(suffix: string) {
    return this.deleteGoodsRecord(suffix, 'sales/fulfillments/quotation');
  }
}

export class SalesOrderApiClient extends DocumentApiClient {
  constructor() {
    super(documentDesigns[AppModules.SalesOrder]);
  }

  createSalesOrder = this.create;
  updateSalesOrder = this.update;
  deleteSalesOrder = this.delete;
  getSalesOrdersList = this.getList;
  getSalesOrderSummary = this.getSummary;
  getSalesOrderIntervalSummary = this.getIntervalSummary;
  deleteFulfilmentRecord = this.deleteGoodsRecord;

  /**
   * By code as for quotations, but the field is spelled with a capital S here.
   */
  getDocument(code: string) {
    return this.get<unknown>(`?query=SalesOrderCode%3D${code}`, { countryPrefix: true });
  }
}

/**
 * Second names for the same two classes, so a change to either class shows under both.
 */
export { QuotationApiClient as QuotationDetailApiClient, SalesOrderApiClient as SalesOrderDetailApiClient };

export class InvoiceApiClient extends DocumentApiClient {
  constructor() {
    super(documentDesigns[AppModules.SalesInvoice]);
  }

  createSalesInvoice = this.create;
  updateInvoice = this.update;
  deleteInvoice = this.delete;
  getInvoicesList = this.getList;
  getInvoiceSummary = this.getSummary;
  getInvoiceIntervalSummary = this.getIntervalSummary;
  deleteFulfilmentRecord = this.deleteGoodsRecord;

  getLinkedQuotation(quotationCode: string) {
    // `getLinked` puts the code right behind this part, so the closing slash is needed: Q1 gives
    // `/linked-quotation/Q1`.
    return this.getLinked('/linked-quotation/', quotationCode);
  }

  getProductSalesReport(measure: 'SALES' | 'VOLUME', tenure: 'MONTH' | 'YEAR') {
    return this.get<ProductSales[]>(`/report/top-products?measure=${measure}&tenure=${tenure}`, { countryPrefix: true, list: true });
  }
}

export class PurchaseOrderApiClient extends DocumentApiClient {
  constructor() {
    super(documentDesigns[AppModules.PurchaseOrder]);
  }

  createPurchaseOrder = this.create;
  updateOrder = this.update;
  deletePurchaseOrder = this.delete;
  getPurchaseOrdersList = this.getList;
  getPurchaseOrderIntervalSummary = this.getIntervalSummary;

  deleteReceivedGoodsRecord(suffix: string) {
    return this.deleteGoodsRecord(suffix, 'orders/purchase/receipt/order');
  }
}

/** Bills and expense bills. */
export class PurchaseInvoiceApiClient extends DocumentApiClient {
  constructor() {
    // Both kinds of bill go through the design of product bills, including its path and cache
    // names.
    super(documentDesigns[AppModules.PurchaseInvoiceProduct]);
  }

  createPurchaseInvoice = this.create;
  updateInvoice = this.update;
  deleteInvoice = this.delete;
  getPurchaseInvoicesList = this.getList;
  getPurchaseInvoiceIntervalSummary = this.getIntervalSummary;
  deleteReceivedGoodsRecord = this.deleteGoodsRecord;

  getLinkedOrder(orderCode: string) {
    return this.getLinked('/linked-order/', orderCode);
  }
}

export class InvoicesApiClient extends BaseApiClient {
  getPath() {
    return 'invoices';
  }

  getInvoices(relativePart: string) {
    return this.get<unknown>(relativePart);
  }
}

/** Invoices that were open when the books began. */
export class OpeningInvoiceApiClient extends BaseApiClient {
  /**
   * The type allows just these two, and it serves only to find the path.
   */
  constructor(private readonly type: typeof AppModules.SalesInvoice | typeof AppModules.PurchaseInvoiceExpense) {
    super();
  }

  getPath() {
    return documentDesigns[this.type].path;
  }

  createInvoice(invoice: BusinessDocument) {
    // Goes out without the country prefix and names "content" as its field, unlike `create` of
    // `DocumentApiClient`.
    return this.post<BusinessDocument>('', invoice, { field: 'content' });
  }
}
