/*
 * Shows the job cards as a board on a roomy tablet and as a list of rows everywhere else. Both
 * draw the same rows from one paged list, whose presenter also opens cards and changes their
 * status. Searching and scanning an order number ask the list a new question, while scanning a
 * card number leaves the question alone and goes to the presenter.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListSearchField } from '@/component/list/ListSearchField';
import { RecordList } from '@/component/list/RecordList';
import { pageColumn } from '@/component/styles/baseStyles';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { allowEditJobCard } from '../data/access';
import { JobCardsListItem } from './JobCardsListItem';
import { JobCardsPresenter } from './JobCardsPresenter';
import { TabletKanbanView } from './TabletKanbanView';

/** The width of the smallest tablet. Beside another app the five columns would be too narrow to read. */
const boardFrom = 600;

export function JobCardListScreen({ navigation }: ScreenProps<'JobCardListScreen'>) {
  // The presenter gathers the params for the editor, and the screen only pushes the route.
  const list = usePagedList(JobCardsPresenter, { search: '' }, { openEditor: (params) => navigation.push('JobCardEditScreen', params) });
  const { presenter, rows, waiting } = list;
  const mayEdit = allowEditJobCard();
  // Measures the window, not the device, so a tablet changes between board and list as its window
  // is resized.
  const hasRoom = useWindowDimensions().width >= boardFrom;
  // With no rows even a tablet gets the RecordList, which takes the whole list object and not just
  // rows.
  const showsBoard = device.tablet && hasRoom && rows.length > 0;
  const open = useSingleTap(presenter.openJobCard);
  // The scanned text becomes the search, just as if it had been typed.
  const scanOrder = useSingleTap(() =>
    navigation.push('JobCardScannerScreen', { type: 'customer_order_number', onBarcodeRead: (search) => list.ask({ search }) }),
  );
  // Without the right to edit, neither scan button is drawn.
  const scanCard = useSingleTap(() => navigation.push('JobCardScannerScreen', { type: 'job_card_number', onBarcodeRead: presenter.openScanned }));

  // The board gets only rows and can't tell that a new question is under way, so the frame shows
  // it. The search field waits until the first loading is over.
  return (
    <ScreenFrame title={strings('title_job_card')} work={list.work} loading={showsBoard && waiting === 'question'}>
      {waiting !== 'first' && (
        <View>
          <ListSearchField list={list} placeholder={strings('type_here')} aboveRows testID="mrpSearchItemBar" />
          {mayEdit && (
            <View style={styles.scans}>
              <WideButton outlined icon="qr-code-scanner" text={strings('jc_order_number')} onPress={scanOrder} style={styles.scan} />
              <WideButton outlined icon="qr-code-scanner" text={strings('jc_card_number')} onPress={scanCard} style={styles.scan} />
            </View>
          )}
        </View>
      )}
      {showsBoard ? (
        <TabletKanbanView jobList={rows} editable={mayEdit} clickListener={open} onChangeStatus={presenter.changeStatus} />
      ) : (
        <RecordList
          list={list}
          keyOf={({ id }) => id}
          row={(card) => <JobCardsListItem card={card} onOpen={open} />}
          initialNumToRender={6}
          maxToRenderPerBatch={4}
          onEndReachedThreshold={0.1}
          refreshable
        />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  scans: {
    ...pageColumn,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: dimension.horizontalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    paddingBottom: dimension.verticalSmall,
  },
  scan: { flexGrow: 1, flexBasis: 150, paddingHorizontal: dimension.horizontalExtraSmall },
});
