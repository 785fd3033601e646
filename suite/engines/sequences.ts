import { organisationsIn } from './organisations';
import { found, Refusal } from './refusal';
import type { Row, Store } from './store';

export interface SequenceFormat {
  module: string;
  application?: string;
  isDefault?: boolean;
  sequenceLength: number;
  prefix?: string;
  prefixSeparator?: string;
  suffix?: string;
  suffixSeparator?: string;
  /** How many numbers it has given. */
  counter?: number;
}

/** How a new record wants to be numbered, as its request tells. */
export interface Numbering {
  documentSequenceCode?: unknown;
  sequenceFormat?: unknown;
}

/** Unless an organisation numbers each kind of document on its own, the kinds of one side share their formats. */
const sides: Record<string, string> = { QUOTE: 'SELL', SALES_INVOICE: 'SELL', SALES_ORDER: 'SELL', PURCHASE_INVOICE: 'BUY', Order: 'BUY' };

/** The formats by which one organisation's records are numbered: several for each module, one of them its default. */
export class Sequences {
  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {}

  private get formats() {
    return this.records.collection<SequenceFormat>('sequenceFormats', this.tenantId);
  }

  /** Oldest first, each with the number that it gives next. */
  list(module: string) {
    return this.of(module)
      .toReversed()
      .map(({ code: _code, counter = 0, ...format }) => ({ ...format, sequenceCode: written(format, counter + 1) }));
  }

  /** A module's first format is its default. */
  add(format: SequenceFormat): Row<SequenceFormat> {
    if (!format.module || !(format.sequenceLength >= 0 && format.sequenceLength <= 10)) throw new Refusal(400, 'A format needs a module and up to ten digits.');
    const others = this.of(format.module);
    if (others.some((other) => written(other, 1) === written(format, 1))) throw new Refusal(400, 'This format exists already.');
    const added = this.formats.add({ application: 'ERP', ...format, isDefault: false });
    if (format.isDefault || !others.length) this.makeDefault(added.id);
    return added;
  }

  makeDefault(id: number | string) {
    const chosen = this.get(id);
    for (const format of this.of(chosen.module)) format.isDefault = format === chosen;
  }

  /** The default stays, and so does a format that has numbered a record. */
  remove(id: number | string): boolean {
    const { isDefault, counter } = this.get(id);
    return !isDefault && !counter && this.formats.remove(id);
  }

  /**
   * The number of a new record: the typed one, else the next of its format, else of the module's default. Documents name their own
   * kind ("QUOTE" …). `isTaken` tells whether another record has a number.
   */
  take(kind: string, { documentSequenceCode, sequenceFormat }: Numbering, isTaken: (number: string) => boolean): string {
    const typed = String(documentSequenceCode ?? '').trim();
    if (typed && isTaken(typed)) throw new Refusal(400, `The number ${typed} is already in use.`);
    if (typed) return typed;

    const module = organisationsIn(this.records).find(this.tenantId)?.useSeparateSequenceFormat ? kind : (sides[kind] ?? kind);
    const format = this.of(module).find(({ id, isDefault }) => (sequenceFormat ? String(id) === String(sequenceFormat) : isDefault));
    if (!format) throw new Refusal(400, 'There is no such number format for this kind of record.');
    do format.counter = (format.counter ?? 0) + 1;
    while (isTaken(written(format, format.counter)));
    return written(format, format.counter);
  }

  private of(module: string) {
    return this.formats.rows.filter((format) => format.module === module);
  }

  private get(id: number | string) {
    return found(this.formats.find(id), 'This number format does not exist.');
  }
}

function written({ prefix, prefixSeparator = '', sequenceLength, suffix, suffixSeparator = '' }: SequenceFormat, counter: number) {
  return (prefix ? prefix + prefixSeparator : '') + String(counter).padStart(sequenceLength, '0') + (suffix ? suffixSeparator + suffix : '');
}
