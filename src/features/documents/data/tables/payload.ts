import type { BusinessDocument } from '../BusinessDocument';
import type { TableRow } from './columns';
import type { Attempt } from './createFromDraft';

/** A document that is kept as a row of the drafts' table: unfinished, or waiting for approval. */
export type Draft = BusinessDocument & TableRow & { creation?: Attempt };

/**
 * The text of the payload cell, as the suite's web application reads it too. The row's own fields stay out: its cells
 * hold the payload before this one, and so it would grow with every save.
 */
export function encodeDraft({ _id, cells: _cells, ...document }: Partial<Draft>, form: 'normal' | 'component' = 'normal') {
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
