/**
 * Holds no texts: an empty table under the name `auth`.
 */
export const auth = {} as const;
