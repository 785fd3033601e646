/*
 * Draws the logo, a title and a description above a rounded panel and puts the caller's page into
 * that panel, all in one scroll view that makes way for the keyboard. Sizes follow from the
 * window's height and the safe area, so they adapt when the device is turned. `loading` both
 * covers the panel with a loader and hides its content from screen readers.
 */
import { type ReactNode, useContext } from 'react';
import { Image, KeyboardAvoidingView, Platform, ScrollView, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { getLoader } from '@/component/feedback/getLoader';
import { baseStatusBarStyle } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { loginStyles } from './loginStyles';

interface SignInFrameProps {
  title?: string;
  description?: string;
  /** The least height of the part above the panel, as a share of the window's. */
  bandHeight?: number;
  /** Covers the panel while a request runs. */
  loading?: boolean;
  children: ReactNode;
}

/**
 * For a tree without a safe area provider, where the context holds null.
 */
const noInsets = { top: 0, right: 0, bottom: 0, left: 0 };
const ios = Platform.OS === 'ios';

/** What all screens before the home have in common: the product's sign over a dark panel, which holds the page. */
export function SignInFrame({
  title = strings('run_your_business'),
  description = strings('integrated_and_on_the_cloud'),
  bandHeight = 0.3,
  loading,
  children,
}: SignInFrameProps) {
  // By default inset, band and panel fill the window exactly: of 800 points with a top inset of
  // 50, the band takes 240 and the panel 560 - 50 = 510, and 50 + 240 + 510 = 800. A larger
  // `bandHeight` makes the page scroll.
  const { height } = useWindowDimensions();
  // The library's own hooks throw without a provider; reading the contexts allows for a fallback.
  const insets = useContext(SafeAreaInsetsContext) ?? noInsets;
  const top = useContext(SafeAreaFrameContext)?.y ?? 0;
  // On iOS the negative offset makes the page rise by less than the keyboard covers. Elsewhere the
  // offset is the frame's distance from the top.
  return (
    <KeyboardAvoidingView
      behavior={ios ? 'position' : 'padding'}
      keyboardVerticalOffset={ios ? -1.5 * dimension.verticalExtraLarge : top}
      style={styles.screen}
      contentContainerStyle={styles.fill}
    >
      <StatusBar barStyle={baseStatusBarStyle} />
      <ScrollView
        style={[styles.fill, { marginTop: insets.top }]}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        bounces={false}
      >
        <View style={[loginStyles.header, { minHeight: height * bandHeight }]}>
          <Image source={require('../../../../assets/logo.png')} style={styles.logo} />
          <AppText kind="headline" weight="bold" tone="brand" role="heading" style={loginStyles.headerTitle}>
            {title}
          </AppText>
          <AppText kind="detail" tone="secondary" style={loginStyles.subHeader}>
            {description}
          </AppText>
        </View>
        <View style={[styles.panel, { minHeight: height * 0.7 - insets.top, paddingBottom: insets.bottom }]}>
          {/* Screen readers could still press what the loader covers. */}
          <View accessibilityElementsHidden={loading} importantForAccessibility={loading ? 'no-hide-descendants' : 'auto'} style={loginStyles.container}>
            {children}
          </View>
          {loading && getLoader({ onDark: true })}
        </View>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

/**
 * `overflow` clips the loader to the panel's round corners. `flexGrow` lets short content fill the
 * view and long content scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ApplicationTheme.primary },
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  logo: { width: 70, height: 70, borderRadius: dimension.border.large },
  panel: {
    flexGrow: 1,
    overflow: 'hidden',
    borderTopLeftRadius: dimension.border.extraLarge,
    borderTopRightRadius: dimension.border.extraLarge,
    backgroundColor: ApplicationTheme.secondary,
  },
});
