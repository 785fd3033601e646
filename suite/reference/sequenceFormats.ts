/*
 * Gives a new organisation one numbering format for each kind of record.
 */
import type { Seed } from '../engines/engines';
import { Sequences } from '../engines/sequences';

/**
 * The keys are stored as the `module` of each format, so their exact spelling counts, as in Order
 * beside SALES_ORDER.
 */
const prefixes = {
  PRODUCT: 'P',
  CONTACT: 'C',
  SELL: 'S',
  BUY: 'B',
  QUOTE: 'QT',
  SALES_INVOICE: 'INV',
  SALES_ORDER: 'SO',
  PURCHASE_INVOICE: 'BILL',
  Order: 'PO',
  JE: 'J',
  FIXED_ASSET: 'FA',
  PEOPLE_EMPLOYEE: 'EMP',
};

/** A default format for every kind of record: "P-0001", "C-0001" … */
export const seedSequenceFormats: Seed = ({ records }, { id }) => {
  const sequences = new Sequences(records, id);
  for (const [module, prefix] of Object.entries(prefixes)) {
    // Employees alone belong to the application PEOPLE; the other kinds go to ERP.
    sequences.add({ module, application: module === 'PEOPLE_EMPLOYEE' ? 'PEOPLE' : 'ERP', prefix, prefixSeparator: '-', sequenceLength: 4 });
  }
};
