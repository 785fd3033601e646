import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { UNIVERSAL_SCANNER } from '@/core/constants/gridItems';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { FirstTimeHint } from './FirstTimeHint';
import { canOpen } from './tileActions';

interface AppsTitleBarProps {
  titleText: string;
  /** The scanner works within an organisation. */
  tenantId?: number;
  isHintVisible: boolean;
  onMenuClicked(): void;
  onAddTenantClick(): void;
  onScannerClick(): void;
}

export function AppsTitleBar({ titleText, tenantId = 0, isHintVisible, onMenuClicked, onAddTenantClick, onScannerClick }: AppsTitleBarProps) {
  return (
    <View style={styles.bar}>
      <IconButton name="menu" size={28} color={ApplicationTheme.textPrimary} label={strings('open_menu')} onPress={onMenuClicked} testID="appsMenuAction" />
      <Touchable onPress={onMenuClicked} style={styles.title}>
        <Text numberOfLines={1} style={styles.titleText} testID="appsTitleText">
          {titleText}
        </Text>
      </Touchable>
      {!device.tablet && tenantId > 0 && canOpen(UNIVERSAL_SCANNER) && (
        <Touchable onPress={onScannerClick} style={styles.scan} testID="appsScanAction">
          <Text style={styles.scanText}>Scan</Text>
          <Icon name="qr-code-scanner" size={22} color={ApplicationTheme.textPrimary} />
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

const { dimension, fontSizes } = ThemeConstants;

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
  titleText: { fontSize: fontSizes.extraMedium, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textPrimary },
  scan: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall, minHeight: 44, paddingHorizontal: dimension.horizontalSmall },
  scanText: { fontSize: fontSizes.small, fontWeight: AppFonts.InterMedium, color: ApplicationTheme.textPrimary },
});
