/*
 * Defines what a tax record is and gives a new organisation the usual taxes of its country. The
 * table of usual taxes is written in short tuples, which `addTax` expands into full records one
 * after the other. A group of taxes copies the details of its components from records already
 * stored, so the order within a country matters. The withholding sections are a separate constant
 * list that seeding does not touch.
 */
import type { Seed } from '../engines/engines';
import { found } from '../engines/refusal';
import type { Fields, Row, Store } from '../engines/store';
import { financeAccounts } from './accounts';

export interface Tax extends Fields {
  name: string;
  taxCode: string;
  percent: number;
  type: 'SALES' | 'PURCHASE' | 'BOTH';
  status: string;
  /**
   * Dates are written year first. A tax without an end date is still in force, like the 9% of
   * Singapore.
   */
  effectiveStartDate?: string;
  effectiveEndDate?: string;
  /**
   * Copies of the components, taken when the group is added: a later change to a component does
   * not reach them. Empty for a usual tax that is no group.
   */
  taxGroupDetails?: { id: number; code: string; name: string; type: string; percentage: number; applyTo: string }[];
}

/** A group names its components, which stand before it. */
type Usual = [name: string, percent: number, more?: Partial<Tax> & { components?: string[] }];

/**
 * `rates('GST', 0, 5)` gives "GST 0%" and "GST 5%", each with its percentage as a number.
 */
const rates = (name: string, ...percents: number[]) => percents.map((percent): Usual => [`${name} ${percent}%`, percent]);

/** A rate and its successors differ in their descriptions by digits alone: that is how a line finds the one for its date. */
const singapore = (type: Tax['type'], name: string, description: string): Usual[] =>
  [
    { percent: 7, effectiveStartDate: '2007-07-01', effectiveEndDate: '2022-12-31' },
    { percent: 8, effectiveStartDate: '2023-01-01', effectiveEndDate: '2023-12-31' },
    { percent: 9, effectiveStartDate: '2024-01-01' },
  ].map(({ percent, ...dates }) => [`${name} ${percent}%`, percent, { type, description: `${description} at ${percent}%`, ...dates }]);

/**
 * Keyed by country and listed in the order shown to users of the collection. The percentage of a
 * group is written by hand and must equal the sum of its components, as 5 + 9.975 = 14.975;
 * nothing computes it.
 */
const usualTaxes: Record<string, Usual[]> = {
  IN: rates('GST', 0, 5, 12, 18, 28),
  US: [['Purchase Tax 8.625%', 8.625, { type: 'PURCHASE' }]],
  AE: rates('VAT', 5, 0),
  MY: [...rates('Sales Tax', 5, 10), ...rates('Service Tax', 6, 8)],
  ID: rates('PPN', 11, 12, 0),
  PH: rates('VAT', 12, 0),
  AU: rates('GST', 10, 0),
  NZ: rates('GST', 15, 0),
  UK: rates('VAT', 20, 5, 0),
  SG: [
    ...singapore('SALES', 'SR', 'Standard-rated supplies'),
    ['ZR 0%', 0, { type: 'SALES', description: 'Zero-rated supplies' }],
    ...singapore('PURCHASE', 'TX', 'Standard-rated purchases'),
    ['ZP 0%', 0, { type: 'PURCHASE', description: 'Zero-rated purchases' }],
  ],
  CA: [
    ...rates('GST', 5),
    ...rates('HST', 13, 15),
    ...rates('PST', 7),
    ...rates('QST', 9.975),
    ['GST + PST 12%', 12, { components: ['GST 5%', 'PST 7%'] }],
    ['GST + QST 14.975%', 14.975, { components: ['GST 5%', 'QST 9.975%'] }],
  ],
};

/**
 * The `tdsId` restarts at 1 for each country, so PPH21 and WC010 both have 1 and the id means
 * nothing without the country.
 */
const sections = (...rows: [code: string, sectionName: string][]) => rows.map(([code, sectionName], index) => ({ tdsId: index + 1, code, sectionName }));

export const withholdingSections: Record<string, ReturnType<typeof sections>> = {
  ID: sections(
    ['PPH21', 'PPh 21: services of individuals'],
    ['PPH22', 'PPh 22: imports & goods'],
    ['PPH23', 'PPh 23: services and royalties'],
    ['PPH26', 'PPh 26: payments to non-residents'],
    ['PPH42', 'PPh 4(2): rent of land and buildings'],
  ),
  PH: sections(
    ['WC010', 'Professional fees'],
    ['WC100', 'Rentals'],
    ['WC120', 'Payments to contractors'],
    ['WC158', 'Suppliers of goods'],
    ['WC160', 'Suppliers of services'],
  ),
};

export const taxesOf = (records: Store, tenantId: number) => records.collection<Tax>('taxes', tenantId);

/**
 * The name must match exactly, sign and spaces included: "PST 7%" and not "PST 7".
 */
export function taxNamed(records: Store, tenantId: number, name: string): Row<Tax> {
  return found(
    taxesOf(records, tenantId).rows.find((tax) => tax.name === name),
    `There is no tax "${name}".`,
  );
}

/** At the end of the list. "GST 18%" gets the `taxCode` GST18 and the `code` TAX-GST18. */
export function addTax(records: Store, tenantId: number, [name, percent, { components, ...more } = {}]: Usual): Row<Tax> {
  // Keeps letters, digits, underscores and dots. "GST + QST 14.975%" becomes GSTQST14.975; without
  // the dot the rate would read 14975.
  const taxCode = name.replace(/[^\w.]/g, '').toUpperCase();
  const taxGroupDetails = (components ?? [])
    .map((component) => taxNamed(records, tenantId, component))
    .map((tax) => ({ id: tax.id, code: tax.code, name: tax.name, type: tax.type, percentage: tax.percent, applyTo: 'BEFORE' }));
  const taxes = taxesOf(records, tenantId);
  // The entries of `more` come last and so replace the defaults above them: "SR 9%" is for SALES
  // and starts on 2024-01-01, not BOTH from 2000-01-01.
  const added = taxes.add({
    code: `TAX-${taxCode}`,
    taxCode,
    name,
    description: name,
    percent,
    type: 'BOTH',
    category: 'SYSTEM',
    status: 'active',
    accountCode: financeAccounts.taxAccountSequenceCode,
    effectiveStartDate: '2000-01-01',
    taxGroupDetails,
    ...more,
  });
  // The collection has put the new row in front; this moves it to the end, so the list keeps the
  // order of the table.
  taxes.rows = [...taxes.rows.slice(1), added];
  return added;
}

export const seedTaxes: Seed = ({ records }, { id, country = '' }) => {
  // One at a time and in order, because a group looks up its components among the taxes already
  // added. A country without an entry gets none.
  for (const tax of usualTaxes[country] ?? []) addTax(records, id, tax);
};
