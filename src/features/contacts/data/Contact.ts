import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { Address } from '@/core/session/records';

/** A customer or a vendor. It is read and written whole: what the server adds beyond these fields goes back unchanged. */
export interface Contact extends ContactTax {
  /** Only a stored contact has one; it makes a save an update. */
  id?: number;
  code?: string;
  /** The number that people know the contact by. */
  documentSequenceCode?: string;
  /** The id of the format by which the server numbers a new contact. */
  sequenceFormat?: number | string;
  name?: string;
  emailId?: string | null;
  /** The phone number, without a dialling code. */
  contactNumber?: string | null;
  currencyCode?: string;
  /** The payment term's id, as text. */
  paymentTermCode?: string | null;
  receivableAccountCode?: string | null;
  payableAccountCode?: string | null;
  billingAddress?: Address[] | null;
  shippingAddress?: Address[] | null;
  customField?: CustomFieldInput[] | null;

  // Filled by the server
  status?: string;
  customer?: boolean;
  vendor?: boolean;
  /** In the contact's currency; only lists tell them. */
  theyOweYou?: number;
  youOweThem?: number;
  taxExemptionNo?: string | null;
}

/** A contact as the server answers it. */
export type StoredContact = Contact & { id: number; code: string; name: string };

/** The tax registration. A contact holds the keys of its organisation's country only. */
export interface ContactTax {
  // India
  gstTreatment?: string | null;
  gstin?: string | null;
  pan?: string | null;
  customerType?: string | null;
  vendorType?: string | null;
  /** Ask `isResident`: missing, null and false mean different things. */
  resident?: boolean | null;
  tdsInfoIndia?: Partial<TDSDetails> | null;
  // United States; Singapore has a tax number too
  taxNumber?: string | null;
  taxExempted?: boolean | null;
  taxExemptionReason?: string | null;
  // United Arab Emirates
  taxTreatment?: string | null;
  vatRegistrationNo?: string | number | null;
  // Indonesia. The two numbers are digits here and numbers on the wire: see longNumbers.
  taxTypeCustomer?: string | null;
  taxTypeVendor?: string | null;
  npwpNumber?: string | null;
  nikNumber?: string | null;
  residentStatusIndonesia?: boolean | null;
  // Malaysia
  businessRegNo?: string | null;
  serviceTaxRegNo?: string | null;
  salesTaxRegNo?: string | null;
  exemptionCertificateMalaysia?: boolean | null;
  exemptionCriterialMalaysia?: string | null;
  customerTypeMalaysia?: string | null;
  vendorTypeMalaysia?: string | null;
  // Philippines
  birClassPhilippines?: string | null;
  whtBusinessPhilippines?: string | null;
  customerTypePhilippines?: string | null;
  vendorTypePhilippines?: string | null;
  vatStatusPhilippines?: string | null;
  vatNoPhilippines?: string | number | null;
  // Singapore
  uen?: string | null;
  peppolId?: string | null;
  singaporeGovt?: boolean | null;
  businessUnit?: string | null;
  attentionTo?: string | null;
  // Australia and New Zealand
  australianBusinessNo?: string | null;
  australianCompanyNo?: string | null;
  irdNo?: string | null;
  gstNo?: string | null;
  // Canada and the United Kingdom. The "rates" are codes of taxes.
  canadianGstNo?: string | null;
  canadianBusinessNo?: string | null;
  canadianDefaultSalesTaxRate?: string | null;
  canadianDefaultPurchaseTaxRate?: string | null;
  ukBusinessRegistrationNo?: string | null;
  ukVatIdentificationNo?: string | null;
  ukDefaultSalesTaxRate?: string | null;
  ukDefaultPurchaseTaxRate?: string | null;
}

/** How India's tax deducted at source applies to a contact. Dates are DD-MM-YYYY; "dtta" is the server's spelling of DTAA. */
export interface TDSDetails {
  deductionApplicable: boolean;
  nonDeductionApplicable: boolean;
  dttaApplicable: boolean;
  considerThresholdLimit: boolean;
  tan: string;
  deducteeType: string;
  deducteeCode: string;
  higherRate: number | null;
  noDeductionReason: string;
  noDeductionRefNo: string;
  noDeductionTdsRate: number | null;
  noDeductionFromDate: string;
  noDeductionToDate: string;
  specialRate: number | null;
  dttaFromDate: string;
  dttaToDate: string;
}

export interface BusinessUnit {
  businessUnitName: string;
}
