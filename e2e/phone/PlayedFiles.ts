/*
 * Plays the file system module on a map from uri to bytes. The classes that the app gets hold
 * nothing but a uri and look up the shared map at each call, so several objects for one path see
 * the same content. Downloads come through Requests and end in the same map.
 */
import type { Requests } from './Requests';
import { SharedObject } from './SharedObject';

const types: Record<string, string> = {
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  csv: 'text/comma-separated-values',
};

/**
 * A directory's uri may end in a slash; without this, one path could have two keys.
 */
const plain = (uri: string) => uri.replace(/\/+$/, '');

/** A phone's files, for as long as it is on. */
export class PlayedFiles {
  private readonly contents = new Map<string, Uint8Array>();

  constructor(private readonly requests: Requests) {}

  write(uri: string, content: Uint8Array | string) {
    this.contents.set(plain(uri), typeof content === 'string' ? new TextEncoder().encode(content) : content);
    return uri;
  }

  /**
   * Each read makes new classes over the same map. `placeIn` recognises only directories that come
   * from the same read as the file.
   */
  get module() {
    const { contents, requests } = this;
    const write = this.write.bind(this);
    const within = (uri: string) => [...contents.keys()].filter((path) => path.startsWith(`${plain(uri)}/`));

    class Entry extends SharedObject {
      constructor(public uri: string) {
        super();
        // Names given to `createFile` and `createDirectory` pass, as they are encoded first.
        if (/[[\]|]/.test(uri)) throw new Error(`Illegal character in path: ${uri}`);
      }
      validatePath() {}
      create() {}
      /**
       * Directories are not stored. One exists as long as some file lies below it.
       */
      get exists() {
        return contents.has(plain(this.uri)) || within(this.uri).length > 0;
      }
      delete() {
        for (const path of [plain(this.uri), ...within(this.uri)]) contents.delete(path);
      }
      get size() {
        return contents.get(plain(this.uri))?.length ?? 0;
      }
    }

    class FileSystemFile extends Entry {
      /** Android looks at the ending of plain names only. */
      get type() {
        const name = decodeURIComponent(this.uri.split('/').pop() ?? '');
        // `list.csv` has a type, but `my%20list.csv` has none: decoded, it contains a space.
        // Unknown endings give null too.
        return (/^[\w.()%-]+$/.test(name) && types[name.split('.').pop() ?? '']) || null;
      }
      get contentUri() {
        return this.uri.replace('file:', 'content:');
      }
      write(content: Uint8Array | string) {
        write(this.uri, content);
      }
      async bytes() {
        const content = contents.get(plain(this.uri));
        // An empty file passes, since an empty array is still truthy.
        if (!content) throw new Error(`There is no file ${this.uri}`);
        return content;
      }
      async text() {
        return new TextDecoder().decode(await this.bytes());
      }
      async base64() {
        return Buffer.from(await this.bytes()).toString('base64');
      }
      async copy(target: Entry) {
        write(this.placeIn(target), await this.bytes());
      }
      async move(target: Entry) {
        await this.copy(target);
        // Deleting goes by the current uri, so it must come before the new one is set.
        this.delete();
        this.uri = this.placeIn(target);
      }
      private placeIn(target: Entry) {
        return target instanceof FileSystemDirectory ? `${plain(target.uri)}/${this.uri.split('/').pop()}` : target.uri;
      }
    }

    class FileSystemDirectory extends Entry {
      listAsRecords() {
        return within(this.uri).map((uri) => ({ isDirectory: false, uri }));
      }
      createFile(name: string) {
        return new FileSystemFile(`${plain(this.uri)}/${encodeURIComponent(name)}`);
      }
      createDirectory(name: string) {
        return new FileSystemDirectory(`${plain(this.uri)}/${encodeURIComponent(name)}`);
      }
    }

    return {
      FileSystemFile,
      FileSystemDirectory,
      cacheDirectory: 'file:///cache',
      documentDirectory: 'file:///documents',
      async downloadFileAsync(address: string, target: Entry, { headers }: { headers?: Record<string, string> } = {}) {
        const answer = await requests.fetch(address, { headers });
        // Thrown before anything is written, so a failed download leaves the target as it was.
        if (!answer.ok) throw new Error(`Not downloaded: ${answer.status}`);
        return write(target.uri, new Uint8Array(await answer.arrayBuffer()));
      },
    };
  }
}
