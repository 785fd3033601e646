/*
 * Computes two tax reports afresh from the stored documents: the sections of a GST return, and
 * American sales tax by state, county and city. Both leave out drafts and opening invoices, and
 * divide each amount by the rate of its document to reach the organisation's currency. `gstReturn`
 * picks documents by section and period. `salesTaxByState` knows no period; it takes the sales
 * from `taxedSales`, where credit notes come as negative amounts, and adds them up per
 * jurisdiction.
 */
import { statesOf } from '../reference/states';
import { amountOf, sumOf } from './amounts';
import { contactsOf } from './contacts';
import { type DocumentKindName, dayOf, type Line, linesOf } from './documentKinds';
import { type Document, Documents } from './documents';
import { notesOf } from './notes';
import { netOf, rateOf } from './purchases';
import type { Days } from './statements';
import type { Store } from './store';

type Address = { state?: string; city?: string; preferred?: boolean };
type Section = [displayName: string, description: string, kind: DocumentKindName, holds: (document: Document) => boolean];

const issued = (documents: Documents, kind: DocumentKindName) => documents.of(kind).filter(({ draft, openingInvoice }) => !draft && !openingInvoice);

/**
 * A missing treatment becomes the text "undefined", which matches neither this pattern nor the
 * next. Such an invoice lands among the B2C invoices and in 3.1 (a).
 */
const isAbroad = ({ gstTreatment }: Document) => /OVERSEAS|ECONOMIC|EXPORT/i.test(String(gstTreatment));
/**
 * Tied to the start of the text, because "UNREGISTERED" contains the same word.
 */
const isRegistered = ({ gstTreatment }: Document) => /^REGISTERED/i.test(String(gstTreatment));

/**
 * `satisfies` checks the sections but keeps the two form names as keys, from which `gstReturn`
 * takes the type of its `form`.
 */
const gstForms = {
  'form-one': [
    ['B2B Invoices', 'Supplies to registered businesses', 'SALES_INVOICE', isRegistered],
    ['B2C Invoices', 'Supplies to consumers and unregistered businesses', 'SALES_INVOICE', (one) => !isRegistered(one) && !isAbroad(one)],
    ['Exports', 'Supplies abroad and to special economic zones', 'SALES_INVOICE', isAbroad],
  ],
  'form-three': [
    ['3.1 (a) Outward taxable supplies', 'Other than zero rated, nil rated and exempted', 'SALES_INVOICE', (one) => !isAbroad(one)],
    ['3.1 (b) Zero rated supplies', 'Exports and supplies to special economic zones', 'SALES_INVOICE', isAbroad],
    ['4 Eligible ITC', 'Input tax credit from the bills of the period', 'PURCHASE_INVOICE', () => true],
  ],
} satisfies Record<string, Section[]>;

/** The sections of one of India's returns, in rupees. */
export function gstReturn(records: Store, tenantId: number, form: keyof typeof gstForms, { from, to }: Days) {
  const documents = new Documents(records, tenantId);
  return gstForms[form].map(([displayName, description, kind, holds]: Section) => {
    // The first and the last day both belong to the period.
    const held = issued(documents, kind).filter((one) => holds(one) && dayOf(one, 'dateKey') >= from && dayOf(one, 'dateKey') <= to);
    // Each line is converted at the rate of its own document before anything is added, as one
    // section may mix currencies: a tax of 10 at a rate of 0.0125 counts as 800.
    const shares = (of: (line: Line) => unknown) => held.flatMap((one) => linesOf(one).map((line) => amountOf(of(line)) / rateOf(one)));
    // Rounded once, after adding, so that small fractions of single lines are not lost.
    const total = (of: (line: Line) => unknown) => documents.round(sumOf(shares(of)));
    return {
      displayName,
      description,
      igstAmount: total((line) => line.igstAmount),
      cgstAmount: total((line) => line.cgstAmount),
      sgstAmount: total((line) => line.sgstAmount),
      cessAmount: total((line) => line.cessAmount),
      totalAmount: total((line) => line.totalAmount),
      totalTaxableAmount: total(netOf),
    };
  });
}

/**
 * A city that is not listed here gives its own name to its county.
 */
const counties: Record<string, string> = { Berkeley: 'Alameda', Oakland: 'Alameda', Brooklyn: 'Kings', Sausalito: 'Marin', 'Mountain View': 'Santa Clara' };

