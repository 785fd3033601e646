/*
 * Turns the catalogue articles of each business into products with tax, stock, warehouse place and
 * picture. demoProducts first adds India's own codes and divides its warehouse, then gives each
 * business a second warehouse, and only then calls add for each article in catalogue order. What
 * differs between countries sits in trades, whose taxFields returns the fields that add spreads
 * into the product. The order matters, since add reads back the warehouses and the products saved
 * before it.
 */
import type { Engines } from '../engines/engines';
import type { NewEntry } from '../engines/ledger';
import { Products, productsOf } from '../engines/products';
import { found } from '../engines/refusal';
import type { Store } from '../engines/store';
import { systemUnitIds } from '../engines/units';
import { saveWarehouse, warehouseIn } from '../engines/warehouses';
import { defaultAccounts as accounts } from '../reference/accounts';
import { ownCodesOf, standardCodes } from '../reference/productCodes';
import { taxNamed } from '../reference/taxes';
import { ownerOf } from '../services/core';
import { type Article, catalogues, type Particulars } from './catalogues';
import { productPicture } from './productPictures';
import type { DemoRecords } from './records';

/** A demo product by its name, to make other records from. */
export function productNamed(records: Store, tenantId: number, name: string) {
  return found(
    productsOf(records, tenantId).rows.find((product) => product.name === name),
    `There is no product "${name}".`,
  );
}

const ownHsnCodes = [
  { code: '09021010', description: 'Green tea in packets', gstRate: 5 },
  { code: '09023020', description: 'Spiced black tea in packets', gstRate: 5 },
];
/**
 * The GST rate of an article is read from this list, so its code has to be in one of the three
 * parts. The business's own codes are found first.
 */
const indianCodes = [...ownHsnCodes, ...standardCodes.hsn, ...standardCodes.sac];
const places = (...names: string[]) => names.map((name) => ({ name }));

interface Trade {
  /** What its barcodes begin with. */
  gs1: string;
  second: { name: string; address: object };
  /**
   * The tax function turns a tax's name into its code, so a trade can choose taxes without
   * touching the records.
   */
  taxFields(tax: (name: string) => string, more: Particulars, isService: boolean): object;
}

const trades: Record<keyof typeof catalogues, Trade> = {
  india: {
    gs1: '8904821',
    second: { name: 'Bengaluru Store Room', address: { address1: '221 MG Road', city: 'Bengaluru', state: 'Karnataka', postalCode: '560001', country: 'IN' } },
    taxFields(tax, { code, unit, cess }, isService) {
      // Code 09021010 has the rate 5, so the tax looked up is "GST 5%". Sales and purchases share
      // it.
      const gst = tax(`GST ${indianCodes.find((known) => known.code === code)?.gstRate}%`);
      const kind = isService ? { offeringType: 'SERVICES', uqcIndia: 'OTH' } : { offeringType: 'GOODS', uqcIndia: unit === 'KG' ? 'KGS' : 'NOS' };
      // A cess of 12 gives the rule "amount*12/100". Without a cess, nothing is spread into the
      // result.
      const withCess = cess && { cessRule: `amount*${cess}/100`, cessRuleDescription: `${cess}% of the amount` };
      return {
        ...kind,
        ...withCess,
        hsnOrSacCode: code,
        taxPreference: true,
        taxExemptionReason: null,
        tdsApplicableIndia: false,
        salesTaxCode: gst,
        purchaseTaxCode: gst,
      };
    },
  },
  unitedStates: {
    gs1: '0860943',
    second: { name: 'Oakland Depot', address: { address1: '410 Embarcadero West', city: 'Oakland', state: 'California', postalCode: '94607', country: 'US' } },
    taxFields: (_tax, _more, isService) => ({ taxable: !isService }),
  },
  unitedKingdom: {
    gs1: '5060941',
    second: { name: 'Chew Valley Nursery', address: { address1: 'Stoke Hill', city: 'Chew Stoke', state: 'Somerset', postalCode: 'BS40 8XF', country: 'UK' } },
    // An article that names no tax of its own falls under "VAT 20%".
    taxFields: (tax, { tax: name = 'VAT 20%' }) => ({ salesTaxCode: tax(name), purchaseTaxCode: tax(name) }),
  },
};

export const demoProducts: DemoRecords = (engines, tenantIds) => {
  const { records } = engines;
  for (const code of ownHsnCodes) ownCodesOf(records, tenantIds.india, 'hsn').add({ ...code, tenantId: tenantIds.india });
  const godown = warehouseIn(records, tenantIds.india);
  const divided = { warehouseRowInfos: places('Row A', 'Row B', 'Row C'), warehouseRackInfos: places('Rack 1', 'Rack 2', 'Rack 3', 'Rack 4') };
  // Saved under its existing code with the rest of its fields kept, so only the rows and racks
  // change.
  saveWarehouse(records, tenantIds.india, { ...godown, ...divided }, godown.code);

  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const { name, address } = trades[business].second;
    // This has to come before the articles, as some of them ask for the warehouse "WH-2".
    saveWarehouse(records, tenantIds[business], { name, location: { address: [address] } });
    for (const [index, article] of catalogues[business].entries()) add(engines, tenantIds[business], trades[business], article, index);
  }
};

