import { sumQuantities } from '@/core/format/quantity';
import { type Carton, cartonsOf, leftOf, newCarton } from './cartons';
import type { PPSDocument } from './PickPackShip';

/** What a packer enters in a carton. */
interface Contents {
  /** Nothing while it is called by its number, which changes where a colleague's carton comes first. */
  name?: string;
  packed: boolean;
  /** How much of each item, by its id. */
  held: Record<string, number>;
}

/** The cartons by their ids; new ones, which have none yet, by the number that they have on this phone. */
export type CartonContents = Record<string, Contents>;

const keyOf = ({ id, sequenceId }: Carton) => (id ? String(id) : `new ${sequenceId}`);
const isNew = ({ id }: Carton) => !id;
const isNumbered = ({ name, sequenceId }: Carton) => name === newCarton(sequenceId).name;

const contentsOf = (carton: Carton): Contents => ({
  name: isNumbered(carton) ? undefined : carton.name,
  packed: carton.packed,
  held: Object.fromEntries(
    (carton.packedItemQuantities ?? []).flatMap((entry) => (entry.packedQuantity > 0 ? [[entry.shipmentDocumentItemId, entry.packedQuantity]] : [])),
  ),
});

const byKey = (entries: (readonly [string, Carton])[]): CartonContents => Object.fromEntries(entries.map(([key, carton]) => [key, contentsOf(carton)]));
const emptied = (cartons: Carton[]) => cartons.filter(isNew).map((carton) => [keyOf(carton), newCarton(carton.sequenceId)] as const);
const storedIn = (document: PPSDocument) => (document.shipmentPackages?.length ? cartonsOf(document) : []);

/** New cartons whose save may have reached the service although no answer has come. */
export interface Tried {
  cartons: Carton[];
  /** Those found there since: their keys on this phone, by the ids that they have been given. */
  found: Map<string, string>;
}

/** Two packers' cartons in one document: each keeps what they have put into theirs, and what both have changed can be told. */
export class CartonChanges {
  readonly opened: CartonContents;
  readonly changed: CartonContents;
  private newest: (readonly [string, Carton])[] = [];

  constructor(
    private readonly document: PPSDocument,
    private readonly cartons: Carton[],
    private readonly tried: Tried,
  ) {
    this.opened = byKey([...emptied(cartons), ...storedIn(document).map((carton) => [keyOf(carton), carton] as const)]);
    this.changed = byKey(cartons.map((carton) => [keyOf(carton), carton]));
  }

  /** The cartons as they are stored by now. */
  read(newest: PPSDocument) {
    const { cartons, found } = this.tried;
    const stored = storedIn(newest).map((carton) => [keyOf(carton), carton] as const);
    for (const [key, carton] of stored) {
      if (key in this.opened || found.has(key)) continue;
      const own = cartons.find((sent) => ![...found.values()].includes(keyOf(sent)) && holdsAll(contentsOf(carton).held, contentsOf(sent).held));
      if (own) found.set(key, keyOf(own));
    }
    this.newest = stored.map(([key, carton]) => [found.get(key) ?? key, carton]);
    return byKey([...emptied(this.cartons), ...this.newest]);
  }

  /** The cartons to save: the stored ones first, then the new ones under the next numbers. */
  merged(contents: CartonContents): Carton[] {
    const stored = new Set(this.newest.map(([key]) => key));
    const added = this.cartons.filter((carton) => !stored.has(keyOf(carton)) && !this.isLeftOver(contents[keyOf(carton)]));
    const all = [...this.newest, ...added.map((carton) => [keyOf(carton), { ...carton, id: undefined }] as const)];
    return all.flatMap(([key, carton], place) => {
      const change = contents[key];
      return change ? [filled(carton, change, place + 1)] : [];
    });
  }

  /** The empty carton that every document starts with, where a colleague's stands in its place. */
  private isLeftOver(contents?: Contents) {
    return !this.document.shipmentPackages?.length && this.newest.length > 0 && !Object.keys(contents?.held ?? {}).length;
  }
}

/** A colleague may have put more into it. */
function holdsAll(held: Contents['held'], sent: Contents['held']) {
  const items = Object.entries(sent);
  return items.length ? items.every(([item, quantity]) => (held[item] ?? 0) >= quantity) : !Object.keys(held).length;
}

function filled(carton: Carton, { name, packed, held }: Contents, sequenceId: number): Carton {
  const before = carton.packedItemQuantities ?? [];
  const packedItemQuantities = Object.entries(held).flatMap(([item, packedQuantity]) => {
    const shipmentDocumentItemId = Number(item);
    return packedQuantity
      ? [{ ...before.find((entry) => entry.shipmentDocumentItemId === shipmentDocumentItemId), shipmentDocumentItemId, packedQuantity }]
      : [];
  });
  const quantity = sumQuantities(packedItemQuantities.map((entry) => entry.packedQuantity));
  return { ...carton, sequenceId, name: name ?? newCarton(sequenceId).name, packed, packedItemQuantities, quantity };
}

/** The first item of which the cartons hold more than there is. */
export const overPacked = (document: PPSDocument, cartons: Carton[]) => document.ppsDocumentItems?.find((item) => leftOf(item, cartons) < 0);
