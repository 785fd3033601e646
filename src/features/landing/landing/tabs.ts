/*
 * Describes each tab of the home: its page, texts, icons and what a press does besides turning the
 * page. The tab bar draws the tabs in the order of this array, and PhoneHome first drops those
 * without a page.
 */
import type { IconName } from '@/component/picture/Icon';
import type { TextKey } from '@/core/localisation/strings';
import { ShopDataManager } from '@/features/shop/data/ShopDataManager';
import { countTap } from '../countTap';
import { PageType } from './PageType';

export interface Tab {
  page: PageType;
  name: 'shop' | 'apps' | 'profile';
  label: TextKey;
  icon: { on: IconName; off: IconName };
  /** Also when the page is already on view. */
  pressed(): void;
}

export const tabs: Tab[] = [
  {
    page: PageType.SHOP,
    name: 'shop',
    label: 'store',
    icon: { on: 'store', off: 'storefront' },
    // Looked up at each press, so it reaches whatever callback the manager holds by then.
    pressed: () => ShopDataManager.fireLandingPageRefreshCallback(),
  },
  { page: PageType.APPS, name: 'apps', label: 'home', icon: { on: 'home-filled', off: 'home' }, pressed: () => countTap('zelkLandingButtonTapped') },
  { page: PageType.PROFILE, name: 'profile', label: 'profile', icon: { on: 'person', off: 'person-outline' }, pressed: () => countTap('profileButtonTapped') },
];
