/*
 * Works out what assets lose in value month by month, and books it as journals. No plan is stored:
 * charges() calculates the months anew from the asset, and a month counts as done when a posting
 * for that asset and month exists. Posting takes the open charges, books one journal for a group
 * and month, and then keeps a posting for each asset in it, with the journal's code. Rolling back
 * goes the other way, from the postings to their journals.
 */
import { accountsOf } from './accounts';
import { Books } from './books';
import { turned } from './days';
import { groupBy } from './groupBy';
import { organisationsIn } from './organisations';
import { found, Refusal } from './refusal';
import { Sequences } from './sequences';
import type { Collection, Fields, Row, Store } from './store';

export interface AssetGroup extends Fields {
  name: string;
  /**
   * saveGroup sets this itself: a new group is active, and a replaced one keeps what it had,
   * whatever is sent.
   */
  active?: boolean;
  assetAccountCode: string;
  depreciationExpenseAccountCode: string;
  assetAccumulatedAccountCode: string;
}

export interface Asset extends Fields {
  name: string;
  assetGroupId: number;
  /** DD-MM-YYYY */
  depreciationStartDate: string;
}

/** Days are DD-MM-YYYY. */
export interface DepreciationRange {
  assetIds: number[];
  startDate: string;
  endDate: string;
}

/** A month is counted as 12 × year + its number from 0. */
interface Charge {
  assetId: number;
  /**
   * March 2024 is 12 × 2024 + 2 = 24290, and the next month is one more, also across a new year.
   */
  month: number;
  amount: number;
}

/**
 * groupId is the group at the time of booking, so an asset that has changed its group since is
 * still rolled back under the old one.
 */
type Posting = Charge & { groupId: number; jeCode: string };

const monthNames = 'JANUARY FEBRUARY MARCH APRIL MAY JUNE JULY AUGUST SEPTEMBER OCTOBER NOVEMBER DECEMBER'.split(' ');
export const monthName = (month: number) => String(monthNames[month % 12]);
/** Of a day written YYYY-MM-DD. */
export const monthOf = (day: string) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7)) - 1;
/**
 * Day 0 of the following month is the last day of this one: 24289 gives 2024-02-29. UTC keeps
 * toISOString from shifting the day.
 */
export const lastDayOf = (month: number) => new Date(Date.UTC(Math.floor(month / 12), (month % 12) + 1, 0)).toISOString().slice(0, 10);

const isDay = (text: unknown) => /^\d\d-\d\d-\d{4}$/.test(String(text));
const sumOf = (charges: Charge[]) => charges.reduce((sum, { amount }) => sum + amount, 0);

