/*
 * Sets up an asset register for each demo business that trades. Groups and their assets are saved
 * together by `buy`, depreciation is posted for the recent purchases, and the furniture is bought
 * afterwards. That order matters, because posting takes in whatever assets the register holds at
 * that moment. Prices are multiples of petty cash, so one table suits three currencies.
 */
import { today, turned } from '../engines/days';
import { FixedAssets, lastDayOf, monthOf } from '../engines/fixedAssets';
import { organisationsIn } from '../engines/organisations';
import { codeOf } from '../reference/accounts';
import { trades } from './documents/trades';
import type { DemoRecords } from './records';

/**
 * The life in years follows from the yearly rate: 20 gives "5.00" and 12.5 gives "8.00". It is a
 * string with two decimals, and the rate must not be zero.
 */
const straightLine = (depreciationRate: number, depreciationConvention: string) => ({
  depreciationMethod: 'STRAIGHT_LINE',
  depreciationRate,
  depreciationConvention,
  effectiveLife: (100 / depreciationRate).toFixed(2),
});

/** Each with its account, its method, and its assets' prices as multiples of a day's petty cash. */
type Group = [name: string, account: string, method: object, assets: Record<string, number>];

/**
 * The method is used for the group and copied onto each of its assets. An empty record of assets
 * is allowed and makes the group inactive.
 */
const groups: Group[] = [
  ['Fax Machines', 'Office Equipment', straightLine(20, 'FULL_MONTH'), {}],
  ['Artwork', 'Office Equipment', { depreciationMethod: 'NO_DEPRECIATION' }, { 'Painted Shop Sign': 12 }],
  ['Small Tools', 'Office Equipment', { depreciationMethod: 'INSTANT_ASSET_WRITE_OFF' }, { 'Label Printer': 2, 'Parcel Scale': 1 }],
  ['Vehicles', 'Vehicles', straightLine(12.5, 'ACTUAL_DATE'), { 'Delivery Van': 240, 'Cargo Scooter': 48 }],
  [
    'Equipment',
    'Office Equipment',
    straightLine(20, 'FULL_MONTH'),
    { 'Shop Counter': 30, 'Storage Racks': 24, 'Air Conditioner': 18, 'Security Cameras': 12, 'Card Terminal': 6, 'Office Desk': 9, 'Office Laptop': 21 },
  ],
];

const furniture: Group = ['Furniture', 'Office Equipment', straightLine(10, 'FULL_MONTH'), { 'Window Bench': 6, 'Display Shelves': 15 }];

/**
 * Bought two months ago; the first month is posted, the rest pending. The furniture dates from the first financial year,
 * on which the schedule opens, and nothing of it is posted.
 */
export const demoFixedAssets: DemoRecords = ({ records }, tenantIds) => {
  // In June this is the last day of April; the next line keeps its year and month and puts 10 for
  // the day.
  const bought = lastDayOf(monthOf(today()) - 2);
  const recently = turned(`${bought.slice(0, 8)}10`);
  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const register = new FixedAssets(records, tenantIds[business]);
    const buy = ([name, account, method, assets]: Group, day: string) => {
      // The group is saved first because its assets need its id.
      const group = register.saveGroup({
        name,
        ...method,
        assetAccountCode: String(codeOf(account)),
        depreciationExpenseAccountCode: String(codeOf('Depreciation')),
        assetAccumulatedAccountCode: String(codeOf('Accumulated Depreciation')),
      });
      group.active = Object.keys(assets).length > 0;
      for (const [asset, price] of Object.entries(assets)) {
        // A delivery van is 240 × 850 = 204,000 in India and 240 × 64 = 15,360 in the United
        // States.
        const purchasePrice = price * trades[business].pettyCash;
        register.saveAsset({ name: asset, assetGroupId: group.id, ...method, purchasePrice, purchaseDate: day, depreciationStartDate: day });
      }
    };
    for (const group of groups) buy(group, recently);
    // Covers the 10th to the end of the purchase month. Buying the furniture before this line
    // would put it among the posted assets.
    register.post({ assetIds: register.assets.rows.map(({ id }) => id), startDate: recently, endDate: turned(bought) });
    buy(furniture, turned(String(organisationsIn(records).find(tenantIds[business])?.financialStartDate)));
  }
};
