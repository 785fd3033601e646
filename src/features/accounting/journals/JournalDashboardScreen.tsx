/*
 * Lists the journals page by page, narrowed by a search and a range of days, and leads on to a
 * single journal or to one of the two forms for a new one. `usePagedList` holds the question and
 * the rows; the search field, the date picker and the chip only change the question, and the
 * presenter turns it into a request. The screens opened from here get a callback in their route
 * parameters, through which they bring the list up to date after a change.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DocumentListActionsView } from '@/component/documentList/DocumentListActionsView';
import { TitleCloseChip } from '@/component/documentList/TitleCloseChip';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListSearchField } from '@/component/list/ListSearchField';
import { RecordList } from '@/component/list/RecordList';
import { OverlayDateRangePicker } from '@/component/picker/OverlayDateRangePicker';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { addButtonIconName, pageColumn } from '@/component/styles/baseStyles';
import { listStyles } from '@/component/styles/listStyles';
import { AppText } from '@/component/text/AppText';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { formatDateRange } from '@/core/format/dates';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { dimension } from '@/core/theme/ThemeConstants';
import { JournalEntryListEvents } from '../data/events';
import type { JournalEntry } from '../data/journals/JournalEntry';
import { JournalDashboardScreenPresenter } from './JournalDashboardScreenPresenter';
import { JournalEntryItemView } from './JournalEntryItemView';

export function JournalDashboardScreen({ navigation }: ScreenProps<'JournalDashboardScreen'>) {
  const close = useCloseScreen();
  const list = usePagedList(JournalDashboardScreenPresenter, { search: '' });
  const { range } = list.question;
  const [isDateRangePickerVisible, showDateRangePicker] = useState(false);
  const [isChoosing, setChoosing] = useState(false);
  // No rows within a chosen range does not count as empty. Otherwise the chip would vanish with
  // the rest of the controls, and the range could no longer be removed.
  const isEmpty = list.isEmpty && !range;
  const mayCreate = useRight(PERMISSIONS_BY_MODULE.JOURNAL_ENTRY.CREATE);
  // `as const` keeps the form names as literals, which lets `navigation.push` accept them as
  // routes.
  const kinds = [
    { name: strings('je_normal'), form: 'CreateJournalScreen' },
    { name: strings('je_fund_transfer'), form: 'CreateJournalFundTransferScreen' },
  ] as const;

  // Takes an item of the sheet and opens its form. The sheet is closed first, or it would still be
  // open on the way back from the form.
  const goToNewJE = ({ form }: (typeof kinds)[number]) => {
    JournalEntryListEvents.track('createJournalTCTapped');
    MixPanelManager.shared().trackWithInfo(MixPanelAnalyticsConstant.Startjournalentrycreation);
    MixPanelManager.shared().trackWithSessionTime(MixPanelAnalyticsConstant.Finishjournalentrycreation);
    setChoosing(false);
    // A new journal has no row yet, so the list is refreshed as a whole.
    navigation.push(form, { refreshDashboardCallback: list.refresh });
  };
  const back = () => {
    if (!isEmpty) JournalEntryListEvents.track('navBackButtonTapped');
    close();
  };
  const askForRange = () => {
    JournalEntryListEvents.track('dateRangeTCTapped');
    showDateRangePicker(true);
  };
  const takeRange = (from: Date, to: Date) => {
    // Hides the picker before the rows are asked for; it closes itself neither here nor on its
    // close button, as its visibility is this screen's state.
    showDateRangePicker(false);
    // Hands over the range alone. The search is a separate part of the question, and the presenter
    // joins the two.
    list.ask({ range: { from, to } });
  };
  const view = (journalEntryToDisplay: JournalEntry) => {
    JournalEntryListEvents.track('journalEntryTCTapped');
    // Matches by id and not by object, because an edited journal comes back as a new object.
    const refreshDashboardCallback = () => list.renew(({ id }) => id === journalEntryToDisplay.id);
    navigation.navigate('ViewJournalScreen', { journalEntryToDisplay, refreshDashboardCallback });
  };

  // While the list is empty, the search, the date range and the plus button give way to an
  // invitation to create the first journal, whose button opens the same sheet as the plus. With a
  // range on, `empty` stays undefined, so a range without matches is not mistaken for books
  // without journals.
  return (
    <ScreenFrame
      title={strings('journal_entries')}
      onBack={back}
      rightButtonIconName={!isEmpty && mayCreate ? addButtonIconName : undefined}
      onRightButtonClick={() => setChoosing(true)}
    >
      {!isEmpty && (
        <>
          <ListSearchField list={list} placeholder={strings('search_by_je_number')} aboveRows />
          <DocumentListActionsView rightActionTitle={strings('date_range')} rightAction={askForRange} />
          {range && (
            <View style={listStyles.sortTypeView}>
              <TitleCloseChip title={formatDateRange(range.from, range.to)} onClose={() => list.ask({ range: undefined })} />
            </View>
          )}
          <View style={styles.sides}>
            <AppText kind="label" tone="secondary">
              {strings('debit')}
            </AppText>
            <AppText kind="label" tone="secondary">
              {strings('credit')}
            </AppText>
          </View>
        </>
      )}
      <RecordList
        list={list}
        keyOf={({ jeCode }) => jeCode}
        row={(entry) => <JournalEntryItemView entry={entry} onPress={() => view(entry)} />}
        refreshable
        empty={
          isEmpty ? (
            <NoDataView
              mainMessage={strings('first JE')}
              paraMessage={strings('JEParaMessage')}
              buttonMessage={strings('createNewJEButton')}
              callbackNoDataAction={() => setChoosing(true)}
            />
          ) : undefined
        }
        testID="journalList"
      />
      <BottomActionView visibility={isChoosing} dataSource={kinds} onItemClicked={goToNewJE} onPickerClosed={() => setChoosing(false)} />
      <OverlayDateRangePicker isVisible={isDateRangePickerVisible} onSelect={takeRange} didTapOnClose={() => showDateRangePicker(false)} />
    </ScreenFrame>
  );
}

/**
 * Sets the two headings at the outer edges, over the debit lines on the left and the credit lines
 * on the right of each row.
 */
const styles = StyleSheet.create({
  sides: { ...pageColumn, flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: dimension.horizontalDefault, paddingVertical: 8 },
});
