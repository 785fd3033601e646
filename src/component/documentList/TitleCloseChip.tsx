import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { frameStyles } from '@/component/styles/frameStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

/** A choice that holds, such as a range of days, with a button that takes it back. Chips stand in a row of `listStyles.sortTypeView`. */
export function TitleCloseChip({ title, style, onClose }: { title: string; style?: StyleProp<ViewStyle>; onClose(): void }) {
  return (
    <View style={[styles.chip, style]}>
      <AppText kind="caption" style={styles.title}>
        {title}
      </AppText>
      <IconButton
        name="close"
        size={16}
        color={ApplicationTheme.textSecondary}
        label={`${strings('clear')}: ${title}`}
        onPress={() => onClose()}
        hitSlop={6}
        style={styles.close}
        testID="titleCloseChipClose"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { ...frameStyles.chip, flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', maxWidth: '100%', paddingRight: 0 },
  title: { flexShrink: 1 },
  close: { minWidth: 32, minHeight: 32 },
});
