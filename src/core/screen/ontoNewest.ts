import { isSameInput } from './isSameInput';
import type { Clash } from './replaceQuestion';
import { isIn, isTaken, settled, type Value, type Versions, withIds } from './versions';

/** The newest list without what the user has taken out of it, and with what they have put in. Nothing where both have changed one entry. */
function mergeEntries({ before, own: changed, other }: NonNullable<Value['entries']>) {
  const own = withIds(changed, other);
  const removed = before.filter((entry) => !isIn(own, entry));
  if (removed.some((entry) => !isIn(other, entry))) return undefined;
  return [...other.filter((entry) => !isIn(removed, entry)), ...own.filter((entry) => !isIn(before, entry) && !isIn(other, entry))];
}

interface Merged<Body> {
  merged: Body;
  yielded: Body;
  clashes: Clash[];
}

/**
 * What the user has changed, on the newest version of the record. `clashes` are the colleague's changes that this
 * would undo: in `merged` the user's own stand in their place, in `yielded` the colleague's.
 */
export function ontoNewest<Body extends object>(versions: Versions<Body>): Merged<Body> {
  const { limits, together = [] } = versions;
  const apart = mergeAll(versions);
  return !limits || limits.agree(apart.merged) ? apart : mergeAll({ ...versions, together: [...together, ...limits.fields] });
}

function mergeAll<Body extends object>(versions: Versions<Body>): Merged<Body> {
  const { opened, changed, newest, together = [] } = versions;
  const clashes: Clash[] = [];
  const merge = (yields: boolean) =>
    settled(versions, ({ name, before, own, other, entries }) => {
      if (isSameInput(own, other)) return own;
      if (isSameInput(own, before) || isTaken(own, other)) return other;
      if (isSameInput(before, other)) return entries ? withIds(entries.own, entries.other) : own;
      const list = entries && mergeEntries(entries);
      if (list) return list;
      if (yields) return other;
      const differing = together.filter((field) => [opened, changed].every((body) => !isSameInput(body[field], newest[field])));
      clashes.push(...(name ? [{ name, value: other }] : differing.map((field) => ({ name: String(field), value: newest[field] }))));
      return own;
    });
  return { merged: merge(false), yielded: merge(true), clashes };
}
