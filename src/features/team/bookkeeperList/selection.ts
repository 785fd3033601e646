import { type BookKeeperRecord, isSameId } from '../data/bookKeeperRecords';

/** What the selected rows have in common. `ADD`: none is selected; `NA`: they differ, or their status is unknown. */
export const BookKeeperListSelectType = { ADD: 0, INVITE: 1, ACTIVE: 2, INACTIVE: 3, OWNER: 4, NA: 5, TEAM_SEARCH: 6, CLIENT_SEARCH: 7 } as const;
type SelectType = (typeof BookKeeperListSelectType)[keyof typeof BookKeeperListSelectType];
const { ADD, INVITE, ACTIVE, INACTIVE, OWNER, NA } = BookKeeperListSelectType;

export type Action = 'deactivate' | 'activate' | 'resend_invite' | 'transfer_owner';

const byStatus: Record<string, SelectType> = { INVITED: INVITE, ACTIVE, INACTIVE };
const kindOf = ({ isDefaultUser, status }: BookKeeperRecord) => (isDefaultUser ? OWNER : (byStatus[status ?? ''] ?? NA));

export function selectTypeOf(selected: BookKeeperRecord[]): SelectType {
  const [first = ADD, ...others] = selected.map(kindOf);
  return others.every((kind) => kind === first) ? first : NA;
}

const offered: Partial<Record<SelectType, { one: Action[]; several?: Action[] }>> = {
  [INVITE]: { one: ['deactivate', 'resend_invite'], several: ['resend_invite'] },
  [ACTIVE]: { one: ['deactivate'] },
  [INACTIVE]: { one: ['activate'] },
  [OWNER]: { one: ['transfer_owner'] },
};

export const actionsFor = (type: SelectType, count: number) => offered[type]?.[count > 1 ? 'several' : 'one'] ?? [];

export const isAmong = (records: BookKeeperRecord[], { id }: BookKeeperRecord) => records.some((one) => isSameId(one.id, id));

/** In a picker the owner can't be unticked. */
export function toggled(selected: BookKeeperRecord[], record: BookKeeperRecord, isPicker: boolean) {
  if (!isAmong(selected, record)) return [...selected, record];
  return isPicker && record.isDefaultUser ? selected : selected.filter(({ id }) => !isSameId(id, record.id));
}

/** The records of a page take the place of their older selves; those of the first also come first, in its order. Nobody is dropped. */
export function withLoaded(selected: BookKeeperRecord[], page: BookKeeperRecord[], isFirst: boolean) {
  if (!isFirst) return selected.map((old) => page.find(({ id }) => isSameId(id, old.id)) ?? old);
  return [...page.filter((record) => isAmong(selected, record)), ...selected.filter((record) => !isAmong(page, record))];
}
