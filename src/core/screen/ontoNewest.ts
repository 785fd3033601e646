import { isSameInput } from './isSameInput';

interface Versions<Body> {
  /** As it was when the user began to change it. */
  opened: Body;
  changed: Body;
  /** As it is now: somebody else may have changed it too. */
  newest: Body;
}

const isPlain = (value: unknown): value is object => !!value && Object.getPrototypeOf(value) === Object.prototype;

/**
 * What the user has changed, on the newest version of the record. `clashes` where both have changed the same; the user's own
 * then stands in `merged`. Lists count as a whole.
 */
export function ontoNewest<Body extends object>({ opened, changed, newest }: Versions<Body>): { merged: Body; clashes: boolean } {
  let clashes = false;
  const merge = (before: unknown, own: unknown, other: unknown): unknown => {
    if (isSameInput(own, before)) return isSameInput(own, other) ? own : other;
    if (isSameInput(own, other) || isSameInput(before, other)) return own;
    if (isPlain(own) && isPlain(before) && isPlain(other)) return mergeFields(before, own, other);
    clashes = true;
    return own;
  };
  const mergeFields = <Fields extends object>(before: Fields, own: Fields, other: Fields) =>
    Object.fromEntries(Object.entries(own).map(([name, value]) => [name, merge(Reflect.get(before, name), value, Reflect.get(other, name))]));
  return { merged: mergeFields(opened, changed, newest) as Body, clashes };
}
