/*
 * Decides how a status is worded and coloured and which actions a row offers in it. Packing and
 * shipping share one table, read through `stepOf`, while pick lists have their own names and a
 * simple rule. The chosen actions are turned into rows of a bottom sheet, with cancel added at the
 * end.
 */
import type { ActionRow } from '@/component/sheet/BottomActionView';
import type { ChipColour } from '@/component/text/Chip';
import { ActionType } from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { PickList, PPSDocument } from '../data/PickPackShip';
import type { PickPackShipStatus, ZelkPickItemStatus } from '../data/pickPackShipStatuses';

const { Void, Print, Pack, ReadyToShip, Ship, PrintPackingSlip, PrintShippingLabels, Cancel } = ActionType;

/**
 * `satisfies` checks each text key while `as const` keeps the exact entries, so `RowAction` below
 * is limited to the actions that have a text.
 */
const actionTexts = {
  [Void]: 'void',
  [Print]: 'print',
  [Pack]: 'pack_title',
  [ReadyToShip]: 'ready_to_ship',
  [Ship]: 'ship_title',
  [PrintPackingSlip]: 'print_packing_slip',
  [PrintShippingLabels]: 'print_shipping_labels',
  [Cancel]: 'cancel',
} as const satisfies Record<string, TextKey>;

export type RowAction = keyof typeof actionTexts;

/**
 * SHIPPED uses this very array, and the other steps copy it, so callers must not alter the actions
 * they get.
 */
const afterPacking: RowAction[] = [Void, PrintPackingSlip, PrintShippingLabels];

/** How each status of packing and shipping is shown, and what can be done in it. */
const steps: Partial<Record<PickPackShipStatus, { text: TextKey; colour: ChipColour; actions: RowAction[] }>> = {
  READY_TO_PACK: { text: 'ready_to_pack', colour: 'blue', actions: [] },
  PACKING_IN_PROGRESS: { text: 'packing_in_progress', colour: 'yellow', actions: [Void, Pack] },
  PACKED: { text: 'packed', colour: 'green', actions: [Void, ReadyToShip] },
  READY_TO_SHIP: { text: 'ready_to_ship', colour: 'blue', actions: [Ship, ...afterPacking] },
  SHIPPING_IN_PROGRESS: { text: 'shipping_in_progress', colour: 'yellow', actions: [Ship, ...afterPacking] },
  PARTIAL_SHIPPED: { text: 'partial_shipped', colour: 'yellow', actions: [Ship, ...afterPacking] },
  SHIPPED: { text: 'shipped', colour: 'green', actions: afterPacking },
};

/**
 * Undefined both for a missing status and for one that has no entry in the table.
 */
export const stepOf = (status?: PickPackShipStatus) => status && steps[status];

export function getStatusString(status?: PickPackShipStatus) {
  const step = stepOf(status);
  return step ? strings(step.text) : '';
}

/** In English in every language. */
export const pickStatusNames: Record<ZelkPickItemStatus, string> = {
  PICKING_IN_PROGRESS: 'Pick in Progress',
  READY_TO_PICK: 'Ready to Pick',
  PICKED: 'Picked',
};

/**
 * The empty array stands for no actions, also for an unknown status. The packing row reads its
 * length to choose between button and menu.
 */
export const documentActions = ({ status }: PPSDocument) => stepOf(status)?.actions ?? [];

/**
 * Once picked, a list can be voided but no longer printed. A missing status counts as not picked
 * and offers both.
 */
export const pickListActions = ({ picklistStatus }: PickList): RowAction[] => (picklistStatus === 'PICKED' ? [Void] : [Void, Print]);

/** The rows of a sheet of these actions. */
export const getPickItemOptions = (actions: RowAction[]): (ActionRow & { id: RowAction })[] =>
  [...actions, Cancel].map((id) => ({ id, name: strings(actionTexts[id]), isCancel: id === Cancel }));
