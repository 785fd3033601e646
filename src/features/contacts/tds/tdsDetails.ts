import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import type { TDSDetails } from '../data/Contact';
import { NOTDSDeductionReasonIndia } from '../data/taxClassifications';

type Rate = 'higherRate' | 'noDeductionTdsRate' | 'specialRate';

/** The details while they are edited: rates are the texts typed. `resident` is the tax section's, and is never sent from here. */
export type TDSValues = Omit<TDSDetails, Rate> & Record<Rate, string> & { resident: boolean };

export const getDefaultRequest = (): TDSDetails => ({
  deductionApplicable: false,
  nonDeductionApplicable: false,
  dttaApplicable: false,
  considerThresholdLimit: false,
  tan: '',
  deducteeType: '',
  deducteeCode: '',
  higherRate: null,
  noDeductionReason: '',
  noDeductionRefNo: '',
  noDeductionTdsRate: null,
  noDeductionFromDate: '',
  noDeductionToDate: '',
  specialRate: null,
  dttaFromDate: '',
  dttaToDate: '',
});

const getDefaultReasonCode = () => NOTDSDeductionReasonIndia.find(({ isDefault }) => isDefault)?.code ?? '';

/** What the section starts with. */
export function tdsValues(stored: Partial<TDSDetails> | null | undefined, resident: boolean): TDSValues {
  const details = { ...getDefaultRequest(), ...Object.fromEntries(Object.entries(stored ?? {}).filter(([, value]) => value !== null)) };
  const today = getDateInDDMMYYYYFormat(new Date());
  return {
    ...details,
    resident,
    // 0 is how an empty higher rate is stored; of the other two it is a rate like any other.
    higherRate: String(details.higherRate || ''),
    noDeductionTdsRate: String(details.noDeductionTdsRate ?? ''),
    specialRate: String(details.specialRate ?? ''),
    noDeductionReason: details.noDeductionReason || getDefaultReasonCode(),
    noDeductionFromDate: details.noDeductionFromDate || today,
    noDeductionToDate: details.noDeductionToDate || today,
    dttaFromDate: details.dttaFromDate || today,
    dttaToDate: details.dttaToDate || today,
  };
}

/** What is saved: the empty record, overwritten by the fields on view. */
export function tdsDetails({ resident: _, ...shown }: Partial<TDSValues>, { deducteeCode }: TDSValues): TDSDetails {
  if (!shown.deductionApplicable) return getDefaultRequest();
  const rate = (text?: string) => (text === undefined ? null : Number(text));
  return {
    ...getDefaultRequest(),
    ...shown,
    deducteeCode,
    tan: shown.tan?.trim() ?? '',
    noDeductionRefNo: shown.noDeductionRefNo?.trim() ?? '',
    higherRate: rate(shown.higherRate),
    noDeductionTdsRate: rate(shown.noDeductionTdsRate),
    specialRate: rate(shown.specialRate),
  };
}
