import { StyleSheet } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { ListRow } from './ListRow';

/** Names what stands at the two ends of the rows below it. */
export function ColumnHeads({ left, right }: { left: string; right: string }) {
  return (
    <ListRow style={styles.row}>
      <AppText kind="label" style={styles.left}>
        {left}
      </AppText>
      <AppText kind="label">{right}</AppText>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44 },
  left: { flex: 1 },
});
