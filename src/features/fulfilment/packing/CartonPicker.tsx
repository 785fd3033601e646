/*
 * Shows the selected carton's name as a button that opens a list with a single choice. The
 * selection belongs to the parent: here only the open state of the list is kept, and a choice goes
 * up through onSelect as a sequenceId. The list marks no carton as selected, not even the current
 * one, whose name stands on the button.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import type { Carton } from '../data/cartons';

/** Names the carton that receives the typed quantities, and offers the others. */
export function CartonPicker({ cartons, selected, onSelect }: { cartons: Carton[]; selected: Carton; onSelect(sequenceId: number): void }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Touchable aria-label={`${strings('select_carton')}: ${selected.name}`} onPress={() => setOpen(true)} testID="cartonAction" style={styles.button}>
        <AppText kind="label" tone="brand" numberOfLines={1} style={styles.name}>
          {selected.name}
        </AppText>
        <Icon name="expand-more" color={ApplicationTheme.secondary} />
      </Touchable>
      <FilterSelectionView
        visibility={isOpen}
        titleText={strings('select_named', { what: strings('one_carton') })}
        actionButtonText={strings('Done')}
        selectionMode={FilterSelectionMode.Single}
        listData={cartons.map(({ sequenceId, name }) => ({ id: sequenceId, value: name, isSelected: false }))}
        delegate={{
          // The ids are the sequenceIds given in listData. With an empty array chosen is
          // undefined: the list closes and the selected carton stays as it was.
          onDoneClicked([chosen]) {
            setOpen(false);
            if (chosen) onSelect(chosen.id);
          },
          onFilterPickerClosed: () => setOpen(false),
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', minHeight: 44, maxWidth: '60%' },
  name: { flexShrink: 1 },
});
