/*
 * Holds the fixed choices for a contact's tax fields in India, Indonesia and Malaysia. Labels come
 * in two forms: text that is shown as it stands, and keys that are looked up later, which for the
 * TDS reasons happens in ContactApiClient. A choice is identified by its `value` or `code`, so its
 * wording can change without touching the data. The order within a list is part of its meaning
 * where the first entry is the starting one.
 */
import type { TextKey } from '@/core/localisation/strings';

/** A choice whose label is the same in every language. */
export interface FixedOption {
  label: string;
  value: string;
}

/** A choice whose label is looked up when it is drawn. */
export interface TranslatedOption {
  label: TextKey;
  value: string;
}

/**
 * `reason` plays the part that `label` has in the other choices: it is the key of the text to
 * show.
 */
export interface GstTreatment {
  reason: TextKey;
  value: string;
  /** The identifier that the treatment asks for. */
  gstORpan: 'GSTIN' | 'PAN' | '';
}

/** The first is what a contact starts with. */
export const GstTreatmentTypes: [GstTreatment, ...GstTreatment[]] = [
  { reason: 'gst_regular', value: 'REGISTERED_BUSINESS_REGULAR', gstORpan: 'GSTIN' },
  { reason: 'gst_composition', value: 'REGISTERED_BUSINESS_COMPOSITION', gstORpan: 'GSTIN' },
  { reason: 'gst_unregistered', value: 'UNREGISTERED_BUSINESS', gstORpan: 'PAN' },
  { reason: 'gst_consumer', value: 'CUSTOMER', gstORpan: 'PAN' },
  { reason: 'gst_overseas', value: 'OVERSEAS', gstORpan: '' },
  { reason: 'gst_sez', value: 'SPECIAL_ECONOMIC_ZONE', gstORpan: 'GSTIN' },
  { reason: 'gst_deemed_export', value: 'DEEMED_EXPORT', gstORpan: 'GSTIN' },
];

/**
 * Both sets spell their NA alike, so that value alone doesn't tell which of the two it came from.
 */
export const SEZ_PAY_TYPE = { NA: 'NA', SEZ_WO_PAY: 'SEZ_WO_PAY', SEZ_W_PAY: 'SEZ_W_PAY' } as const;
export const EXPORT_PAY_TYPE = { NA: 'NA', EXPORT_WO_PAY: 'EXPORT_WO_PAY', EXPORT_W_PAY: 'EXPORT_W_PAY' } as const;

/**
 * The lists below share these two objects, so a change to one shows in each list that holds it.
 */
const sezWithoutPayment = { label: 'SEZ (WOPAY)', value: SEZ_PAY_TYPE.SEZ_WO_PAY };
const sezWithPayment = { label: 'SEZ (WPAY)', value: SEZ_PAY_TYPE.SEZ_W_PAY };

/**
 * Unlike the regular list, this one has no NA: the choice is between export with and without
 * payment.
 */
export const CustomerTypeOverseas: FixedOption[] = [
  { label: 'Export (WOPAY)', value: EXPORT_PAY_TYPE.EXPORT_WO_PAY },
  { label: 'Export (WPAY)', value: EXPORT_PAY_TYPE.EXPORT_W_PAY },
];
export const CustomerTypeRegular: FixedOption[] = [{ label: 'NA', value: SEZ_PAY_TYPE.NA }, sezWithoutPayment, sezWithPayment];
/**
 * The same array and not a copy, so adding a choice to one adds it to both.
 */
export const CustomerTypeConsumer = CustomerTypeRegular;
export const CustomerTypeSEZ: FixedOption[] = [sezWithoutPayment, sezWithPayment];
export const VendorTypeOverseas: FixedOption[] = [{ label: 'Import', value: 'IMPORT' }];
/**
 * The same two choices as for customers, in reverse: here the one with payment leads.
 */
export const VendorTypeSEZ: FixedOption[] = [sezWithPayment, sezWithoutPayment];

