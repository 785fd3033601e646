import { sumQuantities } from '@/core/format/quantity';
import { type Carton, cartonsOf, leftOf, newCarton } from './cartons';
import type { PackedItemQuantity, PPSDocument } from './PickPackShip';

const storedIn = (document: PPSDocument) => (document.shipmentPackages?.length ? cartonsOf(document) : []);
const heldOf = (carton: Carton, { shipmentDocumentItemId }: PackedItemQuantity) =>
  carton.packedItemQuantities?.find((entry) => entry.shipmentDocumentItemId === shipmentDocumentItemId)?.packedQuantity ?? 0;

/** A stored carton as it is now, with what the user has put into it and taken out since it was opened. */
function withChanges(now: Carton, before: Carton, own: Carton): Carton {
  const entries = (now.packedItemQuantities ?? []).filter(({ packedQuantity }) => packedQuantity);
  for (const entry of own.packedItemQuantities ?? []) if (!heldOf(now, entry)) entries.push({ ...entry, packedQuantity: 0 });
  const packedItemQuantities = entries
    .map((entry) => ({ ...entry, packedQuantity: Math.max(0, sumQuantities([entry.packedQuantity, heldOf(own, entry), -heldOf(before, entry)])) }))
    .filter(({ packedQuantity }) => packedQuantity);
  return {
    ...now,
    name: own.name === before.name ? now.name : own.name,
    packed: own.packed === before.packed ? now.packed : own.packed,
    packedItemQuantities,
    quantity: sumQuantities(packedItemQuantities.map(({ packedQuantity }) => packedQuantity)),
  };
}

/** Two people's cartons in one document: the stored ones first, with what each has put into them, then the user's new ones. */
export function cartonsOnto(newest: PPSDocument, opened: PPSDocument, cartons: Carton[]): Carton[] {
  const before = storedIn(opened);
  const stored = storedIn(newest).map((now) => {
    const [was, own] = [before, cartons].map((list) => list.find(({ id }) => id === now.id));
    return was && own ? withChanges(now, was, own) : now;
  });
  // Where a colleague's carton stands in its place, the empty one that every document starts with isn't needed.
  const added = cartons.filter(({ id, quantity }) => !id && (quantity || before.length || !stored.length));
  const renumbered = added.map((carton, place) => {
    const { sequenceId, name } = newCarton(stored.length + place + 1);
    return { ...carton, sequenceId, name: carton.name === newCarton(carton.sequenceId).name ? name : carton.name };
  });
  return [...stored, ...renumbered];
}

/** The first item of which the cartons hold more than there is. */
export const overPacked = (document: PPSDocument, cartons: Carton[]) => document.ppsDocumentItems?.find((item) => leftOf(item, cartons) < 0);
