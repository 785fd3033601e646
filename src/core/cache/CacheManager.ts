import { cacheStore } from '@/platform/cacheStore';
import { CacheConstants } from './CacheConstants';

const capacity = 1000;

/** The last answers of the servers, as JSON texts, so that screens have something to show at once and offline. */
export class CacheManager {
  private static instance?: CacheManager;
  private readonly cacheInstance = cacheStore(CacheConstants.CacheName);
  /** Which write since the start was a key's last; the longest unwritten key comes first. */
  private readonly written = new Map<string, number>();
  private writes = 0;

  static shared(): CacheManager {
    CacheManager.instance ??= new CacheManager();
    return CacheManager.instance;
  }

  get(key: string): Promise<string | null> {
    return this.cacheInstance.get(key);
  }

  /** Returns at once. The app works on without what could not be stored. */
  set(key: string, text: string) {
    const known = this.written.delete(key);
    this.written.set(key, ++this.writes);
    this.cacheInstance
      .set(key, text)
      .then(known ? undefined : () => this.makeRoom())
      .catch(report);
  }

  /** Changes with every write of the key. */
  version(key: string) {
    return this.written.get(key);
  }

  clearAll() {
    this.written.clear();
    this.cacheInstance.clear().catch(report);
  }

  private async makeRoom() {
    const keys = await this.cacheInstance.keys();
    if (keys.length <= capacity) return;
    const byAge = [...keys.filter((key) => !this.written.has(key)), ...this.written.keys()];
    await this.cacheInstance.remove(byAge.slice(0, keys.length - capacity));
  }
}

function report(failure: unknown) {
  if (__DEV__) console.debug('Cache', failure);
}
