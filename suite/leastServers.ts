/*
 * Narrows the suite to what its tables of promises name, once `playsLeast` is set. `keepPromises`
 * runs before a service: it refuses some requests outright and rewrites the address of each GET
 * that it lets through, so that the service behind it sees no more than the promised search,
 * conditions and page length. `promisedCells` does the like for the cells of a draft. Requests are
 * matched by the route's pattern, not by the address asked for, so the tables must spell a path as
 * its route does.
 */
import type { Next } from 'hono';
import { matchedRoutes } from 'hono/route';
import type { ApiContext } from './api';
import type { Engines } from './engines/engines';
import { readConditions } from './engines/query';
import { Refusal } from './engines/refusal';
import type { Fields } from './engines/store';
import type { Table } from './engines/tables';

// The real servers have promised less than this stand-in does. The app may gain by the rest, and must not need it.

/** Answered here, promised to nobody. */
const unpromised = ['GET /v1/expenses/:id'];

/** Promised to firms of bookkeepers alone. */
const forBookkeepers = ['GET /v1/tenants/bookkeeper/client-tenants', 'GET /v1/tenants/bookkeeper/team-user-detail'];

/** Lists of which only the first page was promised. */
const firstPageOnly = [
  'POST /v1/crm/core/table/:table/paged-record',
  'GET /v1/inventories/advanced-tracking/search',
  'GET /v1/shipping/zelkora/direct/orders',
  'GET /v1/shipping/zelkora/pps/orders',
];

/** What a draft's row keeps besides the columns of its table. */
const namedDraftCells = ['documentType', 'approvalStatus', 'multiApprovalDetails', 'documentCode'];

/**
 * No limit is greater than this, so such a list is not cut.
 */
const anyLength = Number.POSITIVE_INFINITY;

/** The longest page that was promised of each list, and what narrows it: a search text, and the conditions of its query. All others are ignored. */
const lists: Record<string, [longest: number, narrowedBy?: string]> = {
  '/fixed-assets/v1/asset-integration': [10, 'search'],
  '/fixed-assets/v1/asset-integration/depreciation-schedule': [10],
  '/fixed-assets/v1/asset-integration/group': [500, 'search name='],
  '/v1/account': [1000, 'name= code= status='],
  '/v1/account/bankaccounts': [1000, 'status='],
  '/v1/account/group': [1000, 'name='],
  '/v1/contacts': [1000, 'search status='],
  '/v1/contacts/businessunits': [anyLength, 'search'],
  '/v1/contacts/paymentTerms': [1000, 'id='],
  '/v1/contacts/tds-deductee': [anyLength, 'search status='],
  '/v1/contacts/tds-rate': [anyLength, 'search status='],
  '/v1/crm/activities': [1000, 'activityType= contact_id= date< date> deal_id= is_status= start>='],
  '/v1/crm/contacts': [1000],
  '/v1/crm/deals': [10],
  '/v1/crm/emails': [1000, 'deal_id='],
  '/v1/crm/emails/log': [1000, 'deal_id= id='],
  '/v1/crm/emails/thread': [1000, 'deal_id= thread_id='],
  '/v1/dimension': [1000, 'appName= module= status='],
  '/v1/eleave/management/leaves': [10],
  '/v1/expenses': [10_000],
  '/v1/inventories/advanced-tracking/search': [100, 'productVariantCode='],
  '/v1/inventories/pick-list': [1000, 'createdAt<= createdAt>= picklistStatus= warehouse.name='],
  '/v1/inventories/ship-list': [10, 'search documentType= shipByDate<= shipByDate>= status= warehouse.name='],
  '/v1/inventories/warehouses/search': [500, 'active='],
  '/v1/invoices/purchase': [
    10_000,
    'search contactCode= currency= draft= dueAmount<= dueAmount> paymentStatus= purchaseInvoiceDate<= purchaseInvoiceDate>= purchaseInvoiceDueDate< purchaseInvoiceDueDate>= receiptStatus= recurring=',
  ],
  '/v1/invoices/sales': [
    10_000,
    'search contactCode= currency= draft= dueAmount<= dueAmount> fulfillmentStatus= paymentStatus= recurring= salesInvoiceDate<= salesInvoiceDate>= salesInvoiceDueDate< salesInvoiceDueDate<= salesInvoiceDueDate>=',
  ],
  '/v1/invoices/salesorder': [10, 'search SalesOrderCode= fulfillmentStatus= salesOrderDate<= salesOrderDate>= salesOrderDueDate< salesOrderDueDate>= status='],
  '/v1/journal': [20, 'jeCode~ jeDate<= jeDate>='],
  '/v1/mrp/jobcard/search': [500, 'search documentSequenceCode= jobCardCode= operatorId='],
  '/v1/mrp/master/workstation/search': [100, 'search'],
  '/v1/mrp/operation/search': [100, 'search'],
  '/v1/mrp/operator/search': [100, 'search'],
  '/v1/mrp/workorder/search': [150, 'search'],
  '/v1/multicurrency/getCurrencyConfigurations': [1000, 'currencyStatus='],
  '/v1/notes/credit': [10, 'amountDue> cnDate<= cnDate>= contactCode= currency='],
  '/v1/notes/debit': [10, 'amountDue> contactCode= currency= dnDate<= dnDate>='],
  '/v1/orders/purchase': [10, 'search billed= documentDate<= documentDate>= draft= pendingReceipt= receiptStatus= recurring='],
  '/v1/payments/make': [1, 'search code='],
  '/v1/payments/make/expenses': [10, 'search amountDue> code= contactCode= currency= documentDate<= documentDate>='],
  '/v1/payments/receive': [1, 'code='],
  '/v1/payments/receive/deposits': [10, 'search amountDue> code= contactCode= currency= documentDate<= documentDate>='],
  '/v1/people/attendance': [20, 'clockIn< clockIn>'],
  '/v1/people/attendance/self': [1, 'clockIn='],
  '/v1/products': [1000, 'search active= hasVariants= pid= type! type='],
  '/v1/products/barcode-generate': [anyLength, 'search'],
  '/v1/products/hsn': [1000, 'search'],
  '/v1/products/sac': [1000, 'search'],
  '/v1/products/service': [1000, 'search'],
  '/v1/products/tariff': [1000, 'search'],
  '/v1/products/tds-nature-of-payment': [1000, 'search status='],
  '/v1/quotations': [10, 'search documentDate<= documentDate>= fulfillmentStatus= quotationCode= recurring= status= validTillDate< validTillDate>='],
  '/v1/reports/document/sales/details': [20, 'contactName= documentDate<= documentDate>= fulfillmentType= shipByDate<= shipByDate>='],
  '/v1/reports/fyclosinglog': [10, 'search'],
  '/v1/stock/products/brief': [anyLength, 'search'],
  '/v1/stock/stockAdjustments/search': [10],
  '/v1/stock/stockAdjustmentsAudit/search': [10],
  '/v1/stock/stockTransfers/search': [10],
  '/v1/tax-calc/tax-agency': [10, 'search'],
  '/v1/taxes': [1000, 'search status= taxEffectiveDate= type!'],
  '/v1/taxes/standardwht': [1000, 'search'],
  '/v1/users/userinfo': [100, 'search'],
};

