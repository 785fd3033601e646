/*
 * Draws a small coloured label whose text, colours and side margin can each be replaced by the
 * caller.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

interface CustomFieldBadgeProps {
  labelValue?: string;
  labelColor?: string;
  badgeColor?: string;
  marginHorizontal?: number;
}

/** Marks a field that the organisation added itself. */
export function CustomFieldBadge({
  labelValue = strings('label_title_custom_field_list'),
  labelColor = colors.white,
  badgeColor = colors.secondaryColor,
  marginHorizontal = dimension.horizontalSmall,
}: CustomFieldBadgeProps) {
  // The defaults stand in only for props that are undefined, so an empty `labelValue` draws a
  // badge without text.
  return (
    <View style={[styles.badge, { backgroundColor: badgeColor, marginHorizontal }]}>
      <AppText kind="tiny" numberOfLines={1} style={{ color: labelColor }}>
        {labelValue}
      </AppText>
    </View>
  );
}

/**
 * `alignSelf` keeps the badge as wide as its text; in a column it would otherwise stretch across
 * the parent.
 */
const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    marginTop: dimension.padding,
    paddingHorizontal: dimension.horizontalSmall,
    paddingVertical: 2,
    borderRadius: dimension.border.medium,
  },
});
