/** Whether two values hold the same input, at any depth: what is empty or missing counts as one, and so do a number and its digits. */
export function isSameInput(one: unknown, other: unknown): boolean {
  if (one === other || (isEmpty(one) && isEmpty(other))) return true;
  if (typeof one === 'number' && typeof other === 'string') return other.trim() !== '' && Number(other) === one;
  if (typeof one === 'string' && typeof other === 'number') return isSameInput(other, one);
  if (isRecord(one) && isRecord(other)) return Object.keys({ ...one, ...other }).every((name) => isSameInput(one[name], other[name]));
  if (Array.isArray(one) && Array.isArray(other)) return one.length === other.length && one.every((entry, index) => isSameInput(entry, other[index]));
  return JSON.stringify(one) === JSON.stringify(other);
}

const isEmpty = (value: unknown) => value === undefined || value === '' || value === null || (Array.isArray(value) && !value.length);

/** Not a date or the like, which tells its value by itself. */
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !('toJSON' in value);