/** All that is named here, as "GET /v1/…". */
export const namedRequests = [...unpromised, ...forBookkeepers, ...firstPageOnly, ...Object.keys(lists).map((path) => `GET ${path}`)];

/**
 * Brings a route to the spelling of the tables: "/api/v1/expenses/:id{[0-9]+}" becomes
 * "/v1/expenses/:id".
 */
const withoutPatterns = (path: string) => path.replace(/^\/api/, '').replace(/\{[^/]*\}/g, '');

/** What stands before the services once `playLeast` was called. */
export function keepPromises({ playsLeast, organisations }: Engines, c: ApiContext, next: Next) {
  // The matched routes include middleware, which Hono registers under the method "ALL". Comparing
  // methods passes over these and finds the route of the request itself.
  const route = matchedRoutes(c).find(({ method }) => method === c.req.method);
  // Until `playLeast` is called, requests go through untouched.
  if (!playsLeast || !route) return next();
  const path = withoutPatterns(route.path);
  const request = `${route.method} ${path}`;
  if (unpromised.includes(request)) throw new Refusal(405, 'This cannot be asked.');
  // The organisation is looked up after the request has matched, so other requests do not depend
  // on it here.
  if (forBookkeepers.includes(request) && !organisations.get(c.var.caller.tenantId).isBookkeeper) throw new Refusal(403, 'This is for bookkeepers.');
  // `page` counts from 0 and `pageNo` from 1. Whichever is missing stands for the first page, so a
  // request without either passes.
  const { page = '0', pageNo = '1' } = c.req.query();
  if (firstPageOnly.includes(request) && (page !== '0' || pageNo !== '1')) throw new Refusal(404, 'There is no such page.');
  // The address of a request cannot be changed, so a new one takes its place, with the old
  // headers. This is done for GET alone, which has no body to lose. It must happen before `next`,
  // as the services read their query from it.
  if (route.method === 'GET') c.req.raw = new Request(promisedPart(c.req.url, path), { headers: c.req.raw.headers });
  return next();
}

function promisedPart(address: string, path: string) {
  // A path that is not listed keeps its limit, but loses its search text and all its conditions.
  const [longest, narrowedBy = ''] = lists[path] ?? [anyLength];
  const promised = narrowedBy.split(' ');
  const url = new URL(address);
  // A live view of the address: what is set or deleted here shows in the `url` that is returned.
  const { searchParams } = url;
  // A limit of 50 for journals becomes 20. A missing limit reads as 0 and one that is no number as
  // NaN; neither is greater, so both stay as they are and the service decides.
  if (Number(searchParams.get('limit')) > longest) searchParams.set('limit', String(longest));
  if (!promised.includes('search')) searchParams.delete('search');
  // A list may get its conditions under either name, so both are filtered alike.
  for (const key of ['query', 'filter']) {
    const conditions = readConditions(searchParams.get(key)?.replace(/^\?/, ''));
    // Name and operator must match together: journals promise "jeDate<=", so "jeDate<" is dropped
    // although the name is known.
    const kept = conditions.filter(({ name, operator }) => promised.includes(name + operator));
    // Written anew only when something was dropped. For credit notes "code=CN-1,currency=EUR"
    // becomes "currency=EUR". If nothing is kept, the parameter stays with an empty text, and the
    // list comes back unfiltered instead of being refused.
    if (kept.length < conditions.length) searchParams.set(key, kept.map(({ name, operator, value }) => name + operator + value).join(','));
  }
  return url;
}

/**
 * Drops the cells of a draft that its table does not know, without an error. Other tables get
 * their cells back as the same object.
 */
export function promisedCells({ objectType, columnsMetaData }: Table['configuration'], cells: Fields): Fields {
  // Cells are keyed by the id of their column, not by its `columnCode`, so the ids are what counts
  // here.
  const known = [...columnsMetaData.map(({ id }) => id), ...namedDraftCells];
  return objectType === 'DRAFT' ? Object.fromEntries(Object.entries(cells).filter(([name]) => known.includes(name))) : cells;
}
