/*
 * Shows the figures of one document type for a chosen period, as a chart and three tiles, and
 * leads on to the list and the editor. The design supplies texts, events and routes, while the
 * presenter's store supplies segment, summary and points. Everything shown is worked out from
 * these on each render. List and editor both receive `callAPI`, through which they can have the
 * dashboard loaded again.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import { DocumentDashboardBarChart } from '@/component/chart/DocumentDashboardBarChart';
import { DocumentDashboardRecordView } from '@/component/dashboard/DocumentDashboardRecordView';
import { DocumentDashboardStatusView } from '@/component/dashboard/DocumentDashboardStatusView';
import { dashboardStyles } from '@/component/dashboard/dashboardStyles';
import { EmptyDashboardView } from '@/component/dashboard/EmptyDashboardView';
import { TryAgain } from '@/component/feedback/TryAgain';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { addButtonIconName } from '@/component/styles/baseStyles';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import type { DocumentType } from '@/core/constants/AppModules';
import { convertCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useRight } from '@/core/permissions/useRight';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { type AnalyticsEvent, salesEvent } from '../data/listDesigns';
import type { ListRoute, Segment } from '../data/listParams';
import { billOptions, CreateDocOptionComponent } from '../list/CreateDocOptionComponent';
import { DocumentDashboardPresenter } from './DocumentDashboardPresenter';
import type { DashboardDesign, TileDesign } from './dashboardDesigns';
import { figuresOf, getTotalCount, newestPlace } from './figures';

/**
 * The position is the segment: 0 for all time, 1 for three months, 2 for one month. The events
 * below must keep the same order.
 */
const tabLabels = ['all_time', 'last_three_month', 'last_one_month'] as const;
const tabEvents = [salesEvent('segmentAllTapped'), salesEvent('segment3MonthTapped'), salesEvent('segment1MonthTapped')];

/**
 * A tile or design without an event is simply not tracked.
 */
const track = (event?: AnalyticsEvent) => event && FirebaseAnalyticsUtil.trackActionEvent(...event);

