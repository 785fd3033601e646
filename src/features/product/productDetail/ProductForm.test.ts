/*
 * Pins down how a product form becomes a request, how a stored product becomes a form, and which
 * fault is reported first. The helpers build a new form for a country, lay the case's own entries
 * over it, and pass it through formToProduct and a JSON round trip, so the expectations describe
 * the body as it would be sent. The tables run the same steps for several countries, whose rules
 * come from the countries object and not from the tests.
 */
import { expect, test } from 'vitest';
import type { Product } from '../data/Product';
import { formToProduct, getUpdatedProductRequestData, newProductForm, type ProductForm, productToForm } from './ProductForm';
import { productChecks } from './productChecks';
import { countries } from './productCountries';

const account = (code: string) => ({ code });
const accounts = {
  salesAccount: account('S'),
  purchaseAccount: account('P'),
  cogsAccount: account('C'),
  inventoryAccount: account('I'),
  inventoryAdjAccount: account('A'),
};
type Code = keyof typeof countries;
/**
 * Later spreads win, so a case can take a default account away by passing it as undefined, which
 * the fault table relies on.
 */
const formIn = (code: Code, entered: Partial<ProductForm>) => ({
  ...newProductForm({ viewType: 'CREATE', productName: 'Tea' }, countries[code]),
  ...accounts,
  ...entered,
});
/**
 * JSON drops keys that are undefined but keeps null, so a rackCode of null counts as sent and a
 * missing barcode does not.
 */
const wire = (body: object) => JSON.parse(JSON.stringify(body));
/**
 * The true marks a creation, which matters for advancedTracking: an update would send what the
 * form holds.
 */
const sent = (code: Code, entered: Partial<ProductForm>) => wire(formToProduct(formIn(code, entered), countries[code], true));
const wht = { whtTypeDetails: { code: 7 } };

test('a tracked product sends its stock, and 0 for what was left empty', () => {
  // After the round trip toEqual rejects extra keys, so this is the full body. '3' and '12.50'
  // stay strings, while the empty purchase price and the valuation that was not entered both
  // become 0. stockUom 2 is the id of the default unit that a new form starts with.
  expect(sent('sg', { salesPrice: '12.50', purchasePrice: '', openingQuantity: '3', warehouseCode: 'W', places: { rackCode: 'K' } })).toEqual({
    ...{ type: 'TRACKED', name: 'Tea', salesPrice: '12.50', purchasePrice: 0, stockUom: 2, customField: [] },
    ...{ salesAccountCode: 'S', salesReturnAccountCode: 'S', purchaseAccountCode: 'P', purchaseReturnAccountCode: 'P' },
    ...{ advancedTracking: 'NONE', advancedTrackingMetaData: [] },
    inventory: {
      ...{ openingQuantity: '3', openingValuation: 0, availableQuantity: 0, warehouseCode: 'W', rowCode: null, rackCode: 'K', binCode: null },
      ...{ costOfGoodsSoldAccountCode: 'C', inventoryAccountCode: 'I', stockAdjustmentAccountCode: 'A' },
    },
  });
});

test('what was entered for a tracked product stays behind when its type changes', () => {
  const entered = {
    openingQuantity: '3',
    advancedTracking: 'BATCH',
    places: { rowCode: 'R' },
    finishedGoodsAccount: account('F'),
    manufacturingAccount: account('M'),
  } as const;
  // A service keeps nothing of the stock: the entered '3' goes out as 0, with no warehouse, place
  // or account.
  const service = sent('sg', { ...entered, productType: 'NONTRACKED' });
  expect(service.advancedTracking).toBe('NONE');
  expect(service.inventory).toEqual({ openingQuantity: 0, availableQuantity: 0, openingValuation: 0 });

  const assembled = sent('sg', { ...entered, productType: 'BILL_OF_MATERIALS' });
  expect(assembled).toMatchObject({ advancedTracking: 'NONE', bomProductsConfiguration: [], bomAddCostConfiguration: [], manufacturingCostAccountCode: 'M' });
  // The quantity stays, but row 'R' and availableQuantity are gone, and the inventory account is
  // 'F', for finished goods, in place of 'I'. 'M' is sent both here and at the top level.
  expect(assembled.inventory).toEqual({
    ...{ openingQuantity: '3', openingValuation: 0, warehouseCode: null, manufacturingCostCode: 'M' },
    ...{ costOfGoodsSoldAccountCode: 'C', inventoryAccountCode: 'F', stockAdjustmentAccountCode: 'A' },
  });
});

