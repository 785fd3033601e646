/** A phone's own font draws flags. */
export const flagFont: string | undefined = undefined;
