import { analytics } from '@/platform/analytics';
import { MixPanelManager } from './MixPanelManager';

/** Counts what is done in the features. Events with a value of their own stay out of the product reports. */
export class FirebaseAnalyticsUtil {
  static trackEvent(name: string) {
    report(name, { value: '1' });
  }

  static trackActionEvent(name: string, action: string) {
    report(name, { action, value: '1' });
  }

  static trackValueEvent(name: string, value: string) {
    analytics.log(name, { value });
  }
}

function report(name: string, properties: Record<string, string>) {
  analytics.log(name, properties);
  MixPanelManager.shared().track(name, properties);
}

/** Counts a screen's taps by its table of events. */
export function tapsOf<Names extends object, Actions extends object>({ Name, Action }: { Name: Names; Action: Actions }) {
  return (event: keyof Names & keyof Actions) => FirebaseAnalyticsUtil.trackActionEvent(String(Name[event]), String(Action[event]));
}
