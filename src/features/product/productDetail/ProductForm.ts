/*
 * Holds the shape of the product form and converts both ways between it and the product records. A
 * form starts either from route parameters or from a stored product, and formToProduct turns it
 * into a request; the country adds its own part at each of these steps. For an update the request
 * is then laid over the stored record. The form may hold entries that the present type doesn't
 * use, so the conversion has to leave them out on the way to the request.
 */
import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { RouteParams } from '@/core/navigation/routes';
import type { BomComponent, BomCost, NewProduct, Product, ProductInventory } from '../data/Product';
import type { ExciseType, ITCAdjustment, ZelkProductTransactionType, ZelkProductType } from '../data/productEnums';
import type { AdvancedTrackingType } from '../data/tracking';
import { uomData } from '../data/uomData';
import { type Named, named, orZero } from './formValues';
import type { Country } from './productCountries';

/**
 * A number or a string, as strings are not parsed here: '12.50' goes out as '12.50', while orZero
 * makes 0 of an empty one.
 */
type Decimal = number | string | null;

/** What the form holds. Codes are what counts; names only draw them, and may be missing. */
export interface ProductForm {
  name: string;
  description?: string | null;
  productType: ZelkProductType;
  productTransactionType?: ZelkProductTransactionType;
  barcode?: string | null;
  /**
   * Only the id is read from a stored product, and only the id is sent, as stockUom.
   */
  unit: { id?: number; name?: string };
  customField: CustomFieldInput[];

  salesPrice?: Decimal;
  salesAccount?: Named;
  salesTax?: Named;
  purchasePrice?: Decimal;
  purchaseAccount?: Named;
  purchaseTax?: Named;

  openingQuantity?: Decimal;
  inventoryValuation?: Decimal;
  warehouseCode?: string | null;
  places: Pick<ProductInventory, 'rowCode' | 'rackCode' | 'binCode'>;
  cogsAccount?: Named;
  inventoryAccount?: Named;
  inventoryAdjAccount?: Named;
  advancedTracking: AdvancedTrackingType;

  /**
   * Goes out under the same name as inventoryAccount, inventoryAccountCode. The two are held apart
   * so that a change of type doesn't send one kind of product's account for the other.
   */
  finishedGoodsAccount?: Named;
  manufacturingAccount?: Named;
  componentList: BomComponent[];
  additionalCostList: BomCost[];

  isGoods: boolean;
  isTaxable: boolean;
  taxExemptionReason?: string | null;
  hsnSACValue?: string | null;
  UQC?: string | null;
  cessRule?: string | null;
  cessRuleDescription?: string | null;
  /**
   * 'NONE' is a choice within the form; the tests show India sending it as null.
   */
  itcAdjustment?: Exclude<ITCAdjustment, 'CANCEL'> | null;
  itcAdjustmentAccount?: Named;
  isTdsEnabled: boolean;
  natureOfIncomePayment: string;
  tariffServiceData?: { code: string; description?: string };
  whtTypeDetails?: { code?: string | number | null; name?: string };
  isExciseProduct: boolean;
  exciseTypeSelected?: ExciseType | null;
  exciseRate?: Decimal;
}

/**
 * Spreading copies one level deep, so forms share these same arrays and the places object until a
 * field is replaced. Put a new value in; pushing to one of them would change the start of later
 * forms.
 */
const blank: ProductForm = {
  name: '',
  productType: 'TRACKED',
  unit: {},
  customField: [],
  places: {},
  advancedTracking: 'NONE',
  componentList: [],
  additionalCostList: [],
  isGoods: true,
  isTaxable: true,
  isTdsEnabled: false,
  natureOfIncomePayment: '',
  isExciseProduct: false,
};

/**
 * Undefined if no unit is marked as the default. The new form then gets an empty unit, which the
 * checks report as a fault.
 */
export const getDefaultUOMData = () => uomData.find(({ isDefault }) => isDefault);

/**
 * Later entries win: country.start over the blank form, and the route's values over both. Those
 * keys are written even when the route lacks them, so a barcode or price in country.start would be
 * lost.
 */
export function newProductForm(given: RouteParams<'ProductDetailScreen'>, country: Country): ProductForm {
  return {
    ...blank,
    ...country.start,
    name: given.productName ?? '',
    barcode: given.barcode,
    salesPrice: given.salePriceVal,
    purchasePrice: given.purchasePriceVal,
    hsnSACValue: given.hsnSACValue,
    unit: getDefaultUOMData() ?? {},
  };
}

/**
 * country.start plays no part here. The country's fromProduct comes last instead, so its reading
 * of missing values wins: a null offeringType gives goods in India but services in Malaysia.
 */
