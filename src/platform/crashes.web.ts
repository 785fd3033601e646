import type { record as phone } from './crashes';

export type { CrashFrame } from './crashes';

/** The browser's console has the error already. */
export const record: typeof phone = () => {};
