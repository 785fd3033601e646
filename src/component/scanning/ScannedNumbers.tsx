import { Platform, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { DraggedSheet } from '@/component/sheet/DraggedSheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

interface ScannedNumbersProps<Row> {
  rows: readonly Row[];
  /** Without it the rows have no icons. */
  onDelete?(row: Row, index: number): void;
  /** Raised, it hides the camera, which its owner then pauses. */
  raised: boolean;
  onRaised(raised: boolean): void;
}

const snapPoints: `${number}%`[] = ['20%', Platform.OS === 'ios' ? '91%' : '100%'];

/** The serials or batches read so far, in a sheet over the camera. Without rows it is away, and lowered. */
export function ScannedNumbers<Row extends { serialBatchNumber: string }>({ rows, onDelete, raised, onRaised }: ScannedNumbersProps<Row>) {
  if (!rows.length) return null;

  const remove = (row: Row, index: number) => {
    if (rows.length === 1) onRaised(false);
    onDelete?.(row, index);
  };
  const header = (
    <View style={styles.header}>
      <Icon name="qr-code-scanner" color={ApplicationTheme.secondary} />
      <AppText kind="heading" role="heading" style={styles.text}>{`${strings('records')}(${rows.length})`}</AppText>
      <IconButton
        name={raised ? 'expand-more' : 'expand-less'}
        label={strings(raised ? 'scanned_lower' : 'scanned_raise')}
        testID="scannedToggle"
        onPress={() => onRaised(!raised)}
      />
    </View>
  );
  const line = (row: Row, index: number) => (
    <ListRow style={styles.row}>
      <AppText style={styles.text}>{row.serialBatchNumber}</AppText>
      {onDelete && (
        <IconButton
          name="delete-outline"
          label={`${strings('delete')}: ${row.serialBatchNumber}`}
          testID={`scannedDelete_${row.serialBatchNumber}`}
          onPress={() => remove(row, index)}
        />
      )}
    </ListRow>
  );
  return (
    <DraggedSheet
      testID="scannedNumbers"
      snapPoints={snapPoints}
      stop={raised ? 1 : 0}
      onStop={(stop) => onRaised(stop === 1)}
      header={header}
      list={{ rows, keyOf: (row, index) => `${index} ${row.serialBatchNumber}`, row: line }}
    />
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    paddingLeft: dimension.horizontalDefault,
    paddingRight: dimension.horizontalSmall,
  },
  row: { minHeight: 48, paddingVertical: 0, paddingRight: dimension.horizontalSmall },
  text: { flex: 1 },
});
