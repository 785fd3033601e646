import type { BusinessDocument } from '../BusinessDocument';
import type { Cells, TableRow } from './columns';

/**
 * That a document is being made of a draft. It stands in the draft's row until that holds the document, so that every phone that
 * comes after a lost answer looks for the document first.
 */
export interface Attempt {
  /** The running app that makes it. */
  by: string;
  at: number;
  /** Whose document it is, of which day, and its total: what lists tell of every type. */
  traits: Traits;
  /** What its lines hold, by which it is known for certain. */
  lines: string[];
  /** The codes of the documents that had these traits before. */
  known: string[];
  /** A short form of what was sent. */
  sent: number;
}

export interface Traits {
  name: string;
  day: string;
  total: number;
  /** What servers add to the total, or take off it, in their own way. */
  leeway: number;
}

/** A document that is kept as a row of the drafts' table: unfinished, or waiting for approval. */
export type Draft = BusinessDocument & TableRow;

/** Cells that the app has added. Not every table keeps them, so the payload holds them too, which the web application may write anew. */
export interface AddedCells extends Pick<BusinessDocument, 'sourceTerms'> {
  creation?: Attempt;
  picture?: unknown;
  keptTaxes?: unknown;
  chosenTaxes?: unknown;
}

/**
 * The text of the payload cell, as the suite's web application reads it too. The row's own fields stay out: its cells
 * hold the payload before this one, and so it would grow with every save.
 */
export function encodeDraft({ _id, cells: _cells, ...document }: Partial<Draft> & AddedCells, form: 'normal' | 'component' = 'normal') {
  return btoa((form === 'normal' ? encodeURI : encodeURIComponent)(JSON.stringify(document)));
}

/** Reads both forms. Nothing for a cell that holds no document. */
export function decodeDraft(payload: unknown): BusinessDocument | undefined {
  try {
    const document = typeof payload === 'string' && JSON.parse(decodeURIComponent(atob(payload)));
    return document && typeof document === 'object' && !Array.isArray(document) ? document : undefined;
  } catch {
    return undefined;
  }
}

/** A row as the app reads it. */
export function draftOf(
  { creation, picture, sourceTerms, keptTaxes, chosenTaxes, ...document }: BusinessDocument & AddedCells = {},
  _id: string,
  cells: Cells,
): Draft {
  return { ...document, _id, cells: { picture, sourceTerms, keptTaxes, chosenTaxes, ...cells, creation: cells.creation ?? creation } };
}