/**
 * The first three letters without spaces, in capitals: "Mountain View" becomes "MOU".
 */
const initials = (name: string) => name.replaceAll(' ', '').slice(0, 3).toUpperCase();

/** What was sold or credited: where, and net with its tax, in the organisation's currency. */
interface Sale {
  place?: Address;
  lines: { amount: number; tax: number }[];
}

/** Invoices, and credit notes, which count against the place where their customer gets the goods. */
function taxedSales(records: Store, tenantId: number): Sale[] {
  const sold = issued(new Documents(records, tenantId), 'SALES_INVOICE').map((invoice): Sale => {
    const lines = linesOf(invoice).map((line) => ({ amount: netOf(line) / rateOf(invoice), tax: amountOf(line.taxAmount) / rateOf(invoice) }));
    return { place: invoice.shipTo as Address | undefined, lines };
  });
  const credited = notesOf(records, tenantId, 'credit').rows.map(({ contactCode, currencyExchangeRate, lineItems = [] }): Sale => {
    const contact = contactsOf(records, tenantId).find(contactCode);
    // Shipping addresses stand first, so one of them wins when none is preferred. A preferred
    // billing address still goes before a shipping address that is not.
    const addresses = [contact?.shippingAddress, contact?.billingAddress].flatMap((list) => (list ?? []) as Address[]);
    // The minus sign makes the credit lower the sales: 100 at a rate of 2 becomes -50. A missing
    // rate, or one of 0, counts as 1.
    const rate = -(currencyExchangeRate || 1);
    const lines = lineItems.map(({ amount, taxAmount }) => ({ amount: amountOf(amount) / rate, tax: amountOf(taxAmount) / rate }));
    return { place: addresses.find(({ preferred }) => preferred) ?? addresses[0], lines };
  });
  return [...sold, ...credited];
}

/** By the state that the goods went to. Of each tax the state takes 70%, the county 20% and the city the rest. */
export function salesTaxByState(records: Store, tenantId: number) {
  const { round } = new Documents(records, tenantId);
  const states: Record<string, Record<string, ReturnType<typeof blankEntry>>> = {};
  for (const { place = {}, lines } of taxedSales(records, tenantId)) {
    // An address without a city uses the name of its state for the city, and so for the county as
    // well.
    const { state, city = state } = place;
    const code = statesOf('US').find(({ name }) => name === state)?.code;
    // Sales without a state, or with one that is not among the American states by its full name,
    // stay out of the report.
    if (!state || !city || !code) continue;
    const county = counties[city] ?? city;
    const entries = states[code] ?? {};
    states[code] = entries;
    const [ofState, ofCounty] = [(tax: number) => round(0.7 * tax), (tax: number) => round(0.2 * tax)];
    // The city gets what is left after rounding, so the three shares add up to the tax. In cents,
    // 10.01 splits into 7.01, 2.00 and 1.00.
    const jurisdictions = [
      ['State', state, code, ofState],
      ['County', `${county} County`, `${code}-${initials(county)}`, ofCounty],
      ['City', city, initials(city), (tax: number) => tax - ofState(tax) - ofCounty(tax)],
    ] as const;
    for (const [jurisType, jurisName, jurisCode, shareOf] of jurisdictions) {
      // The type is part of the key, since a state and a city may share a name, as New York does.
      const key = `${jurisType} ${jurisName}`;
      const entry = entries[key] ?? blankEntry(jurisType, jurisName, jurisCode);
      entries[key] = entry;
      // Only the tax is split. The amount goes in full to each of the three entries, so adding
      // their totals together would count a sale three times. A line without tax counts as exempt.
      for (const { amount, tax } of lines) {
        const column = tax ? 'taxable' : 'totalExempt';
        entry.totalAmount = round(entry.totalAmount + amount);
        entry[column] = round(entry[column] + amount);
        entry.taxAmount = round(entry.taxAmount + shareOf(tax));
      }
    }
  }
  return states;
}

/**
 * A new object for each call, because the entries are added to in place.
 */
const blankEntry = (jurisType: string, jurisName: string, jurisCode: string) => ({
  jurisType,
  jurisName,
  jurisCode,
  totalAmount: 0,
  totalExempt: 0,
  taxable: 0,
  taxAmount: 0,
});
