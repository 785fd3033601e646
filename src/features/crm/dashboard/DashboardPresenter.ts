/*
 * Loads what the dashboard shows and passes each result to the view as it arrives. The three loads
 * run independently, so one that is slow or fails doesn't hold back the others' results.
 */
import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { CampaignRepository } from '../data/CampaignRepository';
import { CRMRepository } from '../data/CRMRepository';
import type { Activity, Campaign, CrmPage, DashboardCounts, Rows } from '../data/records';

export interface CampaignCounts {
  publishedCount: number;
  scheduledCount: number;
}

interface DashboardView {
  showCounts(counts: DashboardCounts): void;
  showCampaigns(counts: CampaignCounts): void;
  showActivities(activities: Activity[]): void;
}

export class DashboardPresenter extends Presenter<DashboardView> {
  private readonly repository = new CRMRepository();
  private readonly campaigns = new CampaignRepository();

  loadAll() {
    this.loadDashboardData();
    this.loadUpcomingActivity();
  }

  loadDashboardData() {
    // The view's method is passed on bare, without its object, so it must not rely on `this`; a
    // state setter meets that.
    this.load((showCached) => this.repository.getDashBoardData(showCached), this.view.showCounts, { loader: 'never', catchesUp: true });
    const showCampaigns = ({ data }: CrmPage<Campaign>) => {
      // Counted here from the returned rows: two 'PUBLISH' and one of another status give 2
      // published and 0 scheduled. Missing data gives zeros.
      const count = (status: string) => (data ?? []).filter(({ publish_status }) => publish_status === status).length;
      this.view.showCampaigns({ publishedCount: count('PUBLISH'), scheduledCount: count('PUBLISH_SCHEDULE') });
    };
    this.load(() => this.campaigns.getDashboardCount(1000, 0), showCampaigns, { key: 'campaigns', loader: 'never', catchesUp: true });
  }

  /** The one load that `work.loading` tells of. */
  loadUpcomingActivity() {
    // The view gets an array even when the answer has no data.
    const show = ({ data }: Rows<Activity>) => this.view.showActivities(data ?? []);
    this.load((showCached) => this.repository.getUpcomingActivity(showCached), show, { key: 'activities', onError: displayError, catchesUp: true });
  }
}
