/*
 * Draws the bar above the home, with the menu, the organisation's name, the scanner and the button
 * for a new organisation. `WholeWords` has to be told how much room the name has, so the width of
 * everything beside it is worked out before drawing. The hint is drawn inside the bar because it
 * hangs from its lower edge.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { textWidth } from '@/component/text/textWidth';
import { WholeWords } from '@/component/text/WholeWords';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { FirstTimeHint } from './FirstTimeHint';

interface AppsTitleBarProps {
  titleText: string;
  /** The scanner works within an organisation. */
  tenantId?: number;
  isHintVisible: boolean;
  onMenuClicked(): void;
  onAddTenantClick(): void;
  onScannerClick(): void;
}

/**
 * A missing `tenantId` becomes 0, which `hasScan` treats as no organisation, so the scanner stays
 * away until one is known.
 */
export function AppsTitleBar({ titleText, tenantId = 0, isHintVisible, onMenuClicked, onAddTenantClick, onScannerClick }: AppsTitleBarProps) {
  const { width, fontScale } = useWindowDimensions();
  const hasScan = !device.tablet && tenantId > 0;
  const scan = strings('scan');
  // Adds up what `styles.scan` lays out: the word at the user's font scale, the icon, the padding
  // on both sides and the gap between the two. A change to that style has to be repeated here, or
  // the name gets the wrong room. Without the button nothing is taken off.
  const scanWidth = hasScan ? textWidth(scan, fontSizes.small * fontScale) + SCAN_ICON + 2 * dimension.horizontalSmall + dimension.horizontalExtraSmall : 0;
  return (
    <View style={styles.bar}>
      <IconButton name="menu" size={28} color={ApplicationTheme.textPrimary} label={strings('open_menu')} onPress={onMenuClicked} testID="appsMenuAction" />
      <Touchable onPress={onMenuClicked} style={styles.title}>
        <WholeWords kind="title" room={width - 2 * BUTTON - 4 * dimension.horizontalSmall - scanWidth} numberOfLines={2} testID="appsTitleText">
          {titleText}
        </WholeWords>
      </Touchable>
      {hasScan && (
        <Touchable onPress={onScannerClick} style={styles.scan} testID="appsScanAction">
          <AppText kind="detail">{scan}</AppText>
          <Icon name="qr-code-scanner" size={SCAN_ICON} color={ApplicationTheme.textPrimary} />
        </Touchable>
      )}
      <IconButton
        name="add"
        size={28}
        color={ApplicationTheme.textPrimary}
        label={strings('new_organisation')}
        onPress={onAddTenantClick}
        testID="appsAddAction"
      />
      {isHintVisible && <FirstTimeHint />}
    </View>
  );
}

/**
 * Width reckoned for each of the two icon buttons. In a window 360 wide and without the scanner,
 * the name gets 360 - 2 * 44 = 272, less four small paddings: two of the bar and two of the title.
 */
const BUTTON = 44;
/**
 * Used both for drawing the icon and for `scanWidth`, so the two can't drift apart.
 */
const SCAN_ICON = 22;

const styles = StyleSheet.create({
  // above the page, for the hint to lie over it
  bar: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: dimension.horizontalSmall,
    backgroundColor: ApplicationTheme.primary,
  },
  title: { flex: 1, justifyContent: 'center', height: '100%', paddingHorizontal: dimension.horizontalSmall },
  scan: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall, minHeight: 44, paddingHorizontal: dimension.horizontalSmall },
});
