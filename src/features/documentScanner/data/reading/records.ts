export const BlockType = {
  KEY_VALUE_SET: 'KEY_VALUE_SET',
  LINE: 'LINE',
  WORD: 'WORD',
  SELECTION_ELEMENT: 'SELECTION_ELEMENT',
  TABLE: 'TABLE',
  CELL: 'CELL',
} as const;
export const EntityType = { VALUE: 'VALUE', KEY: 'KEY' } as const;
export const RelationshipType = { VALUE: 'VALUE', CHILD: 'CHILD' } as const;
export const ScannerEngineType = { DOC_SCAN: 0, EXP_CLAIM_SCAN: 1 } as const;

export interface BlockRelationship {
  type: keyof typeof RelationshipType;
  ids?: string[] | null;
}

/** In the server's units of the page, from its upper left corner. */
export interface BoundingBox {
  top: number;
  left: number;
  width: number;
  height: number;
}

/** A word, line, pair, table or cell of the page, as the server's analysis tells it. */
export interface AnalysisBlock {
  id: string;
  blockType: keyof typeof BlockType;
  entityTypes?: (keyof typeof EntityType)[] | null;
  relationships?: BlockRelationship[] | null;
  text?: string | null;
  geometry?: { boundingBox?: BoundingBox | null; polygon?: unknown } | null;
  /** Of a cell, from 1. */
  rowIndex?: number;
  columnIndex?: number;
}

export type Label = string | number | null | undefined;

export interface KeyValueItem {
  key: string;
  value?: Label;
}

export interface LabelCell {
  label?: Label;
}

/** Rows and cells go by their place, and a place may be empty. */
export type Row = (LabelCell | null | undefined)[];
export type Table = (Row | null | undefined)[];

export interface LineDetail {
  text: string;
  polygon?: unknown;
  boundingBox: BoundingBox;
}

export interface LineData {
  text: string;
  top: number;
  bottom: number;
  left: number;
  right: number;
  /** It continues the row of the line before it. */
  includedInPrev: boolean;
  /** It was moved into a neighbouring layer. */
  isOverlap?: boolean;
}

/** The pairs and tables of a page. */
export interface DataFrame {
  keyMapping: KeyValueItem[];
  tableMapping: Table[];
}
