/*
 * Lays out India's tax details, where the GST treatment decides whether a GSTIN or a PAN is asked
 * for and which customer and vendor types are offered. The stored record is first read into form
 * values, with a known treatment put in place of an unknown one. Picking another treatment on the
 * selection screen then refills the identifier and the types from what was typed or stored.
 */
import { strings } from '@/core/localisation/strings';
import type { ContactTax } from '../data/Contact';
import { isResident } from '../data/isResident';
import {
  CustomerTypeConsumer,
  CustomerTypeOverseas,
  CustomerTypeRegular,
  CustomerTypeSEZ,
  type FixedOption,
  type GstTreatment,
  GstTreatmentTypes,
  VendorTypeOverseas,
  VendorTypeSEZ,
} from '../data/taxClassifications';
import { shouldShowCustomerVendorType } from '../data/taxRules';
import { alertOf, type ContactTaxField, choice, contactLayout, fixed } from './contactLayout';

type TypeKey = 'customerType' | 'vendorType';

interface ListedTreatment {
  /** In words. */
  reason: string;
  treatment: GstTreatment;
}

/**
 * The keys are the same four treatments that shouldShowCustomerVendorType accepts. A treatment
 * added there but not here would show its type rows with nothing to choose.
 */
const typeLists: Record<string, Record<TypeKey, FixedOption[]>> = {
  REGISTERED_BUSINESS_REGULAR: { customerType: CustomerTypeRegular, vendorType: CustomerTypeRegular },
  CUSTOMER: { customerType: CustomerTypeConsumer, vendorType: CustomerTypeConsumer },
  OVERSEAS: { customerType: CustomerTypeOverseas, vendorType: VendorTypeOverseas },
  SPECIAL_ECONOMIC_ZONE: { customerType: CustomerTypeSEZ, vendorType: VendorTypeSEZ },
};

/**
 * An unknown or missing treatment counts as the first of the list, so callers can read its value
 * and reason without a check.
 */
const treatmentOf = ({ gstTreatment }: ContactTax) => GstTreatmentTypes.find(({ value }) => value === gstTreatment) ?? GstTreatmentTypes[0];

/** The stored types as far as a treatment offers them; "NA" for a missing one, where it offers that. */
function typesFor({ value: treatment }: GstTreatment, record: ContactTax) {
  // A type that the treatment doesn't offer becomes undefined, which makes the user choose again.
  // With SEZ_WO_PAY and NA stored, Overseas yields neither type, while Special Economic Zone keeps
  // the customer type and leaves the vendor type open.
  const typeOf = (key: TypeKey) => typeLists[treatment]?.[key].find(({ value }) => value === (record[key] || 'NA'))?.value;
  return { customerType: typeOf('customerType'), vendorType: typeOf('vendorType') };
}

/**
 * The change names one identifier and leaves the other as it is, so a GSTIN outlives a switch to a
 * PAN treatment until a PAN is typed. A typed identifier goes before the stored one. Picking the
 * same treatment again spreads false, which adds nothing and so keeps the types chosen meanwhile.
 */
function withTreatment(treatment: GstTreatment, values: ContactTax, record: ContactTax): ContactTax {
  const identifier = treatment.gstORpan === 'GSTIN' ? 'gstin' : 'pan';
  return {
    gstTreatment: treatment.value,
    [identifier]: values[identifier] || record[identifier],
    ...(treatment.value !== values.gstTreatment && typesFor(treatment, record)),
  };
}

const typeChoice = (key: TypeKey, label: 'customer_type' | 'vendor_type'): ContactTaxField => ({
  ...choice(key, label, (values) => fixed(typeLists[treatmentOf(values).value]?.[key] ?? [])),
  when: ({ gstTreatment }) => shouldShowCustomerVendorType(gstTreatment),
  check: (values) => !values[key] && alertOf(`${label}_alert_message`),
});

export const ContactTaxLayoutIndia = contactLayout({
  title: 'tax_details',
  required: true,
  // These values replace the raw ones that contactLayout copies from the record. A stored null
  // residency stays null, so that saving an untouched contact doesn't settle it.
  read: (record) => ({
    gstTreatment: treatmentOf(record).value,
    ...typesFor(treatmentOf(record), record),
    resident: record.resident === null ? null : isResident(record),
  }),
  fields: [
    {
      key: 'gstTreatment',
      kind: 'picker',
      label: 'GST_treatment',
      shownAs: (values) => strings(treatmentOf(values).reason),
      open: ({ navigation, values, record, change }) =>
        navigation.push('TaxExemptionSelectionScreen', {
          title: strings('GST_treatment'),
          dataList: GstTreatmentTypes.map((treatment) => ({ reason: strings(treatment.reason), treatment })),
          chosen: strings(treatmentOf(values).reason),
          // The screen hands back the entry it was given, so the treatment put beside each reason
          // in dataList arrives here.
          stateCallback: ({ treatment }: ListedTreatment) => change(withTreatment(treatment, values, record)),
        }),
    },
    {
      key: 'gstin',
      kind: 'text',
      label: 'gstin',
      when: (values) => treatmentOf(values).gstORpan === 'GSTIN',
      // Typing one identifier clears the other, as the PAN field does in turn.
      derive: () => ({ pan: undefined }),
      // An empty GSTIN and one of 14 characters are both refused, but with different messages.
      check: ({ gstin }) => (gstin ? gstin.length !== 15 && alertOf('gst_number_validation_message') : alertOf('tax_details_mandatory_error_message')),
    },
    {
      key: 'pan',
      kind: 'text',
      label: 'PAN',
      // A consumer is asked for neither identifier, even where the treatment names the PAN.
      when: (values) => treatmentOf(values).gstORpan === 'PAN' && values.gstTreatment !== 'CUSTOMER',
      derive: () => ({ gstin: undefined }),
    },
    typeChoice('customerType', 'customer_type'),
    typeChoice('vendorType', 'vendor_type'),
    { key: 'resident', kind: 'residency', label: 'residential_status' },
  ],
});
