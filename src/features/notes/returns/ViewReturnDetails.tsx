/*
 * Shows one return in a sheet with its number, date, warehouse and lines, and offers to delete it.
 * Deletion itself belongs to the host: this component asks for confirmation, calls onDelete and
 * then follows isDeleting. While that is true, a loader shows and the ways to close or delete are
 * blocked. The host takes the component away when the deletion has succeeded or the user closes
 * it.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { AppDivider } from '@/component/frame/AppDivider';
import { ColumnHeads } from '@/component/list/ColumnHeads';
import { ListRow } from '@/component/list/ListRow';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { titleDataRowView } from '@/component/text/titleDataView';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ReturnRow } from '../data/returns/returns';
import { rowStyles } from '../rowStyles';

/**
 * The message comes from the host, as its wording depends on the kind of document.
 */
interface ViewReturnDetailsProps {
  row: ReturnRow;
  deleteMessage: string;
  isDeleting: boolean;
  onDelete(): void;
  onClose(): void;
}

/** One return with its lines. It stays while it is being deleted. */
export function ViewReturnDetails({ row, deleteMessage, isDeleting, onDelete, onClose }: ViewReturnDetailsProps) {
  // Without this right the delete button isn't rendered at all, rather than shown disabled.
  const mayDelete = useRight(PERMISSIONS_BY_MODULE.PURCHASE_SELL_RETURN.DELETE);
  // Nothing is deleted by the press itself; onDelete runs on a yes.
  const askToDelete = () => askToConfirm({ title: strings('alert'), message: deleteMessage, onYes: onDelete });
  // The sheet can ask to close by itself, apart from the back button, so its onClose needs its own
  // guard during a deletion.
  return (
    <Sheet visibility onClose={() => !isDeleting && onClose()} label={row.number} style={styles.card}>
      <View style={styles.head}>
        <IconButton name="arrow-back" label={strings('icon_back')} onPress={onClose} disabled={isDeleting} />
        <AppText kind="heading" role="heading" style={rowStyles.main}>
          {row.number}
        </AppText>
        {mayDelete && <IconButton name="delete" color={colors.red} label={strings('delete')} onPress={askToDelete} disabled={isDeleting} />}
      </View>
      <View style={rowStyles.inset}>{titleDataRowView(strings('date'), row.displayDate, strings('warehouse'), row.warehouse)}</View>
      <AppDivider />
      <ColumnHeads left={strings('product_name')} right={strings('r_returned_quantity')} />
      <ScrollView>
        {row.items.map((line, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change, and a product can be on several
          <ListRow key={place}>
            <AppText kind="record" style={rowStyles.main}>
              {line.productName ?? line.productCode}
            </AppText>
            <AppText>{line.quantityToReturn}</AppText>
          </ListRow>
        ))}
      </ScrollView>
      {isDeleting && <FullScreenLoader />}
    </Sheet>
  );
}

/**
 * The card grows with its lines up to 80% of the height available, and the ScrollView lets the
 * user reach the rest.
 */
const styles = StyleSheet.create({
  card: { maxHeight: '80%' },
  head: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, padding: dimension.horizontalSmall },
});
