import { isSameInput } from './isSameInput';
import type { Clash } from './replaceQuestion';

export interface Versions<Body> {
  /** As the form was opened, and what it has sent since without hearing how that ended. */
  known: Body[];
  changed: Body;
  /** As it is now: a colleague may have changed it too. What an answer leaves out (`undefined`) says nothing. */
  newest: Body;
  /** Fields that only agree with each other, such as a total and its lines: they count as one, also where the newest lacks some. */
  together?: readonly (keyof Body)[];
}

const isPlain = (value: unknown): value is object => !!value && Object.getPrototypeOf(value) === Object.prototype;

/** Whether both hold the same, but for the ids that the server has given to new entries. */
function isTaken(own: unknown, other: unknown): boolean {
  if (Array.isArray(own) && Array.isArray(other)) return own.length === other.length && own.every((entry, place) => isTaken(entry, other[place]));
  return isSameInput(own, isPlain(own) && isPlain(other) && !Reflect.get(own, 'id') ? { ...other, id: undefined } : other);
}

/** What the user has changed, on the newest version of the record. `clashes` are the colleague's changes that this would undo. */
export function ontoNewest<Body extends object>({ known, changed, newest, together = [] }: Versions<Body>) {
  const clashes: Clash[] = [];
  const merged = { ...changed };
  const apart = (Object.keys(newest) as (keyof Body)[]).filter((name) => newest[name] !== undefined && !together.includes(name));
  for (const group of [together, ...apart.map((name) => [name])]) {
    const differing = (one: Body, other: Body) => group.filter((name) => !isTaken(one[name], other[name]));
    const undone = differing(changed, newest);
    if (!undone.length || known.every((body) => !differing(body, changed).length)) {
      for (const name of group) merged[name] = newest[name];
      continue;
    }
    // The user has changed it, and that stays. A colleague's is what neither the form nor one of its tries has held.
    const theirs = undone.filter((name) => known.every((body) => !isTaken(body[name], newest[name])));
    clashes.push(...theirs.map((name) => ({ name: String(name), value: newest[name] })));
  }
  return { merged, clashes };
}