/** One organisation's asset groups and assets, and their depreciation. */
export class FixedAssets {
  readonly groups: Collection<AssetGroup>;
  readonly assets: Collection<Asset>;
  private readonly postings: Collection<Posting>;
  private readonly books: Books;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.groups = records.collection('assetGroups', tenantId);
    this.assets = records.collection('fixedAssets', tenantId);
    this.postings = records.collection('depreciationPostings', tenantId);
    this.books = new Books(records, tenantId);
  }

  group(id: number | string) {
    return found(this.groups.find(id), 'This asset group does not exist.');
  }

  saveGroup(sent: AssetGroup, id?: string) {
    if (!sent.name?.trim()) throw new Refusal(400, 'An asset group needs a name.');
    // What was sent is spread first, so that the flag and the account names below win over it.
    // postPreview shows these copied names.
    const group = {
      ...sent,
      active: id ? this.group(id).active : true,
      assetAccountName: this.accountName(sent.assetAccountCode),
      depreciationExpenseAccountName: this.accountName(sent.depreciationExpenseAccountCode),
      assetAccumulatedAccountName: this.accountName(sent.assetAccumulatedAccountCode),
    };
    return id ? found(this.groups.replace(id, group)) : this.groups.add(group);
  }

  removeGroup(id: string) {
    const group = this.group(id);
    if (this.assets.rows.some(({ assetGroupId }) => assetGroupId === group.id)) throw new Refusal(400, 'A group that holds assets cannot be deleted.');
    this.groups.remove(id);
  }

  listed(asset: Row<Asset>) {
    const { id, name } = this.group(asset.assetGroupId);
    return { ...asset, assetGroup: { id, name } };
  }

  saveAsset(sent: Asset, id?: string) {
    // Written as a negated >= so that a price that is not a number is refused as well; 0 is
    // allowed.
    if (!sent.name?.trim() || !(Number(sent.purchasePrice) >= 0) || !isDay(sent.depreciationStartDate))
      throw new Refusal(400, 'An asset needs a name, a price and a start date.');
    // Called for its refusal alone. pending() goes through the groups, so an asset with an unknown
    // group would be left out of every posting.
    this.group(sent.assetGroupId);
    if (id) return found(this.assets.replace(id, { ...sent, documentSequenceCode: this.asset(id).documentSequenceCode }));
    const isTaken = (number: string) => this.assets.rows.some((other) => other.documentSequenceCode === number);
    // Taken after the checks, so a refused asset uses up no number.
    const documentSequenceCode = new Sequences(this.records, this.tenantId).take('FIXED_ASSET', { sequenceFormat: sent.sequenceFormat }, isTaken);
    return this.assets.add({ ...sent, documentSequenceCode });
  }

  removeAsset(id: string) {
    const asset = this.asset(id);
    if (this.postings.rows.some(({ assetId }) => assetId === asset.id))
      throw new Refusal(400, 'Roll back the depreciation of this asset before you delete it.');
    this.assets.remove(id);
  }

  /** The twelve months from the organisation's first financial month of that year. */
  scheduleOf(asset: Row<Asset>, year: number) {
    const start = String(organisationsIn(this.records).find(this.tenantId)?.financialStartDate ?? '');
    // Without a start date the year begins in January. For 2024 and a start month of 04, first is
    // 24291, and the schedule runs from April 2024 to March 2025.
    const first = year * 12 + (Number(start.split('-')[1]) || 1) - 1;
    // Calculated from the asset's own start, since what is left to write off depends on the
    // earlier months; those are cut off afterwards.
    const charges = this.charges(asset, first + 11).filter(({ month }) => month >= first);
    const months = charges.map((charge) => {
      // A posted month shows the amount that was booked, even if the asset's price has changed
      // since.
      const posting = this.postingOf(charge);
      return { ...(posting ?? charge), postingStatus: posting ? 'POSTED' : 'PENDING' };
    });
    const monthlySchedule = Object.fromEntries(months.map(({ month, amount, postingStatus }) => [monthName(month), { amount, postingStatus }]));
    return { assetId: asset.id, asset: asset.name, totalAmount: this.books.round(sumOf(months)), monthlySchedule };
  }

  postPreview(range: DepreciationRange) {
    return this.pending(range).map(({ group, entries }) => ({
      assetGroupName: group.name,
      depreciationItems: entries.map(({ jeDate, amount }) => ({
        jeDate,
        depreciationLineItems: [group.assetAccumulatedAccountName, group.depreciationExpenseAccountName].map((accountName) => ({ accountName, amount })),
      })),
    }));
  }

  /**
   * Posting the same range again books nothing, as its months then have postings.
   */
  post(range: DepreciationRange) {
    for (const { group, entries } of this.pending(range)) for (const { charges } of entries) this.book(group, charges);
  }

  rollBackPreview(range: DepreciationRange) {
    return [...groupBy(this.posted(range), ({ groupId }) => groupId)].map(([groupId, postings]) => ({
      assetGroupName: this.groups.find(groupId)?.name,
      jeCodeList: [...new Set(postings.map(({ jeCode }) => jeCode))].sort(),
    }));
  }

  /** What a journal holds for other assets than those named is booked anew. */
  rollBack(range: DepreciationRange) {
    const named = this.posted(range);
    for (const [jeCode, [first]] of groupBy(named, (posting) => posting.jeCode)) {
      // A journal is one sum for several assets, so it goes as a whole. If it held 100 for asset 1
      // and 50 for asset 2, rolling back asset 1 removes the 150 and books 50 under a new code.
      const all = this.postings.rows.filter((posting) => posting.jeCode === jeCode);
      this.books.removeJournal(jeCode);
      for (const { id } of all) this.postings.remove(id);
      const others = all.filter((posting) => !named.includes(posting));
      if (first && others.length) this.book(this.group(first.groupId), others);
    }
  }

  private asset(id: string) {
    return found(this.assets.find(id), 'This asset does not exist.');
  }

  private accountName(code: string) {
    return found(
      accountsOf(this.records, this.tenantId).rows.find((account) => account.code === code),
      'This account does not exist.',
    ).name;
  }

  private charges(asset: Row<Asset>, lastMonth: number): Charge[] {
    if (asset.depreciationMethod === 'NO_DEPRECIATION') return [];
    const start = turned(asset.depreciationStartDate);
    const first = monthOf(start);
    const price = Number(asset.purchasePrice);
    let left = price - Number(asset.residualValue ?? 0);
    // The rate is a yearly percentage of the full price: 100 at 48 gives 4 a month. With a
    // residual value of 10, the other 90 go in 22 months of 4 and a last one of 2. Any method but
    // straight line takes it all at once.
    const monthly = asset.depreciationMethod === 'STRAIGHT_LINE' ? (price * Number(asset.depreciationRate)) / 1200 : left;
    const days = Number(lastDayOf(first).slice(8));
    // A start on 16 April counts 15 of 30 days, so half a month. What the first month leaves out
    // is taken at the end.
    const firstShare = asset.depreciationConvention === 'ACTUAL_DATE' ? (days - Number(start.slice(8)) + 1) / days : 1;
    const charges: Charge[] = [];
    for (let month = first; month <= lastMonth && left > 0; month++) {
      const amount = this.books.round(Math.min(monthly * (month === first ? firstShare : 1), left));
      // An amount that rounds to 0 leaves no charge and takes nothing off, so it is lastMonth that
      // ends the loop then.
      if (amount) charges.push({ assetId: asset.id, month, amount });
      left = this.books.round(left - amount);
    }
    return charges;
  }

  /**
   * The amount plays no part, so a booked month stays closed when the asset is edited.
   */
  private postingOf({ assetId, month }: Charge) {
    return this.postings.rows.find((posting) => posting.assetId === assetId && posting.month === month);
  }

  private covered<Known extends Charge>(charges: Known[], { assetIds, startDate, endDate }: DepreciationRange) {
    if (!Array.isArray(assetIds) || !isDay(startDate) || !isDay(endDate)) throw new Refusal(400, 'Name the assets, and two days written DD-MM-YYYY.');
    // A month belongs to the range if its last day does: 15-01-2024 to 28-02-2024 covers January,
    // but not February of that leap year. Days as YYYY-MM-DD compare correctly as text.
    return charges.filter(({ assetId, month }) => assetIds.includes(assetId) && lastDayOf(month) >= turned(startDate) && lastDayOf(month) <= turned(endDate));
  }

  private posted(range: DepreciationRange) {
    return this.covered(this.postings.rows, range);
  }

  /** One entry for each group and month. */
  private pending(range: DepreciationRange) {
    return this.groups.rows.flatMap((group) => {
      const assets = this.assets.rows.filter(({ assetGroupId }) => assetGroupId === group.id);
      const all = assets.flatMap((asset) => this.charges(asset, monthOf(turned(String(range.endDate)))));
      const open = this.covered(all, range).filter((charge) => !this.postingOf(charge));
      const months = [...groupBy(open, ({ month }) => month)].sort(([one], [other]) => one - other);
      const entries = months.map(([month, charges]) => ({ jeDate: turned(lastDayOf(month)), amount: this.books.round(sumOf(charges)), charges }));
      return entries.length ? [{ group, entries }] : [];
    });
  }

  /** The charges are of one month. */
  private book(group: Row<AssetGroup>, charges: Charge[]) {
    const amount = this.books.round(sumOf(charges));
    const { jeCode } = this.books.book({
      type: 'NORMAL_JE',
      jeDate: turned(lastDayOf(charges[0]?.month ?? 0)),
      memo: `Depreciation: ${group.name}`,
      currency: String(organisationsIn(this.records).find(this.tenantId)?.currency),
      currencyExchangeRate: 1,
      lineItems: [
        { accountCode: group.assetAccumulatedAccountCode, cdType: 'CREDIT', amount },
        { accountCode: group.depreciationExpenseAccountCode, cdType: 'DEBIT', amount },
      ],
    });
    // Added once the journal has its code. The parts are kept by asset, so that rollBack can tell
    // whose share is whose.
    for (const { assetId, month, amount: part } of charges) this.postings.add({ assetId, month, amount: part, groupId: group.id, jeCode });
  }
}
