/*
 * Provides the shop's title bar and the heading of a section within a page. Both let the title
 * take the free width, which pushes what follows it to the right edge. Their buttons are optional
 * and appear only when a handler is given.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { backButtonIconName } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useWayOut } from '@/core/navigation/useUnsaved';
import { colors } from '@/core/theme/ThemeConstants';
import { Tap } from './Tap';

interface ShopHeaderProps {
  title?: string;
  /** Without a title it takes that one's place. */
  subtitle?: string;
  /**
   * White on the secondary colour instead of the reverse.
   */
  dark?: boolean;
  onBack?(): void;
  /** Stands at the right of the title. */
  children?: ReactNode;
}

export function ShopHeader({ title, subtitle, dark, onBack, children }: ShopHeaderProps) {
  // Back goes through this hook's handler, not straight to `onBack`. Hooks must run on every
  // render, so it is called even without `onBack`, when no button is drawn.
  const leave = useWayOut(onBack);
  const color = dark ? colors.white : colors.secondaryColor;
  // An empty title counts as none: the subtitle then moves up in body size, and the second line is
  // left out so that it doesn't appear twice.
  return (
    <View style={[styles.bar, dark && styles.dark]}>
      <View style={styles.line}>
        {onBack && (
          <Tap onPress={leave} testID="arrow-back" aria-label={strings('icon_back')} style={styles.back}>
            <Icon name={backButtonIconName} color={color} />
          </Tap>
        )}
        <AppText kind={title ? 'headline' : 'body'} role="heading" color={color} numberOfLines={1} style={styles.title}>
          {title || subtitle}
        </AppText>
        {children}
      </View>
      {!!title && !!subtitle && (
        <AppText kind="detail" color={color} style={[styles.subtitle, onBack && styles.indented]}>
          {subtitle}
        </AppText>
      )}
    </View>
  );
}

/**
 * Without `onSeeAll` there is no button, and `testID` goes unused.
 */
export function SectionHeader({ title, onSeeAll, testID }: { title: string; onSeeAll?(): void; testID?: string }) {
  return (
    <View style={styles.section}>
      <AppText kind="heading" role="heading" style={styles.title}>
        {title}
      </AppText>
      {onSeeAll && (
        <Tap onPress={onSeeAll} testID={testID} hitSlop={8} style={styles.seeAll}>
          <AppText kind="caption" tone="brand" weight="semiBold">
            {strings('see_all')}
          </AppText>
        </Tap>
      )}
    </View>
  );
}

/**
 * `indented` sets the subtitle under the title when there is a back button: -10 + 44 - 6 for the
 * button and its margins, plus the gap of 8, makes 36.
 */
const styles = StyleSheet.create({
  bar: { paddingHorizontal: 16, paddingVertical: 6, backgroundColor: colors.white },
  dark: { backgroundColor: colors.secondaryColor },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  back: { width: 44, height: 44, marginLeft: -10, marginRight: -6, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1 },
  subtitle: { marginBottom: 6, opacity: 0.8 },
  indented: { marginLeft: 36 },
  section: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 16 },
  seeAll: { paddingHorizontal: 14, paddingVertical: 7, borderRadius: 16, backgroundColor: colors.itemColor },
});
