/*
 * Reads one deal with its pipeline and activities, and moves, closes or deletes it. loadDealData
 * has to come first, since it sets the id the later reads and the deletion use. dealData is the
 * deal as the server last gave or accepted it, and comparing, closing and taking back a move rest
 * on it. Before a move, a closing or a deletion the deal is read again, and the request goes out
 * only if it still stands as shown. On leaving, the view is told whether the list needs a new
 * read.
 */
import { type BaseException, getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { conflict } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { isInternetAvailable } from '@/core/network/requests';
import { answered, failed, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { CRMRepository } from '../data/CRMRepository';
import type { CrmContact } from '../data/CrmContact';
import { DealStatus } from '../data/common';
import { readOpenDeal } from '../data/readOpenDeal';
import type { Activity, Deal, Pipeline, Rows, Stage } from '../data/records';

interface DealDetailsView {
  setDealData(deal: Deal): void;
  setPipeline(pipeline: Pipeline): void;
  setActivityData(activities: Activity[]): void;
  filterDealPipeline(stages: Stage[]): void;
  showContactData(contact: CrmContact, onChanged: () => void): void;
  close(changed: boolean): void;
  showApiError(error: BaseException, onOk?: () => void): void;
}

/**
 * Keyed by the status that is sent. closingStatus is compared with won_lost_status to find the
 * stage a closed deal goes to, and stageMissing is the message for a pipeline without one.
 */
const outcomes = {
  [DealStatus.WON]: { closingStatus: 'won', stageMissing: 'no_won_stage' },
  [DealStatus.LOST]: { closingStatus: 'lost', stageMissing: 'no_lost_stage' },
} as const;

/**
 * What a decision about the deal rests on. A new name, owner or closing date isn't among these, so
 * it doesn't hold a change back.
 */
const decisiveIn = ({ pipeline_id, stage, amount, currency_code }: Partial<Deal>) => [pipeline_id, stage?.id, amount, currency_code];

export class DealDetailsPresenter extends Presenter<DealDetailsView> {
  /** Something has changed that the list of deals shows. */
  private refreshRequiredAtLastScreen = false;
  private readonly crmRepo = new CRMRepository();
  private dealId = 0;
  private dealData?: Deal;

  private readonly staying = { onError: (error: BaseException) => this.view.showApiError(error) };
  /**
   * Passes leave on to the message, for reads without which the screen isn't kept open.
   */
  private readonly closing = { onError: (error: BaseException) => this.view.showApiError(error, () => this.leave()) };

  loadDealData(id: number) {
    this.dealId = id;
    this.fetchDeals();
    this.fetchActivity();
  }

  leave() {
    this.view.close(this.refreshRequiredAtLastScreen);
  }

  /**
   * The mark is set before the read, so leaving reports the change even if the read fails or is
   * still under way.
   */
  refreshDealData() {
    this.refreshRequiredAtLastScreen = true;
    this.fetchDeals();
  }

  refreshActivity() {
    this.refreshRequiredAtLastScreen = true;
    this.fetchActivity();
  }

  /**
   * The stages are read anew for each choice, and handing them to the view is what opens the
   * picker.
   */
  changeDealPipeLineStage() {
    return this.send(() => this.stages(), this.view.filterDealPipeline, this.staying);
  }

  /** The stage shows at once, and is taken back when the server doesn't take it. */
  async updateDealPipelineStage(stage: Stage) {
    // Held for the whole move, since a refresh may put another deal into this.dealData while the
    // requests run.
    const deal = this.dealData;
    if (!deal) return;
    const moved = { ...deal, stage: { id: stage.id, name: stage.name } };
    const move = async () => {
      // Only the view gets the moved deal here. dealData keeps the old stage until the server has
      // accepted, so there is something to go back to. Offline nothing is shown ahead.
      if (isInternetAvailable()) this.view.setDealData(moved);
      const open = await this.confirmOpen();
      if (!open.success) return open;
      return this.crmRepo.updatePipelineWithData({ ids: [deal.id], stage_id: stage.id, pipeline_id: deal.pipeline_id });
    };
    const then = () => {
      this.changed(moved);
      // The server decides on the outcome.
      if (stage.won_lost_status === 'won' || stage.won_lost_status === 'lost') this.fetchDeals();
    };
    // A conflict may have brought a newer deal into dealData in the meantime, so that one is shown
    // rather than the deal from the start of the move.
    if (!(await this.send(move, then, this.staying))) this.view.setDealData(this.dealData ?? deal);
  }

  /**
   * Works in two steps: whileOpen confirms the deal and reads its stages, then closeIn picks the
   * target and sends the closing. With stages marked null, "won" and "lost", DealStatus.LOST takes
   * the third. If several carry the mark, the first in the list is taken.
   */
  updateDealStatus(reason: string | undefined, status: keyof typeof outcomes) {
    const deal = this.dealData;
    if (!deal) return;
    const { closingStatus, stageMissing } = outcomes[status];
    const closeIn = async (stages: Stage[]) => {
      const stage = stages.find(({ won_lost_status }) => won_lost_status === closingStatus);
      // Ends here without a request, so the deal stays open.
      if (!stage) return showMessage(strings(stageMissing));
      const result = await this.crmRepo.updateDealWithData({ ids: [deal.id], status, pipeline_id: deal.pipeline_id, stage_id: stage.id, reason });
      // Unlike a move, a closing is shown only after the server has accepted it.
      if (result.success) this.changed({ ...deal, status, stage: { id: stage.id, name: stage.name } });
      return result;
    };
    const whileOpen = async () => {
      const open = await this.confirmOpen();
      return open.success ? this.stages() : open;
    };
    // Without a network the message leads out of the screen. After other errors the user stays and
    // can try again.
    return this.send(whileOpen, closeIn, { onError: (error) => (error.code === NETWORK_NOT_AVAILABLE ? this.closing : this.staying).onError(error) });
  }

  deleteDeal() {
    return this.send(
      async () => {
        // A failed check is returned as the result, so the deletion isn't sent and the error is
        // shown in its place.
        const open = await this.confirmOpen();
        return open.success ? this.crmRepo.deleteDeal(this.dealId) : open;
      },
      () => this.view.close(true),
      this.staying,
    );
  }

  /**
   * The contact's screen gets a callback that reads the deal again, because the deal carries
   * contact details of its own.
   */
  onContactClick(id: number) {
    return this.send(
      () => this.crmRepo.getContactByContactIdNew(id),
      (contact) => this.view.showContactData(contact, () => this.refreshDealData()),
      this.closing,
    );
  }

  /** What a colleague has won, lost, moved or valued otherwise is shown so, and left as it is: the user decided by what stood there before. */
  private async confirmOpen() {
    const open = await readOpenDeal(this.dealId);
    // With no deal on one of the two sides there is nothing to compare, and the answer passes on
    // as it is, errors included. Shown as pipeline 4, stage 11, 500 EUR and read as pipeline 4,
    // stage 12, 500 EUR, the deal differs in its stage, and the result is a conflict.
    const isAsShown = !open.data || !this.dealData || isSameInput(decisiveIn(open.data), decisiveIn(this.dealData));
    const confirmed = isAsShown ? open : conflict(strings('decision_outdated'), strings('changed_meanwhile'));
    // Brings the current deal onto the screen, so that the next decision is made by what stands
    // there now.
    if (confirmed.error?.code === 409) this.refreshDealData();
    return confirmed;
  }

  /**
   * For changes the server has accepted: from here on the given deal is the one later checks
   * compare with.
   */
  private changed(deal: Deal) {
    this.refreshRequiredAtLastScreen = true;
    this.dealData = deal;
    this.view.setDealData(deal);
  }

  private fetchDeals() {
    const read = async (): Promise<Result<Deal>> => {
      const result = await this.crmRepo.getDealById(this.dealId);
      if (!result.success) return result;
      // An answer without an id counts as a deal that wasn't found, so show can rely on having
      // one.
      return result.data?.id ? answered(result.data as Deal) : failed(getFallbackErrorMessageByCode(404));
    };
    const show = (deal: Deal) => {
      this.dealData = deal;
      this.view.setDealData(deal);
      const id = deal.pipeline_id;
      // Has to wait for the deal, which names its pipeline. A deal without one loads nothing, and
      // the view keeps the pipeline it had.
      if (id) this.load(() => this.crmRepo.getPipelineById(id), this.view.setPipeline, { key: 'pipeline', loader: 'never', ...this.closing });
    };
    this.load(read, show, { key: 'deal', ...this.closing, catchesUp: true });
  }

  private fetchActivity() {
    // A missing list becomes an empty one, since undefined means "not loaded yet" to the screen.
    const show = ({ data }: Rows<Activity>) => this.view.setActivityData(data ?? []);
    this.load(() => this.crmRepo.getDealActivity(this.dealId), show, { key: 'activities', loader: 'never', onError: 'silent', catchesUp: true });
  }

  /** Those of the deal's pipeline as they are now: in one that was removed meanwhile the deal would stand on no board. */
  private async stages(): Promise<Result<Stage[]>> {
    const id = this.dealData?.pipeline_id;
    // Answers with no stages instead of failing: the picker then has no rows, and a closing ends
    // with its message about the missing stage.
    if (!id) return answered([]);
    const result = await this.crmRepo.getPipelineById(id);
    if (!result.success) return result;
    // The view gets the fresh pipeline too, so its name on the screen matches the stages on offer.
    this.view.setPipeline(result.data);
    return answered(result.data.stages ?? []);
  }
}
