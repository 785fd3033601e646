/** Whether two values hold the same input: what is empty or missing counts as one, at any depth. */
export const isSameInput = (one: unknown, other: unknown) => one === other || textOf(one) === textOf(other);

const isEmpty = (value: unknown) => value === '' || value === null || (Array.isArray(value) && !value.length);

const textOf = (value: unknown) => JSON.stringify(value ?? '', (_, inner) => (isEmpty(inner) ? undefined : inner));
