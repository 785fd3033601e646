import { isSameInput } from './isSameInput';
import { contested, isIn, isTaken, settled, type Value, type Versions, withIds } from './versions';

/** The list as it was stored, or as it was before, if the server never had it. */
function listCountedFrom({ before, own: sent, other }: NonNullable<Value['entries']>) {
  const own = withIds(sent, other);
  const [added, removed] = [own.filter((entry) => !isIn(before, entry)), before.filter((entry) => !isIn(own, entry))];
  if (added.every((entry) => isIn(other, entry)) && !removed.some((entry) => isIn(other, entry))) return own;
  return added.some((entry) => isIn(other, entry)) || !removed.every((entry) => isIn(other, entry)) ? contested : before;
}

/**
 * What the user's changes count from after a save that nobody knows the end of, with what was sent as `changed`: where the record
 * holds that, from it, so that a value that the user sets back is a change too; else from what it was before.
 */
export const countedFrom = <Body extends object>(versions: Versions<Body>): Body =>
  settled(versions, ({ before, own, other, entries }) => {
    if (isSameInput(own, before)) return before;
    if (isTaken(own, other)) return other;
    if (isSameInput(before, other)) return before;
    return entries ? listCountedFrom(entries) : contested;
  });