// Some rows are best read together: a taxable Indian product loses its exemption reason while an
// untaxed one keeps it, and in 'id' the withholding code 7 goes out for the NONTRACKED type only,
// whereas 'ph' sends it for a tracked product too.
test.each<[Code, Partial<ProductForm>, object]>([
  [
    'in',
    { taxExemptionReason: 'NON_GST', itcAdjustment: 'NONE' },
    { offeringType: 'GOODS', taxPreference: true, taxExemptionReason: null, itcAdjustment: null },
  ],
  [
    'in',
    { isGoods: false, isTaxable: false, taxExemptionReason: 'NON_GST' },
    { offeringType: 'SERVICES', taxPreference: false, taxExemptionReason: 'NON_GST' },
  ],
  ['us', { isTaxable: false }, { taxable: false }],
  ['my', { taxExemptionReason: 'MEDICINES' }, { exemptedMalaysia: true, taxExemptionReasonMalaysia: null, tariffOrServiceCodeMalaysia: null }],
  ['ae', { isExciseProduct: true }, { exciseApplicable: true, exciseType: 'PERCENT', exciseRate: 0 }],
  ['ae', { exciseRate: '50' }, { exciseApplicable: false, exciseRate: 0 }],
  ['id', wht, { exciseApplicable: true, exciseType: 'FLAT', whtApplicable: false, whtSectionToWhtRateId: null }],
  ['id', { ...wht, productType: 'NONTRACKED' }, { whtApplicable: true, whtSectionToWhtRateId: 7 }],
  ['ph', wht, { whtApplicable: true, whtSectionToWhtRateId: 7 }],
])('in "%s" %j is sent as %j', (code, entered, fields) => {
  // toMatchObject looks at the listed fields alone, but a field listed as null must be present as
  // null.
  expect(sent(code, entered)).toMatchObject(fields);
});

const stored: Product = { id: 4, productId: 'P4', documentSequenceCode: 'P-4', name: 'Tea', type: 'NONTRACKED', offeringType: null };

test('what a stored product leaves out is read by its country', () => {
  // The same record gives opposite answers. productToForm starts from goods and taxable, so the
  // Malaysian result can only come from that country's fromProduct.
  expect(productToForm(stored, countries.in)).toMatchObject({ isGoods: true, isTaxable: true });
  expect(productToForm(stored, countries.my)).toMatchObject({ isGoods: false, isTaxable: false });
});

test('an update keeps what the form does not send, but not the account of an adjustment that was taken back', () => {
  const india = countries.in;
  const held = { ...stored, barcode: '12', reorderLevel: 5, itcAdjustment: 'ITC_IS_BLOCKED', glAccountCode: 'G' } as const;
  const form = { ...productToForm(held, india), barcode: '', itcAdjustment: 'NONE', itcAdjustmentAccount: undefined } as const;
  const request = getUpdatedProductRequestData(held, formToProduct(form, india, false));
  // reorderLevel comes from the stored record because the form does not set it. The empty barcode
  // replaces '12' because an empty string still counts as a value.
  expect(request).toMatchObject({ reorderLevel: 5, documentSequenceCode: 'P-4', barcode: '', itcAdjustment: null });
  // Checks for the key itself, since a leftover 'G' or a null would still be sent.
  expect(request).not.toHaveProperty('glAccountCode');
});

const assembled = { productType: 'BILL_OF_MATERIALS' } as const;

// The Indian rows go step by step: with nothing entered the HSN code is asked for, with the code
// the UQC, and with both an untaxed product still needs its exemption explained. Undefined means
// no fault, as for a nameless cost on a product that isn't assembled, or a missing purchase
// account on a service that is only sold.
test.each<[Code, Partial<ProductForm>, RegExp | undefined]>([
  ['sg', { name: '  ', unit: {} }, /name/],
  ['sg', { unit: {} }, /unit/],
  ['sg', { inventoryAdjAccount: undefined }, /account/],
  ['sg', { productType: 'NONTRACKED', purchaseAccount: undefined }, /account/],
  ['sg', { productType: 'NONTRACKED', productTransactionType: 'SALES', purchaseAccount: undefined, cogsAccount: undefined }, undefined],
  ['sg', { ...assembled, additionalCostList: [{ label: ' ', price: '' }] }, /cost a name/],
  ['sg', { ...assembled, additionalCostList: [{ label: 'Labour', price: '0' }] }, /an amount/],
  ['sg', { ...assembled, componentList: [{ productCode: 'P', itemName: 'Leaf', quantity: '' }] }, /a quantity/],
  ['sg', { additionalCostList: [{ label: '', price: '' }] }, undefined],
  ['in', {}, /HSN/],
  ['in', { hsnSACValue: '0902' }, /UQC/],
  ['in', { hsnSACValue: '0902', UQC: 'NOS', isTaxable: false }, /exempt/],
  ['my', { isTaxable: false }, /tariff/],
  ['us', { isTaxable: false }, undefined],
])('in "%s" the first fault of %j is %s', (code, entered, message) => {
  const form = formIn(code, entered);
  // Object.entries follows the order in which the checks are declared, so that order decides which
  // fault comes first: with a blank name and no unit, it is the name.
  const checks = Object.entries(productChecks(countries[code]) ?? {}) as [keyof ProductForm, (value: unknown, form: ProductForm) => unknown][];
  const fault = checks.map(([name, check]) => check(form[name], form)).find(Boolean);
  // With no message expected the right side is undefined, which is also what find returns when no
  // check complains.
  expect(fault).toEqual(message && expect.stringMatching(message));
});
