import { type DependentData, type Id, type JobCard, sameId, type Workstation } from './records';
import { isClosed } from './statuses';

/** The code of the card that this one waits for. */
export const predecessorCodeOf = (card: JobCard) => card.jobcardDependency?.jobcardDependencyList?.[0];

export function predecessorIn(cards: JobCard[], card: JobCard) {
  const code = predecessorCodeOf(card);
  return code ? cards.find(({ jobCardCode }) => jobCardCode === code) : undefined;
}

export const dependentDataOf = (predecessor?: JobCard): DependentData | null =>
  predecessor ? { ...predecessor, title: predecessor.operationName, isDependentJobFinished: isClosed(predecessor.status) } : null;

/** The cards with the two fields that the list adds. */
export function withAddedFields(cards: JobCard[], workstations: Workstation[]): JobCard[] {
  const byCode = new Map(cards.map((card) => [card.jobCardCode, card]));
  return cards.map((card) => ({
    ...card,
    workStationName: workstations.find(({ id }) => sameId(id, card.workstationId)),
    dependentOprData: dependentDataOf(byCode.get(predecessorCodeOf(card) ?? '')),
  }));
}

/** Whether the chosen card waits for this one, directly or through others. */
export function isCyclicDependency(card: JobCard, cards: JobCard[], choice: { oprId?: Id }) {
  const passed = new Set<JobCard>();
  let next = cards.find(({ id }) => sameId(id, choice.oprId));
  while (next && !passed.has(next)) {
    if (predecessorCodeOf(next) === card.jobCardCode) return true;
    passed.add(next);
    next = predecessorIn(cards, next);
  }
  return false;
}

/** Whether all other cards of the work order wait already, so that none could begin. */
export const isSingularCyclicDependency = (card: JobCard, cards: JobCard[]) =>
  cards.every((other) => other.jobCardCode === card.jobCardCode || !!predecessorCodeOf(other));
