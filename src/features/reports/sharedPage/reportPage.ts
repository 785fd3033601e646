/**
 * Turns tables of plain cells into one HTML page, returned as a string. `reportPage` writes the
 * heading lines and then each table, which goes through its rows down to single cells, where text
 * is escaped. The styles travel inside the page, so a class name given to a row or cell has an
 * effect only if `stylingString` has a rule for it.
 */
export interface Cell {
  text?: string;
  className?: string;
  bold?: boolean;
}

export interface PageRow {
  className?: string;
  /** The label, and two amounts at the right. */
  cells: [Cell, Cell, Cell];
}

export interface PageTable {
  /** The table's title, and those of the two columns of amounts. */
  heading?: [title: string, middle?: string, last?: string];
  rows: PageRow[];
}

/**
 * Null and undefined become an empty string. An ampersand passes through unchanged, and the
 * `&nbsp;` that the profit and loss page puts before account names depends on that.
 */
export const sanitizeHtmlTags = (text?: string | null) => (text ?? '').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

/**
 * A missing amount counts as zero. Thousands aren't separated: -1234.5 with two digits gives
 * `-1234.50`.
 */
export const formatDoubleToUSLocale = (value: number | string | null | undefined, digits: number) => Number(value ?? 0).toFixed(digits);

const stylingString = `<style>
  @page { margin: 12mm; }
  body { margin: 0; background: #fff; color: #222; font: 13px/1.4 -apple-system, Roboto, 'Helvetica Neue', Arial, sans-serif; }
  .container { padding: 24px; }
  .doc-title { font-size: 24px; font-weight: 700; }
  .organisation-title { margin-top: 4px; font-size: 16px; }
  .period-container { margin-top: 4px; color: #666; }
  hr { margin: 14px 0; border: 0; border-top: 1px solid #ccc; }
  .report-container { width: 100%; margin-bottom: 18px; border-collapse: collapse; }
  tr { break-inside: avoid; }
  th, td { padding: 5px 8px; vertical-align: top; }
  th { border-bottom: 1px solid #222; }
  .text-left { text-align: left; }
  .text-right { text-align: right; white-space: nowrap; }
  .account-main-title { font-size: 15px; }
  .pl-1, .makepl-1-unweighted { padding-left: 20px; }
  .pl-2 { padding-left: 36px; }
  .group-total-container td, .group-total-container-last td { padding-bottom: 12px; border-top: 1px solid #ddd; }
  .total-container td { border-top: 1px solid #222; }
  .weighted-container td { border-bottom: 3px double #222; }
  .different-warning td { color: #b3261e; }
</style>`;

/**
 * Only undefined drops the attribute; an empty string still writes `class=""`.
 */
const classOf = (name?: string) => (name === undefined ? '' : ` class="${name}"`);

/**
 * `map` passes the cell's place as `column`, so the parameters must keep this order. Amount
 * columns are set to the right and ignore their own `className`. The bold tags go on after
 * escaping, or they would print as text.
 */
function cellHtml({ text, className, bold }: Cell, column: number) {
  const content = sanitizeHtmlTags(text);
  return `<td${classOf(column ? 'text-right' : className)}>${bold ? `<b>${content}</b>` : content}</td>`;
}

const rowHtml = ({ className, cells }: PageRow) => `<tr${classOf(className)}>${cells.map(cellHtml).join('')}</tr>`;

/**
 * A heading of just a title still fills three columns.
 */
function headingHtml([title, middle = '', last = '']: NonNullable<PageTable['heading']>) {
  return `<thead><tr><th class="text-left account-main-title">${title}</th><th class="text-right">${middle}</th><th class="text-right">${last}</th></tr></thead>`;
}

const columns = '<colgroup><col style="width: 80%"><col style="width: 10%"><col style="width: 10%"></colgroup>';

const tableHtml = ({ heading, rows }: PageTable) =>
  `<table class="col-md-12 report-container">${columns}${heading ? headingHtml(heading) : ''}<tbody>${rows.map(rowHtml).join('\n')}</tbody></table>`;

/**
 * Takes finished HTML, as the period's line carries an `<hr>`, so callers escape their own text.
 */
const lineHtml = (className: string, html: string) => `<div class="row"><div class="col-md-12 ${className}">${html}</div></div>`;

/** A statement as a page. Its words are English in every language. */
export function reportPage(title: string, organisation: string | undefined, period: [from: string, to: string], tables: PageTable[]) {
  return [
    `<!DOCTYPE html><html lang="en"><head><meta charset="utf-8"><title>${title}</title>${stylingString}</head><body><div class="container">`,
    lineHtml('doc-title', title),
    lineHtml('organisation-title', sanitizeHtmlTags(organisation)),
    lineHtml('period-container', `Period ${sanitizeHtmlTags(period.join(' - '))}<hr>`),
    ...tables.map(tableHtml),
    '</div></body></html>',
  ].join('\n');
}
