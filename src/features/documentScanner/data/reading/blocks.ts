/*
 * Turns the flat list of blocks from a page's analysis into pairs of key and value, tables of
 * cells, and lines with their edges. Blocks name each other by id, so pairs and tables are put
 * together by following those ids through one index per array. That index is built at the first
 * lookup and never renewed, so the array has to be complete by then.
 */
import {
  type AnalysisBlock,
  type BlockRelationship,
  BlockType,
  EntityType,
  type KeyValueItem,
  type Label,
  type LabelCell,
  type LineData,
  type LineDetail,
  RelationshipType,
  type Row,
  type Table,
} from './records';

type Relationships = AnalysisBlock['relationships'];

/** A long bill has thousands of blocks, and most of them are asked for. */
const indexes = new WeakMap<AnalysisBlock[], Map<string, AnalysisBlock>>();

export function findBlock(blocks: AnalysisBlock[], id: string | undefined) {
  // Reversed because a map keeps the last entry for an id: of two blocks with the same id, the
  // first in the array is found.
  const index = indexes.get(blocks) ?? new Map(blocks.map((block) => [block.id, block] as const).reverse());
  indexes.set(blocks, index);
  return id === undefined ? undefined : index.get(id);
}

const idsOf = (relationships: Relationships, type: BlockRelationship['type']) => relationships?.find((each) => each.type === type)?.ids ?? [];
/**
 * An id without a block is dropped, since the empty array flattens away.
 */
const blocksOf = (blocks: AnalysisBlock[], ids: string[]) => ids.flatMap((id) => findBlock(blocks, id) ?? []);

/** The words of a key, a value or a cell. */
export function handleChildRelationships(blocks: AnalysisBlock[], relationships: Relationships) {
  return blocksOf(blocks, idsOf(relationships, RelationshipType.CHILD))
    .map(({ text }) => text ?? '')
    .join(' ');
}

export function getKeyValueItem(blocks: AnalysisBlock[], relationships: Relationships): KeyValueItem {
  const key = handleChildRelationships(blocks, relationships);
  const valueBlock = findBlock(blocks, idsOf(relationships, RelationshipType.VALUE)[0]);
  // A key without words leaves the value empty too, whatever its block holds.
  const value = key && handleChildRelationships(blocks, valueBlock?.relationships);

  // The analysis often cuts "Invoice Date Jan 5, 2021" at the wrong place.
  const whole = `${key} ${value}`;
  // "Invoice" with "Date Jan 5, 2021" splits into "Invoice " and " Jan 5, 2021", which gives the
  // key "Invoice Date" and the value "Jan 5, 2021". A second "Date" elsewhere makes three parts,
  // and the pair stays as it was.
  const parts = whole.split(/(?:Date)+/);
  const isCutDate = parts.length === 2 && /Date (?:Jan|Feb|Mar|Apr|May|Jun|Jul|Aug|Sep|Oct|Nov|Dec)/.test(whole);
  return isCutDate ? { key: `${parts[0]}Date`, value: parts[1]?.trim() } : { key, value };
}

export function getKeyValuesList(blocks: AnalysisBlock[]) {
  return blocks
    .filter(({ blockType, entityTypes }) => blockType === BlockType.KEY_VALUE_SET && entityTypes?.includes(EntityType.KEY))
    .map(({ relationships }) => getKeyValueItem(blocks, relationships));
}

export const buildLabel = (label: Label): LabelCell => ({ label });

export const buildKeyValue = ({ key, value }: { key: string; value: Pick<AnalysisBlock, 'text'> }): KeyValueItem => ({
  key: key.toLowerCase(),
  value: value.text,
});

export function getTables(tableBlock: AnalysisBlock, blocks: AnalysisBlock[]): Table {
  const rows: Row[] = [];
  for (const { rowIndex = 0, columnIndex = 0, relationships, text } of blocksOf(blocks, tableBlock.relationships?.[0]?.ids ?? [])) {
    // Indexes count from 1, and a missing one becomes 0 and fails. Once row 3 has begun, a late
    // cell of row 2 is skipped.
    const isInOrder = rowIndex >= Math.max(1, rows.length) && columnIndex >= 1;
    if (!isInOrder) continue;
    const row = rows[rowIndex - 1] ?? [];
    row[columnIndex - 1] = buildLabel(relationships ? handleChildRelationships(blocks, relationships) : text);
    rows[rowIndex - 1] = row;
  }
  // Without holes, which `map` and `every` would pass over.
  return Array.from(rows, (row) => row && Array.from(row));
}

export function getTablesList(blocks: AnalysisBlock[]) {
  return blocks.filter(({ blockType }) => blockType === BlockType.TABLE).map((table) => getTables(table, blocks));
}

export function getLineDetailsList(blocks: AnalysisBlock[]): LineDetail[] {
  return blocks.flatMap(({ blockType, text, geometry }) =>
    blockType === BlockType.LINE && text && geometry?.boundingBox ? [{ text, polygon: geometry.polygon, boundingBox: geometry.boundingBox }] : [],
  );
}

export function buildLineData(details: LineDetail[]): LineData[] {
  return details.map(({ text, boundingBox: { top, left, width, height } }) => ({
    text,
    top,
    bottom: top + height,
    left,
    right: left + width,
    includedInPrev: false,
  }));
}
