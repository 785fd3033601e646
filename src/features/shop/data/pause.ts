/**
 * Resolves without a value once the timer fires; it can't be cancelled.
 */
export const pause = (milliseconds: number) => new Promise<void>((resume) => setTimeout(resume, milliseconds));