function add({ records, files }: Engines, tenantId: number, trade: Trade, [name, salesPrice, purchasePrice, stock, more = {}]: Article, index: number) {
  const warehouse = warehouseIn(records, tenantId, more.elsewhere && 'WH-2');
  // A warehouse without rows or racks gives empty lists; index % 0 is then NaN, nothing is found
  // and the codes become null. With three rows and four racks, index 5 gets the third row and the
  // second rack.
  const { warehouseRowInfos: rows = [], warehouseRackInfos: racks = [] } = warehouse;
  // Parts are looked up by name among the products already made, so they must stand earlier in the
  // catalogue than whatever is made of them.
  const parts = Object.entries(more.madeOf ?? {}).map(([part, quantity]) => ({ part: productNamed(records, tenantId, part), quantity }));
  // Starts from the article's own purchase price and adds its parts: two at 30 and one at 15 on
  // top of 0 make 75. The opening stock is valued at this cost.
  const cost = parts.reduce((sum, { part, quantity }) => sum + (part.purchasePrice ?? 0) * quantity, purchasePrice);
  // A stock of null means that the article isn't tracked, and is also what taxFields takes for a
  // service. Zero is different: a tracked product that has none at the start.
  const purchaseAccountCode = stock === null ? accounts.nonInventoryPurchaseAccount : accounts.inventoryPurchaseAccount;

  // The seven digits of gs1 and the position padded to five make the twelve that barcode needs.
  // Moving an article within its catalogue therefore changes its barcode.
  const product = new Products(records, tenantId).create({
    name,
    description: more.about ?? '',
    type: stock === null ? 'NONTRACKED' : more.madeOf ? 'BILL_OF_MATERIALS' : 'TRACKED',
    productTransactionType: more.only ?? 'BOTH',
    barcode: stock === null ? '' : barcode(`${trade.gs1}${String(index + 1).padStart(5, '0')}`),
    stockUom: systemUnitIds[more.unit ?? 'UNIT'],
    customField: [],
    salesPrice,
    purchasePrice,
    salesAccountCode: accounts.salesAccount,
    salesReturnAccountCode: accounts.salesAccount,
    purchaseAccountCode,
    purchaseReturnAccountCode: purchaseAccountCode,
    ...trade.taxFields((tax) => taxNamed(records, tenantId, tax).code, more, stock === null),
    inventory: {
      openingQuantity: stock ?? 0,
      openingValuation: Number(((stock ?? 0) * cost).toFixed(2)),
      costOfGoodsSoldAccountCode: accounts.costOfGoodsSoldAccount,
      inventoryAccountCode: more.madeOf ? accounts.finishedGoodsInventory : accounts.inventoryAccount,
      stockAdjustmentAccountCode: accounts.stockAdjustmentAccount,
      warehouseCode: warehouse.code,
      ...(more.madeOf
        ? { manufacturingCostCode: accounts.manufacturingCost }
        : { rowCode: rows[index % rows.length]?.code ?? null, rackCode: racks[index % racks.length]?.code ?? null, binCode: null }),
    },
    advancedTracking: more.serials ? 'SERIAL' : more.batches ? 'BATCH' : 'NONE',
    advancedTrackingMetaData: entriesOf(more, stock ?? 0),
    ...(more.madeOf && {
      bomProductsConfiguration: parts.map(({ part, quantity }) => ({ productCode: part.productId, itemName: part.name, quantity })),
      bomAddCostConfiguration: [{ label: 'Labour', price: Math.round(salesPrice / 12) }],
      manufacturingCostAccountCode: accounts.manufacturingCost,
    }),
  });
  // A delisted article is created like the others, opening stock included, and switched off
  // afterwards.
  product.active = !more.delisted;
  // The picture is filed under the product's id, which exists only once the product has been
  // created.
  if (more.picture) files.attach(ownerOf('PRODUCT', String(product.id), tenantId), productPicture(more.picture));
}

/**
 * The sizes add up to the stock. Serials win over batches, as they do where advancedTracking is
 * chosen; a stock of 3 gives numbers ending in 1001, 1002 and 1003.
 */
function entriesOf({ serials, batches }: Particulars, stock: number): NewEntry[] {
  if (serials) return Array.from({ length: stock }, (_, unit) => ({ serialBatchNumber: `${serials}-${1001 + unit}`, batchSize: 1 }));
  if (!batches) return [];
  // Counted from the current year, so that both batches were made in the past and neither has
  // expired, whenever the demo is built.
  const year = new Date().getFullYear();
  const batch = (month: string, batchSize: number) => ({
    serialBatchNumber: `${batches}-${month}`,
    batchSize,
    manufacturingDate: `01-${month}-${year - 1}`,
    expiryDate: `01-${month}-${year + 2}`,
  });
  // A stock of 40 splits into 10 and 30. It should divide by four, or the batches hold fractions.
  return [batch('06', stock / 4), batch('11', (stock * 3) / 4)];
}

/** Twelve digits and their check digit: an EAN-13. */
function barcode(digits: string) {
  // Digits at odd places, counted from 0, weigh three. For 890482100001 the sum is 17 + 3 * 16 =
  // 65, so the check digit is 5. The last % 10 turns a 10 into 0 when the sum ends in 0.
  const sum = [...digits].reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}
