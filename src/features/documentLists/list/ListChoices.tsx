import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { DocumentListActionsView } from '@/component/documentList/DocumentListActionsView';
import { SortModalComponent, sortName } from '@/component/documentList/SortModalComponent';
import { TitleCloseChip } from '@/component/documentList/TitleCloseChip';
import { OverlayDateRangePicker } from '@/component/picker/OverlayDateRangePicker';
import { listStyles } from '@/component/styles/listStyles';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { SortState } from '@/core/constants/AppModules';
import { notEmpty } from '@/core/format/collections';
import { formatDateRange } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { DocumentType } from '@/features/documents/data/DocumentDesign';
import { salesEvent } from '../data/listDesigns';
import type { ListQuestion } from '../data/listQuestion';
import type { DayRange } from '../data/periods';
import { DocumentFilterView } from '../filter/DocumentFilterView';

interface ListChoicesProps {
  type: DocumentType;
  question: ListQuestion;
  ask(patch: Partial<ListQuestion>): void;
}

const { SORT_AMOUNT_LARGEST, SORT_AMOUNT_SMALLEST, SORT_DATE_LATEST, SORT_DATE_OLDEST } = SortState;

/** How long the calendar shows the range before it closes. */
const rangeShown = 200;

/** Sort, filter and date range: the bar, what it opens, and the chips of what was chosen. */
export function ListChoices({ type, question: { sort, range, filter }, ask }: ListChoicesProps) {
  const [open, show] = useState<'sort' | 'filter' | 'dates'>();
  const [marked, mark] = useState<DayRange>();
  const hide = () => show(undefined);

  useEffect(() => {
    if (!marked) return;
    const timer = setTimeout(() => {
      show(undefined);
      ask({ range: marked });
    }, rangeShown);
    return () => clearTimeout(timer);
  }, [marked, ask]);

  return (
    <>
      <DocumentListActionsView
        leftActionTitle={strings('sort')}
        leftAction={() => {
          FirebaseAnalyticsUtil.trackActionEvent(...salesEvent('sortByAmountTCTapped'));
          show('sort');
        }}
        centerActionTitle={strings('filter')}
        centerAction={() => show('filter')}
        isCenterActionActive={notEmpty(filter)}
        rightActionTitle={strings('date_range')}
        rightAction={() => {
          FirebaseAnalyticsUtil.trackActionEvent(...salesEvent('dateRangeTCTapped'));
          show('dates');
        }}
      />
      {(range || sort != null) && (
        <View style={listStyles.sortTypeView}>
          {range && <TitleCloseChip title={formatDateRange(...range)} onClose={() => ask({ range: undefined })} />}
          {sort != null && <TitleCloseChip title={sortName(sort)} onClose={() => ask({ sort: null })} />}
        </View>
      )}
      <SortModalComponent
        visibility={open === 'sort'}
        sortByAmount={sortName(sort === SORT_AMOUNT_SMALLEST ? sort : SORT_AMOUNT_LARGEST)}
        sortByDate={sortName(sort === SORT_DATE_LATEST ? sort : SORT_DATE_OLDEST)}
        onSelectSort={(chosen) => ask({ sort: chosen })}
        onDismiss={hide}
      />
      <DocumentFilterView
        visible={open === 'filter'}
        type={type}
        filterData={filter}
        onDismiss={hide}
        onFilterAction={(chosen) => {
          hide();
          ask({ filter: chosen });
        }}
      />
      <OverlayDateRangePicker isVisible={open === 'dates'} onSelect={(start, end) => mark([start, end])} didTapOnClose={hide} />
    </>
  );
}
