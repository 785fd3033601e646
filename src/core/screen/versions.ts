import { isSameInput } from './isSameInput';

/** How the fields of a record hang together when two people change it. */
export interface Grouping<Body> {
  /** Fields that only agree with each other, such as a total and its lines: they count as one value. */
  together?: readonly (keyof Body)[];
  /** Fields that limit each other, such as a price and what may remain of it: they count as one only where the merged ones no longer agree. */
  limits?: { fields: readonly (keyof Body)[]; agree(merged: Body): boolean };
  /** Lists whose entries each stand for themselves, such as addresses: both may change one. Any other list counts as a whole. */
  lists?: readonly (keyof Body)[];
}

export interface Versions<Body> extends Grouping<Body> {
  /** What the user's changes count from. */
  opened: Body;
  changed: Body;
  /** As it is now: somebody else may have changed it too. */
  newest: Body;
}

/** One value in all three. */
export interface Value {
  /** Nothing for the fields that count as one: then these are the lists of their values. */
  name?: string;
  before: unknown;
  own: unknown;
  other: unknown;
  /** These stand for themselves. */
  entries?: Record<'before' | 'own' | 'other', unknown[]>;
}

/** Stands for what the user has sent and somebody has changed since, so that no value counts as left alone. */
export const contested = new (class {
  readonly by = 'both';
})();

const isPlain = (value: unknown): value is object => !!value && Object.getPrototypeOf(value) === Object.prototype;
const entriesOf = (list: unknown): unknown[] => (Array.isArray(list) ? list : []);

/** Whether the server has the user's own already, as after an answer that was lost: it has only given ids to what was new. */
export const isTaken = (own: unknown, other: unknown): boolean =>
  Array.isArray(own) && Array.isArray(other)
    ? own.length === other.length && own.every((entry, place) => isTaken(entry, other[place]))
    : isSameInput(own, isPlain(own) && isPlain(other) && !Reflect.get(own, 'id') ? { ...other, id: undefined } : other);

export const isIn = (list: unknown[], entry: unknown) => list.some((other) => isSameInput(other, entry));

/** What a lost answer has left without their ids gets them. */
export const withIds = (list: unknown[], stored: unknown[]) => list.map((entry) => stored.find((other) => isTaken(entry, other)) ?? entry);

/** Makes one record of three versions: `settle` gives each of its values, also those inside of others, such as an address's city. */
export function settled<Body extends object>({ opened, changed, newest, together = [], lists = [] }: Versions<Body>, settle: (value: Value) => unknown): Body {
  const valueAt = (name: string, before: unknown, own: unknown, other: unknown): unknown => {
    if (isPlain(before) && isPlain(own) && isPlain(other) && !isTaken(own, other)) return fieldsOf(before, own, other);
    const isList = lists.includes(name as keyof Body) && before !== contested;
    return settle({ name, before, own, other, entries: isList ? { before: entriesOf(before), own: entriesOf(own), other: entriesOf(other) } : undefined });
  };
  const fieldsOf = (before: object, own: object, other: object, apart: readonly unknown[] = []) => {
    const names = Object.keys({ ...other, ...own }).filter((name) => !apart.includes(name));
    return Object.fromEntries(names.map((name) => [name, valueAt(name, Reflect.get(before, name), Reflect.get(own, name), Reflect.get(other, name))]));
  };
  const [before, own, other] = [opened, changed, newest].map((body) => together.map((name) => body[name]));
  const joined = together.length ? settle({ before, own, other }) : [];
  const whole = together.map((name, place) => [name, Array.isArray(joined) ? joined[place] : joined]);
  return { ...fieldsOf(opened, changed, newest, together), ...Object.fromEntries(whole) } as Body;
}
