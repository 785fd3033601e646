/*
 * Translates between a job card and what the editor's form holds. valuesOf fills the form,
 * validateJobCard names what is missing, costsOf works out the costs for the present values,
 * changedOn carries the user's changes over to a newer card, and buildUpdatedJobCard makes the
 * card to save. The functions share no state and leave the card they are given as it is. The
 * master lists supply rates and names that the card may lack.
 */
import { toAmount } from '@/core/format/quantity';
import { getBase64DecStr } from '@/core/format/text';
import { isOwnEmail } from '../data/access';
import { predecessorCodeOf } from '../data/dependencies';
import { type CostDetails, type Id, type JobCard, type Operation, type OperatorDetails, type Rates, sameId } from '../data/records';
import { isClosed } from '../data/statuses';
import { calculateMinutesInHours } from '../data/time';
import type { JobCardEditParams } from '../routes';

/** What the list knows besides the card. */
export type Masters = Omit<JobCardEditParams, 'jobCard' | 'onBackPressed'>;

/** What the user can choose and type. */
export interface JobCardValues {
  workstationId: Id | undefined;
  operator: OperatorDetails | undefined;
  /** The code of the card to wait for; empty for "None". */
  predecessor: string | undefined;
  /**
   * Kept as typed, like the two costs below, and read as amounts only when calculating or saving.
   */
  actualTime: string;
  operationAdditionalCost: string;
  operatorAdditionalCost: string;
}

export function operationOf({ operationId, operationName }: JobCard, { operationList }: Masters): Operation | undefined {
  if (operationId == null) return undefined;
  // An operation the list doesn't know is still shown under the card's own name, but has neither
  // operators nor rates.
  return operationList.find(({ id }) => sameId(id, operationId)) ?? { id: operationId, name: operationName };
}

const operatorRecord = ({ operatorList }: Masters, operator?: OperatorDetails) => operatorList.find(({ id }) => sameId(id, operator?.operatorId));

/** Who scans the label of a card that has none of its operation's operators is proposed as its operator. */
function operatorAtStart(card: JobCard, masters: Masters): OperatorDetails | undefined {
  const choices = operationOf(card, masters)?.operators;
  // With nobody to choose from, or on a closed card, the stored operator stands as it is.
  if (!choices?.length || isClosed(card.status)) return card.operatorDetails ?? undefined;
  const own = choices.find(({ operatorId }) => sameId(operatorId, card.operatorDetails?.operatorId));
  const scanning = masters.isFromBarcodeScanner ? choices.find((choice) => isOwnEmail(operatorRecord(masters, choice)?.email)) : undefined;
  // The card's own operator comes first, so scanning never replaces one who is among the choices.
  // The empty object means nobody is chosen: it has no operatorId, which validateJobCard reports
  // if the card had an operator.
  return own ?? scanning ?? {};
}

/**
 * Additional costs of zero become an empty field, while an actual time of zero stays "0".
 */
export const valuesOf = (card: JobCard, masters: Masters): JobCardValues => ({
  workstationId: card.workstationId ?? undefined,
  operator: operatorAtStart(card, masters),
  predecessor: predecessorCodeOf(card),
  actualTime: String(card.actualTime ?? ''),
  operationAdditionalCost: String(card.operationCostDetails?.additionalCost || ''),
  operatorAdditionalCost: String(card.operatorCostDetails?.additionalCost || ''),
});

/**
 * Clearing the operator is no change of operator. With 7 on the card, choosing 9 gives true, and
 * both 7 and nothing give false.
 */
export const changesOperator = (card: JobCard, { operator }: JobCardValues) =>
  operator?.operatorId != null && !sameId(operator.operatorId, card.operatorDetails?.operatorId);

/** The key of the first thing that is missing. */
export function validateJobCard(card: JobCard, { workstationId, operator, predecessor }: JobCardValues) {
  if (card.operationId == null) return 'warn_select_operation';
  if (!card.workOrderCode) return 'warn_select_work_order';
  if (workstationId === undefined) return 'warn_select_work_station';
  // An operator is demanded only where the card already had one. The predecessor below follows the
  // same rule, and there the empty string for "None" is a valid answer.
  if (card.operatorDetails?.operatorId != null && operator?.operatorId == null) return 'warn_select_operator';
  if (predecessorCodeOf(card) && predecessor === undefined) return 'warn_select_dependent_on';
  return undefined;
}

/**
 * 1.5 hours at 20 per hour with a fixed rate of 5 make 1.5 * 20 + 5 = 35. Missing rates count as
 * zero.
 */
const costOf = (minutes: number, rates?: Rates) => calculateMinutesInHours(minutes) * (rates?.costPerHour ?? 0) + (rates?.fixedRate ?? 0);

