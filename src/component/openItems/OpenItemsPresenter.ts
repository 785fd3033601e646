import { Presenter } from '@/core/screen/Presenter';
import type { OpenDocument, OpenItemsDesign } from './OpenItemsDesign';

export interface OpenItemsView<Row> {
  showRows(rows: Row[]): void;
  /** After a refusal or a lost answer: what is left of the rows, and due, now. */
  showNewest(rows: Row[]): void;
  showDue(document: OpenDocument): void;
  close(): void;
}

export class OpenItemsPresenter<Row, Document extends OpenDocument, Body> extends Presenter<OpenItemsView<Row>> {
  constructor(
    view: OpenItemsView<Row>,
    private readonly design: OpenItemsDesign<Row, Document, Body>,
  ) {
    super(view);
  }

  open(document: Document) {
    const { load, newest, showError, showLoadError = showError } = this.design;
    this.load(() => load(document), this.view.showRows, { onError: showLoadError });
    const options = { loader: 'never', catchesUp: 'only', needed: true } as const;
    this.load(() => load(document), this.view.showNewest, { ...options, refusable: false });
    this.load(() => newest(document), this.view.showDue, options);
  }

  /** The opener is told even when the screen was left meanwhile. */
  save(body: Body, onSaved: () => void) {
    const saved = () => {
      onSaved();
      this.view.close();
    };
    return this.send(() => this.design.send(body), saved, { onError: this.design.showError, creates: false });
  }
}
