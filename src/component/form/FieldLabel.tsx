import { useContext } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { dimension } from '@/core/theme/ThemeConstants';
import { CustomFieldBadge } from './CustomFieldBadge';
import { ReadOnly } from './ReadOnly';
import { RequiredMark } from './RequiredMark';

interface FieldLabelProps {
  label: string;
  required?: boolean;
  showCustomFieldBadge?: boolean;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** The left part of a form's row, no wider than its text, so that the value has the rest. The badge moves to a line of its own when a long label leaves no room for it. */
export function FieldLabel({ label, required, showCustomFieldBadge, style, testID }: FieldLabelProps) {
  const readOnly = useContext(ReadOnly);
  return (
    <View style={styles.part}>
      <Text testID={testID} style={[styles.label, style]}>
        {label}
        {required && !readOnly && <RequiredMark />}
      </Text>
      {showCustomFieldBadge && (
        <View style={styles.badge}>
          <CustomFieldBadge marginHorizontal={0} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: dimension.horizontalSmall,
    rowGap: dimension.verticalExtraSmall,
    paddingRight: dimension.horizontalSmall,
  },
  label: { maxWidth: '100%' },
  /** Takes back the space that the badge keeps above itself: here it stands beside its label. */
  badge: { marginTop: -dimension.padding },
});
