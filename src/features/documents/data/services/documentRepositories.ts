/*
 * Pairs each type of document with its repository and picks the right one from a type known only
 * at run time. The repository classes hand their client to `DocumentRepository` and add names for
 * its calls; those for invoices and bills can also create opening invoices. The functions at the
 * end build a new repository on each call, so nothing held in one is shared with the next caller.
 */
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { forwarded } from '@/core/network/forwarded';
import type { BusinessDocument } from '../BusinessDocument';
import { isDocumentType } from '../DocumentDesign';
import type { RepositoryWithAttachments } from './AttachmentsRepository';
import { DocumentRepository } from './DocumentRepository';
import {
  InvoiceApiClient,
  InvoicesApiClient,
  OpeningInvoiceApiClient,
  PurchaseInvoiceApiClient,
  PurchaseOrderApiClient,
  QuotationApiClient,
  SalesOrderApiClient,
} from './documentClients';
import { DepositRepository, ExpenseRepository } from './MoneyRepository';

export class QuotationRepository extends DocumentRepository {
  constructor() {
    super(new QuotationApiClient());
  }

  /**
   * `getSummary` is a field of the base class, not a method. It can be read here because the base
   * constructor has finished before these fields are set.
   */
  getQuotationsList = this.getList;
  getQuotationSummary = this.getSummary;
  getQuotationIntervalSummary = this.getIntervalSummary;
}

export class SalesOrderRepository extends DocumentRepository {
  constructor() {
    super(new SalesOrderApiClient());
  }

  getSalesOrderList = this.getList;
  getSalesOrderSummary = this.getSummary;
  getSalesOrderIntervalSummary = this.getIntervalSummary;
}

export class InvoiceRepository extends DocumentRepository {
  constructor() {
    super(new InvoiceApiClient());
  }

  readonly getInvoices = forwarded(new InvoicesApiClient(), 'getInvoices');
  getInvoicesList = this.getList;
  getInvoiceIntervalSummary = this.getIntervalSummary;

  /**
   * Takes the same argument as `create` but uses a client of its own, since an opening invoice is
   * posted with other options.
   */
  createOpening({ request }: { request: BusinessDocument }) {
    return new OpeningInvoiceApiClient(AppModules.SalesInvoice).createInvoice(request);
  }
}

export class PurchaseOrderRepository extends DocumentRepository {
  constructor() {
    super(new PurchaseOrderApiClient());
  }

  getPurchaseOrdersList = this.getList;
  getPurchaseOrderIntervalSummary = this.getIntervalSummary;
}

/** Bills and expense bills. */
export class PurchaseInvoiceRepository extends DocumentRepository {
  constructor() {
    super(new PurchaseInvoiceApiClient());
  }

  getPurchaseInvoicesList = this.getList;
  getPurchaseInvoiceIntervalSummary = this.getIntervalSummary;

  createOpening({ request }: { request: BusinessDocument }) {
    // Uses the path of expense bills, although the repository's other requests follow the design
    // of product bills.
    return new OpeningInvoiceApiClient(AppModules.PurchaseInvoiceExpense).createInvoice(request);
  }
}

/**
 * Holds classes, not finished repositories. The `Record` type makes a missing document type a
 * compile error, and both kinds of bill share one class. It must stay below the classes, which
 * can't be read before their declarations have run.
 */
const repositories: Record<DocumentType, new () => DocumentRepository> = {
  [AppModules.Quotation]: QuotationRepository,
  [AppModules.SalesOrder]: SalesOrderRepository,
  [AppModules.SalesInvoice]: InvoiceRepository,
  [AppModules.PurchaseOrder]: PurchaseOrderRepository,
  [AppModules.PurchaseInvoiceProduct]: PurchaseInvoiceRepository,
  [AppModules.PurchaseInvoiceExpense]: PurchaseInvoiceRepository,
};

/**
 * A caller whose type is already known to be a `DocumentType` needn't check for undefined; one
 * with any other string must.
 */
export function getAddDocumentRepository(type: DocumentType): DocumentRepository;
export function getAddDocumentRepository(type: string): DocumentRepository | undefined;
export function getAddDocumentRepository(type: string) {
  return isDocumentType(type) ? new repositories[type]() : undefined;
}

export const getViewDocumentRepository = getAddDocumentRepository;

/** Expenses and deposits have attachments too. */
export function getDocumentAttachmentsRepository(type: string): RepositoryWithAttachments | undefined {
  // Expenses and deposits have no entry in the table above, so they are settled before it is
  // asked. A type that is unknown there too gives undefined.
  if (type === AppModules.Expense) return new ExpenseRepository();
  return type === AppModules.Deposit ? new DepositRepository() : getAddDocumentRepository(type);
}
