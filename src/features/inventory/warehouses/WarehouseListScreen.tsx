/*
 * Lists the warehouses and offers the actions for one of them on a tap. The tap turns the
 * warehouse into option sections, which are held in state and drawn by the alert; closing puts an
 * empty array back. Changes of status, the primary mark and deletion go to the presenter, while
 * creating and editing open other screens that receive a presenter callback to bring this list up
 * to date.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Warehouse } from '@/features/product/data/Warehouse';
import { type OptionsSection, SectionsOptionsAlert } from './SectionsOptionsAlert';
import { getOptions } from './WarehouseActionsFactory';
import { WarehouseListPresenter } from './WarehouseListPresenter';

const { CREATE, EDIT, DELETE } = PERMISSIONS_BY_MODULE.WAREHOUSE;

export function WarehouseListScreen({ navigation }: ScreenProps<'WarehouseListScreen'>) {
  const list = usePagedList(WarehouseListPresenter, {});
  const { presenter } = list;
  const [sections, showSections] = useState<OptionsSection[]>([]);
  const mayCreate = useRight(CREATE);
  // Either right is enough to make the rows tappable. With neither, the row gets no onPress and
  // the options can't be opened.
  const mayChange = useRight(() => hasPermissionFor(EDIT) || hasPermissionFor(DELETE));

  const offer = (warehouse: Warehouse) =>
    showSections(
      getOptions(warehouse, {
        // Each action closes over the tapped warehouse, so it stays with that record even if the
        // list loads again while the options are open.
        markAsPrimary: () => presenter.makePrimary(warehouse),
        activate: () => presenter.updateActiveStatus(warehouse, true),
        deactivate: () => presenter.updateActiveStatus(warehouse, false),
        // Editing passes onUpdated, which empties the rows before loading; creating passes the
        // presenter's refresh instead.
        edit: () => navigation.navigate('WarehouseEditScreen', { warehouse, onUpdated: presenter.onUpdated }),
        delete: () => presenter.deleteWarehouse(warehouse),
      }),
    );

  return (
    <ScreenFrame
      title={strings('warehouses_title')}
      work={list.work}
      rightButtonIconName={mayCreate ? 'add' : undefined}
      onRightButtonClick={() => navigation.navigate('WarehouseCreateScreen', { onCreated: presenter.refresh })}
    >
      <RecordList
        list={list}
        keyOf={({ id }) => id}
        row={(warehouse) => <WarehouseListItemView warehouse={warehouse} onPress={mayChange ? () => offer(warehouse) : undefined} />}
        empty={<View />}
        refreshable
      />
      <SectionsOptionsAlert sections={sections} onClose={() => showSections([])} />
    </ScreenFrame>
  );
}

/**
 * This constant and the styles stand below the screen that uses them. That works because they are
 * read during rendering, when the whole module has run.
 */
const WarehouseListItemView = ({ warehouse: { code, name, active, primary }, onPress }: { warehouse: Warehouse; onPress?(): void }) => (
  <ListRow onPress={onPress} testID={`warehouseRow_${code}`} style={styles.row}>
    <View style={styles.texts}>
      <AppText kind="detail" tone="secondary">
        {code}
      </AppText>
      <AppText kind="record">{name}</AppText>
      <Chip text={strings(active ? 'warehouse_item_active' : 'warehouse_item_inactive')} colour={active ? 'blue' : 'red'} />
    </View>
    {primary && (
      <AppText kind="caption" tone="success" style={styles.primary}>
        {strings('warehouse_item_primary')}
      </AppText>
    )}
  </ListRow>
);

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingVertical: dimension.verticalDefault },
  texts: { flex: 1, alignItems: 'flex-start', gap: dimension.verticalExtraSmall },
  primary: {
    paddingHorizontal: dimension.horizontalSmall,
    paddingVertical: 2,
    borderWidth: 1,
    borderColor: colors.green,
    borderRadius: dimension.border.small,
  },
});