/** The stored costs, until something that enters them has changed. */
export function costsOf(card: JobCard, values: JobCardValues, masters: Masters) {
  const minutes = toAmount(values.actualTime);
  // Without actual time nothing is due, neither the fixed rate nor the additional cost.
  const actualCost = (rates: Rates | undefined, additional: number) => (minutes > 0 ? costOf(minutes, rates) + additional : 0);
  const timeChanged = minutes !== toAmount(card.actualTime);
  // Copies, because the costs are overwritten below and the card must keep its own.
  const operation = { ...card.operationCostDetails };
  const operator = { ...card.operatorCostDetails };

  const operationAdditional = toAmount(values.operationAdditionalCost);
  if (timeChanged || operationAdditional !== toAmount(operation.additionalCost)) {
    const rates = operationOf(card, masters);
    // An empty or zero entry falls back on the additional cost of the operation. If time costs 35
    // and the operation adds 4, typing 10 gives 45 and typing nothing gives 39.
    operation.actualCost = actualCost(rates, operationAdditional || toAmount(rates?.additionalCost));
  }
  const operatorAdditional = toAmount(values.operatorAdditionalCost);
  // Without an operator the stored costs stay, even if the time has changed. Otherwise the planned
  // cost is worked out anew as well, since another operator brings other rates.
  if (values.operator && (timeChanged || changesOperator(card, values) || operatorAdditional !== toAmount(operator.additionalCost))) {
    // The rates of the master list go before those that came with the choice.
    const rates = operatorRecord(masters, values.operator) ?? values.operator;
    operator.plannedCost = costOf(toAmount(card.plannedTime), rates);
    operator.actualCost = actualCost(rates, operatorAdditional);
  }
  return { operation, operator };
}

/** What the user has changed on the card that was shown; everything else as the card has it by now. */
export function changedOn(card: JobCard, shown: JobCard, values: JobCardValues, masters: Masters): JobCardValues {
  const before = valuesOf(shown, masters);
  const now = valuesOf(card, masters);
  // A value the user left alone follows the newer card. If 10 minutes were shown and the card now
  // has 25, an untouched field gives 25, while a typed 12 stays 12. This compares with ===, which
  // wouldn't do for the operator, an object that valuesOf may create afresh.
  const newest = <Name extends keyof JobCardValues>(name: Name) => (values[name] === before[name] ? now[name] : values[name]);
  return {
    workstationId: newest('workstationId'),
    // A proposed operator stands in the values from the start, and counts all the same.
    operator: changesOperator(shown, values) ? values.operator : (card.operatorDetails ?? undefined),
    predecessor: newest('predecessor'),
    actualTime: newest('actualTime'),
    operationAdditionalCost: newest('operationAdditionalCost'),
    operatorAdditionalCost: newest('operatorAdditionalCost'),
  };
}

/** The card for a bulk save. Typed time, and the costs that follow from it, count only on completion. */
export function buildUpdatedJobCard(card: JobCard, values: JobCardValues, masters: Masters, status?: string): JobCard {
  // The predecessor's data is left out of the saved card; the dependency travels as codes in
  // jobcardDependency.
  const { dependentOprData: _dependentData, ...held } = card;
  const { operator, predecessor } = values;
  const completes = status === 'COMPLETED';
  const costs = costsOf(card, values, masters);
  // An empty field leaves the additional cost undefined, while a typed 0 is sent as 0. Until
  // completion the actual cost stays at what is already booked, or zero.
  const details = ({ plannedCost, actualCost }: CostDetails, typed: string, booked?: CostDetails | null) => ({
    plannedCost,
    additionalCost: typed.trim() ? toAmount(typed) : undefined,
    actualCost: completes ? actualCost : (booked?.actualCost ?? 0),
  });
  // An unchanged or cleared predecessor sends the dependency back as it came. Only another choice
  // rebuilds it, and "None" makes the list empty.
  const keepsPredecessor = predecessor === undefined || predecessor === predecessorCodeOf(card);
  // If the list lacks the work order, nothing is spread below and the card keeps the names it has.
  const workOrder = masters.workOrderList.find(({ workOrderCode }) => workOrderCode === card.workOrderCode);
  return {
    ...held,
    ...(workOrder && {
      workOrderItemCode: workOrder.productCode,
      workOrderItemName: workOrder.productName,
      workOrderSequenceCode: workOrder.documentSequenceCode,
    }),
    workstationId: values.workstationId,
    operatorDetails: operator && {
      operatorId: operator.operatorId,
      operatorName: operator.operatorName,
      workerId: operator.workerId,
      fixedRate: operator.fixedRate,
      costPerHour: operator.costPerHour,
      fixedRatePerUnit: null,
      costPerHourPerUnit: null,
    },
    operationCostDetails: details(costs.operation, values.operationAdditionalCost, card.operationCostDetails),
    operatorCostDetails: details(costs.operator, values.operatorAdditionalCost, card.operatorCostDetails),
    actualTime: completes ? toAmount(values.actualTime) : (card.actualTime ?? 0),
    plannedTime: toAmount(card.plannedTime),
    instructions: card.instructions || null,
    status: status ?? card.status,
    jobcardDependency: keepsPredecessor ? card.jobcardDependency : { jobcardDependencyList: predecessor ? [predecessor] : [] },
  };
}

/** Instructions that don't decode are shown as they are. */
export function instructionsOf({ instructions }: JobCard) {
  const encoded = instructions && getBase64DecStr(instructions);
  try {
    // A stray percent sign makes decodeURIComponent throw, hence the try. If the first decoding
    // yields nothing, the stored text is used too.
    return encoded ? decodeURIComponent(encoded) : instructions;
  } catch {
    return instructions;
  }
}

/**
 * Only null rules a card out here. An empty history counts as started once the status is no longer
 * OPEN.
 */
export const hasStarted = ({ trackingHistory, status }: JobCard) => trackingHistory !== null && status !== 'OPEN';
