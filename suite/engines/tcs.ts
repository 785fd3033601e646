import type { Store } from './store';

export interface TcsRate {
  taxName: string;
  ratePercentage: number;
  tcsCollectionNatureId: number;
  accountPayable: string;
  accountReceivable: string;
}

/** India's rates of the tax that is collected at source. A new organisation has none. */
export const tcsRatesOf = (records: Store, tenantId: number) => records.collection<TcsRate>('tcsRates', tenantId);

/** What the law collects the tax on; the same for every organisation. */
export const tcsNatures = [
  'Alcoholic liquor for human consumption',
  'Timber obtained under a forest lease',
  'Tendu leaves',
  'Other forest produce',
  'Scrap',
  'Minerals: coal, lignite or iron ore',
  'Parking lot, toll plaza, mining and quarrying',
  'Sale of a motor vehicle',
  'Overseas tour package',
  'Sale of goods',
].map((name, place) => ({ id: place + 1, name }));
