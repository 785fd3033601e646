import { Newest } from '@/core/lists/Newest';
import type { Result } from '@/core/network/result';

/** A template, and where the document printed in it lies once it is there. */
export interface PrintEntry {
  name: string;
  pdfFilePath?: string;
}

interface View<Entry> {
  loadPdf(entry: Entry): Promise<Result<string>>;
  showDocument(entry: Entry): void;
  showError(message: string, retry: () => void): void;
}

const never = new Promise<never>(() => {});

/** Fetches the document in the template chosen last. All its files bear one name, so each waits until the one before is written. */
export class PrintedDocuments<Entry extends PrintEntry> {
  private writing: Promise<unknown> = Promise.resolve();
  private readonly newest: Newest<Entry, string>;

  constructor(view: View<Entry>) {
    const load = (entry: Entry) => {
      // Once the sheet is gone nobody asks for the file any more.
      const file = this.writing.then(() => view.loadPdf(entry) ?? never);
      this.writing = file;
      return file;
    };
    const show = (pdfFilePath: string, entry: Entry) => view.showDocument({ ...entry, pdfFilePath });
    this.newest = new Newest(load, show, ({ message }, retry) => view.showError(message, retry));
  }

  open(entry: Entry) {
    this.newest.ask(entry);
  }
}
