import { CacheManager } from './CacheManager';

export class BaseRepository {
  cacheManger = CacheManager.shared();

  /** Hands over the cached copy, if there is one and no newer answer came first. Nobody waits for it: the request runs meanwhile. */
  loadCache<Value>(key: string | undefined, callback?: (value: Value) => void) {
    if (key && callback) void this.readCache(key, callback);
  }

  private async readCache<Value>(key: string, callback: (value: Value) => void) {
    const version = this.cacheManger.version(key);
    const value = await this.cachedCopy<Value>(key);
    if (value && this.cacheManger.version(key) === version) callback(value);
  }

  /** For whoever needs it in place of an answer. Nothing where there is none. */
  protected cachedCopy<Value>(key: string): Promise<Value | undefined> {
    return this.cacheManger
      .get(key)
      .then((text) => (text && JSON.parse(text)) || undefined)
      .catch(() => undefined);
  }
}
