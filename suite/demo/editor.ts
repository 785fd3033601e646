/*
 * Fills in the settings that documents consult while being written: customer prices, account
 * budgets and, for India, the rates of tax collected and withheld at source. The tables at the top
 * are keyed by business or by name, and `demoEditor` turns those names into the codes and ids of
 * rows already in the store. Accounts, contacts and products must therefore be there first, under
 * exactly these names.
 */
import { contactsOf, tdsRatesOf } from '../engines/contacts';
import { found } from '../engines/refusal';
import type { Store } from '../engines/store';
import { tcsNatures, tcsRatesOf } from '../engines/tcs';
import { budgetsOf } from '../services/accounting';
import type { ListPrice } from '../services/products';
import { productNamed } from './products';
import type { DemoRecords } from './records';

/** What one good customer pays, in place of the usual prices. */
const priceLists = {
  india: { customer: 'Backwater Resorts', prices: { 'Masala Chai Blend 250 g': 299, 'Nilgiri Frost Tea 100 g': 425, 'Banana Chips 200 g': 95 } },
  unitedStates: { customer: 'Golden Gate Bike Tours', prices: { 'Embarcadero City Bike': 599, 'Commuter Helmet': 69 } },
  unitedKingdom: { customer: 'Crescent Hotels', prices: { 'Boston Fern': 13.5, 'Monstera Deliciosa': 29 } },
};

/** The most that one bill may draw on each of the accounts that purchases and rent are booked to. */
const budgets = { india: 200_000, unitedStates: 20_000, unitedKingdom: 10_000 };

/**
 * The third entry has to equal the name of a nature in `tcsNatures`, through which its id is
 * found.
 */
const tcsRates: [taxName: string, ratePercentage: number, nature: string][] = [
  ['TCS on scrap', 1, 'Scrap'],
  ['TCS on forest produce', 2.5, 'Other forest produce'],
  ['TCS on goods', 0.1, 'Sale of goods'],
];

/**
 * Nature alone doesn't identify a rate: contractors have 1 for an individual and 2 for a company.
 * The last entry is given just for non-residents; leaving it out means resident.
 */
const tdsRates: [natureOfPayment: string, deducteeType: string, tdsRate: number, thresholdLimit: number, resident?: false][] = [
  ['Payments to non-residents', 'Company', 20, 50_000, false],
  ['Payments to contractors', 'Individual', 1, 100_000],
  ['Payments to contractors', 'Company', 2, 100_000],
  ['Fees for professional services', 'Company', 10, 50_000],
  ['Rent of land, buildings or furniture', 'Company', 10, 600_000],
  ['Purchase of goods', 'Company', 0.1, 5_000_000],
];

/**
 * Matches the name exactly, within one tenant's accounts, so the same name gives each business its
 * own row.
 */
const accountNamed = (records: Store, tenantId: number, name: string) =>
  found(records.collection('accounts', tenantId).rows.find((account) => account.name === name));

/** What writing a document draws on, besides contacts and products. */
export const demoEditor: DemoRecords = ({ records }, tenantIds) => {
  // The keys of `priceLists` drive the loop, so a business added there needs an entry in `budgets`
  // and a tenant id too.
  for (const business of Object.keys(priceLists) as (keyof typeof priceLists)[]) {
    const tenantId = tenantIds[business];
    const { customer, prices } = priceLists[business];
    // The customer's code goes on each price, which ties it to that contact and leaves the
    // product's usual price as it is.
    const contactCode = found(contactsOf(records, tenantId).rows.find(({ name }) => name === customer)).code;
    for (const [name, price] of Object.entries(prices)) {
      records
        .collection<ListPrice>('listPrices', tenantId)
        .add({ productId: productNamed(records, tenantId, name).productId, type: 'SELL', price, contactCode });
    }
    // Each account gets a budget of its own with the full limit; the three don't share it. India
    // ends up with three of 200,000.
    for (const name of ['Goods Received Not Billed', 'Purchases', 'Rent']) {
      budgetsOf(records, tenantId).add({ accountCode: accountNamed(records, tenantId, name).code, limit: budgets[business] });
    }
  }
  addIndianTaxes(records, tenantIds.india);
};

function addIndianTaxes(records: Store, tenantId: number) {
  const account = (name: string) => accountNamed(records, tenantId, name);
  for (const [taxName, ratePercentage, nature] of tcsRates) {
    // The rate stores the nature's id and not its name.
    const tcsCollectionNatureId = found(tcsNatures.find(({ name }) => name === nature)).id;
    tcsRatesOf(records, tenantId).add({
      taxName,
      ratePercentage,
      tcsCollectionNatureId,
      accountPayable: account('TCS Payable').code,
      accountReceivable: account('TCS Receivable').code,
    });
  }
  // The default fills in `resident` for the five rows that leave it out, so the stored value is an
  // explicit true or false.
  for (const [natureOfPayment, deducteeType, tdsRate, thresholdLimit, resident = true] of tdsRates) {
    tdsRatesOf(records, tenantId).add({
      natureOfPayment,
      deducteeType,
      resident,
      tdsRate,
      thresholdLimit,
      tdsAccountPayable: account('TDS Payable').code,
      applicableFromDate: '01-04-2025',
    });
  }
  // The nature's text repeats one in `tdsRates`, and the two must stay the same for the account to
  // correspond to its 10% rate.
  Object.assign(account('Rent'), { isTdsApplicable: true, natureOfIncomePayment: 'Rent of land, buildings or furniture' });
  // The product likewise names the nature whose rate is 0.1 in `tdsRates`.
  Object.assign(productNamed(records, tenantId, 'Gift Carton'), { tdsApplicableIndia: true, tdsNatureOfPaymentIndia: 'Purchase of goods' });
}
