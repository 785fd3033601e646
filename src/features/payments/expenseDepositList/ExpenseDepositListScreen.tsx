/*
 * Shows the expenses or the deposits in pages, with filters by kind and by days, and leads to the
 * details or to a new record. The route's name picks a design, and the design supplies the side,
 * texts, events and target screen. What is listed depends on the question held by usePagedList: a
 * choice in a sheet goes through list.ask, which changes part of it. Screens opened from here get
 * reload as a callback, so that they can have the list refreshed. One state, choosing, says which
 * sheet is open.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { DocumentListActionsView } from '@/component/documentList/DocumentListActionsView';
import { DocumentListItem } from '@/component/documentList/DocumentListItem';
import type { DocumentRow } from '@/component/documentList/DocumentRow';
import { TitleCloseChip } from '@/component/documentList/TitleCloseChip';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { OverlayDateRangePicker } from '@/component/picker/OverlayDateRangePicker';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { addButtonIconName } from '@/component/styles/baseStyles';
import { listStyles } from '@/component/styles/listStyles';
import { formatDateRange } from '@/core/format/dates';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useRight } from '@/core/permissions/useRight';
import { may, trackTap } from '../data/expenseDeposits';
import { ExpenseListType } from '../data/listTypes';
import { createQuery, ExpenseDepositListPresenter } from './ExpenseDepositListPresenter';
import { type DateRange, defaultRange, type ListRoute, listDesigns } from './listDesigns';

/** The expenses or the deposits of a range of days, as the route's name says. */
export function ExpenseDepositListScreen({ navigation, route }: ScreenProps<ListRoute>) {
  const { side, texts, events, details, recallsChip } = listDesigns[route.name];
  const close = useCloseScreen();
  // One value for three sheets, so two can't be open at once; undefined closes them all. The kinds
  // are chosen in the same sheet for two purposes, to filter with type and to create with newType.
  const [choosing, choose] = useState<'type' | 'newType' | 'range'>();
  // Whether the chip is drawn is kept apart from the range, since the default range applies with
  // the chip and without it.
  const [hasChip, showChip] = useState(true);
  const list = usePagedList(
    { create: (view: object) => new ExpenseDepositListPresenter(view, side) },
    { search: '', docType: ExpenseListType.ALL, range: defaultRange() },
  );
  const { question, reload } = list;

  // The ids serve twice: as docType when the list is filtered and as documentType when a record is
  // created.
  const kinds: { id: string; name: string }[] = [
    { id: side.kinds.direct, name: strings(texts.direct) },
    { id: side.kinds.advance, name: strings(texts.advance) },
  ];
  // The mark comes from the question itself, so the title of the left action names the kind that
  // is being asked for.
  const filters = [{ id: ExpenseListType.ALL, name: strings('All') }, ...kinds].map((kind) => ({ ...kind, isSelected: kind.id === question.docType }));

  const mayCreate = useRight(() => may(side, 'create'));

  const leave = () => {
    trackTap('navBackButtonTapped');
    close();
  };
  // Going back by other means than the title bar's button runs the same leave, so it is tracked in
  // the same way.
  useOwnBack(true, leave);
  const goToNew = () => {
    trackTap(events.create);
    choose('newType');
  };
  // Answers both uses of the sheet. choose(undefined) doesn't affect the test of choosing below,
  // because that constant keeps the value of this render until the next one.
  const takeKind = (id: string) => {
    choose(undefined);
    // In the list of deposits a choice of kind shows the date chip again, also when the choice
    // starts a new record.
    if (recallsChip) showChip(true);
    if (choosing === 'type') list.ask({ docType: id });
    else navigation.push('AddExpenseDepositStack', { type: side.type, documentType: id, callBackCreateNew: reload });
  };
  // Closing the chip calls this without a range: the chip goes and the question returns to the
  // default days. With a picked range the chip appears and shows it. Dismissing the picker doesn't
  // come here, so the question stays as it was.
  const takeRange = (range?: DateRange) => {
    choose(undefined);
    showChip(!!range);
    list.ask({ range: range ?? defaultRange() });
  };
  const onDocumentItemClick = ({ code }: DocumentRow) => {
    // The second of two quick taps comes when the details are already open.
    if (!code || !navigation.isFocused()) return;
    trackTap(events.row);
    // The details get reload, so that a change made there can bring the list up to date.
    navigation.push(details, { documentCode: code, listCallBack: reload });
  };

  // Only an answer for all days could tell that there are no records at all.
  const invitation = !createQuery(question.range) && list.answer?.totalElements === 0 && (
    <NoDataView
      mainMessage={strings(texts.first)}
      paraMessage={strings(texts.invitation)}
      buttonMessage={strings(texts.create)}
      callbackNoDataAction={goToNew}
    />
  );

  return (
    <ScreenFrame
      title={strings(texts.title)}
      onBack={leave}
      rightButtonIconName={mayCreate ? addButtonIconName : undefined}
      onRightButtonClick={goToNew}
      searchOf={list}
      work={list.work}
    >
      <DocumentListActionsView
        leftActionTitle={filters.find(({ isSelected }) => isSelected)?.name}
        leftAction={() => choose('type')}
        rightActionTitle={strings('date_range')}
        rightAction={() => choose('range')}
      >
        {hasChip && (
          <View style={listStyles.sortTypeView}>
            <TitleCloseChip title={formatDateRange(...question.range)} onClose={() => takeRange()} />
          </View>
        )}
        <DocumentListItem list={list} documents={list.rows} clickListener={{ onDocumentItemClick }} cashType empty={invitation || undefined} />
      </DocumentListActionsView>
      <OverlayDateRangePicker isVisible={choosing === 'range'} onSelect={(from, to) => takeRange([from, to])} didTapOnClose={() => choose(undefined)} />
      <BottomActionView
        visibility={choosing === 'type' || choosing === 'newType'}
        title={strings('actions')}
        dataSource={choosing === 'type' ? filters : kinds}
        onItemClicked={({ id }) => takeKind(id)}
        onPickerClosed={() => choose(undefined)}
      />
    </ScreenFrame>
  );
}
