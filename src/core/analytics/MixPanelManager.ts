import { isNotEmptyWithTrim } from '@/core/format/text';
import { TokenManager } from '@/core/session/TokenManager';
import { settings } from '@/core/settings';
import { analytics, type EventProperties, type ProductAnalytics } from '@/platform/analytics';
import { device } from '@/platform/device';

/** Reports how the product is used. Does nothing until its service has started, and never holds anything up. */
export class MixPanelManager {
  private static instance?: MixPanelManager;
  private client?: ProductAnalytics;

  static shared(): MixPanelManager {
    MixPanelManager.instance ??= new MixPanelManager();
    return MixPanelManager.instance;
  }

  async configMixpanel() {
    this.client = await analytics.openProductAnalytics(settings.MIXPANEL_TOKEN).catch(() => undefined);
  }

  track(name: string, properties: EventProperties = {}) {
    this.client?.track(name, properties);
  }

  /** Adds the platform and the user. */
  trackWithInfo(name: string, properties?: EventProperties) {
    if (!name) return;
    const id = TokenManager.shared().getZelkUser()?.id;
    this.track(name, { ...properties, Platform: device.system === 'ios' ? 'IOS' : 'Android', ...(id !== undefined && { 'User-ID': id }) });
  }

  /** The next event of this name will tell the time since now. */
  trackWithSessionTime(name: string) {
    this.client?.startTimer(name);
  }

  /** Sets a property of the user's profile. */
  set(property: string, value: unknown) {
    this.client?.setProperty(property, value);
  }

  /** Takes an e-mail address or a mobile number. */
  setIdentity(text: string) {
    const id = isNotEmptyWithTrim(text) ? text : TokenManager.shared().getZelkUser()?.id;
    if (id !== undefined) this.client?.identify(String(id));
    this.set('$email', text);
    this.set('User-ID', id);
  }

  forgetIdentity() {
    this.client?.forget();
  }
}