/** How the documents of one type stand in a period. */
export function DocumentDashboardScreen({ design }: { design: DashboardDesign }) {
  const navigation = useNavigation<ScreenProps<ListRoute>['navigation']>();
  const close = useCloseScreen();
  const window = useWindowDimensions();
  // A first guess from the window, so the chart has a width before the card is measured;
  // `onLayout` then replaces it.
  const [chartWidth, setChartWidth] = useState(window.width - dimension.horizontalLarge);
  const [asksKind, askKind] = useState(false);
  // Opening uses the same call as a return from the list, so both follow the design's refresh
  // rule.
  const [presenter, work] = usePresenter({ create: () => new DocumentDashboardPresenter(design) }, {}, (opened) => opened.callAPI());
  const { segment, summary, chartData } = useStore(presenter.state);

  const { list, tiles } = design;
  // Before the first summary arrives, an empty object stands in and the tiles show zeros.
  const figures = figuresOf(design, summary ?? {}, segment);
  // Only a loaded summary for all time can make the dashboard empty. A month without documents
  // keeps its tabs, or the user couldn't switch back.
  const isEmpty = !!summary && segment === 0 && getTotalCount(design, figures) <= 0;

  const mayCreate = useRight(list.mayCreate);
  // Without the right to create, the buttons further down get an empty text and the header gets no
  // icon.
  const createText = mayCreate ? strings(design.createText) : '';

  const openEditor = (type: DocumentType) => {
    askKind(false);
    // Once the editor covers this screen it is no longer focused, so a second tap can't push
    // another editor.
    if (navigation.isFocused()) navigation.push('AddDocumentStack', { type, callBackCreateNew: presenter.callAPI });
  };
  // The event is sent before the question about the kind, so it counts even if the user then
  // dismisses the question.
  const create = () => {
    track(design.createEvent);
    if (list.asksKind) askKind(true);
    else openEditor(list.type);
  };
  // The list decides under which param name it expects the kind, hence the computed key. The
  // segment goes along so that the list can open on the same period.
  const openList = ({ kind, event }: TileDesign) => {
    track(event);
    navigation.navigate(design.listRoute, { segment, [list.kindParam]: kind, dashboardCallBack: presenter.callAPI });
  };

  // A missing bucket or amount counts as zero. With a count of 3, a total of 500 and 200 still
  // due, a tile with `sumsDue` shows 3 and 200, any other tile 3 and 500.
  const tileOf = (tile: TileDesign, statusIcon: string, statusColor: string) => ({
    ...{ tile, statusIcon, statusColor },
    statusId: tile.kind,
    statusLabel: strings(tile.label),
    statusCount: String(figures[tile.bucket]?.count ?? 0),
    statusValue: convertCurrency(figures[tile.bucket]?.[tile.sumsDue ? 'dueAmount' : 'totalAmount'] ?? 0),
  });
  // Icon and colour belong to the position, so the order of the design's tiles matters: the first
  // gets the clock, the second the check mark and the third the calendar.
  const rowItemUIDataList = [
    tileOf(tiles[0], 'clock', colors.orange),
    tileOf(tiles[1], 'check-circle', colors.green),
    tileOf(tiles[2], 'calendar', colors.invoiceRed),
  ];

  // A failed load replaces only the chart card with the offer to try again; tabs and tiles stay
  // usable. The chart is a quarter of the window high but not lower than `chartHeight`, and it
  // shows as loading only while it has no points. On an empty dashboard the create button moves
  // from the tiles to the card.
  return (
    <ScreenFrame
      title={strings(design.title)}
      onBack={() => {
        // Tracked before closing, while the screen is still there.
        track(salesEvent('navBackButtonTapped'));
        close();
      }}
      rightButtonIconName={mayCreate ? addButtonIconName : undefined}
      onRightButtonClick={create}
      // Without figures the tiles show zeros and still lead to the list.
      loading={work.loading}
    >
      <ScrollView contentContainerStyle={dashboardStyles.page}>
        {!isEmpty && (
          <Segments
            labels={tabLabels.map((label) => strings(label))}
            selectedIndex={segment}
            onSelect={(index) => {
              // The index serves both as the place of the event and as the segment to load.
              track(tabEvents[index]);
              presenter.onTabChanged(index as Segment);
            }}
          />
        )}
        {work.retry ? (
          <TryAgain message={strings('not_loaded')} onPress={work.retry} />
        ) : (
          <View style={[dashboardStyles.card, styles.chart]} onLayout={({ nativeEvent: { layout } }) => layout.width && setChartWidth(layout.width)}>
            {isEmpty ? (
              <EmptyDashboardView imagePath={design.picture} buttonName={createText} onCreateNewClick={create} />
            ) : (
              <>
                <DocumentDashboardStatusView uiData={{ statusTotalUIList: [{ label: strings(design.chartLabel) }] }} />
                <DocumentDashboardBarChart
                  dataSource={chartData}
                  isLoading={!chartData && (work.loading || work.refreshing)}
                  isScrollable={segment !== 1}
                  newest={newestPlace(segment)}
                  width={chartWidth}
                  height={Math.max(window.height / 4, dimension.chartHeight)}
                  color={colors.white}
                />
              </>
            )}
          </View>
        )}
        <DocumentDashboardRecordView
          uiData={{ rowItemUIDataList }}
          // Also of an empty dashboard: they are the only road to the list, and so to drafts and to the orders of earlier years.
          onRecordItemClick={({ tile }) => openList(tile)}
          buttonName={isEmpty ? '' : createText}
          onCreateNewClick={create}
        />
      </ScrollView>
      <CreateDocOptionComponent visibility={asksKind} onDismiss={() => askKind(false)} onSelectOption={(option) => openEditor(billOptions[option])} />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({ chart: { backgroundColor: colors.orange } });
