/** What the shop's pages know of one another. It ends with the session. */
export class ShopDataManager {
  /** The shop's first page reloads itself here. */
  static landingPageCallback?: () => void;
  private static myInstance?: ShopDataManager;

  static getInstance(): ShopDataManager {
    ShopDataManager.myInstance ??= new ShopDataManager();
    return ShopDataManager.myInstance;
  }

  /** The next `getInstance` starts afresh. */
  static clearAll() {
    ShopDataManager.myInstance = undefined;
  }

  static fireLandingPageRefreshCallback() {
    ShopDataManager.landingPageCallback?.();
  }
}
