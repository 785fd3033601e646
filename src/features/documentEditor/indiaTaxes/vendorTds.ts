import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import type { Contact } from '@/features/contacts/data/Contact';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import { isResident } from '@/features/contacts/data/isResident';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { lineWithTds, tdsValuesOf } from './lineTds';

type Vendor = Pick<Contact, 'resident' | 'tdsInfoIndia'>;

/** The rate in percent that is withheld from this vendor; nothing where there is none. */
export async function loadTdsRate({ resident, tdsInfoIndia }: Vendor, natureOfPayment: string, documentDate: string): Promise<Result<number | undefined>> {
  const { deducteeType, higherRate, specialRate } = tdsInfoIndia ?? {};
  const query = { deducteeType, documentDate, natureOfPayment, resident: isResident({ resident, tdsInfoIndia }) };
  const answer = await new ContactsRepository().getTDSRateDetails(query);
  return mapped(answer, ({ tdsRate }) => (tdsRate ? Number(higherRate) || Number(specialRate) || tdsRate : undefined));
}

export const withoutTds = (line: DocumentLine): DocumentLine =>
  line.tdsInfoIndia ? { ...line, tdsInfoIndia: undefined, formerTds: line.tdsInfoIndia, isTdsApplicableContact: false } : line;

/** What a vendor before this one has taken off the lines comes back, if tax is deducted from this one. */
export function withFormerTds(lines: DocumentLine[], { tdsInfoIndia }: Vendor): DocumentLine[] {
  if (!tdsInfoIndia?.deductionApplicable) return lines;
  return lines.map((line) => (line.formerTds ? { ...line, tdsInfoIndia: line.formerTds, formerTds: undefined, isTdsApplicableContact: true } : line));
}

/** By the natures of payment of the lines. Without a `rate` nothing is withheld. With `former`, only lines that have it follow: another was typed. */
export type TdsRates = Map<string | undefined, { rate?: number; former?: number }>;

/** `formerDate` is that of the rates which the lines have from this vendor. Where either day has none, they stay. */
export async function loadTdsRates(vendor: Vendor, lines: DocumentLine[], docDate?: Date, formerDate?: Date): Promise<Result<TdsRates>> {
  const rates: TdsRates = new Map();
  const rateOn = async (nature: string, date?: Date) => noneIfRefused(await loadTdsRate(vendor, nature, getDateInDDMMYYYYFormat(date)), undefined);
  for (const nature of new Set(lines.flatMap(({ tdsInfoIndia }) => tdsInfoIndia?.incomePayment || []))) {
    const now = await rateOn(nature, docDate);
    if (!now.success) return now;
    const before = formerDate ? await rateOn(nature, formerDate) : undefined;
    if (before?.success === false) return before;
    if (!before || (now.data && before.data)) rates.set(nature, { rate: now.data, former: before?.data });
  }
  return answered(rates);
}

/** What was withheld from another vendor, or on another date, at these rates. */
export function withTdsOf(vendor: Vendor, lines: DocumentLine[], rates: TdsRates, documentType: string): DocumentLine[] {
  return lines.map((line) => {
    const found = rates.get(line.tdsInfoIndia?.incomePayment);
    if (!found || (found.former && found.former !== line.tdsInfoIndia?.tdsRate)) return line;
    const values = { ...tdsValuesOf({ document: line, contact: vendor }), deducteeType: vendor.tdsInfoIndia?.deducteeType ?? '' };
    return found.rate ? lineWithTds(line, { ...values, rate: String(found.rate) }, documentType) : withoutTds(line);
  });
}
