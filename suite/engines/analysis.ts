import type { Store } from './store';

/** What stands on a page, from top to bottom. */
export interface PrintedPage {
  /** Lines that stand alone, such as the issuer's name. */
  heading?: string[];
  above?: Record<string, string>;
  table?: string[][];
  below?: Record<string, string>;
}

/** The answers that the next pictures get, in the order in which they were put here. */
export const plannedAnalyses = (records: Store) => records.collection<{ answer: object }>('plannedAnalyses');

/** Makes the next picture that is analysed, by anybody, show this page. */
export const planPage = (records: Store, page: PrintedPage) => void plannedAnalyses(records).add({ answer: { blocks: blocksOf(page) } });

/** The page as the analysis tells it: lines with their boxes, words, pairs and a table, linked by their ids. */
export function blocksOf({ heading = [], above = {}, table = [], below = {} }: PrintedPage) {
  const blocks: object[] = [];
  const rowHeight = Math.min(0.03, 0.9 / (heading.length + Object.keys(above).length + table.length + Object.keys(below).length));
  let top = 0.05;

  function add(blockType: string, fields: object) {
    const id = `block-${blocks.length + 1}`;
    blocks.push({ id, blockType, ...fields });
    return id;
  }

  /** Prints texts side by side, and answers for each what names its words. */
  function print(texts: string[]) {
    const width = 0.9 / texts.length;
    const links = texts.map((text, column) => {
      if (!text) return undefined;
      add('LINE', { text, geometry: { boundingBox: { top, left: 0.05 + column * width, width: width * 0.8, height: rowHeight * 0.6 }, polygon: [] } });
      return [{ type: 'CHILD', ids: text.split(' ').map((word) => add('WORD', { text: word })) }];
    });
    top += rowHeight;
    return links;
  }

  function printPairs(pairs: Record<string, string>) {
    for (const pair of Object.entries(pairs)) {
      const [keyWords = [], valueWords] = print(pair);
      const value = add('KEY_VALUE_SET', { entityTypes: ['VALUE'], relationships: valueWords });
      add('KEY_VALUE_SET', { entityTypes: ['KEY'], relationships: [{ type: 'VALUE', ids: [value] }, ...keyWords] });
    }
  }

  for (const line of heading) print([line]);
  printPairs(above);
  const cells = table.flatMap((texts, row) =>
    print(texts).map((relationships, column) =>
      add('CELL', { rowIndex: row + 1, columnIndex: column + 1, ...(relationships ? { relationships } : { text: '' }) }),
    ),
  );
  if (cells.length) add('TABLE', { relationships: [{ type: 'CHILD', ids: cells }] });
  printPairs(below);
  return blocks;
}
