/*
 * Fills a CameraSheet with one line per read number and puts the count in its title. The rows and
 * the raised state both belong to the owner: deleting only reports the row and its index, and the
 * line goes when the owner passes shorter `rows`.
 */
import { StyleSheet } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { CameraSheet, type Raising } from './CameraSheet';

interface ScannedNumbersProps<Row> extends Raising {
  /**
   * The same number may occur twice, as the index is part of each key: "0 A1" and "1 A1".
   */
  rows: readonly Row[];
  /** Without it the rows have no icons. */
  onDelete?(row: Row, index: number): void;
}

/** The serials or batches read so far, in a sheet over the camera. Without rows it is away, and lowered. */
export function ScannedNumbers<Row extends { serialBatchNumber: string }>({ rows, onDelete, raised, onRaised }: ScannedNumbersProps<Row>) {
  // With no rows there is no sheet left to report that it is down, which is why `remove` does so
  // beforehand.
  if (!rows.length) return null;

  const remove = (row: Row, index: number) => {
    // Still counts the row that is about to go, so 1 means the last one. Left raised, the owner
    // would keep its camera paused with no sheet to lower.
    if (rows.length === 1) onRaised(false);
    onDelete?.(row, index);
  };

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
    <CameraSheet
      title={`${strings('records')} (${rows.length})`}
      raised={raised}
      onRaised={onRaised}
      testID="scannedNumbers"
      toggleTestID="scannedToggle"
      list={{ rows, keyOf: (row, index) => `${index} ${row.serialBatchNumber}`, row: line }}
    />
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, paddingVertical: 0, paddingRight: dimension.horizontalSmall },
  text: { flex: 1 },
});
