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

/** Fetches the document in the template chosen last. Each template has a file of its own, which is written once at a time. */
export class PrintedDocuments<Entry extends PrintEntry> {
  private readonly writing = new Map<string, Promise<unknown>>();
  private readonly newest: Newest<Entry, string>;

  constructor(view: View<Entry>) {
    const load = (entry: Entry) => {
      // Once the sheet is gone nobody asks for the file any more.
      const before = this.writing.get(entry.name) ?? Promise.resolve();
      const file = before.then(() => view.loadPdf(entry) ?? never);
      this.writing.set(entry.name, file);
      return file;
    };
    const show = (pdfFilePath: string, entry: Entry) => view.showDocument({ ...entry, pdfFilePath });
    this.newest = new Newest(load, show, ({ message }, retry) => view.showError(message, retry));
  }

  open(entry: Entry) {
    this.newest.ask(entry);
  }
}
