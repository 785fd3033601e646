/*
 * Shows the introduction as pages to swipe through, with a row of dots and a start button below.
 * `position` is the one state they share: the pager sets it, and it decides which page moves and
 * which dot is large. The presenter is told when the screen opens and when the user leaves it for
 * the sign-in.
 */
import { useContext, useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Touchable } from '@/component/button/Touchable';
import { Pager } from '@/component/frame/Pager';
import { baseStatusBarStyle } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { IntroductionItemView, type IntroductionViewType } from './IntroductionItemView';
import { IntroductionScreenPresenter } from './IntroductionScreenPresenter';

/**
 * The texts are kept as keys and only looked up while rendering, so this list can be built before
 * a language is known.
 */
interface Page {
  viewType: IntroductionViewType;
  title: TextKey;
  description: TextKey;
  subDescription: TextKey;
}

/**
 * Pages and dots both follow this order. `viewType` is the key in both rows, so each may occur
 * only once.
 */
const pages: Page[] = [
  { viewType: 'VIEW_TYPE_1', title: 'welcome_to_zelk_mobile', description: 'everything_on_the_mobile', subDescription: 'business_on_your_mobile' },
  { viewType: 'VIEW_TYPE_2', title: 'stay_connected', description: 'sign_in_from_anywhere', subDescription: 'time_location_or_rule' },
  { viewType: 'VIEW_TYPE_3', title: 'secure_communication', description: 'instant_messaging', subDescription: 'stay_connected_with_team' },
];

/** What somebody sees who isn't signed in: three pages about the app, and the way on. */
export function IntroductionScreen({ navigation }: ScreenProps<'IntroductionScreen'>) {
  const [position, setPosition] = useState(0);
  // The function form creates the presenter on the first render only. A new one on each render
  // would run the effect below again and again.
  const [presenter] = useState(() => new IntroductionScreenPresenter());
  // Read from the context itself, which gives null where no provider is around, as in the tests;
  // the padding is then left out. `useSafeAreaInsets` would throw there.
  const insets = useContext(SafeAreaInsetsContext);
  // Runs once the screen has been rendered, and not again on a change of page, as the presenter
  // stays the same.
  useEffect(() => {
    presenter.start();
  }, [presenter]);

  // `replace` puts the sign-in where this screen was, so going back doesn't return here. The
  // presenter is told first, while the screen is still in place.
  const onStartClicked = useSingleTap(() => {
    presenter.finish();
    navigation.replace('SignInScreen');
  });

  // The insets are added by hand to keep text and button clear of notches and system bars. The
  // dots are hidden from screen readers, as they only repeat which page is on view. Their gaps
  // come from the margins of the dot at index 1, which fits three pages; with a fourth, the last
  // two dots would touch.
  return (
    <View style={[styles.screen, { paddingTop: insets?.top, paddingBottom: insets?.bottom }]}>
      <StatusBar barStyle={baseStatusBarStyle} />
      <Pager
        page={position}
        onPage={setPosition}
        pages={pages.map(({ viewType, title, description, subDescription }, index) => (
          <IntroductionItemView
            key={viewType}
            viewType={viewType}
            title={strings(title)}
            description={strings(description)}
            subDescription={strings(subDescription)}
            playing={index === position}
          />
        ))}
      />
      <View style={styles.dots} aria-hidden>
        {pages.map(({ viewType }, index) => (
          <View key={viewType} style={[styles.dot, index === 1 && styles.middle, index === position && styles.current]} />
        ))}
      </View>
      <Touchable testID="startButton" onPress={onStartClicked} style={styles.button}>
        <AppText kind="action" tone="inverse">
          {strings('lets_start')}
        </AppText>
      </Touchable>
    </View>
  );
}

/**
 * The row of dots is 10 high, like the current dot, so the layout doesn't jump. `current` has to
 * follow `dot` in the style list, as it overrides its size and colour.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ApplicationTheme.primary },
  dots: { height: 10, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: 'rgba(255,0,69,0.4)' },
  middle: { marginHorizontal: 8 },
  current: { width: 10, height: 10, borderRadius: 5, backgroundColor: 'rgb(255, 0, 69)' },
  button: {
    minWidth: 240,
    minHeight: 52,
    margin: dimension.verticalMedium,
    paddingHorizontal: dimension.horizontalLarge,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: dimension.border.extraLarge,
    backgroundColor: ApplicationTheme.Button.background.primary,
  },
});
