/*
 * Shows records through a row function of the caller and adds a filter dialog and a sheet of
 * actions. The design supplies the filters and texts, while the chosen values are read from
 * `list.question` and changed through `list.ask`. Local state holds just whether the dialog is
 * open and which row was selected; a row's `offerActions` selects it, and the sheet then passes it
 * to the caller's handler.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { getLoader } from '@/component/feedback/getLoader';
import { AppDivider } from '@/component/frame/AppDivider';
import { RecordList } from '@/component/list/RecordList';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import type { ListOnView } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { Work } from '@/core/screen/Presenter';
import { type Store, useStore } from '@/core/screen/Store';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { type FilterValues, hasChoice } from '../data/listFilters';
import type { GoodsListDesign } from './listDesigns';
import { PickPackShipFilterModalComponent } from './PickPackShipFilterModalComponent';
import type { Choice, GoodsQuestion } from './presenters';
import { getPickItemOptions, type RowAction } from './statuses';

interface GoodsListProps<Row> {
  design: GoodsListDesign;
  list: ListOnView<Row, GoodsQuestion> & { presenter: { choices: Store<{ offered: Choice[] }> }; work: Work };
  keyOf(row: Row): string;
  /** `offerActions` opens the row's sheet. */
  row(row: Row, offerActions: () => void): ReactNode;
  actionsOf?(row: Row): RowAction[];
  /**
   * An action without a handler here still closes the sheet but does nothing more.
   */
  actions?: Partial<Record<RowAction, (row: Row) => unknown>>;
}

/** A list of the dashboard: the filter above its rows, and the sheet of a row's actions. */
export function GoodsList<Row>({ design, list, keyOf, row, actionsOf, actions }: GoodsListProps<Row>) {
  const { offered } = useStore(list.presenter.choices);
  const [isFilterPickerVisible, showFilter] = useState(false);
  // Doubles as the sheet's visibility: the sheet exists only while a row is selected.
  const [selected, select] = useState<Row>();
  const isFilterApplied = hasChoice(list.question.values);

  const applyFilters = (values: FilterValues) => {
    showFilter(false);
    // Applying an empty choice just closes the dialog and leaves the current question as it is;
    // clearing the filter goes through `resetFilters`.
    if (hasChoice(values)) list.ask({ values });
  };
  const resetFilters = () => {
    // Unless the design says so, the dialog stays open after a reset, although the list is asked
    // anew either way.
    if (design.resetCloses) showFilter(false);
    list.ask({ values: {} });
  };

  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <Touchable onPress={() => showFilter(true)} aria-selected={isFilterApplied} style={styles.filter} testID="filterAction">
          <AppText kind="label" tone={isFilterApplied ? 'brand' : undefined}>
            {strings('filter')}
          </AppText>
          <Icon
            set="material-community"
            name={isFilterApplied ? 'filter' : 'filter-outline'}
            size={20}
            color={isFilterApplied ? colors.buttonColor : undefined}
          />
        </Touchable>
      </View>
      <AppDivider />
      <RecordList
        list={list}
        keyOf={keyOf}
        row={(record) => row(record, () => select(record))}
        empty={<EmptyView icon="package" message={strings(design.empty)} />}
        refreshable={design.refreshable}
      />
      {list.work.sending && getLoader()}
      <PickPackShipFilterModalComponent
        visibility={isFilterPickerVisible}
        filters={design.filters}
        choices={offered}
        rangeText={design.rangeText}
        onApplyPressed={applyFilters}
        onResetPressed={resetFilters}
        onDismiss={() => showFilter(false)}
      />
      {selected && (
        <BottomActionView
          visibility
          title={strings('actions')}
          dataSource={getPickItemOptions(actionsOf?.(selected) ?? [])}
          onItemClicked={({ id }) => {
            // The sheet is closed before the action runs. `selected` still holds the row on the
            // next line, because the state change shows only in the next render.
            select(undefined);
            actions?.[id]?.(selected);
          }}
          onPickerClosed={() => select(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'stretch' },
  bar: { ...pageColumn, alignItems: 'flex-end' },
  filter: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, paddingHorizontal: dimension.horizontalDefault },
});
