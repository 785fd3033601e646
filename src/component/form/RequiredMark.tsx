import { Text } from 'react-native';
import { colors } from '@/core/theme/ThemeConstants';

/** The star behind the label of a field that must be filled in; it goes inside the label's text. */
export function RequiredMark() {
  return <Text style={{ color: colors.red }}>*</Text>;
}
