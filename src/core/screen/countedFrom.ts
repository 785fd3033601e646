import { isSameInput } from './isSameInput';

/** How the fields of a record hang together when two people change it. */
export interface Grouping<Body> {
  /** Fields that only agree with each other, such as a total and its lines: they count as one value. */
  together?: readonly (keyof Body)[];
  /** Lists whose entries each stand for themselves, such as addresses: both may change one. Any other list counts as a whole. */
  lists?: readonly (keyof Body)[];
}

interface Versions<Body> extends Grouping<Body> {
  /** What the user's changes counted from at that save. */
  opened: Body;
  /** What the user had entered then. */
  sent: Body;
  newest: Body;
}

/** Stands for what the user has sent and somebody has changed since, so that no value counts as left alone. */
export const contested = new (class {
  readonly by = 'both';
})();

export const isPlain = (value: unknown): value is object => !!value && Object.getPrototypeOf(value) === Object.prototype;

/** Whether the server has the user's own already, as after an answer that was lost: it has only given ids to what was new. */
export const isTaken = (own: unknown, other: unknown): boolean =>
  Array.isArray(own) && Array.isArray(other)
    ? own.length === other.length && own.every((entry, place) => isTaken(entry, other[place]))
    : isSameInput(own, isPlain(own) && isPlain(other) && !Reflect.get(own, 'id') ? { ...other, id: undefined } : other);

export const isIn = (list: unknown[], entry: unknown) => list.some((other) => isSameInput(other, entry));

/** The list as it was stored, or as it was before, if the server never had it. */
function listCountedFrom(before: unknown[], sent: unknown[], other: unknown[]) {
  const own = sent.map((entry) => other.find((stored) => isTaken(entry, stored)) ?? entry);
  const [added, removed] = [own.filter((entry) => !isIn(before, entry)), before.filter((entry) => !isIn(own, entry))];
  if (added.every((entry) => isIn(other, entry)) && !removed.some((entry) => isIn(other, entry))) return own;
  return added.some((entry) => isIn(other, entry)) || !removed.every((entry) => isIn(other, entry)) ? contested : before;
}

/**
 * What the user's changes count from after a save that nobody knows the end of: where the record holds what was sent, from that,
 * so that a value that the user sets back is a change too; else from what it was before.
 */
export function countedFrom<Body extends object>({ opened, sent, newest, together = [], lists = [] }: Versions<Body>): Body {
  const follow = (before: unknown, own: unknown, other: unknown, name: string): unknown => {
    if (isSameInput(own, before)) return before;
    if (isTaken(own, other)) return other;
    if (isSameInput(before, other)) return before;
    if (isPlain(before) && isPlain(own) && isPlain(other)) return followFields(before, own, other);
    const isList = lists.includes(name as keyof Body) && before !== contested;
    return isList ? listCountedFrom(...([before, own, other].map((list) => list ?? []) as [unknown[], unknown[], unknown[]])) : contested;
  };
  const followFields = (before: object, own: object, other: object) =>
    Object.fromEntries(
      Object.keys({ ...before, ...own }).map((name) => [name, follow(Reflect.get(before, name), Reflect.get(own, name), Reflect.get(other, name), name)]),
    );
  const valuesOf = (body: Body) => together.map((name) => body[name]);
  const values = follow(valuesOf(opened), valuesOf(sent), valuesOf(newest), '');
  const whole = together.map((name, place) => [name, Array.isArray(values) ? values[place] : contested]);
  return { ...followFields(opened, sent, newest), ...Object.fromEntries(whole) } as Body;
}
