import type { Seed } from '../engines/engines';
import { seedContacts } from './contacts';
import { seedCrm } from './crm';
import { seedProducts } from './products';
import { seedSequenceFormats } from './sequenceFormats';
import { seedStaff } from './staff';
import { seedTaxes } from './taxes';
import { seedUnits } from './units';

export const seeds: Seed[] = [
  // What every organisation starts with, a line for each feature, in this order.
  seedTaxes,
  seedContacts,
  seedUnits,
  seedSequenceFormats,
  seedStaff,
  seedProducts,
  seedCrm,
];
