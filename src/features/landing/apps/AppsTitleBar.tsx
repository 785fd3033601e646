import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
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

export function AppsTitleBar({ titleText, tenantId = 0, isHintVisible, onMenuClicked, onAddTenantClick, onScannerClick }: AppsTitleBarProps) {
  return (
    <View style={styles.bar}>
      <IconButton name="menu" size={28} color={ApplicationTheme.textPrimary} label={strings('open_menu')} onPress={onMenuClicked} testID="appsMenuAction" />
      <Touchable onPress={onMenuClicked} style={styles.title}>
        <AppText kind="title" numberOfLines={2} testID="appsTitleText">
          {titleText}
        </AppText>
      </Touchable>
      {!device.tablet && tenantId > 0 && (
        <Touchable onPress={onScannerClick} style={styles.scan} testID="appsScanAction">
          <AppText kind="detail">{strings('scan')}</AppText>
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
