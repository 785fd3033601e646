/*
 * Shows activities of a chosen type in two pages, a paged list and a calendar by day.
 * ActivitiesPresenter fetches the list's pages, while the calendar asks for its days through
 * useDay and falls back on the list's rows until an answer comes. Adding, deleting and ticking off
 * go through useActivityActions, whose callbacks update the list, the calendar and the opener. The
 * opener hears of ticked-off activities only on leaving, so each way out has to pass through
 * leave.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { TryAgain } from '@/component/feedback/TryAgain';
import { AppDivider } from '@/component/frame/AppDivider';
import { Pager } from '@/component/frame/Pager';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { BottomSheetState } from '@/core/constants/AppModules';
import { displayError, handleError } from '@/core/errors/showErrors';
import { getDateFromTimestamp } from '@/core/format/dates';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { activityTypes, getFilteredActivity } from '../data/activityTypes';
import { CRMRepository } from '../data/CRMRepository';
import { wordFor } from '../data/common';
import { crmPageSize } from '../data/queries';
import type { Activity, CrmPage } from '../data/records';
import { DayAgenda } from './DayAgenda';
import { ActivityListItem } from './DealActivityList';
import { useActivityActions } from './useActivityActions';
import { useDay } from './useDay';

/**
 * The numbers double as positions in the Pager's pages array, so the list has to stay first and
 * the calendar second.
 */
const ViewType = { LIST: 0, CALENDAR: 1 };

class ActivitiesPresenter extends ListPresenter<Activity, { type: string }, CrmPage<Activity>> {
  private readonly repository = new CRMRepository();
  /**
   * Pages count from 1, which the sum in read relies on. A failed first load raises no alert,
   * since the screen shows a try-again view instead; a failure on a further page goes to
   * handleError.
   */
  protected readonly options: ListOptions = { firstPage: 1, limit: crmPageSize, fixedLimit: true, onError: 'silent', onMoreError: handleError };

  getPage({ page, type }: { type: string } & PageQuery, showCached: (page: CrmPage<Activity>) => void) {
    return this.repository.getActivityList(page, type, showCached);
  }

  /**
   * The page is the last when it is empty or when the pages so far cover the total. With a page
   * size of 20 and 45 records, page 2 reaches 40 and more follows, while page 3 reaches 60 and
   * ends the list. A missing total counts as 0, which ends it at once.
   */
  protected read({ data, paginationInfo }: CrmPage<Activity>, { page }: PageQuery) {
    return { rows: data ?? [], last: !data?.length || page * crmPageSize >= (paginationInfo?.totalRecords ?? 0) };
  }
}

