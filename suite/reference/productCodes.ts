/*
 * Holds the tax codes that products and services can carry and the natures of payment, together
 * with access to what each organisation keeps of its own. The standard codes are constants shared
 * by all organisations, while own codes and natures of payment live in collections of the store,
 * one for each `tenantId`. The usual natures of payment are only a template here: they become
 * records with a status when an organisation is seeded.
 */
import type { Store } from '../engines/store';

/**
 * One shape serves the standard codes and those that an organisation adds, so a list can hold
 * both.
 */
export interface TaxCode {
  /**
   * Text and not a number: 0401 would lose its leading zero, and 0901.21.1000 is no number at all.
   */
  code: string;
  description: string;
  /**
   * A percentage. The tariff and service codes have none, which differs from a rate of 0 as
   * printed books have it, so test for undefined and not for a falsy value.
   */
  gstRate?: number;
  /** Set on an organisation's own codes. */
  tenantId?: number;
}

/**
 * A record of one organisation. The `sectionCode` does not identify it, since several natures can
 * fall under one section.
 */
export interface NatureOfPayment {
  sectionCode: string;
  natureOfPayment: string;
  status: string;
}

/**
 * The kind becomes part of the collection's name, hsnCodes or sacCodes, so the two never mix.
 * Changing the name would leave existing records behind in the old collection.
 */
export const ownCodesOf = (records: Store, tenantId: number, kind: 'hsn' | 'sac') => records.collection<TaxCode>(`${kind}Codes`, tenantId);
export const naturesOfPaymentOf = (records: Store, tenantId: number) => records.collection<NatureOfPayment>('naturesOfPayment', tenantId);

/**
 * Lets the tables below be written as short rows. A row without a third entry gets a `gstRate` of
 * undefined, which JSON leaves out.
 */
const codes = (...rows: [code: string, description: string, gstRate?: number][]): TaxCode[] =>
  rows.map(([code, description, gstRate]) => ({ code, description, gstRate }));

/** The same for every organisation. */
export const standardCodes = {
  hsn: codes(
    ['0401', 'Fresh milk and cream', 0],
    ['0402', 'Milk powder and condensed milk', 5],
    ['0405', 'Butter and ghee', 12],
    ['0409', 'Natural honey', 5],
    ['0801', 'Coconuts, Brazil nuts and cashew nuts', 5],
    ['0901', 'Coffee, roasted or not', 5],
    ['0902', 'Tea, whether or not flavoured', 5],
    ['0904', 'Pepper', 5],
    ['0906', 'Cinnamon', 5],
    ['0907', 'Cloves', 5],
    ['0908', 'Nutmeg, mace and cardamoms', 5],
    ['0910', 'Ginger, saffron, turmeric and other spices', 5],
    ['1006', 'Rice', 5],
    ['1101', 'Wheat flour', 5],
    ['1513', 'Coconut oil', 5],
    ['1701', 'Cane sugar and jaggery', 5],
    ['1704', 'Sugar confectionery', 18],
    ['1806', 'Chocolate', 18],
    ['1905', 'Biscuits, cakes and pastry', 18],
    ['2008', 'Fruit and nuts, prepared or preserved', 12],
    ['2101', 'Extracts and concentrates of tea or coffee', 18],
    ['2106', 'Food preparations not named elsewhere', 12],
    ['2201', 'Mineral water', 18],
    ['2202', 'Aerated drinks with sugar', 28],
    ['3004', 'Medicines', 12],
    ['3401', 'Soap', 18],
    ['3924', 'Tableware of plastic', 18],
    ['4819', 'Cartons and boxes of paper', 18],
    ['4823', 'Cups and plates of paper', 18],
    ['4901', 'Printed books', 0],
    ['6109', 'T-shirts', 5],
    ['6305', 'Sacks and bags of jute', 5],
    ['6912', 'Tableware of clay', 12],
    ['7013', 'Glassware for the table', 18],
    ['7113', 'Jewellery', 3],
    ['7323', 'Household articles of steel', 12],
    ['7418', 'Household articles of copper or brass', 12],
    ['8471', 'Computers', 18],
    ['8516', 'Electric kettles and water heaters', 18],
    ['8517', 'Telephones', 18],
    ['8712', 'Bicycles', 12],
    ['9403', 'Furniture', 18],
  ),
  sac: codes(
    ['995411', 'Construction of residential buildings', 18],
    ['996111', 'Wholesale trade on a fee or contract basis', 18],
    ['996311', 'Accommodation in hotels and guest houses', 12],
    ['996331', 'Restaurants and cafes', 5],
    ['996334', 'Catering at events', 18],
    ['996511', 'Transport of goods by road', 5],
    ['996729', 'Storage and warehousing', 18],
    ['996812', 'Courier services', 18],
    ['996813', 'Local delivery', 18],
    ['997212', 'Rent of commercial property', 18],
    ['998216', 'Legal services', 18],
    ['998222', 'Accounting and bookkeeping', 18],
    ['998311', 'Management consulting', 18],
    ['998314', 'Design and development of software', 18],
    ['998361', 'Advertising', 18],
    ['998533', 'General cleaning', 18],
    ['998540', 'Packaging', 18],
    ['998717', 'Repair of commercial machinery', 18],
    ['999293', 'Commercial training and coaching', 18],
  ),
  tariff: codes(
    ['0901.21.1000', 'Coffee, roasted, unground'],
    ['0902.30.1000', 'Black tea in packings of up to 3 kg'],
    ['1511.90.2000', 'Refined palm oil'],
    ['1905.31.1000', 'Sweet biscuits'],
    ['4015.12.1000', 'Surgical gloves of rubber'],
    ['6109.10.1000', 'T-shirts of cotton'],
    ['8471.30.2000', 'Laptops and notebooks'],
    ['9403.60.9000', 'Wooden furniture'],
  ),
  service: codes(
    ['9907.01.0100', 'Accommodation'],
    ['9907.02.0100', 'Food and beverages'],
    ['9907.07.0100', 'Legal services'],
    ['9907.07.0300', 'Accounting and auditing'],
    ['9907.07.0700', 'Consultancy and training'],
    ['9907.07.0800', 'Information technology'],
    ['9907.09.0600', 'Courier and delivery'],
  ),
};

/**
 * In the order in which they should be listed. The sections 194I and 194J stand here twice with
 * different natures, so only the pair of both texts tells entries apart; a lookup by section alone
 * would find just the first.
 */
export const usualNaturesOfPayment: [sectionCode: string, natureOfPayment: string][] = [
  ['193', 'Interest on securities'],
  ['194', 'Dividends'],
  ['194A', 'Interest other than on securities'],
  ['194C', 'Payments to contractors'],
  ['194D', 'Insurance commission'],
  ['194H', 'Commission or brokerage'],
  ['194I', 'Rent of land, buildings or furniture'],
  ['194I', 'Rent of plant and machinery'],
  ['194J', 'Fees for professional services'],
  ['194J', 'Fees for technical services'],
  ['194Q', 'Purchase of goods'],
  ['195', 'Payments to non-residents'],
];
