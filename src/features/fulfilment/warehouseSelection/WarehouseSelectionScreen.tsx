/*
 * Lets the user pick one warehouse from a list. The presenter loads the warehouses and hands them
 * to the state setter, and the new state redraws the rows. The pick goes straight to the callback
 * in the route's params, so this screen keeps no choice of its own.
 */
import { useState } from 'react';
import { ChoiceList } from '@/component/picker/ChoiceList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { WarehouseProducts } from '../data/PickPackShip';
import { WarehouseSelectionScreenPresenter } from './WarehouseSelectionScreenPresenter';

export function WarehouseSelectionScreen({ route }: ScreenProps<'WarehouseSelectionScreen'>) {
  const { selectedWarehouse, warehouseSelectionCallback } = route.params;
  // Undefined until the presenter delivers, which the default turns into an empty list.
  const [warehouses = [], showWarehouseProductList] = useState<WarehouseProducts[]>();
  const [, work] = usePresenter(WarehouseSelectionScreenPresenter, { showWarehouseProductList }, (opened) => opened.getWarehouseProducts());
  return (
    <ChoiceList
      title={strings('select_warehouse')}
      rows={warehouses}
      work={work}
      text={({ name }) => name}
      keyOf={({ code }) => code}
      isChosen={({ id }) => id === selectedWarehouse.id}
      onChoose={warehouseSelectionCallback}
      testID="warehouse"
    />
  );
}
