/**
 * Contributes no texts, but index.ts imports and spreads it, so the export must remain.
 */
export const organisation = {} as const;
