import type { Fault } from '@/component/form/FormModel';
import type { BaseException } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';

/** The invoice or bill that is being settled. */
export interface OpenDocument {
  dueAmount?: number;
  currency?: string;
}

/** What the form shows of a row. */
export interface OpenItem {
  code?: string;
  /** Cards only. */
  date?: string;
  /** What is left of it. */
  rest?: number;
  /** The test id of the whole row. */
  blockID?: string;
  currency?: string;
}

/** A row with what was typed for it: the empty text and 0 for nothing. */
export interface Entered<Row> {
  row: Row;
  text: string;
  amount: number;
}

/** One way to settle a document with the contact's open records. Totals, and the document's `dueAmount`, come rounded. */
export interface OpenItemsDesign<Row, Document extends OpenDocument, Body> {
  title: string;
  /** "Save", always; or a tick, only with rows. */
  save: 'text' | 'tick';
  /** A press on it counts only so many milliseconds after the one before. */
  pressWindow?: number;
  /** A table below what is outstanding and the total; or cards above the total. */
  rowLayout: 'line' | 'card';
  texts: { code: string; date?: string; rest: string; amount: string; placeholder: string; total: string; empty: string };
  /** The keyboard opens with the list. */
  autoFocus?: boolean;
  describe(row: Row): OpenItem;
  load(document: Document): Promise<Result<Row[]>>;
  /** The document as it is now: what is due can have changed. */
  newest(document: Document): Promise<Result<OpenDocument>>;
  /** False refuses the keystroke. */
  accepts?(row: Row, amount: number): boolean;
  /** Shown while typing. */
  warning?(total: number, document: Document): string | undefined;
  /** Stops the save with an alert. */
  problem(rows: Entered<Row>[], total: number, document: Document): Fault;
  body(rows: Entered<Row>[], total: number, document: Document): Body;
  send(body: Body): Promise<Result<unknown>>;
  showError(error: BaseException, retry: () => void): void;
  /** Where a failed list is shown otherwise than a failed save. */
  showLoadError?(error: BaseException, retry: () => void): void;
}
