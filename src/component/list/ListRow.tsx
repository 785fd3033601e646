import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable, type TouchableProps } from '@/component/button/Touchable';
import { pageColumn } from '@/component/styles/baseStyles';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

interface ListRowProps extends Omit<TouchableProps, 'children'> {
  children: ReactNode;
}

/** A row of a list, with a line below it. What it shows stands side by side; without `onPress` it only tells something. */
export function ListRow({ style, ...row }: ListRowProps) {
  const looks = [styles.row, style];
  if (row.onPress) return <Touchable {...row} style={looks} />;
  return (
    <View style={looks} testID={row.testID}>
      {row.children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...pageColumn,
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    minHeight: 56,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: ApplicationTheme.navigationColor,
  },
});
