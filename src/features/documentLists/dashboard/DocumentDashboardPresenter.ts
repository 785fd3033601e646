/*
 * Holds the chosen period, the summary and the chart points of a document dashboard. The screen
 * calls `callAPI` on opening and after a return, and `onTabChanged` on a new tab; both prepare the
 * state and then load through `getSummary`. Its result goes into the store the screen draws from.
 */
import type { ChartPoint } from '@/component/chart/DocumentDashboardBarChart';
import { SegmentType } from '@/core/constants/AppModules';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import type { DocumentSummary } from '@/features/documents/data/DocumentSummary';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import type { Segment } from '../data/listParams';
import type { DashboardDesign } from './dashboardDesigns';
import { chartOf } from './figures';

interface DashboardState {
  segment: Segment;
  summary?: DocumentSummary;
  /** Absent while the chart waits, and when it has waited in vain. */
  chartData?: ChartPoint[];
}

export class DocumentDashboardPresenter extends Presenter {
  readonly state = new Store<DashboardState>({ segment: 0 });

  constructor(private readonly design: DashboardDesign) {
    super({});
  }

  onTabChanged(segment: Segment) {
    // The old points go at once, because they belong to another period. The summary stays, so the
    // tiles keep figures while loading.
    this.state.set({ segment, chartData: undefined });
    this.getSummary('first');
  }

  /** After a return from the list or the editor. */
  readonly callAPI = () => {
    const { refreshShows } = this.design;
    if (refreshShows === 'chart') this.state.set({ chartData: undefined });
    this.getSummary(refreshShows === 'screen' ? 'always' : 'first');
  };

  private getSummary(loader: 'first' | 'always') {
    const { segment } = this.state.get();
    const repository = getAddDocumentRepository(this.design.list.type);
    // Segment 2 is asked by day, 0 and 1 by month. If `chartOf` yields nothing, the points already
    // in the state remain.
    this.load<DocumentSummary>(
      (showCached) => repository.getIntervalSummary(segment === 2 ? SegmentType.DAY : SegmentType.MONTH, null, showCached),
      (summary) => this.state.set({ summary, chartData: chartOf(this.design, summary, segment) ?? this.state.get().chartData }),
      { key: 'summary', loader, catchesUp: true },
    );
  }
}
