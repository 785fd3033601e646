import { roundQuantity } from '@/core/format/quantity';

/** The three statuses of a step: nothing is done, some, and all. */
export interface Stages<Status> {
  ready: Status;
  inProgress: Status;
  done: Status;
}

export const picking = { ready: 'READY_TO_PICK', inProgress: 'PICKING_IN_PROGRESS', done: 'PICKED' } as const;
export const packing = { ready: 'READY_TO_PACK', inProgress: 'PACKING_IN_PROGRESS', done: 'PACKED' } as const;

/** A line of which nothing is done is ready, also when it asks for nothing. */
export function lineStatus<Status>(stages: Stages<Status>, done: number | null | undefined, quantity: number): Status {
  if (!roundQuantity(done)) return stages.ready;
  return roundQuantity(done) === roundQuantity(quantity) ? stages.done : stages.inProgress;
}

/** The status of a whole from those of its parts. Without parts it is done. */
export function rollUp<Status>(stages: Stages<Status>, parts: unknown[]): Status {
  if (parts.every((status) => status === stages.done)) return stages.done;
  return parts.every((status) => status === stages.ready) ? stages.ready : stages.inProgress;
}
