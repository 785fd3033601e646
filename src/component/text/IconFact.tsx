import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/component/picture/Icon';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from './AppText';

/** A value that its icon names, such as a record's contact or day. Nothing without one. */
export function IconFact({ icon, text }: { icon: IconName; text?: string }) {
  if (!text) return null;
  return (
    <View style={styles.fact}>
      <Icon name={icon} size={22} />
      <AppText style={styles.text}>{text}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', gap: dimension.verticalDefault, paddingVertical: 6 },
  text: { flex: 1 },
});
