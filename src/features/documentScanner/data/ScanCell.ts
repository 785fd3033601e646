/** A row of the scanner's lists of fields. */
export class ScanCell {
  constructor(
    /** Of a line item, its place among the items. */
    readonly id: number | string,
    readonly value: string,
    /** The label. */
    readonly subValue: string,
    readonly status: 'mapped' | 'unmapped' | '',
    /** A section's title; a label and its value; a value alone; a line item. */
    readonly cellType: 'HEADER' | 'CELL' | 'CELL_TYPE_1' | 'CELL_TYPE_2',
  ) {}
}
