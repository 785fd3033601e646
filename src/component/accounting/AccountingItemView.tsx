/*
 * Lays out one row with up to two lines of text on each side, and a divider below it. Whether an
 * optional text is drawn depends on `undefined` alone, so an empty string still takes up its line.
 * The left column takes the free width, which pushes the right one to the edge.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { accountingStyles } from './accountingStyles';

interface AccountingItemViewProps {
  title: string;
  subTitle?: string;
  value?: string;
  subValue?: string;
  /**
   * Left out, it counts as true: a row that should end without a line has to pass false.
   */
  showDivider?: boolean;
  /**
   * Comes after the row's own style and so wins over it. The divider lies outside the row and
   * isn't reached by it.
   */
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
}

/** An account at the left and its amount at the right. Whoever wants taps wraps it. */
export function AccountingItemView({ title, subTitle, value, subValue, showDivider = true, style, titleStyle, valueStyle }: AccountingItemViewProps) {
  return (
    <>
      <View style={[styles.row, style]}>
        <View style={styles.left}>
          <AppText kind="label" style={titleStyle}>
            {title}
          </AppText>
          {subTitle !== undefined && (
            <AppText kind="caption" tone="muted">
              {subTitle}
            </AppText>
          )}
        </View>
        {(value !== undefined || subValue !== undefined) && (
          <View style={styles.right}>
            {value !== undefined && (
              <AppText kind="label" style={valueStyle}>
                {value}
              </AppText>
            )}
            {subValue !== undefined && (
              <AppText kind="caption" tone="secondary">
                {subValue}
              </AppText>
            )}
          </View>
        )}
      </View>
      {showDivider && <View style={accountingStyles.divider} />}
    </>
  );
}

/**
 * 45 is a minimum, so a row with a second line can grow beyond it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    minHeight: 45,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
  },
  left: { flex: 1, gap: 2 },
  right: { alignItems: 'flex-end', gap: 2 },
});
