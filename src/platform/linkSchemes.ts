/** Addresses also come from records that others wrote: one that starts an app or runs a script is not followed. */
export const mayOpen = (address: string) => /^(https?|mailto|tel):/i.test(address);
