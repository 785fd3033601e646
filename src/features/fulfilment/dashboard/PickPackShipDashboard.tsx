/*
 * Shows the four stages of fulfilment as tabs and mounts the list of the chosen one. The selected
 * index is the only state here, and both the highlighted segment and the list component follow
 * from it. Changing the component makes React unmount the old list, and its own state goes with
 * it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import { PackList, PendingPickList, PickingPickList, ShipList } from '../goodsList/lists';

/**
 * The order must match the tabs below: index 1 is both 'picking_list' and PickingPickList.
 */
const labels = ['pending', 'picking_list', 'packing_list', 'shipping_list'] as const;
const tabs = [PendingPickList, PickingPickList, PackList];

/** Follows sales through the warehouse. A tab starts afresh each time it is shown. */
export function PickPackShipDashboard({ navigation }: ScreenProps<'PickPackShipDashboard'>) {
  const [selectedTabs, selectTab] = useState(0);
  // There are four labels but three entries, so index 3 finds nothing and falls through to
  // ShipList.
  const Tab = tabs[selectedTabs] ?? ShipList;
  return (
    <ScreenFrame title={strings('pick_dashboard')}>
      <View style={styles.tabs}>
        <Segments labels={labels.map((label) => strings(label))} selectedIndex={selectedTabs} onSelect={selectTab} testID="tab" />
      </View>
      <Tab navigation={navigation} />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  tabs: { ...pageColumn, paddingTop: dimension.verticalDefault, paddingHorizontal: dimension.horizontalDefault },
});
