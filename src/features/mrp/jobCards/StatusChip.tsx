/*
 * Shows a status as a small label, with frame, text style and wording each looked up from the same
 * status string.
 */
import { View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { getDisplayStatus, getStatusContainerStyle, getStatusTextStyle } from '../data/statuses';

export const StatusChip = ({ status }: { status: string }) => (
  <View style={getStatusContainerStyle(status)}>
    <AppText kind="caption" style={getStatusTextStyle(status)}>
      {getDisplayStatus(status)}
    </AppText>
  </View>
);