export function productToForm(product: Product, country: Country): ProductForm {
  const inventory = product.inventory ?? {};
  // The record has one inventory account, and the type says which form field it belongs to. For a
  // BILL_OF_MATERIALS product with account 'F', finishedGoodsAccount gets 'F' and inventoryAccount
  // stays undefined. getInventoryData makes the same choice the other way round, so the two must
  // agree.
  const stockAccount = product.type === 'BILL_OF_MATERIALS' ? 'finishedGoodsAccount' : 'inventoryAccount';
  // A null transaction type becomes undefined here. If the user leaves it so, an update finds no
  // stored value to delete, and the record keeps its null.
  return {
    ...blank,
    name: product.name ?? '',
    description: product.description,
    productType: product.type,
    productTransactionType: product.productTransactionType ?? undefined,
    barcode: product.barcode,
    unit: { id: product.stockUom },
    customField: product.customField ?? [],
    salesPrice: product.salesPrice,
    salesAccount: named(product.salesAccountCode, product.salesAccountName),
    salesTax: named(product.salesTaxCode, product.salesTaxName),
    purchasePrice: product.purchasePrice,
    purchaseAccount: named(product.purchaseAccountCode, product.purchaseAccountName),
    purchaseTax: named(product.purchaseTaxCode, product.purchaseTaxName),
    openingQuantity: inventory.openingQuantity,
    inventoryValuation: inventory.openingValuation,
    warehouseCode: inventory.warehouseCode,
    places: { rowCode: inventory.rowCode, rackCode: inventory.rackCode, binCode: inventory.binCode },
    cogsAccount: named(inventory.costOfGoodsSoldAccountCode, inventory.costOfGoodsSoldAccountName),
    [stockAccount]: named(inventory.inventoryAccountCode, inventory.inventoryAccountName),
    inventoryAdjAccount: named(inventory.stockAdjustmentAccountCode, inventory.stockAdjustmentAccountName),
    manufacturingAccount: named(product.manufacturingCostAccountCode),
    advancedTracking: product.advancedTracking ?? 'NONE',
    componentList: product.bomProductsConfiguration ?? [],
    additionalCostList: product.bomAddCostConfiguration ?? [],
    ...country.fromProduct?.(product),
  };
}

/**
 * Goes by the type chosen now, so stock entered under an earlier type is cut off here. A service
 * still sends an inventory, but with zeros.
 */
export function getInventoryData(form: ProductForm): ProductInventory {
  if (form.productType === 'NONTRACKED') return { openingQuantity: 0, availableQuantity: 0, openingValuation: 0 };
  // A missing account stays undefined and so drops out of the JSON, whereas a missing warehouse is
  // sent as null.
  const stock = {
    openingQuantity: orZero(form.openingQuantity),
    openingValuation: orZero(form.inventoryValuation),
    costOfGoodsSoldAccountCode: form.cogsAccount?.code,
    stockAdjustmentAccountCode: form.inventoryAdjAccount?.code,
    warehouseCode: form.warehouseCode ?? null,
  };
  if (form.productType === 'BILL_OF_MATERIALS') {
    return { ...stock, inventoryAccountCode: form.finishedGoodsAccount?.code, manufacturingCostCode: form.manufacturingAccount?.code };
  }
  // The defaults stand in for undefined: places of { rackCode: 'K' } give rowCode null, rackCode
  // 'K' and binCode null.
  const { rowCode = null, rackCode = null, binCode = null } = form.places;
  return { ...stock, availableQuantity: 0, inventoryAccountCode: form.inventoryAccount?.code, rowCode, rackCode, binCode };
}

/** All that a creation and an update have in common. */
export function formToProduct(form: ProductForm, country: Country, isNew: boolean): NewProduct {
  // Order matters: the country's fields can replace the common ones, and the parts of an assembled
  // product come after both. For other types the && yields false, which spreads to nothing, so the
  // request has no such lists and an update falls back on the stored ones. The return accounts
  // repeat the plain sales and purchase accounts, as the form has no fields for them.
  return {
    type: form.productType,
    name: form.name,
    description: form.description,
    salesPrice: orZero(form.salesPrice),
    purchasePrice: orZero(form.purchasePrice),
    inventory: getInventoryData(form),
    purchaseAccountCode: form.purchaseAccount?.code,
    salesAccountCode: form.salesAccount?.code,
    salesReturnAccountCode: form.salesAccount?.code,
    purchaseReturnAccountCode: form.purchaseAccount?.code,
    stockUom: form.unit.id,
    barcode: form.barcode,
    // The switch keeps its state while another type hides it.
    advancedTracking: isNew && form.productType !== 'TRACKED' ? 'NONE' : form.advancedTracking,
    advancedTrackingMetaData: [],
    customField: form.customField,
    purchaseTaxCode: form.purchaseTax?.code,
    salesTaxCode: form.salesTax?.code,
    productTransactionType: form.productTransactionType,
    ...country.toProduct?.(form),
    ...(form.productType === 'BILL_OF_MATERIALS' && {
      bomAddCostConfiguration: form.additionalCostList,
      bomProductsConfiguration: form.componentList,
      manufacturingCostAccountCode: form.manufacturingAccount?.code,
    }),
  };
}

/** The user can take these back, and the server is told so by their absence. */
const clearable = ['productTransactionType', 'glAccountCode'] as const;

/** An update carries the whole record: what the form doesn't set goes back as it came. */
export function getUpdatedProductRequestData(stored: Product, request: NewProduct): NewProduct {
  // Null, an empty string and 0 count as set and replace the stored value. Undefined is skipped,
  // so apart from the clearable names such a field comes back as stored.
  const set = Object.entries(request).filter(([, value]) => value !== undefined);
  // The merge is one level deep: the request's inventory replaces the stored one whole, and
  // nothing is blended inside it.
  const whole: NewProduct = { ...stored, ...Object.fromEntries(set) };
  // The request must name the field, give it undefined, and the record must have a value. The
  // first condition keeps the stored glAccountCode for a country whose toProduct doesn't write it.
  // With 'G' stored and undefined requested, the key goes. The delete works on the new object, so
  // stored is left as it was.
  for (const name of clearable) if (name in request && request[name] === undefined && stored[name]) delete whole[name];
  return whole;
}

/** What an update would carry if the user had changed nothing. */
export const unchangedRequest = (stored: Product, country: Country) =>
  getUpdatedProductRequestData(stored, formToProduct(productToForm(stored, country), country, false));
