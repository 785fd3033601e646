import * as ids from '@/core/constants/gridItems';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

type Area = keyof typeof ApplicationTheme.Areas;

/** Tiles that serve more than one area, or none of these, have the app's own colours. */
const areas: Record<Exclude<Area, 'other'>, number[]> = {
  sales: [ids.QUOTATION, ids.SALES_ORDER, ids.INVOICE, ids.DEPOSIT],
  purchases: [ids.PURCHASE_ORDER, ids.PURCHASE_INVOICE, ids.EXPENSE, ids.DOCUMENT_SCANNER],
  goods: [ids.PRODUCT, ids.WAREHOUSE, ids.PICK_PACK_SHIP, ids.MRP, ids.STOCK_ADJUSTMENT, ids.SHIPMENT_TRACKING],
  books: [
    ids.COA,
    ids.PROFIT_N_LOSS,
    ids.BALANCE_SHEET,
    ids.TRIAL_BALANCE,
    ids.OPENING_BALANCE,
    ids.JOURNAL_ENTRIES,
    ids.CREDIT_NOTE,
    ids.DEBIT_NOTE,
    ids.GST_DETAILS,
    ids.US_TAX_DETAILS,
    ids.FIXED_ASSETS,
  ],
};

/** Tells sales, purchases, goods and books apart at a glance: sales orders and purchase orders have the same picture. */
export function coloursOfTile(id: number) {
  const [area = 'other'] = (Object.keys(areas) as (keyof typeof areas)[]).filter((name) => areas[name].includes(id));
  return ApplicationTheme.Areas[area];
}
