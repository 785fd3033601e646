import { randomBytes } from 'node:crypto';

export interface SentFile {
  name: string;
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

export interface Attachment {
  attachmentId: number;
  attachmentFileName: string;
  relativePath: string;
}

/** Pictures and documents, by the record that they belong to. Their addresses can't be guessed, and answer without a token. */
export class Files {
  private readonly kept = new Map<string, SentFile>();
  private readonly attached = new Map<string, Attachment[]>();
  private lastId = 0;

  /** The path under which the file can be fetched. */
  keep(file: SentFile): string {
    const relativePath = `${randomBytes(12).toString('hex')}/${file.name}`;
    this.kept.set(relativePath, file);
    return relativePath;
  }

  at(relativePath: string) {
    return this.kept.get(relativePath);
  }

  /** Adds to the record's attachments; the newest is the last. */
  attach(owner: string, file: SentFile): Attachment {
    const attachment = { attachmentId: ++this.lastId, attachmentFileName: file.name, relativePath: this.keep(file) };
    this.attached.set(owner, [...this.of(owner), attachment]);
    return attachment;
  }

  of(owner: string): Attachment[] {
    return this.attached.get(owner) ?? [];
  }

  attachment(id: number) {
    return [...this.attached.values()].flat().find(({ attachmentId }) => attachmentId === id);
  }

  detach(id: number): boolean {
    for (const [owner, attachments] of this.attached) {
      const left = attachments.filter(({ attachmentId }) => attachmentId !== id);
      if (left.length === attachments.length) continue;
      this.attached.set(owner, left);
      return true;
    }
    return false;
  }

  /** Shares only the files themselves with this one, which never change. */
  copy(): Files {
    return Object.assign(new Files(), { kept: new Map(this.kept), attached: structuredClone(this.attached), lastId: this.lastId });
  }
}
