/*
 * Finds the first thing that keeps a stock form from being saved and returns its message, or
 * undefined when the values can be sent. The adjustment, transfer and audit checks look at the
 * form's own fields and leave the lines to a shared check, which asks lineFault about them. The
 * order of the checks decides which message the user sees first.
 */
import { strings } from '@/core/localisation/strings';
import { type ChosenPlace, levelsOf } from '@/features/product/data/rowRackBin';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import type { StockKind } from '../data/stockTypes';
import { lineFault } from '../stockLine/lineRules';
import { hasRows, type StockValues } from './stockValues';

/**
 * A place is lacking when one of the warehouse's levels has no value chosen. Without a warehouse,
 * or with one that has no rows, this is false, so a missing warehouse needs its own check.
 */
const lacksPlace = (warehouse: WarehouseStock | undefined, place: ChosenPlace) => hasRows(warehouse) && levelsOf(warehouse).some(({ name }) => !place[name]);

function linesFault({ lines }: StockValues, kind: StockKind) {
  // An empty form is a fault of its own, since find on no lines would return undefined and pass
  // for valid. Otherwise the first line with a fault decides the message.
  return lines.length ? lines.map((line) => lineFault(line, kind)).find(Boolean) : strings('please_add_at_least_one_product');
}

/**
 * Notes of nothing but spaces count as empty.
 */
export const notesFault = ({ notes }: StockValues) => (notes.trim() ? undefined : strings('note_cannot_be_empty'));

export function adjustmentFault(values: StockValues) {
  const { warehouse, place, reason, lines } = values;
  if (lacksPlace(warehouse, place)) return strings('stock_no_place');
  // This comes before the reason, but just once a warehouse is chosen. On an untouched form the
  // user is therefore asked for the reason first and the warehouse last.
  if (warehouse && !lines.length) return strings('please_add_at_least_one_product');
  if (!reason) return strings('please_select_reason');
  return warehouse ? linesFault(values, 'STOCK_ADJUSTMENT') : strings('msg_select_warehouse');
}

export function transferFault(values: StockValues) {
  const { warehouse, place, destination, destinationPlace } = values;
  // An unset destination passes this check, because lacksPlace is false without a warehouse, and
  // is caught further down.
  if (lacksPlace(destination, destinationPlace)) return strings('stock_no_destination_place');
  if (lacksPlace(warehouse, place)) return strings('stock_no_source_place');
  if (!warehouse) return strings('msg_select_warehouse');
  if (!destination) return strings('select_secondary_warehouse');
  // The lines are checked once the notes are filled in, because ?? moves on when notesFault
  // returns undefined.
  return notesFault(values) ?? linesFault(values, 'STOCK_TRANSFER');
}

export const auditFault = (values: StockValues) => (values.warehouse ? linesFault(values, 'INVENTORY_AUDIT') : strings('msg_select_warehouse'));
