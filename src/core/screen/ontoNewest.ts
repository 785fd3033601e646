import { isSameInput } from './isSameInput';

interface Versions<Body> {
  /** As it was when the user began to change it. */
  opened: Body;
  changed: Body;
  /** As it is now: somebody else may have changed it too. */
  newest: Body;
  /** Fields that only agree with each other, such as a total and its lines: they count as one value. */
  together?: readonly (keyof Body)[];
}

const isPlain = (value: unknown): value is object => !!value && Object.getPrototypeOf(value) === Object.prototype;

/**
 * What the user has changed, on the newest version of the record. `clashes` where both have changed the same; the user's own
 * then stands in `merged`. Lists count as a whole.
 */
export function ontoNewest<Body extends object>({ opened, changed, newest, together = [] }: Versions<Body>): { merged: Body; clashes: boolean } {
  let clashes = false;
  const merge = (before: unknown, own: unknown, other: unknown): unknown => {
    if (isSameInput(own, before)) return isSameInput(own, other) ? own : other;
    if (isSameInput(own, other) || isSameInput(before, other)) return own;
    if (isPlain(own) && isPlain(before) && isPlain(other)) return mergeFields(before, own, other);
    clashes = true;
    return own;
  };
  const mergeFields = <Fields extends object>(before: Fields, own: Fields, other: Fields) =>
    Object.fromEntries(
      Object.keys({ ...other, ...own }).map((name) => [name, merge(Reflect.get(before, name), Reflect.get(own, name), Reflect.get(other, name))]),
    );
  const whole = (body: Body) => together.map((name) => body[name]);
  const values = merge(whole(opened), whole(changed), whole(newest)) as unknown[];
  const merged = { ...mergeFields(opened, changed, newest), ...Object.fromEntries(together.map((name, place) => [name, values[place]])) };
  return { merged: merged as Body, clashes };
}
