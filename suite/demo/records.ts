/*
 * Lists the functions that fill the demo businesses, one for each feature, and the type they
 * share. Each one gets the engines and the tenant id of every business, returns nothing and leaves
 * its results in the records, where later ones can find them. Modules such as the notes and
 * products take only the type from here, so the circle of imports is gone at run time.
 */
import type { Engines } from '../engines/engines';
import { demoAccounting } from './accounting';
import { demoBookkeeper } from './bookkeeper';
import type { Business } from './businesses';
import { demoCampaigns } from './campaigns';
import { demoClosings } from './closings';
import { demoContacts } from './contacts';
import { demoCrm } from './crm';
import { demoCrmContacts } from './crmContacts';
import { demoCrmEmail } from './crmEmail';
import { demoCustomFields } from './customFields';
import { demoDocuments } from './documents';
import { demoEditor } from './editor';
import { demoExpenseClaims } from './expenseClaims';
import { demoFixedAssets } from './fixedAssets';
import { demoManufacturing } from './manufacturing';
import { demoNotes } from './notes';
import { demoProducts } from './products';
import { demoReports } from './reports';
import { demoReturns } from './returns';
import { demoSettings } from './settings';
import { demoShipments } from './shipments';
import { demoShops } from './shops';
import { demoStaff } from './staff';
import { demoStock } from './stock';
import { demoTaxes } from './taxes';
import { demoTeam } from './team';
import { demoUnits } from './units';

/** Gives the demo businesses the records of one feature. */
export type DemoRecords = (engines: Engines, tenantIds: Record<Business, number>) => void;

/**
 * The returns, for example, look up the documents SPLIT-OUT and SPLIT-IN by number, so these must
 * exist by then. Put a new feature after everything it reads.
 */
export const demoRecords: DemoRecords[] = [
  // A line for each feature, in this order: documents are made from the contacts and products before them.
  demoTaxes,
  demoContacts,
  demoUnits,
  demoCustomFields,
  demoProducts,
  demoEditor,
  demoDocuments,
  demoNotes,
  demoReturns,
  demoBookkeeper,
  demoSettings,
  demoAccounting,
  demoReports,
  demoFixedAssets,
  demoClosings,
  demoStock,
  demoShipments,
  demoShops,
  demoTeam,
  demoStaff,
  demoExpenseClaims,
  demoCrm,
  demoCrmContacts,
  demoCrmEmail,
  demoCampaigns,
  demoManufacturing,
];
