/*
 * Describes the Indian TDS section of a contact as data for TaxForm: which fields exist, when each
 * is on view, what is checked and how pickers are opened. Visibility rests on a chain of
 * conditions, with the main switch first, then residency, then the certificate or agreement
 * switch. Pickers push a search screen and write the chosen row back through change. On saving,
 * tdsDetails turns the fields on view into the stored record.
 */
import type { PickerContext, Stored, TaxField, TaxLayout } from '@/component/TaxForm/TaxLayout';
import { AppModules } from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { TDSDetails } from '../data/Contact';
import { NOTDSDeductionReasonIndia, type NoDeductionReason } from '../data/taxClassifications';
import type { DeducteeType } from '../data/tdsRecords';
import { alertOf } from '../tax/contactLayout';
import { type TDSValues, tdsDetails } from './tdsDetails';

type Field = TaxField<TDSValues>;
/**
 * Takes both the edited values and the record, because the switches are read from the former and
 * the residency from the latter.
 */
type When = (values: TDSValues, record: Stored<TDSValues>) => boolean;

// The residency is read from the record, which follows the tax section; the values keep what they started with.
const isOn: When = ({ deductionApplicable }) => deductionApplicable;
const isResident: When = (values, record) => isOn(values, record) && !!record.resident;
const isNonResident: When = (values, record) => isOn(values, record) && !record.resident;
/**
 * Certificate fields need three things at once: deduction on, a resident, and
 * nonDeductionApplicable. If the contact becomes non-resident, that last switch may still be true
 * in the values, yet the fields go, because isResident fails first.
 */
const hasCertificate: When = (values, record) => isResident(values, record) && values.nonDeductionApplicable;
const hasNoCertificate: When = (values, record) => isResident(values, record) && !values.nonDeductionApplicable;
/**
 * The agreement switch counts for non-residents alone, so these fields and the certificate fields
 * are never on view together.
 */
const hasAgreement: When = (values, record) => isNonResident(values, record) && values.dttaApplicable;

/**
 * Gives false for a filled field and an alert for a blank one; '  ' trims to '' and so counts as
 * missing. A null would become the text 'null' and pass, which is why it matters that tdsValues
 * drops stored nulls beforehand.
 */
const needs = (key: Field['key'], message: TextKey) => (values: TDSValues) => String(values[key]).trim() === '' && alertOf(message);

/**
 * Without a missing message, check is undefined and the field may stay empty, as with higherRate.
 */
const text = (key: Field['key'], label: TextKey, when: When, missing?: TextKey): Field => ({
  key,
  kind: 'text',
  label,
  when,
  check: missing && needs(key, missing),
});

/**
 * Only the keyboard differs from text. The value remains the typed string until tdsDetails
 * converts it, so '0.075' is saved as 0.075.
 */
const rate: typeof text = (...field) => ({ ...text(...field), keyboard: 'decimal-pad' });

const dates = (from: Field['key'], to: Field['key'], when: When): Field[] => [
  { key: from, kind: 'date', label: 'tds_from_date', captioned: true, half: true, when },
  { key: to, kind: 'date', label: 'tds_to_date', captioned: true, half: true, when },
];

export const ContactTDSLayoutIndia: TaxLayout<TDSValues, TDSDetails> = {
  title: 'tds_details',
  firstAlertOnly: true,
  // No conversion is needed, because tdsValues has already built the record in the form being
  // edited.
  read: (record) => record as TDSValues,
  result: tdsDetails,
  fields: [
    { key: 'deductionApplicable', kind: 'switch', label: 'is_tds_enable' },
    text('tan', 'vendor_tan', isOn, 'missing_vendor_tan'),
    {
      key: 'deducteeType',
      kind: 'picker',
      label: 'deductee_type',
      placeholder: 'select_deductee_type',
      when: isOn,
      open: pickDeducteeType,
      check: needs('deducteeType', 'missing_deductee_type'),
    },
    { key: 'considerThresholdLimit', kind: 'switch', label: 'consider_exemption_limit', when: isOn },

    { key: 'nonDeductionApplicable', kind: 'switch', label: 'non_deduction_applicable', when: isResident },
    text('noDeductionRefNo', 'non_deduction_certificate_no', hasCertificate, 'warn_missing_certificate_no'),
    rate('noDeductionTdsRate', 'non_deduction_tds_rate', hasCertificate, 'warn_missing_tds_appl_rate'),
    ...dates('noDeductionFromDate', 'noDeductionToDate', hasCertificate),
    { key: 'noDeductionReason', kind: 'picker', label: 'reason', when: hasCertificate, shownAs: getReasonValue, open: pickReason },
    rate('higherRate', 'higher_rate', hasNoCertificate),

    { key: 'dttaApplicable', kind: 'switch', label: 'dtaa_applicable', when: isNonResident },
    ...dates('dttaFromDate', 'dttaToDate', hasAgreement),
    rate('specialRate', 'special_rate', hasAgreement, 'warn_missing_special_rate'),
  ],
};

/**
 * The values hold just the code, so the text shown is looked up here; a code that is not in the
 * list gives undefined.
 */
function getReasonValue({ noDeductionReason }: TDSValues) {
  const reason = NOTDSDeductionReasonIndia.find(({ code }) => code === noDeductionReason);
  return reason && strings(reason.name);
}

function pickDeducteeType({ navigation, change }: PickerContext<TDSValues>) {
  navigation.push('SearchItemScreen', {
    type: AppModules.ContactTDS,
    searchPlaceHolder: strings('deductee_type'),
    addNewBtnText: strings('add_deductee_type'),
    localFilterOnly: false,
    useSectionList: false,
    displayAddOption: true,
    alwaysDisplayAddOption: true,
    // Type and code are set together so that they cannot drift apart. The code has no field of its
    // own, so tdsDetails takes it from the full values rather than from the fields on view.
    callback: ({ type, code }: DeducteeType) => change({ deducteeType: type, deducteeCode: code }),
  });
}

function pickReason({ navigation, change }: PickerContext<TDSValues>) {
  navigation.push('SearchItemScreen', {
    type: AppModules.ContactNoTDSDeductionReason,
    searchPlaceHolder: strings('reason'),
    localFilterOnly: true,
    useSectionList: false,
    displayAddOption: false,
    alwaysDisplayAddOption: false,
    callback: ({ code }: NoDeductionReason) => change({ noDeductionReason: code }),
  });
}
