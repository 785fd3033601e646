/*
 * Reports the introduction to the analytics tools and sends one request for the first opening.
 * `start` reads a stored mark and, when it isn't 'true', writes it and hands over to the
 * repository. `finish` touches neither the mark nor the repository.
 */
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { PreferenceKeys } from '@/core/session/storedSession';
import { preferences } from '@/platform/preferences';
import { IntroductionScreenRepository } from './IntroductionScreenRepository';
import { OnBoardingEventsAnalyticsConstants } from './OnBoardingEventsAnalyticsConstants';

const { Name, Action } = OnBoardingEventsAnalyticsConstants;

export class IntroductionScreenPresenter {
  private readonly repository = new IntroductionScreenRepository();

  async start() {
    MixPanelManager.shared().track(MixPanelAnalyticsConstant.StartOnboarding);
    MixPanelManager.shared().trackWithSessionTime(MixPanelAnalyticsConstant.FinishOnboarding);
    // A failed read gives null, which is not 'true', so the code goes on as it does at a first
    // opening.
    if ((await preferences.get(PreferenceKeys.FIRST_TIME_OPEN).catch(() => null)) === 'true') return;
    // Remembered whether or not the request gets through: it is sent once at most.
    preferences.set(PreferenceKeys.FIRST_TIME_OPEN, 'true').catch(() => {});
    this.openFirstMobileLink();
  }

  openFirstMobileLink() {
    // The promise is dropped, so `start` ends without waiting for the answer.
    void this.repository.getMobileFirstTime();
  }

  finish() {
    FirebaseAnalyticsUtil.trackActionEvent(Name.startAppButtonTapped, Action.startAppButtonTapped);
    MixPanelManager.shared().trackWithInfo(MixPanelAnalyticsConstant.FinishOnboarding, { info: 'Onboarding Activities Done' });
  }
}
