import { type ReactNode, useContext } from 'react';
import { StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { backButtonIconName, baseStatusBarStyle, baseStyles } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useWayOut } from '@/core/navigation/useUnsaved';
import type { Work } from '@/core/screen/Presenter';
import { ActionsHeaderView, type ActionsHeaderViewProps } from './ActionsHeaderView';
import { KeyboardRoom } from './KeyboardRoom';

interface ScreenFrameProps extends ActionsHeaderViewProps {
  /** What back does, the title bar's and the device's, where it does more than to close the screen. What has been entered is asked about before. */
  onBack?(): void;
  /** What the presenter has under way: draws the loader, and `TryAgain` in place of the content where nothing has arrived. */
  work?: Work;
  /** While `work` loads, the loader stands in place of the content and leaves the title bar free. A send always covers the screen. */
  inScreenLoader?: boolean;
  /** What `TryAgain` says. */
  notLoadedMessage?: string;
  /** Covers the screen for a reason that `work` doesn't know. */
  loading?: boolean;
  /** Added to the panel, for instance another background. */
  panelStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const noInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** What all screens have in common: the safe area, the title bar, and below it the rounded panel that holds the content and stays clear of the keyboard. */
export function ScreenFrame({ onBack, work, inScreenLoader, notLoadedMessage, loading: covered, panelStyle, children, ...header }: ScreenFrameProps) {
  const insets = useContext(SafeAreaInsetsContext) ?? noInsets;
  const top = useContext(SafeAreaFrameContext)?.y ?? 0;
  const leave = useWayOut(onBack);
  const loading = covered || work?.sending || (work?.loading && !inScreenLoader);
  // The loader covers the title bar's back too: whoever opened the screen must learn how the send ends.
  useOwnBack(!!work?.sending, () => {});
  const standIn = work?.retry ? (
    <TryAgain message={notLoadedMessage ?? strings('not_loaded')} onPress={work.retry} />
  ) : (
    inScreenLoader && work?.loading && <InScreenLoader />
  );
  return (
    // The keyboard covers the lower inset too, which is therefore not left free a second time. Android's app starts below the status bar.
    <KeyboardRoom keyboardVerticalOffset={top - insets.bottom} style={baseStyles.safeAreaNavigationViewStyle}>
      <StatusBar barStyle={baseStatusBarStyle} />
      {/* Screen readers could still press what the loader covers. */}
      <View
        accessibilityElementsHidden={loading}
        importantForAccessibility={loading ? 'no-hide-descendants' : 'auto'}
        style={[styles.page, { paddingTop: insets.top }]}
      >
        <ActionsHeaderView leftButtonIconName={backButtonIconName} onLeftButtonClick={leave} {...header} />
        <View style={[baseStyles.contentViewStyle, { paddingBottom: insets.bottom }, panelStyle]}>{standIn || children}</View>
      </View>
      {loading && <FullScreenLoader testIdPrefix={header.testIdPrefix} />}
    </KeyboardRoom>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
});