/**
 * `as const` keeps the single numbers in the type, so the label templates below yield exact text
 * keys; with plain numbers they would be too wide for `TextKey`.
 */
const indonesianCodes = [1, 2, 3, 4, 5, 6, 7, 8] as const;

/**
 * Code 1 gives the key `customer_tax_type_1_indonesia` and the value `TAX_CODE_CUSTOMER_01`. The
 * zero is fixed text, so a code of 10 would end in 010.
 */
export const CustomerTaxTypeIndonesia = indonesianCodes.map<TranslatedOption>((code) => ({
  label: `customer_tax_type_${code}_indonesia`,
  value: `TAX_CODE_CUSTOMER_0${code}`,
}));
export const VendorTaxTypeIndonesia = indonesianCodes.map<TranslatedOption>((code) => ({
  label: `vendor_tax_type_${code}_indonesia`,
  value: `TAX_CODE_VENDOR_0${code}`,
}));

export const ExemptionTypeMalaysia = { ZERO_RATED: 'ZERO_RATED', EXEMPTED_ZERO: 'EXEMPTED_ZERO' } as const;

/**
 * The values come from the constants above, so a comparison with those constants matches what is
 * picked here.
 */
export const ExemptionCriteriaMalaysia: TranslatedOption[] = [
  { label: 'exemption_criteria_type_1', value: ExemptionTypeMalaysia.ZERO_RATED },
  { label: 'exemption_criteria_type_2', value: ExemptionTypeMalaysia.EXEMPTED_ZERO },
];
export const VendorTypesMalaysia: TranslatedOption[] = [
  { label: 'vendor_tax_type_1_malaysia', value: 'SALES_TAX_EXEMPTION' },
  { label: 'vendor_tax_type_2_malaysia', value: 'MANUFACTURED_EXEMPTION' },
  { label: 'vendor_tax_type_3_malaysia', value: 'PERFORMED_EXEMPTION' },
];
export const CustomerTypeZeroRatedMalaysia: TranslatedOption[] = [
  { label: 'customer_tax_type_zero_rated_type_1', value: 'EXPORT' },
  { label: 'customer_tax_type_zero_rated_type_2', value: 'SPECIAL_AREA' },
  { label: 'customer_tax_type_zero_rated_type_3', value: 'DESIGNATED_AREA' },
];
/**
 * C1 and C2 share one choice, as do C3 and C4, so five entries cover the schedules from A to C5.
 */
export const CustomerTypesExemptedMalaysia: TranslatedOption[] = [
  { label: 'customer_tax_type_exempted_type_1', value: 'EXEMPTED_UNDER_SCHEDULE_A' },
  { label: 'customer_tax_type_exempted_type_2', value: 'EXEMPTED_UNDER_SCHEDULE_B' },
  { label: 'customer_tax_type_exempted_type_3', value: 'EXEMPTED_UNDER_SCHEDULE_C1_C2' },
  { label: 'customer_tax_type_exempted_type_4', value: 'EXEMPTED_UNDER_SCHEDULE_C3_C4' },
  { label: 'customer_tax_type_exempted_type_5', value: 'EXEMPTED_UNDER_SCHEDULE_C5' },
];

/** Why no TDS is deducted. The tables hold a key as `name`; what is handed to a picker holds the text. */
export interface NoDeductionReason<Name extends string = string> {
  code: string;
  name: Name;
  isDefault: boolean;
}

/**
 * Reason 2 gets a code ending in `NON_DEDUCTION_REASON_02` and the key `non_deduction_warning_2`;
 * only reason 1 is the default. Pickers should take the list from `getNoTDSDeductionReason`, since
 * `name` is not yet readable text here.
 */
export const NOTDSDeductionReasonIndia = ([1, 2, 3, 4] as const).map<NoDeductionReason<TextKey>>((reason) => ({
  code: `NON_DEDUCTION_REASON_INDIA.NON_DEDUCTION_REASON_0${reason}`,
  name: `non_deduction_warning_${reason}`,
  isDefault: reason === 1,
}));
