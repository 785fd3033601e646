/** A percentage of the United Kingdom's flat rate scheme and the first day on which it counts. */
export interface FlatRate {
  /** A text while it is being edited. */
  flatRatePercentage: number | string;
  /** DD-MM-YYYY, as all dates of a tax registration. */
  applyFrom: string;
}

/** What the countries ask of an organisation about its taxes, under the keys of the save request. */
export interface TaxRegistration {
  // India
  tcsEnabled?: boolean;
  gstRegistered?: boolean;
  gstin?: string;
  gstRegistrationDate?: string | null;
  sezOrImportExport?: boolean;
  registeredToCompositionScheme?: boolean;
  compositionSchemeType?: string;

  // United States; `gstNo` also in Singapore
  gstNo?: string;
  /** Codes of the states in which tax is collected: "CA,NY". */
  nexus?: string;
  /** The same codes as the server keeps them. */
  nexusStates?: string;
  /** A switch of the form, never sent. */
  collectsTaxes?: boolean;

  // Malaysia
  businessRegistrationNo?: string;
  salesTaxRegistrationNo?: string;
  serviceTaxRegistrationNo?: string;
  exemption?: boolean;
  isMalaysiaExemptionCertificate?: boolean;
  exemptionNo?: string;
  expiryDate?: string;
  exemptionCerificate?: boolean;
  exemptionCriteria?: string;

  // United Arab Emirates; the excise also in Indonesia
  vatNoUAE?: string;
  isDesignatedZone?: boolean;
  outsideContact?: boolean;
  rcmAccount?: string;
  exciseApplicable?: boolean;
  exciseAccount?: string;

  // Indonesia, Philippines
  npwpNo?: string;
  vatNoPhilippines?: string;

  // Singapore
  uenNo?: string;
  peppolOptIn?: boolean;
  peppolId?: string;
  vendorId?: string;
  /** A link of the form, which holds nothing. */
  registrationInstruction?: never;

  // Canada, Australia, New Zealand
  gstNumber?: string;
  canadianBusinessNo?: string;
  australianBusinessNo?: string;
  taxFileNumber?: string;
  basReportingMethod?: string;
  irdNo?: string;
  gstNoNZ?: string;

  // United Kingdom
  businessRegistrationNoUK?: string;
  vatIdentificationNumberUK?: string;
  vatSchemeUK?: string;
  flatRatePercentageListUK?: FlatRate[];
  marketingTaxDigitalUK?: boolean;
}

/** The register of Singapore's business entities within the Peppol network; the entity's own number follows. */
export const peppolPrefix = '0195:sguen';
