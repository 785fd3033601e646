import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DocumentListActionsView } from '@/component/documentList/DocumentListActionsView';
import { TitleCloseChip } from '@/component/documentList/TitleCloseChip';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListSearchField } from '@/component/list/ListSearchField';
import { RecordList } from '@/component/list/RecordList';
import { searchFieldAbove } from '@/component/list/SearchableList';
import { OverlayDateRangePicker } from '@/component/picker/OverlayDateRangePicker';
import { AppText } from '@/component/text/AppText';
import { formatDateRange } from '@/core/format/dates';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { JournalEntryListEvents } from '../data/events';
import type { JournalEntry } from '../data/journals/JournalEntry';
import { JournalDashboardScreenPresenter } from './JournalDashboardScreenPresenter';
import { JournalEntryItemView } from './JournalEntryItemView';

export function JournalDashboardScreen({ navigation }: ScreenProps<'JournalDashboardScreen'>) {
  const close = useCloseScreen();
  const list = usePagedList(JournalDashboardScreenPresenter, { search: '' });
  const { range } = list.question;
  const [isDateRangePickerVisible, showDateRangePicker] = useState(false);

  const back = () => {
    JournalEntryListEvents.track('navBackButtonTapped');
    close();
  };
  const askForRange = () => {
    JournalEntryListEvents.track('dateRangeTCTapped');
    showDateRangePicker(true);
  };
  const takeRange = (from: Date, to: Date) => {
    showDateRangePicker(false);
    list.ask({ range: { from, to } });
  };
  const view = (journalEntryToDisplay: JournalEntry) => {
    JournalEntryListEvents.track('journalEntryTCTapped');
    navigation.navigate('ViewJournalScreen', { journalEntryToDisplay, refreshDashboardCallback: list.refresh });
  };

  return (
    <ScreenFrame title={strings('journal_entries')} onBack={back}>
      <ListSearchField list={list} placeholder={strings('search_by_je_number')} style={searchFieldAbove} />
      <DocumentListActionsView rightActionTitle={strings('date_range')} rightAction={askForRange} />
      {range && <TitleCloseChip title={formatDateRange(range.from, range.to)} style={styles.chip} onClose={() => list.ask({ range: undefined })} />}
      <View style={styles.sides}>
        <AppText kind="label" tone="secondary">
          {strings('debit')}
        </AppText>
        <AppText kind="label" tone="secondary">
          {strings('credit')}
        </AppText>
      </View>
      <RecordList
        list={list}
        keyOf={({ jeCode }) => jeCode}
        row={(entry) => <JournalEntryItemView entry={entry} onPress={() => view(entry)} />}
        refreshable
        testID="journalList"
      />
      <OverlayDateRangePicker isVisible={isDateRangePickerVisible} onSelect={takeRange} didTapOnClose={() => showDateRangePicker(false)} />
    </ScreenFrame>
  );
}

const { horizontalDefault } = ThemeConstants.dimension;

const styles = StyleSheet.create({
  chip: { marginHorizontal: horizontalDefault, marginTop: 8 },
  sides: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: horizontalDefault, paddingVertical: 8 },
});
