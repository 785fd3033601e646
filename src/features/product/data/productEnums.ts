// Products and documents both use these, and each other: this file must import nothing.

function named<Name extends string>(...names: Name[]) {
  return Object.fromEntries(names.map((name) => [name, name])) as { readonly [Key in Name]: Key };
}

export const ZelkProductType = named('TRACKED', 'NONTRACKED', 'BILL_OF_MATERIALS');
export type ZelkProductType = keyof typeof ZelkProductType;

export const ZelkProductOfferingType = named('GOODS', 'SERVICES');
export type ZelkProductOfferingType = keyof typeof ZelkProductOfferingType;

/** Whether a product is bought, sold or both. */
export const ZelkProductTransactionType = named('PURCHASE', 'SALES', 'BOTH', 'EMPTY');
export type ZelkProductTransactionType = keyof typeof ZelkProductTransactionType;

export const ZelkProductTaxExemptionReasonIN = named('EXEMPTED', 'NON_GST');
export type ZelkProductTaxExemptionReasonIN = keyof typeof ZelkProductTaxExemptionReasonIN;

/** India's codes: HSN for goods, SAC for services. */
export const HSNSACType = { HSN: 'hsn', SAC: 'sac' } as const;
export type HSNSACType = (typeof HSNSACType)[keyof typeof HSNSACType];

/** Malaysia's codes: tariff codes for goods, service codes for services. */
export const TariffServiceType = { TARIFF: 'tariff', SERVICE: 'service' } as const;
export type TariffServiceType = (typeof TariffServiceType)[keyof typeof TariffServiceType];

/** The sections of an organisation's default accounts. */
export const DefaultAccountSettingsType = named('INVENTORY', 'FINANCE');
export type DefaultAccountSettingsType = keyof typeof DefaultAccountSettingsType;

/** The rows of the product form's excise sheet. */
export const ProductExciseType = named('PERCENT', 'FLAT', 'CANCEL');
export type ProductExciseType = keyof typeof ProductExciseType;

/** What becomes of a product's input tax credit in India, as the rows of its sheet. */
export const ITCAdjustment = named('ITC_IS_BLOCKED', 'ITC_IS_REVERSED', 'NONE', 'CANCEL');
export type ITCAdjustment = keyof typeof ITCAdjustment;

/** The mode of the product, warehouse and scanner forms. */
export const ViewType = named('CREATE', 'EDIT', 'VIEW');
export type ViewType = keyof typeof ViewType;

export const ProductChangeType = named('PRODUCT_CODE', 'PRODUCT_NAME', 'PRODUCT_DESC', 'PRODUCT_STATUS_TYPE', 'PRODUCT_GOODS_STATUS');
export type ProductChangeType = keyof typeof ProductChangeType;

export const ProductClickEvent = named(
  'PRODUCT_HSNSAC_CLICK',
  'PRODUCT_UQC_CLICK',
  'PRODUCT_WHTID_CLICK',
  'PRODUCT_IMAGE_CLICK',
  'PRODUCT_CODE_CLICK',
  'PRODUCT_TAX_CLICK',
  'PRODUCT_TARIFF_SERVICE_CLICK',
  'PRODUCT_TYPE_CLICK',
  'PRODUCT_TRANSACTION_CLICK',
);
export type ProductClickEvent = keyof typeof ProductClickEvent;

/** The status of a custom field. */
export const ZelkStatus = named('ACTIVE', 'INACTIVE');
export type ZelkStatus = keyof typeof ZelkStatus;

export const ZelkTaxCategoryEnum = named('SYSTEM', 'CUSTOM');
export type ZelkTaxCategoryEnum = keyof typeof ZelkTaxCategoryEnum;

/** The side on which a tax applies. */
export const ZelkTaxTypeEnum = named('SALES', 'PURCHASE', 'BOTH');
export type ZelkTaxTypeEnum = keyof typeof ZelkTaxTypeEnum;

/** A line's excise: an amount for each unit, or a percentage of its cost. */
export const ExciseType = named('FLAT', 'PERCENT');
export type ExciseType = keyof typeof ExciseType;
