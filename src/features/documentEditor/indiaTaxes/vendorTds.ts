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

export const withoutTds = (line: DocumentLine) => (line.tdsInfoIndia ? { ...line, tdsInfoIndia: undefined, isTdsApplicableContact: false } : line);

/** By the natures of payment of the lines. */
export type TdsRates = Map<string | undefined, number | undefined>;

export async function loadTdsRates(vendor: Vendor, lines: DocumentLine[], docDate?: Date): Promise<Result<TdsRates>> {
  const rates: TdsRates = new Map();
  for (const nature of new Set(lines.flatMap(({ tdsInfoIndia }) => tdsInfoIndia?.incomePayment || []))) {
    const answer = noneIfRefused(await loadTdsRate(vendor, nature, getDateInDDMMYYYYFormat(docDate)), undefined);
    if (!answer.success) return answer;
    rates.set(nature, answer.data);
  }
  return answered(rates);
}

/** What was withheld from another vendor, at the rates of this one. Without a rate nothing is withheld. */
export function withTdsOf(vendor: Vendor, lines: DocumentLine[], rates: TdsRates, documentType: string): DocumentLine[] {
  return lines.map((line) => {
    const nature = line.tdsInfoIndia?.incomePayment;
    if (!rates.has(nature)) return line;
    const rate = rates.get(nature);
    const values = tdsValuesOf({ document: line, contact: vendor });
    return rate ? lineWithTds(line, { ...values, rate: String(rate), deducteeType: vendor.tdsInfoIndia?.deducteeType ?? '' }, documentType) : withoutTds(line);
  });
}
