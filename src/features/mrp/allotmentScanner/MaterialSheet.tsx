import { Platform, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Icon } from '@/component/picture/Icon';
import { DraggedSheet } from '@/component/sheet/DraggedSheet';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { getFormattedDecimalVal } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { MaterialAllotmentListItem } from '../allotment/MaterialAllotmentListItem';
import { offerFor } from '../data/offers';
import { getWOQuantityDetails } from '../data/quantities';
import type { StockData, WorkOrder } from '../data/records';

interface MaterialSheetProps {
  workOrder: WorkOrder;
  stock: StockData;
  raised: boolean;
  onRaised(raised: boolean): void;
}

const snapPoints: `${number}%`[] = ['20%', Platform.OS === 'ios' ? '90%' : '100%'];

/** The materials and how far they are allotted, over the camera. */
export function MaterialSheet({ workOrder, stock, raised, onRaised }: MaterialSheetProps) {
  const rows = workOrder.workOrderItems ?? [];
  const { totalAllocatedQuantity: allotted, totalRequiredQuantity: required } = getWOQuantityDetails(workOrder);
  const header = (
    <View style={styles.header}>
      <Icon name="qr-code-scanner" color={ApplicationTheme.secondary} />
      <AppText kind="heading" role="heading" style={styles.title}>{`${strings('product')} (${rows.length})`}</AppText>
      <Chip
        colour={allotted === required ? 'green' : 'red'}
        text={`${getFormattedDecimalVal(allotted)} / ${getFormattedDecimalVal(required)}`}
        testID="materialSheetTotal"
      />
      <IconButton
        name={raised ? 'expand-more' : 'expand-less'}
        label={strings(raised ? 'scanned_lower' : 'scanned_raise')}
        testID="materialSheetToggle"
        onPress={() => onRaised(!raised)}
      />
    </View>
  );
  return (
    <DraggedSheet
      testID="materialSheet"
      snapPoints={snapPoints}
      stop={raised ? 1 : 0}
      onStop={(stop) => onRaised(stop === 1)}
      header={header}
      list={{ rows, keyOf: (_, position) => position, row: (item) => <MaterialAllotmentListItem offer={offerFor(workOrder, item, stock)} /> }}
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
  title: { flex: 1 },
});
