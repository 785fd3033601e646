/*
 * Plays a file of the phone: refuses a uri with raw brackets or a bar, and tells the type by the
 * ending.
 */
import { SharedObject } from './SharedObject';

const types: Record<string, string> = {
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  csv: 'text/comma-separated-values',
};

export class StoredFile extends SharedObject {
  constructor(readonly uri: string) {
    super();
    if (/[[\]|]/.test(uri)) throw new Error(`Illegal character in path: ${uri}`);
  }
  /** Android looks at the ending of plain names only. */
  get type() {
    const name = decodeURIComponent(this.uri.split('/').pop() ?? '');
    // `list.csv` gives `text/comma-separated-values`; `Stock%20list.csv` decodes to a name with a
    // space and gives null.
    return (/^[\w.()%-]+$/.test(name) && types[name.split('.').pop() ?? '']) || null;
  }
  validatePath() {}
  create() {}
}
