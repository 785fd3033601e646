import { found } from './refusal';
import type { Fields, Store } from './store';

export interface TableRow {
  _id: string;
  cells: Fields;
}

export interface TableQuestion {
  conditions?: { colId: string | number; opr: string; value: unknown }[];
  logicalOperator?: string;
}

interface Configuration extends Fields {
  _id: string;
  objectType: string;
  columnsMetaData: { id: string; columnCode: string }[];
}

/** Counts on when the suite starts anew: like the real ones, an id never comes twice. */
let lastId = 0;

/** One of an organisation's generic tables. Cells come back exactly as they were sent. */
export class Table {
  readonly configuration: Configuration;

  /** By its `_id`, or by its object type: "DRAFT", "CONTACT". */
  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
    name: string,
  ) {
    const known = records.collection<Configuration>('tables', tenantId).rows.find(({ _id, objectType }) => name === _id || name === objectType);
    this.configuration = found(known, 'This table does not exist.');
  }

  private get all() {
    return this.records.collection<TableRow>(`tables/${this.configuration._id}`, this.tenantId);
  }

  /** Oldest first. */
  get rows(): TableRow[] {
    return this.all.rows.toReversed().map(({ _id, cells }) => ({ _id, cells }));
  }

  columnId(code: string) {
    return found(this.configuration.columnsMetaData.find(({ columnCode }) => columnCode === code)).id;
  }

  add(cells: Fields): TableRow {
    const row = { _id: `6a${(++lastId).toString(16).padStart(22, '0')}`, cells };
    this.all.add(row);
    return row;
  }

  replace(_id: string, cells: Fields): TableRow {
    this.get(_id).cells = cells;
    return { _id, cells };
  }

  remove(_id: string) {
    this.all.remove(this.get(_id).id);
  }

  select({ conditions = [], logicalOperator }: TableQuestion) {
    return this.rows.filter(({ cells }) => {
      const results = conditions.map(({ colId, opr, value }) => opr === 'is' && JSON.stringify(cells[colId]) === JSON.stringify(value));
      return logicalOperator === 'or' && results.length ? results.includes(true) : !results.includes(false);
    });
  }

  private get(_id: string) {
    return found(this.all.rows.find((row) => row._id === _id));
  }
}
