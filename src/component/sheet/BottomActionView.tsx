import { FlatList, Platform, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon, type IconName } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, colors, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { Sheet } from './Sheet';

/** What the sheet reads of a row. Screens add keys of their own and get the whole row back. */
export interface ActionRow {
  name: string;
  /** Shown in place of the name, but for rows of two columns. */
  customData?: string;
  /** The right-hand text of rows of two columns; elsewhere a payload that the sheet never shows. */
  data?: unknown;
  icon?: IconName;
  /** Keeps the icon from being drawn. */
  iconType?: unknown;
  isCancel?: boolean;
  /** The choice that holds at present. */
  isSelected?: boolean;
}

interface BottomActionViewProps<Row extends ActionRow> {
  visibility: boolean;
  title?: string;
  dataSource: readonly Row[];
  /** The row that shows at first. All then have one line. */
  opensAt?: number;
  /** Stands in place of the rows where there are none. */
  empty?: string;
  /** Any value draws the rows in two columns. */
  type?: unknown;
  onItemClicked(row: Row): void;
  onPickerClosed(): void;
  testID?: string;
}

/** A sheet of actions or choices at the bottom of the screen. */
export function BottomActionView<Row extends ActionRow>({
  visibility,
  title,
  dataSource,
  opensAt,
  empty,
  type,
  onItemClicked,
  onPickerClosed,
  testID = '',
}: BottomActionViewProps<Row>) {
  const { height } = useWindowDimensions();
  return (
    <Sheet
      visibility={visibility}
      onClose={onPickerClosed}
      closesOnCardTap
      label={title}
      testID="pickerCloseClicked_BottomActionView"
      style={{ maxHeight: height * 0.56 }}
    >
      {!!title && (
        <>
          <AppText kind="label" role="heading" style={styles.title} testID={`bottomActionsTitleText_${testID}`}>
            {title}
          </AppText>
          <AppDivider />
        </>
      )}
      <FlatList
        data={dataSource}
        keyExtractor={({ name }, place) => `${place} ${name}`}
        renderItem={({ item }) => (
          <Touchable
            style={[styles.row, opensAt !== undefined && styles.oneLine]}
            onPress={() => onItemClicked(item)}
            testID={`bottomActionsItemAction_${item.name}`}
          >
            {type ? <Columns row={item} /> : <Choice row={item} />}
          </Touchable>
        )}
        ItemSeparatorComponent={AppDivider}
        {...(opensAt !== undefined && { initialScrollIndex: opensAt, getItemLayout })}
        ListEmptyComponent={empty ? <Text style={[styles.text, styles.empty]}>{empty}</Text> : undefined}
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.rows}
        testID={`bottomActionsList_${testID}`}
      />
    </Sheet>
  );
}

const rowHeight = 50;

const getItemLayout = (_: unknown, index: number) => ({ index, length: rowHeight, offset: index * (rowHeight + dimension.dividerHeight) });

function Columns({ row: { name, data, isCancel } }: { row: ActionRow }) {
  const look = [styles.text, isCancel && styles.cancelColumn];
  return (
    <>
      <Text style={[look, styles.left]}>{name}</Text>
      <Text style={[look, styles.right]}>{data == null ? '' : String(data)}</Text>
    </>
  );
}

function Choice({ row: { name, customData, icon, iconType, isCancel, isSelected } }: { row: ActionRow }) {
  const look = [styles.text, isCancel && styles.cancel, isSelected && styles.selected];
  if (!icon || iconType) return <Text style={[look, styles.centred]}>{customData || name}</Text>;
  return (
    <View style={styles.withIcon}>
      <Icon name={icon} size={24} color={isCancel ? colors.red : ApplicationTheme.secondary} />
      <Text style={[look, styles.beside]}>{customData || name}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { paddingVertical: dimension.verticalDefault, paddingHorizontal: dimension.horizontalDefault, textAlign: 'center' },
  list: { flexGrow: 0, flexShrink: 1 },
  rows: { paddingBottom: Platform.OS === 'ios' ? dimension.verticalLarge : 0 },
  row: { flexDirection: 'row', alignItems: 'center', padding: dimension.horizontalDefault },
  oneLine: { height: rowHeight, paddingVertical: 0 },
  text: { fontSize: fontSizes.small, fontWeight: AppFonts.InterMedium, color: colors.black },
  cancel: { color: colors.red, fontWeight: AppFonts.InterBold },
  cancelColumn: { color: colors.red, fontWeight: AppFonts.InterSemiBold },
  selected: { fontWeight: AppFonts.InterBold },
  empty: { padding: dimension.horizontalDefault, textAlign: 'center' },
  centred: { flex: 1, textAlign: 'center' },
  withIcon: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  beside: { flex: 1, marginLeft: dimension.horizontalDefault },
  left: { width: '70%' },
  right: { width: '30%', textAlign: 'right' },
});