/** All activities, as a list and by day. */
export function DealActivitiesScreen({ route }: ScreenProps<'DealActivitiesScreen'>) {
  const close = useCloseScreen();
  const [viewType, setViewType] = useState(ViewType.LIST);
  const [picking, setPicking] = useState(false);
  // Part of the calendar's key: raising it mounts the calendar afresh, which drops the day's
  // answer it held from before the change. A new type does the same.
  const [changes, setChanges] = useState(0);
  // Remembers that something was ticked off and the opener has not been told yet.
  const [hasFlipped, setFlipped] = useState(false);
  const updateList = route.params?.updateList;
  const list = usePagedList(ActivitiesPresenter, { type: 'all' });
  const { type } = list.question;
  const actions = useActivityActions({
    preset: { isBrandNew: true },
    // Renews the list with a test for the changed row, raises the count so the calendar starts
    // over, and tells the opener straight away. Without a changed activity the test compares
    // against undefined.
    reload(changed) {
      list.renew(({ id }) => id === changed?.id);
      setChanges((count) => count + 1);
      updateList?.();
    },
    // Alters the rows already loaded instead of fetching them again, and leaves the opener's
    // update to leave.
    afterDone(change) {
      list.changeRows(change);
      setFlipped(true);
    },
    afterClosing: updateList,
    deleteTitle: strings('alert'),
    onDoneError: displayError,
    onDeleteError: displayError,
  });
  // What is done is no longer upcoming, which the opener learns once, however many were ticked off.
  const leave = () => {
    if (hasFlipped) updateList?.();
    close();
  };
  // The system's back has to run leave as well once something was ticked off; otherwise the opener
  // would keep showing it as upcoming.
  useOwnBack(hasFlipped, leave);
  // An empty handler takes over back while a deletion is running, so the screen stays until it has
  // finished.
  useOwnBack(actions.deleting, () => {});
  // A 'refresh' is left out on purpose: the rows stay on view then, with just a small loader
  // beside the filter.
  const isLoading = list.waiting === 'first' || list.waiting === 'question';
  // Also governs the view buttons and the Pager, so without rows neither page can be reached, the
  // calendar included.
  const hasRows = !isLoading && list.rows.length > 0;
  const notLoaded = <TryAgain message={strings('not_loaded')} onPress={list.refresh} />;
  const pageButton = (page: number) => ({
    color: page === viewType ? ApplicationTheme.secondary : colors.grey4,
    onPress: () => setViewType(page),
  });

  return (
    <ScreenFrame title={strings('activities')} onBack={leave} loading={actions.deleting} rightButtonIconName="add" onRightButtonClick={actions.add}>
      <View style={styles.line}>
        <Touchable onPress={() => setPicking(true)} style={styles.filter} testID="activityFilter">
          <AppText kind="heading">{wordFor(type)}</AppText>
          <Icon name="expand-more" />
          {list.waiting === 'refresh' && <LoaderAnimation size={20} />}
        </Touchable>
        {hasRows && (
          <View style={styles.switch}>
            <IconButton name="list" label={strings('activity_list')} testID="list" {...pageButton(ViewType.LIST)} />
            <IconButton name="date-range" label={strings('activity_calendar')} testID="calendar" {...pageButton(ViewType.CALENDAR)} />
          </View>
        )}
      </View>
      <AppDivider />
      {isLoading && <InScreenLoader />}
      {!isLoading && !hasRows && (list.failed ? notLoaded : <EmptyView icon="calendar" message={strings('activity_list_is_empty')} />)}
      {hasRows && (
        <Pager
          page={viewType}
          onPage={setViewType}
          pages={[
            <RecordList key="list" list={list} keyOf={({ id }) => id} row={(activity) => <ActivityListItem activity={activity} clickListener={actions} />} />,
            <DealActivitiesCalendar key={`${type} ${changes}`} activities={list.rows} type={type} />,
          ]}
        />
      )}
      <FilterSelectionView
        visibility={picking}
        filterType={BottomSheetState.TAGS}
        titleText={strings('select')}
        selectionMode={FilterSelectionMode.Single}
        listData={['all', ...activityTypes].map((id) => ({ id, value: wordFor(id) }))}
        delegate={{
          // Only the first selected row is used. An empty selection closes the sheet and leaves
          // the current type as it is.
          onDoneClicked([row]) {
            setPicking(false);
            if (row) list.ask({ type: row.id });
          },
          onFilterPickerClosed: () => setPicking(false),
        }}
      />
    </ScreenFrame>
  );
}

/** Until a day's own answer has come, it shows what the list holds of that day. */
function DealActivitiesCalendar({ activities: listed, type }: { activities: Activity[]; type: string }) {
  const { day, activities, loading, select } = useDay(new Date(), displayError);
  // Only a missing answer falls back on the listed rows; an empty array is an answer and shows an
  // empty day. The fallback knows just the pages loaded so far, and rows without a date are
  // skipped.
  const shown = activities ?? listed.filter(({ date }) => !!date && getDateFromTimestamp(date) === day);
  // The type filter is applied here to both sources, because useDay is not told which type is
  // chosen.
  return <DayAgenda day={day} activities={getFilteredActivity(shown, type)} loading={loading} onDay={select} />;
}

const styles = StyleSheet.create({
  line: {
    ...pageColumn,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingLeft: dimension.horizontalDefault,
    paddingRight: dimension.horizontalSmall,
  },
  filter: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall, minHeight: 48 },
  switch: { flexDirection: 'row' },
});
