/*
 * Stores the expense claims of an organisation and decides which categories an employee may use.
 * Claims, categories and groups are three collections of the same tenant; a category lists the ids
 * of its groups, and a group those of its members. Filing and changing both pass through `read`,
 * which brings what was sent into the stored form.
 */
import type { Person } from './people';
import type { Row, Store } from './store';

export interface SentClaim {
  merchant?: string;
  totalAmount?: number | string | null;
  taxAmount?: number;
  categoryId?: number | '';
  spendDate?: string;
  otherDetails?: string;
  currency?: string;
  status?: string;
  expenseGroup?: string;
  attachments?: (number | string)[];
}

type Claim = SentClaim & { totalAmount: number; category?: string; expenseDate?: string; userId: number; userName: string; createdAt: string };

/** An organisation's claims, with their categories and the groups of employees that may use these. */
export class ExpenseClaims {
  readonly claims;
  readonly categories;
  /** Whoever no group names belongs to the oldest. */
  readonly groups;

  constructor(records: Store, tenantId: number) {
    this.claims = records.collection<Claim>('expenseClaims', tenantId);
    this.categories = records.collection<{ name: string; groupIds: number[] }>('expenseCategories', tenantId);
    this.groups = records.collection<{ name: string; memberIds: number[] }>('expenseGroups', tenantId);
    // `categoriesOf` falls back on a group, so there has to be one from the start.
    if (!this.groups.rows.length) this.groups.add({ name: 'staff', memberIds: [] });
  }

  categoriesOf(userId: number) {
    // The first group that names the user wins. The last row is the oldest group, which takes
    // everyone else.
    const group = this.groups.rows.find(({ memberIds }) => memberIds.includes(userId)) ?? this.groups.rows.at(-1);
    return this.categories.rows.filter(({ groupIds }) => group && groupIds.includes(group.id));
  }

  file(person: Row<Person>, sent: SentClaim, createdAt = new Date().toISOString()) {
    // The code needs the id that `add` gives, so it follows in a second step: claim 5 becomes
    // EXP-1005.
    const claim = this.claims.add({ ...this.read(sent), userId: person.id, userName: `${person.firstName} ${person.lastName}`, createdAt });
    return Object.assign(claim, { code: `EXP-${1000 + claim.id}` });
  }

  change(claim: Row<Claim>, sent: SentClaim) {
    // `read` returns all its keys, so a field that was not sent is overwritten with undefined. The
    // person, the code and `createdAt` stay.
    return Object.assign(claim, this.read(sent));
  }

  /** The pictures of the phone, which travel in an entry, are dropped. */
  private read({ merchant, totalAmount, taxAmount, categoryId, spendDate, otherDetails, currency, status, expenseGroup, attachments = [] }: SentClaim) {
    const day = spendDate?.slice(0, 10);
    const kept = { merchant, taxAmount, categoryId, otherDetails, currency, status, expenseGroup, attachments };
    // An amount of '12.50' becomes 12.5, and null becomes 0. The category's name is stored as it
    // is now, so renaming the category later leaves the claim as it was.
    return { ...kept, totalAmount: Number(totalAmount), category: this.categories.find(categoryId)?.name, spendDate: day, expenseDate: day };
  }
}
