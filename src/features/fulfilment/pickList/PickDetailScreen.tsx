/*
 * Shows a pick list as one row per product and lets the user count by hand or by scanning before
 * saving. Two copies are held: the list as last known from the server, and the same list with the
 * user's picks. Their difference decides whether leaving needs a question, and both go to the
 * presenter so that it can add the user's own pieces to what colleagues have stored.
 * PickItemScreen hands totals back through returnData, which changes the second copy and sends
 * nothing.
 */
import { useState } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ColumnHeads } from '@/component/list/ColumnHeads';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { titleDataRowView } from '@/component/text/titleDataView';
import { showAlertDialog } from '@/core/errors/showErrors';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { PickList, PPSDocumentItem } from '../data/PickPackShip';
import { getListItems, isPickedQuantityChanged, type PickedTotal, updateData } from '../data/picking';
import { lineStatus, picking } from '../data/rollUp';
import { PickDetailPresenter } from './PickDetailPresenter';
import { ItemName, pickStyles, SaveOrCancel } from './pickViews';

/** One pick list, with a row for each product. */
export function PickDetailScreen({ route: { params }, navigation }: ScreenProps<'PickDetailScreen'>) {
  const close = useCloseScreen();
  // The baseline for comparison. It changes when the presenter brings a newer list, not when the
  // user picks.
  const [opened, setOpened] = useState(params.zelkPickDetails);
  // The working copy, which starts equal to the baseline and takes each returned count.
  const [pickList, setPickList] = useState(opened);
  const [presenter, work] = usePresenter(PickDetailPresenter, {
    // The list behind is refreshed before this screen closes, so it does not show the old
    // progress.
    savePickListResponse() {
      params.refreshData?.();
      close();
    },
    // Refreshes the list behind but leaves this screen open, because it is not known whether the
    // save arrived.
    renewRow: () => params.refreshData?.(),
    // Both copies must change together. After picks beyond the ordered quantity, the second is the
    // newest list with the merged picks, so a difference remains to be saved. When the stored list
    // is shown, both are the same object and nothing counts as unsaved.
    showPicked(newest, picked) {
      setOpened(newest);
      setPickList(picked);
    },
  });

  // Derived on each render, so the rows follow the working copy. Their product codes serve as
  // keys, which works because a product has one row here.
  const rows = getListItems(pickList);
  // The question appears only when picked quantities differ; its OK runs leave, and its Cancel
  // keeps the screen with the picks.
  useUnsaved(
    () => isPickedQuantityChanged(opened, pickList),
    (leave) => showAlertDialog(strings('confirm'), strings('msg_discard_changes_alert'), strings('ok'), strings('cancel'), leave),
  );

  // Called later from another screen, so it updates from the latest state instead of the list that
  // this render saw.
  const returnData = (totals: PickedTotal[]) => setPickList((latest) => updateData(totals, latest));
  const pickByHand = (itemData: PPSDocumentItem) => navigation.navigate('PickItemScreen', { itemData, isManual: true, isItemDataAvailable: true, returnData });
  // The scanner opens from the callback, once the permission check lets it through, and gets the
  // rows with their counts so far. It has no single item to begin with, unlike counting by hand.
  const scan = () =>
    checkForCameraPermission(() => navigation.navigate('PickItemScreen', { listData: rows, isManual: false, isItemDataAvailable: false, returnData }));

  return (
    <ScreenFrame title={strings('picklist_details')} work={work}>
      <PickDetailsHeaderView pickList={pickList} onScan={scan} />
      <ColumnHeads left={strings('item_details')} right={strings('Picked')} />
      <FlatList
        contentContainerStyle={pageColumn}
        data={rows}
        keyExtractor={({ productCode }) => productCode}
        renderItem={({ item }) => <PickDetailsItem row={item} onPress={pickByHand} />}
      />
      <SaveOrCancel onSave={() => presenter.savePickList(opened, pickList)} onCancel={close} />
    </ScreenFrame>
  );
}

/**
 * The codes of the sales documents come from the pick list itself; without documents the list is
 * empty and the scan button still stands.
 */
function PickDetailsHeaderView({ pickList, onScan }: { pickList: PickList; onScan(): void }) {
  return (
    <View style={pickStyles.head}>
      {titleDataRowView(strings('picklist_no'), pickList.code, strings('warehouse'), pickList.warehouse?.name)}
      <View style={pickStyles.line}>
        <PickDocumentList codes={pickList.ppsDocuments?.map(({ documentCode }) => documentCode) ?? []} />
        <IconButton name="qr-code-scanner" color={colors.white} label={strings('scan_code')} onPress={onScan} testID="scanAction" style={styles.scan} />
      </View>
    </View>
  );
}

function PickDocumentList({ codes }: { codes: string[] }) {
  // Leaves out the caption too, so no heading stands over an empty strip.
  if (!codes.length) return null;
  return (
    <View style={styles.documents}>
      <AppText kind="caption" tone="secondary">
        {strings('selected_invoices')}
      </AppText>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={pickStyles.line}>
        {codes.map((code) => (
          <Chip key={code} colour="blue" text={code} />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The whole row can be pressed and passes itself on, which makes it the starting item for counting
 * by hand. The chip compares the stock with the full quantity, not with what is left to pick.
 */
function PickDetailsItem({ row, onPress }: { row: PPSDocumentItem; onPress(row: PPSDocumentItem): void }) {
  return (
    <ListRow onPress={() => onPress(row)} testID={`pickItem_${row.productCode}`} style={pickStyles.row}>
      <View style={pickStyles.item}>
        <ItemName item={row} />
        <Chip colour={row.availableQuantity < row.quantity ? 'red' : 'green'} text={strings('available_count', { count: row.availableQuantity ?? 0 })} />
      </View>
      <AppText kind="heading" testID={`picked_${row.productCode}`}>{`${withOwnPoint(row.pickedQuantity)} / ${withOwnPoint(row.quantity)}`}</AppText>
      <Icon {...marks[lineStatus(picking, row.pickedQuantity, row.quantity)]} />
    </ListRow>
  );
}

/**
 * The keys are the statuses that lineStatus gives for picking, and the match is spread into the
 * Icon. A new status there needs an entry here, or the icon would get neither name nor colour.
 */
const marks = {
  READY_TO_PICK: { name: 'radio-button-unchecked', color: colors.grey3 },
  PICKING_IN_PROGRESS: { name: 'contrast', color: colors.chipYellowText },
  PICKED: { name: 'check-circle', color: colors.green },
} as const;

/**
 * A radius of 26 on a square of 52 makes the scan button round. The automatic left margin keeps it
 * at the right edge even when no documents fill the space beside it.
 */
const styles = StyleSheet.create({
  documents: { flex: 1, gap: dimension.verticalExtraSmall },
  scan: { width: 52, height: 52, marginLeft: 'auto', borderRadius: 26, backgroundColor: colors.buttonColor },
});
