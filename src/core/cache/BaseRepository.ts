import { CacheManager } from './CacheManager';

export class BaseRepository {
  cacheManger = CacheManager.shared();

  /** Hands over the cached copy, if there is one and no newer answer came first. Nobody waits for it: the request runs meanwhile. */
  loadCache<Value>(key: string | undefined, callback?: (value: Value) => void) {
    if (key && callback) void this.readCache(key, callback);
  }

  private async readCache<Value>(key: string, callback: (value: Value) => void) {
    const version = this.cacheManger.version(key);
    const value = await this.cacheManger
      .get(key)
      .then((text) => text && JSON.parse(text))
      .catch(() => null);
    if (value && this.cacheManger.version(key) === version) callback(value);
  }
}
