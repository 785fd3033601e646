/*
 * Shows a title chip either as a plain heading or as a touchable row with an arrow. It keeps no
 * state: a press calls `onPress`, and the arrow turns once the owner passes the new `isExpanded`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText, TextSpan } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { arrowIcon, getArrowIconName } from './accountingStyles';

interface ExpandableSectionHeaderViewProps {
  title: string;
  /** Follows the title inside its chip, such as a count. */
  chipTitle?: string;
  /**
   * False gives the plain heading, in which `onPress` and `isExpanded` have no effect.
   */
  isExpandable?: boolean;
  /** The owner keeps it. Without it there is no arrow. */
  isExpanded?: boolean;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  testIDSuffix?: string;
}

/** The head of a section that folds. */
export function ExpandableSectionHeaderView(props: ExpandableSectionHeaderViewProps) {
  const { title, chipTitle, isExpandable = true, isExpanded, onPress, style, testIDSuffix = '' } = props;
  // A suffix of "_1" gives "expandableSectionHeader_1". Headers on one page need different
  // suffixes to be told apart.
  const testID = `expandableSectionHeader${testIDSuffix}`;
  // Both branches below show the same chip. A `chipTitle` of "0" is a filled string and is shown,
  // while an empty one adds nothing, not even the space before it.
  const chip = (
    <View style={styles.chip}>
      <AppText kind="label" tone="secondary">
        {title}
        {!!chipTitle && <TextSpan weight="normal">{` ${chipTitle}`}</TextSpan>}
      </AppText>
    </View>
  );
  if (!isExpandable) {
    return (
      <View role="heading" style={[styles.row, style]} testID={testID}>
        {chip}
      </View>
    );
  }
  // The arrow is tested against `undefined` and not for truth, since a folded section passes false
  // and still needs its arrow.
  return (
    <Touchable aria-expanded={isExpanded} onPress={() => onPress?.()} style={[styles.row, style]} testID={testID}>
      {chip}
      {isExpanded !== undefined && <Icon name={getArrowIconName(isExpanded)} {...arrowIcon} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 56, paddingHorizontal: dimension.horizontalDefault },
  chip: { flexShrink: 1, paddingVertical: 6, paddingHorizontal: 12, borderRadius: 16, backgroundColor: ApplicationTheme.navigationColor },
});
