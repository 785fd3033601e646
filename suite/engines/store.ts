export type Fields = Record<string, unknown>;
export type Row<Known extends object = Fields> = Known & { id: number; code: string };

/** Records of one kind, newest first. What was sent is kept as it came; id and code are the server's. */
export class Collection<Known extends object = Fields> {
  rows: Row<Known>[] = [];
  private last: number;

  constructor(
    private readonly name: string,
    private readonly firstId = 1,
  ) {
    this.last = firstId - 1;
  }

  add(fields: Known): Row<Known> {
    this.last += 1;
    const sent = fields as Fields;
    const row = { ...fields, id: this.last, code: sent.code ? String(sent.code) : `${this.name}-${this.last}` };
    this.rows.unshift(row);
    return row;
  }

  /** By id or by code: requests name a record either way. */
  find(key: number | string | null | undefined): Row<Known> | undefined {
    return this.rows.find((row) => String(row.id) === String(key) || row.code === key);
  }

  replace(key: number | string, fields: Known): Row<Known> | undefined {
    const old = this.find(key);
    if (!old) return undefined;
    const row = { ...fields, id: old.id, code: old.code };
    this.rows[this.rows.indexOf(old)] = row;
    return row;
  }

  /** As if nothing had ever been in it. */
  clear() {
    this.rows = [];
    this.last = this.firstId - 1;
  }

  remove(key: number | string): boolean {
    const row = this.find(key);
    this.rows = this.rows.filter((other) => other !== row);
    return !!row;
  }
}

/** Everything that is not an account: shared collections, and those of each organisation. */
export class Store {
  private readonly collections = new Map<string, Collection<never>>();

  /** Without an organisation: the collection that all of them share. */
  collection<Known extends object = Fields>(name: string, tenantId?: number, firstId?: number): Collection<Known> {
    const key = `${tenantId ?? 'shared'}/${name}`;
    let found = this.collections.get(key) as Collection<Known> | undefined;
    if (!found) {
      found = new Collection<Known>(name, firstId);
      this.collections.set(key, found as never);
    }
    return found;
  }

  /** Shares nothing with this one. */
  copy(): Store {
    const copy = new Store();
    for (const [key, fields] of structuredClone(this.collections)) copy.collections.set(key, Object.assign(new Collection<never>(key), fields));
    return copy;
  }
}

/** Objects are merged key by key, everything else (lists too) is replaced. */
export function deepMerge<Known extends object>(old: Known, change: object): Known {
  const merged = { ...old } as Fields;
  for (const [key, value] of Object.entries(change)) {
    const before = merged[key];
    merged[key] = isPlainObject(before) && isPlainObject(value) ? deepMerge(before, value) : value;
  }
  return merged as Known;
}

function isPlainObject(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
