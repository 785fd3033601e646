import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { ExciseType, ZelkProductOfferingType, ZelkProductTransactionType, ZelkProductType } from './productEnums';
import type { AdvancedTrackingType, TrackingEntry } from './tracking';

/** Read as a number; the form sends the text as it was typed. */
type Decimal = number | string;

export interface ProductInventory {
  openingQuantity?: Decimal;
  openingValuation?: Decimal;
  /** The stock in all warehouses together. */
  availableQuantity?: number;
  costOfGoodsSoldAccountCode?: string | null;
  /** Of an assembled product: the account of finished goods. */
  inventoryAccountCode?: string | null;
  stockAdjustmentAccountCode?: string | null;
  manufacturingCostCode?: string | null;
  warehouseCode?: string | null;
  rowCode?: string | null;
  rackCode?: string | null;
  binCode?: string | null;
  /** The names come with a detailed read only. */
  costOfGoodsSoldAccountName?: string;
  inventoryAccountName?: string;
  stockAdjustmentAccountName?: string;
}

/** The other units that a product is traded in. */
export interface UomSchema {
  id: number;
  baseUOM: { id: number; name: string };
  uomSchemaDefinitions: {
    id?: number;
    uid?: string;
    name?: string;
    sourceUOM?: number;
    sinkUOM: number;
    sinkConversionFactor: number;
    sourceConversionFactor?: number;
  }[];
}

/** What an assembled product is made of. */
export interface BomComponent {
  productCode: string;
  itemName: string;
  quantity: Decimal;
  bomProductSubstitutesDetails?: { productId: string }[] | null;
}

export interface BomCost {
  label: string;
  price: Decimal;
}

/** What a product carries by the tax rules of the organisation's country. */
export interface ProductCountryFields {
  /** India and Malaysia. */
  offeringType?: ZelkProductOfferingType | null;

  hsnOrSacCode?: string | null;
  uqcIndia?: string | null;
  /** A formula over the words "amount" and "quantity". */
  cessRule?: string | null;
  cessRuleDescription?: string | null;
  /** India: whether it is taxable. */
  taxPreference?: boolean | null;
  taxExemptionReason?: string | null;
  itcAdjustment?: 'ITC_IS_BLOCKED' | 'ITC_IS_REVERSED' | null;
  glAccountCode?: string | null;
  tdsApplicableIndia?: boolean;
  tdsNatureOfPaymentIndia?: string | null;

  /** United States. */
  taxable?: boolean;

  /** Despite its name, true for a taxable product. */
  exemptedMalaysia?: boolean;
  taxExemptionReasonMalaysia?: string | null;
  tariffOrServiceCodeMalaysia?: string | null;

  /** United Arab Emirates and Indonesia. */
  exciseApplicable?: boolean;
  exciseType?: ExciseType | null;
  exciseRate?: Decimal | null;

  /** Indonesia and the Philippines. */
  whtApplicable?: boolean;
  whtSectionToWhtRateId?: string | number | null;
}

/** What a detailed read looks up for the codes of a product. The server's own record has none of it. */
export interface ProductNames {
  salesTaxName?: string;
  salesTaxRate?: number;
  purchaseTaxName?: string;
  purchaseTaxRate?: number;
  salesAccountName?: string;
  purchaseAccountName?: string;
  glAccountName?: string;
  whtSectionToWhtRateName?: string;
  serviceDescription?: string;
  isUsedInAnyMobTransactions?: boolean;
}

/** A product as it is sent to be created. */
export interface NewProduct extends ProductCountryFields {
  name: string;
  type: ZelkProductType;
  /** The number that users see: typed, or given by the server from `sequenceFormat`. */
  documentSequenceCode?: string;
  sequenceFormat?: number | string;
  description?: string | null;
  productTransactionType?: ZelkProductTransactionType | null;
  barcode?: string | null;
  /** The id of its unit of measure. */
  stockUom?: number;
  customField?: CustomFieldInput[] | null;

  salesPrice?: Decimal | null;
  salesAccountCode?: string | null;
  salesReturnAccountCode?: string | null;
  salesTaxCode?: string | null;
  purchasePrice?: Decimal | null;
  purchaseAccountCode?: string | null;
  purchaseReturnAccountCode?: string | null;
  purchaseTaxCode?: string | null;

  /** The server answers null for what isn't stocked. */
  inventory?: ProductInventory | null;
  advancedTracking?: AdvancedTrackingType | null;
  /** The serials or batches to add to the recorded ones. */
  advancedTrackingMetaData?: TrackingEntry[] | null;

  bomProductsConfiguration?: BomComponent[] | null;
  bomAddCostConfiguration?: BomCost[] | null;
  manufacturingCostAccountCode?: string | null;
}

/** A stored product. It may hold more than is named here, and an update sends all of it back. */
export interface Product extends NewProduct, ProductNames {
  /** Names it in updates and deletions, and its picture. */
  id: number;
  /** Names it everywhere else: in document lines, stock and listing. */
  productId: string;
  /** `productId`, as the look-ups by codes call it. */
  pid?: string;
  documentSequenceCode: string;
  salesPrice?: number | null;
  purchasePrice?: number | null;
  uomSchemaDto?: UomSchema | null;
}
