import { type ReactNode, useContext, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Pager } from '@/component/Pager';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { type HomeNavigation, HomePages, type ProfilePage } from '../homePages';
import { PageType } from './PageType';
import { TabBar } from './TabBar';
import { tabs } from './tabs';

interface PhoneHomeProps {
  navigation: HomeNavigation;
  /** The page in the middle, where the home opens. */
  renderHome(home: { viewType: PageType; refreshProfileScreen(): void }): ReactNode;
}

/** The pages of a phone's home. Only the tabs below turn them. */
export function PhoneHome({ navigation, renderHome }: PhoneHomeProps) {
  const [viewType, setViewType] = useState<PageType>(PageType.APPS);
  const { shop: ShopTabPage, profile: ProfileScreen } = useContext(HomePages);
  const insets = useContext(SafeAreaInsetsContext);
  const profile = useRef<ProfilePage>(null);

  const pages = {
    [PageType.SHOP]: ShopTabPage && <ShopTabPage navigation={navigation} />,
    [PageType.APPS]: renderHome({ viewType, refreshProfileScreen: () => profile.current?.callApi() }),
    [PageType.PROFILE]: ProfileScreen && <ProfileScreen navigation={navigation} ref={profile} />,
  };
  return (
    <View style={styles.screen}>
      {/* The tab bar keeps the lower edge free for all of them. */}
      <SafeAreaInsetsContext.Provider value={insets && { ...insets, bottom: 0 }}>
        <Pager page={viewType} pages={Object.values(pages)} />
      </SafeAreaInsetsContext.Provider>
      <TabBar tabs={tabs.filter(({ page }) => pages[page])} selected={viewType} onSelect={setViewType} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ApplicationTheme.navigationColor },
});
