/*
 * Draws a row of equally wide tabs and marks the selected one by icon, colour and weight. It keeps
 * no state: the owner passes the selection in and learns of a press through `onSelect`, while the
 * tab's own `pressed` does whatever else belongs to the press.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { getTestProps } from '@/core/screen/testProps';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, dimension } from '@/core/theme/ThemeConstants';
import type { PageType } from './PageType';
import type { Tab } from './tabs';

interface TabBarProps {
  tabs: Tab[];
  selected: PageType;
  onSelect(page: PageType): void;
}

/** The bar below the pages of the home. */
export function TabBar({ tabs, selected, onSelect }: TabBarProps) {
  // PhoneHome sets the lower inset to 0 for its pages only. The bar stands outside that provider,
  // so it still gets the real inset and pads itself by it; its background thus reaches the
  // screen's lower edge.
  const insets = useContext(SafeAreaInsetsContext);
  return (
    <View style={{ paddingBottom: insets?.bottom, backgroundColor: ApplicationTheme.primary }}>
      <AppDivider wide height={1} />
      <View style={styles.row} role="tablist">
        {tabs.map(({ page, name, label, icon, pressed }) => {
          const isOn = page === selected;
          // Runs for the selected tab too: `onSelect` then sets the same page again, but `pressed`
          // still has its effect, such as a refresh of the shop.
          const press = () => {
            onSelect(page);
            pressed();
          };
          return (
            <Touchable key={name} role="tab" aria-selected={isOn} onPress={press} style={styles.tab} {...getTestProps(`homeTab_${name}`)}>
              <Icon name={isOn ? icon.on : icon.off} color={isOn ? ApplicationTheme.textPrimary : ApplicationTheme.grey} />
              <AppText kind="caption" tone="muted" style={isOn && styles.labelOn}>
                {strings(label)}
              </AppText>
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 56, gap: 2, paddingVertical: dimension.verticalExtraSmall },
  labelOn: { fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textPrimary },
});
