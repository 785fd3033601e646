/** Whose turn it is in a list that begins again after its last entry. */
export const inTurn = <Entry>(list: readonly Entry[], turn: number) => list[turn % list.length] as Entry;
