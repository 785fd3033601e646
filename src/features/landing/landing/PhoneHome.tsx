/*
 * Shows one page of a phone's home at a time above the tab bar, and holds in a single state which
 * one that is. The shop and the profile come from the HomePages context; one that isn't provided
 * loses its tab along with its page. A boundary around each page keeps a failure in one from
 * taking the others or the tab bar with it.
 */
import { type ReactNode, useContext, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Pager } from '@/component/frame/Pager';
import { ScreenBoundary } from '@/core/navigation/ScreenBoundary';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppsScreen } from '../apps/AppsScreen';
import { type HomeNavigation, HomePages, type ProfilePage } from '../homePages';
import { PageType } from './PageType';
import { TabBar } from './TabBar';
import { tabs } from './tabs';

interface PhoneHomeProps {
  navigation: HomeNavigation;
  /** A page that takes the place of the apps. */
  home?: ReactNode;
}

/** The pages of a phone's home. Only the tabs below turn them. */
export function PhoneHome({ navigation, home }: PhoneHomeProps) {
  const [viewType, setViewType] = useState<PageType>(PageType.APPS);
  const { shop: ShopTabPage, profile: ProfileScreen } = useContext(HomePages);
  const insets = useContext(SafeAreaInsetsContext);
  // Empty until the profile page has mounted. A refresh asked for by the apps before then is
  // skipped through `?.`.
  const profile = useRef<ProfilePage>(null);

  // Number-like keys are listed in ascending order, so the entries below come as 0, 1, 2, which is
  // what `viewType` selects by. A missing page stays in the list as an empty entry: without a
  // shop, the profile is still at 2.
  const pages = {
    [PageType.SHOP]: ShopTabPage && <ShopTabPage navigation={navigation} />,
    [PageType.APPS]: home ?? <AppsScreen navigation={navigation} refreshProfileScreen={() => profile.current?.callApi()} />,
    [PageType.PROFILE]: ProfileScreen && <ProfileScreen navigation={navigation} ref={profile} />,
  };
  return (
    <View style={styles.screen}>
      {/* The tab bar keeps the lower edge free for all of them. */}
      <SafeAreaInsetsContext.Provider value={insets && { ...insets, bottom: 0 }}>
        <Pager page={viewType} pages={Object.entries(pages).map(([name, page]) => page && <ScreenBoundary key={name}>{page}</ScreenBoundary>)} />
      </SafeAreaInsetsContext.Provider>
      <TabBar tabs={tabs.filter(({ page }) => pages[page])} selected={viewType} onSelect={setViewType} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ApplicationTheme.navigationColor },
});
