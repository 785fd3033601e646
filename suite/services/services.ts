/*
 * Gathers the services of the suite into one ordered array. Each service is a function that
 * registers its routes when it is called with the api and the engines, so importing one has no
 * effect on the routes until it stands in the array. The imports are sorted by path, but the array
 * isn't, and its order carries meaning.
 */
import type { Service } from '../api';
import { accountService } from './account';
import { accountingService } from './accounting';
import { authService } from './auth';
import { bookkeeperService } from './bookkeeper';
import { campaignsService } from './campaigns';
import { closingsService } from './closings';
import { contactsService } from './contacts';
import { coreService } from './core';
import { crmService } from './crm';
import { crmContactsService } from './crmContacts';
import { crmEmailService } from './crmEmail';
import { currenciesService } from './currencies';
import { customFieldsService } from './customFields';
import { documentsService } from './documents';
import { expenseClaimsService } from './expenseClaims';
import { fixedAssetsService } from './fixedAssets';
import { goodsRecordsService } from './goodsRecords';
import { journalsService } from './journals';
import { landingService } from './landing';
import { leaveService } from './leave';
import { manufacturingService } from './manufacturing';
import { notesService } from './notes';
import { organisationService } from './organisation';
import { paymentsService } from './payments';
import { peopleService } from './people';
import { pickPackShipService } from './pickPackShip';
import { productCodesService } from './productCodes';
import { productsService } from './products';
import { reportsService } from './reports';
import { returnsService } from './returns';
import { scannerService } from './scanner';
import { sequenceFormatsService } from './sequenceFormats';
import { shipmentsService } from './shipments';
import { shopService } from './shop';
import { stockService } from './stock';
import { tablesService } from './tables';
import { taxAgenciesService } from './taxAgencies';
import { taxCalculationService } from './taxCalculation';
import { taxesService } from './taxes';
import { tcsService } from './tcs';
import { teamService } from './team';
import { templatesService } from './templates';
import { unitsService } from './units';
import { warehousesService } from './warehouses';

/**
 * A new service needs both an import and a place here. Before moving one, compare its paths with
 * those of its neighbours: reportsService and scannerService, for example, answer fixed paths
 * under "/v1/invoices/", and a service placed before them with a pattern such as
 * "/v1/invoices/:id" could take their requests. The same care is due where two services share a
 * prefix, as productsService and productCodesService do with "/v1/products/". Those two don't
 * collide, since the one pattern there for a bare id accepts digits only.
 */
export const services: Service[] = [
  // In this order: of two requests that a path fits, the first one answers.
  coreService,
  authService,
  accountService,
  teamService,
  landingService,
  peopleService,
  leaveService,
  bookkeeperService,
  organisationService,
  taxCalculationService,
  taxesService,
  contactsService,
  reportsService,
  closingsService,
  fixedAssetsService,
  accountingService,
  journalsService,
  tcsService,
  goodsRecordsService,
  scannerService,
  documentsService,
  paymentsService,
  notesService,
  returnsService,
  shopService,
  tablesService,
  templatesService,
  unitsService,
  currenciesService,
  sequenceFormatsService,
  customFieldsService,
  productsService,
  productCodesService,
  warehousesService,
  pickPackShipService,
  stockService,
  shipmentsService,
  taxAgenciesService,
  expenseClaimsService,
  crmEmailService,
  crmService,
  crmContactsService,
  campaignsService,
  manufacturingService,
];
