/** What is no number counts as 0. */
export const amountOf = (value: unknown) => Number(value) || 0;

export const sumOf = (amounts: unknown[]) => amounts.reduce<number>((sum, amount) => sum + amountOf(amount), 0);

/** Without the noise of binary fractions. */
export const roundQuantity = (quantity: number) => Number(quantity.toFixed(6));

export const sumQuantities = (quantities: unknown[]) => roundQuantity(sumOf(quantities));
