/*
 * Turns a document's stored packages into cartons that can be edited, and the edited cartons back
 * into the record to save. cartonsOf starts the trip, withQuantity returns a changed copy for each
 * edit, and packRecordOf ends it by deriving the items' shares and statuses from the cartons.
 * Items and carton entries are matched by the item's id, and the arguments themselves stay
 * unchanged.
 */
import { roundQuantity, sumQuantities } from '@/core/format/quantity';
import type { PackedItemQuantity, PackRecord, PPSDocument, PPSDocumentItem, ShipmentPackage } from './PickPackShip';
import { lineStatus, packing, rollUp } from './rollUp';

/** A carton while it is being packed. It keeps all that the service gave it. */
export interface Carton extends Omit<ShipmentPackage, 'label'> {
  /** Its position, from 1. */
  sequenceId: number;
  name: string;
  quantity: number;
  packed: boolean;
}

const totalOf = (entries: PackedItemQuantity[]) => sumQuantities(entries.map(({ packedQuantity }) => packedQuantity));

export const newCarton = (sequenceId: number): Carton => ({ sequenceId, name: `Carton ${sequenceId}`, quantity: 0, packed: false, packedItemQuantities: [] });

/** A document without cartons starts with an empty one. */
export function cartonsOf({ shipmentPackages }: PPSDocument): Carton[] {
  if (!shipmentPackages?.length) return [newCarton(1)];
  // The numbers come from the place in the list, not from the stored cartonId, which is written
  // anew from them on saving.
  return shipmentPackages.map((carton, place) => ({
    ...carton,
    sequenceId: place + 1,
    name: carton.label,
    quantity: carton.packedQuantity ?? 0,
    packed: carton.status === packing.done,
  }));
}

/** How much of the item these cartons hold. */
export function heldIn(cartons: Pick<Carton, 'packedItemQuantities'>[], item: PPSDocumentItem) {
  return totalOf(cartons.flatMap((carton) => carton.packedItemQuantities ?? []).filter((entry) => entry.shipmentDocumentItemId === item.id));
}

/** How much of the item is in no carton yet. */
export const leftOf = (item: PPSDocumentItem, cartons: Carton[]) => roundQuantity(item.quantity - heldIn(cartons, item));

/** The carton with this quantity of the item, or with as much as the other cartons leave. */
export function withQuantity(carton: Carton, item: PPSDocumentItem, wanted: number, cartons: Carton[]): Carton {
  // The carton's former content must not count against it: of 5 pieces, with 3 here and 1
  // elsewhere, this carton can hold up to 4.
  const others = cartons.filter(({ sequenceId }) => sequenceId !== carton.sequenceId);
  // If the others already hold more than there is, leftOf is negative and the carton gets 0.
  const packedQuantity = Math.max(0, Math.min(wanted, leftOf(item, others)));
  const entries = [...(carton.packedItemQuantities ?? [])];
  const place = entries.findIndex((entry) => entry.shipmentDocumentItemId === item.id);
  // An entry for 0 stays in the list; packedItem later passes over such shares.
  if (place < 0) entries.push({ shipmentDocumentItemId: item.id, packedQuantity });
  else entries[place] = { ...entries[place], packedQuantity };
  return { ...carton, packedItemQuantities: entries, quantity: totalOf(entries) };
}

function withPlaces(entry: PackedItemQuantity, items: PPSDocumentItem[]): PackedItemQuantity {
  const item = items.find(({ id }) => id === entry.shipmentDocumentItemId);
  if (!item) return entry;
  // Only the first place loses its tracking data; later ones keep theirs.
  const warehouseInventoryPPSData = item.warehouseInventoryPPSData?.map((place, index) => (index ? place : { ...place, advancedTrackingData: [] }));
  return { ...entry, warehouseInventoryPPSData };
}

function mapCartonListForRequest({ documentCode, documentType, ppsDocumentItems }: PPSDocument, cartons: Carton[]): ShipmentPackage[] {
  // The stored fields come first, so that those worked out from the carton replace them.
  return cartons.map(({ sequenceId, name, quantity, ...carton }) => ({
    ...carton,
    isCarrierDisabled: false,
    cartonId: `SPCTN${sequenceId}`,
    label: name,
    capacity: quantity,
    packedQuantity: quantity,
    documentCode,
    documentType,
    status: carton.packed ? packing.done : packing.inProgress,
    box: carton.box ?? {},
    shipped: carton.shipped === true,
    packedItemQuantities: carton.packedItemQuantities?.map((entry) => withPlaces(entry, ppsDocumentItems ?? [])),
  }));
}

/** Where the item lay at the last save is forgotten: it may have moved to another carton. */
function packedItem(item: PPSDocumentItem, cartons: ShipmentPackage[]): PPSDocumentItem {
  const packedQuantity = heldIn(cartons, item);
  const { packInfo: _, ...fields } = item;
  const packed: PPSDocumentItem = { ...fields, packedQuantity, status: lineStatus(packing, packedQuantity, item.quantity), picked: item.picked === true };
  // The field names contain carton numbers, so an item moved from carton 1 to carton 2 would
  // otherwise keep PACKED_IN_SPCTN1 beside the new field. Only the copy loses them.
  for (const field of Object.keys(packed)) if (field.startsWith('PACKED_IN_')) Reflect.deleteProperty(packed, field);
  for (const carton of cartons) {
    const share = heldIn([carton], item);
    if (share <= 0) continue;
    const field = `PACKED_IN_${carton.cartonId}` as const;
    packed[field] = share;
    // The quantity here is the carton's whole content, not the item's share.
    packed.packInfo = { ...packed.packInfo, [field]: { label: carton.label, quantity: carton.packedQuantity ?? 0 } };
  }
  return packed;
}

export function packRecordOf(document: PPSDocument, cartons: Carton[]): PackRecord {
  // The mapping comes first because packedItem reads the cartonId, label and packedQuantity that
  // it sets.
  const shipmentPackages = mapCartonListForRequest(document, cartons);
  const ppsDocumentItems = (document.ppsDocumentItems ?? []).map((item) => packedItem(item, shipmentPackages));
  const statuses = ppsDocumentItems.map(({ status }) => status);
  return { ppsDocuments: [{ ...document, shipmentPackages, ppsDocumentItems, status: rollUp(packing, statuses) }] };
}
