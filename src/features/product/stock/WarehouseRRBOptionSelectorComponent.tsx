/*
 * Shows a line for each storage level of a warehouse and collects one place per level. Tapping a
 * line opens a sheet with that level's places, and a pick is kept in state until the title bar's
 * back confirms. The opener then gets the row, rack and bin together, and the screen closes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { levelsOf, type storageLevels } from '../data/rowRackBin';

/** Asks for a place on each level that the organisation uses and the warehouse has. The title bar's back confirms; the device's leaves without a choice. */
export function WarehouseRRBOptionSelectorComponent({ route }: ScreenProps<'WarehouseRRBOptionSelectorComponent'>) {
  const { warehouse, selectedRRBData, callbackRefresh } = route.params;
  const close = useCloseScreen();
  // Starts from the earlier choice, if there is one. Picks replace this object and leave the
  // opener's own unchanged.
  const [chosen, choose] = useState(selectedRRBData ?? {});
  // The level whose sheet is open, if any.
  const [open, show] = useState<(typeof storageLevels)[number]>();
  const levels = levelsOf(warehouse);

  // Takes what is chosen at the time of the call; a level without a choice is handed over as
  // undefined.
  const finish = useSingleTap(() => {
    callbackRefresh(chosen.row, chosen.rack, chosen.bin);
    close();
  });
  // With a row chosen but a bin still open, this alerts and stays. Without any levels `every` is
  // true, so back leaves at once.
  const confirm = () => (levels.every(({ name }) => chosen[name]) ? finish() : alert(strings('places_missing')));

  return (
    <ScreenFrame title={strings('places_title')} onBack={confirm}>
      <View style={styles.page}>
        {levels.map((level) => (
          <SelectTextView
            key={level.name}
            label={strings(level.label)}
            value={chosen[level.name]?.name}
            iconName="expand-more"
            onClick={() => show(level)}
            testIdPrefix={level.name}
          />
        ))}
        {!levels.length && <EmptyView message={strings('no_records_found')} />}
      </View>
      {open && (
        <BottomActionView
          visibility
          title={strings(open.label)}
          dataSource={(warehouse[open.list] ?? []).map((place) => ({ name: place.name, place, isSelected: place.code === chosen[open.name]?.code }))}
          onItemClicked={({ place }) => {
            // Keeps the other levels' choices, and the whole place rather than its code, since
            // that is what the opener gets.
            choose({ ...chosen, [open.name]: place });
            show(undefined);
          }}
          onPickerClosed={() => show(undefined)}
        />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { ...pageColumn, flex: 1, paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalSmall },
});
