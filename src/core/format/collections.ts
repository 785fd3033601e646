/** The items by key, keys in order of first appearance. */
export function groupBy<Item, Key>(list: Item[], keyOf: (item: Item) => Key): Map<Key, Item[]> {
  const groups = new Map<Key, Item[]>();
  for (const item of list) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

/** The entries of a map whose key passes. */
export function filter<Key, Value>(map: Map<Key, Value>, passes: (key: Key) => boolean): Map<Key, Value> {
  return new Map([...map].filter(([key]) => passes(key)));
}

/** A copy as JSON would carry it: dates become texts, functions and absent fields disappear. */
export function deepClone<Value>(value: Value): Value {
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}

/** Whether there is nothing in it: no value, or an empty text, list or object. */
export function isAllDataEmpty(value: unknown): boolean {
  if (value == null || value === '') return true;
  return typeof value === 'object' && Object.keys(value).length === 0;
}

/** Whether it is an object, not a list, with at least one field that holds something. */
export function notEmpty(value: unknown): value is object {
  return isRecord(value) && Object.values(value).some((field) => field != null);
}

/** Whether it is no object, a list, or an object without a named field. The fields' values don't count. */
export function isEmptyObject(value: unknown): boolean {
  return !isRecord(value) || Object.keys(value).every((key) => key === '');
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Titles and values side by side; nothing when there is only 0 to show. */
export function createChartData<Title>(titles: Title[], values: number[]) {
  if (values.every((value) => value === 0)) return [];
  return titles.map((title, index) => ({ title, value: values[index] ?? 0 }));
}
