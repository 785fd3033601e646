/*
 * Shows the depreciation schedule of one financial year, with a choice of year and of asset
 * groups, and leads on to posting or rolling back. The list's `question` holds the year and groups
 * asked for; both sheets change it through `list.ask`, and the header and the year sheet read it
 * back. One `sheet` state decides which sheet is open, so the two are never open together. The
 * buttons first have the presenter collect the ids of all assets in question and then open a
 * preview with them.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { PillButton } from '@/component/button/PillButton';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { PanelBelow } from '@/component/frame/PanelBelow';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { BottomSheetState } from '@/core/constants/AppModules';
import { getYearStartDate, stringToDate } from '@/core/format/dates';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { mayChange } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { TokenManager } from '@/core/session/TokenManager';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { financialYearOf, yearsFrom } from '../data/months';
import { DepreciationPresenter } from './DepreciationPresenter';
import { ExpandableDepreciationView } from './ExpandableDepreciationView';

/** The entry for all groups has no id. */
type GroupChoice = { id?: number; value: string; isSelected?: boolean };

/**
 * The fallback also applies to an empty date, since `||` passes over empty text as well as a
 * missing tenant.
 */
const financialStart = () => stringToDate(TokenManager.shared().getSelectedTenant()?.financialStartDate || getYearStartDate());

export function DepreciationListScreen({ navigation }: ScreenProps<'DepreciationListScreen'>) {
  const [groups, showGroups] = useState<GroupChoice[]>([]);
  const [sheet, show] = useState<'year' | 'groups'>();
  const hide = () => show(undefined);
  // Without this right the list can still be read, but the two buttons that lead to a preview are
  // not drawn.
  const mayPost = useRight(() => mayChange('depreciation'));
  // Opens on the running financial year. With a first day of 1 April, 10 February 2025 gives 2025
  // - 1 = 2024, while 1 April 2025 gives 2025. The groups that arrive get an entry without an id
  // put before them, which stands for all.
  const list = usePagedList(
    DepreciationPresenter,
    { year: String(financialYearOf(new Date(), financialStart())) },
    { showGroups: ({ content }) => showGroups([{ value: strings('all_asset_groups') }, ...content.map(({ id, name }) => ({ id, value: name }))]) },
  );
  const { presenter, question } = list;
  // The groups are fetched apart from the list, so the schedule does not wait for them. Until they
  // arrive the filter sheet has nothing to offer.
  useEffect(() => presenter.fetchAssetGroups(), [presenter]);

  const filter = (ticked: GroupChoice[]) => {
    // Returns before `hide`, so the sheet stays open for another choice.
    if (!ticked.length) return alert(strings('Error'), strings('filter_depreciation_error'));
    // The entry for all groups yields no id and drops out here, which makes `ids` shorter than
    // `ticked` just when that entry was ticked.
    const ids = ticked.flatMap(({ id }) => id ?? []);
    // Ticking all groups together with 3 and 5 gives two ids for three ticks, so undefined is
    // asked for and no group is left out. Ticking 3 and 5 alone asks for [3, 5]. An empty array is
    // never passed on, and the filter icon relies on that: it is highlighted whenever
    // `assetGroupIds` is set.
    list.ask({ assetGroupIds: ids.length < ticked.length ? undefined : ids });
    hide();
  };
  // Navigation waits until every asset id is known, because the preview works on the whole
  // schedule and not just on the rows loaded so far. The callback lets the preview have this list
  // reloaded after something was sent.
  const preview = (route: 'PostDepreciationScreen' | 'RollBackPreview') =>
    presenter.withAllAssets((assetIds) => navigation.navigate(route, { assetIds, callbackRefresh: list.reloadCovered }));

  return (
    <ScreenFrame title={strings('depreciation_schedule')} work={list.work}>
      <PanelBelow
        bar={
          <View style={styles.bar}>
            <Touchable style={styles.year} onPress={() => show('year')} testID="financialYear">
              <AppText kind="detail">{strings('financial_year')}</AppText>
              <Icon name="date-range" size={18} />
              <AppText kind="label">{question.year}</AppText>
              <Icon name="keyboard-arrow-down" size={20} />
            </Touchable>
            <IconButton
              name="filter-list"
              label={strings('filter')}
              color={question.assetGroupIds && ApplicationTheme.highlighted}
              onPress={() => show('groups')}
            />
          </View>
        }
      >
        {mayPost && (
          <View style={styles.actions}>
            <PillButton text={strings('post_depreciation')} onPress={() => preview('PostDepreciationScreen')} testID="postDepreciation" />
            <PillButton text={strings('roll_back')} onPress={() => preview('RollBackPreview')} testID="rollBack" />
          </View>
        )}
        <RecordList
          list={list}
          keyOf={({ assetId }) => assetId}
          row={(item) => <ExpandableDepreciationView item={item} />}
          empty={<EmptyView message={strings('label_no_data_to_show')} />}
          onEndReachedThreshold={0.1}
        />
      </PanelBelow>
      <BottomActionView
        visibility={sheet === 'year'}
        title={strings('financial_year')}
        dataSource={yearsFrom(financialStart().getFullYear(), 100).map((name) => ({ name, isSelected: name === question.year }))}
        onItemClicked={({ name }) => {
          hide();
          // The sheet offers 100 years from the year of the first financial day on: a start in
          // 2021 gives 2021 to 2120. They are texts, like `question.year`, so the selected one is
          // found by plain comparison.
          list.ask({ year: name });
        }}
        onPickerClosed={hide}
      />
      <FilterSelectionView
        visibility={sheet === 'groups'}
        titleText={strings('filter')}
        actionButtonText={strings('Done')}
        listData={groups}
        selectionMode={FilterSelectionMode.Multiple}
        filterType={BottomSheetState.TAGS}
        delegate={{ onDoneClicked: filter, onFilterPickerClosed: hide }}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  bar: {
    ...pageColumn,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingLeft: dimension.horizontalDefault,
    paddingRight: dimension.horizontalExtraSmall,
  },
  year: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall, minHeight: 44 },
  actions: {
    ...pageColumn,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: dimension.horizontalSmall,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
  },
});
