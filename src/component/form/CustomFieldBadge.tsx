import { StyleSheet, Text, View } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

const { colors, dimension, fontSizes } = ThemeConstants;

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
  return (
    <View style={[styles.badge, { backgroundColor: badgeColor, marginHorizontal }]}>
      <Text numberOfLines={1} style={[styles.label, { color: labelColor }]}>
        {labelValue}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    marginTop: dimension.padding,
    paddingHorizontal: dimension.horizontalSmall,
    paddingVertical: 2,
    borderRadius: dimension.border.medium,
  },
  label: { fontSize: fontSizes.extraSmall },
});
