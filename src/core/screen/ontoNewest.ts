import { contested, type Grouping, isIn, isPlain, isTaken } from './countedFrom';
import { isSameInput } from './isSameInput';
import type { Clash } from './replaceQuestion';

interface Versions<Body> extends Grouping<Body> {
  /** As it was when the user began to change it. */
  opened: Body;
  changed: Body;
  /** As it is now: somebody else may have changed it too. */
  newest: Body;
}

const entriesOf = (list: unknown): unknown[] => (Array.isArray(list) ? list : []);

/** The newest list without what the user has taken out of it, and with what they have put in. Nothing where both have changed one entry. */
function mergeEntries(before: unknown[], own: unknown[], other: unknown[]) {
  const removed = before.filter((entry) => !isIn(own, entry));
  if (removed.some((entry) => !isIn(other, entry))) return undefined;
  return [...other.filter((entry) => !isIn(removed, entry)), ...own.filter((entry) => !isIn(before, entry) && !isIn(other, entry))];
}

/** What a lost answer has left without their ids gets them. */
const withIds = (list: unknown[], stored: unknown[]) => list.map((entry) => stored.find((other) => isTaken(entry, other)) ?? entry);

/**
 * What the user has changed, on the newest version of the record. `clashes` are the fields that both have changed; the user's own
 * then stand in `merged`.
 */
export function ontoNewest<Body extends object>(versions: Versions<Body>): { merged: Body; clashes: Clash[] } {
  const { opened, changed, newest, together = [], lists = [] } = versions;
  const clashes: Clash[] = [];
  const merge = (before: unknown, own: unknown, other: unknown, name: string, clash: () => void = () => clashes.push({ name, value: other })): unknown => {
    if (isSameInput(own, before)) return isSameInput(own, other) ? own : other;
    if (isSameInput(own, other)) return own;
    if (isTaken(own, other)) return other;
    const isList = lists.includes(name as keyof Body) && before !== contested;
    if (isSameInput(before, other)) return isList ? withIds(entriesOf(own), entriesOf(other)) : own;
    if (isPlain(own) && isPlain(before) && isPlain(other)) return mergeFields(before, own, other);
    const entries = isList && mergeEntries(entriesOf(before), withIds(entriesOf(own), entriesOf(other)), entriesOf(other));
    if (entries) return entries;
    clash();
    return own;
  };
  const mergeFields = <Fields extends object>(before: Fields, own: Fields, other: Fields, whole: readonly unknown[] = []) =>
    Object.fromEntries(
      Object.keys({ ...other, ...own })
        .filter((name) => !whole.includes(name))
        .map((name) => [name, merge(Reflect.get(before, name), Reflect.get(own, name), Reflect.get(other, name), name)]),
    );
  const valuesOf = (body: Body) => together.map((name) => body[name]);
  const clashTogether = () => {
    const differing = together.filter((name) => !isSameInput(changed[name], newest[name]));
    clashes.push(...differing.map((name) => ({ name: String(name), value: newest[name] })));
  };
  const values = merge(valuesOf(opened), valuesOf(changed), valuesOf(newest), '', clashTogether) as unknown[];
  const merged = { ...mergeFields(opened, changed, newest, together), ...Object.fromEntries(together.map((name, place) => [name, values[place]])) };
  return { merged: merged as Body, clashes };
}
