/*
 * Builds the activities tab for a details screen, with a type filter in place of the section's
 * title. The hook holds the chosen filter and returns a label with its content; the section
 * narrows the activities on each render and opens a picker for another type. A choice travels from
 * the picker through `onFilter` back into the hook's state, which draws the list anew without a
 * request.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { BottomSheetState } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { DealActivityList } from '../activities/DealActivityList';
import type { useActivityActions } from '../activities/useActivityActions';
import { activityTypes, getFilteredActivity } from '../data/activityTypes';
import { wordFor } from '../data/common';
import type { Activity } from '../data/records';
import { AddButton, DetailsSection } from './DetailsSection';
import type { DetailsTab } from './DetailsTabs';

interface ActivitiesSectionProps {
  /** All of them, once they have arrived. */
  activities?: Activity[];
  /** Given when they failed to load. */
  retry?(): void;
  /** The type that is shown, or "all". The screen keeps it, so that it outlasts a look at another tab. */
  filter: string;
  onFilter(type: string): void;
  /**
   * `add` serves the button in the section's head, and the whole object handles the taps in the
   * list.
   */
  actions: ReturnType<typeof useActivityActions>;
}

/** The tab with the activities of a deal or a contact, filtered on the device. */
export function useActivitiesTab(section: Pick<ActivitiesSectionProps, 'activities' | 'retry' | 'actions'>): DetailsTab {
  // State of the component that calls the hook, not of the section, which is unmounted with its
  // tab.
  const [filter, setFilter] = useState('all');
  return { label: strings('Activity'), content: <ActivitiesSection {...section} filter={filter} onFilter={setFilter} /> };
}

function ActivitiesSection({ activities, retry, filter, onFilter, actions }: ActivitiesSectionProps) {
  const [picking, setPicking] = useState(false);
  // Missing activities count as an empty list here, but `loading` is set then too, so the empty
  // text doesn't show before they arrive. It does show when the filter matches none of them.
  const shown = getFilteredActivity(activities ?? [], filter);
  const filterButton = (
    <Touchable onPress={() => setPicking(true)} style={styles.filter} testID="activityFilter">
      <AppText kind="heading">{wordFor(filter)}</AppText>
      <Icon name="expand-more" />
    </Touchable>
  );
  return (
    <>
      <DetailsSection
        title={filterButton}
        action={<AddButton text={strings('Add Activity')} onPress={actions.add} />}
        loading={!activities}
        retry={retry}
        empty={!shown.length && { icon: 'date-range', text: strings('Activity list is empty') }}
      >
        <DealActivityList activities={shown} clickListener={actions} />
      </DetailsSection>
      <FilterSelectionView
        visibility={picking}
        filterType={BottomSheetState.TAGS}
        titleText={strings('select_named', { what: strings('Activity Type') })}
        selectionMode={FilterSelectionMode.Single}
        listData={['all', ...activityTypes].map((id) => ({ id, value: wordFor(id) }))}
        delegate={{
          // The selection arrives as an array, of which single mode needs the first row. Without a
          // row the sheet closes and the filter stays as it was.
          onDoneClicked([row]) {
            setPicking(false);
            if (row) onFilter(row.id);
          },
          // Closing without a choice leaves the filter alone.
          onFilterPickerClosed: () => setPicking(false),
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  filter: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
});
