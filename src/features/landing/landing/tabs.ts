import type { IconName } from '@/component/Icon';
import { LandingEventsAnalyticsConstants } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import type { TextKey } from '@/core/localisation/strings';
import { ShopDataManager } from '@/features/shop/data/ShopDataManager';
import { PageType } from './PageType';

export interface Tab {
  page: PageType;
  name: 'shop' | 'apps' | 'profile';
  label: TextKey;
  icon: { on: IconName; off: IconName };
  /** Also when the page is already on view. */
  pressed(): void;
}

const { Name, Action } = LandingEventsAnalyticsConstants;

const count = (event: keyof typeof Action) => () => FirebaseAnalyticsUtil.trackActionEvent(Name[event], Action[event]);

export const tabs: Tab[] = [
  {
    page: PageType.SHOP,
    name: 'shop',
    label: 'store',
    icon: { on: 'store', off: 'storefront' },
    pressed: () => ShopDataManager.fireLandingPageRefreshCallback(),
  },
  { page: PageType.APPS, name: 'apps', label: 'home', icon: { on: 'home-filled', off: 'home' }, pressed: count('zelkLandingButtonTapped') },
  { page: PageType.PROFILE, name: 'profile', label: 'profile', icon: { on: 'person', off: 'person-outline' }, pressed: count('profileButtonTapped') },
];
