import { outdated } from '@/core/errors/conflicts';
import { showAlertDialog, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { allowEditJobCard } from '../data/access';
import { dependentDataOf, isCyclicDependency, isSingularCyclicDependency, predecessorIn } from '../data/dependencies';
import { MRPRepository } from '../data/MRPRepository';
import { type JobCard, type JobCardsStatus, sameId } from '../data/records';
import { designOf, isClosed } from '../data/statuses';
import { hasSameOperator, tellOfChange } from '../data/tellOfChange';
import type { JobCardEditParams } from '../routes';
import { type Clock, elapsedMinutes, secondsOf } from './counters';
import { buildUpdatedJobCard, changedOn, changesOperator, type JobCardValues, validateJobCard, valuesOf } from './jobCardValues';

export interface JobCardEditView {
  /** Sets what the user hasn't touched. */
  fill(values: JobCardValues): void;
  change(values: Partial<JobCardValues>): void;
  offerStatuses(): void;
  close(): void;
}

interface Held {
  card: JobCard;
  /** All cards of the work order, once they have arrived. */
  cards?: JobCard[];
  clock: Clock;
  /** The status that is on its way to the server. */
  sentStatus?: JobCardsStatus;
}

const tell = (message: string, title = strings('alert'), then?: () => void) => showSingleActionAlertDialog(title, message, strings('ok'), then);
const confirm = (message: string, yes: () => void, no?: () => void) => showAlertDialog(strings('confirm'), message, strings('yes'), strings('no'), yes, no);

export class JobCardEditPresenter extends Presenter<JobCardEditView> {
  readonly held: Store<Held>;
  private readonly repository = new MRPRepository();
  /** What went out without an answer. */
  private lost?: { status?: JobCardsStatus; values: JobCardValues };

  constructor(
    view: JobCardEditView,
    private readonly params: JobCardEditParams,
  ) {
    super(view);
    this.held = new Store<Held>({ card: params.jobCard, clock: { since: Date.now() } });
  }

  loadWorkOrderJobCards() {
    this.load(
      () => this.getCards(),
      (cards) => this.takeCards(cards),
      { key: 'cards', loader: 'never' },
    );
  }

  /** If the status may not be chosen, the user is told why. */
  openStatusChooser() {
    if (this.isBusy) return;
    if (allowEditJobCard()) this.afterPredecessor(this.view.offerStatuses);
    else tell(strings('no_edit_job_card_access'));
  }

  chooseStatus(status: JobCardsStatus, values: JobCardValues) {
    if (status === 'COMPLETED') this.completeJobCard(values);
    else this.applyStatusChange(values, status);
  }

  startOrCompleteJobCard(values: JobCardValues) {
    const next = designOf(this.card.status).main?.leadsTo;
    if (next && !this.isBusy) this.afterPredecessor(() => this.chooseStatus(next, values));
  }

  choosePredecessor({ id, jobCardCode }: JobCard) {
    const { card, cards = [] } = this.held.get();
    const isCyclic = isCyclicDependency(card, cards, { oprId: id }) || isSingularCyclicDependency(card, cards);
    this.view.change({ predecessor: isCyclic ? undefined : jobCardCode });
    if (isCyclic) tell(strings('jc_cyclic_dep_msg'), strings('jc_cyclic_dependency_found'));
  }

  /** Without a status it saves what was chosen and typed. */
  applyStatusChange(values: JobCardValues, status?: JobCardsStatus) {
    if (this.isBusy || !this.isValid(values)) return;
    if (changesOperator(this.card, values)) {
      const question = strings('msg_job_card_operator_changes', { oprName: values.operator?.operatorName ?? '' });
      confirm(question, () => this.saveJobCards(values, status, strings('msg_assign_operator_success')));
    } else if (status) this.changeJobCardStatus(values, status);
    else this.saveJobCards(values);
  }

  private get card() {
    return this.held.get().card;
  }

  private get isBusy() {
    const { refreshing, sending } = this.work.get();
    return refreshing || sending;
  }

  private completeJobCard(values: JobCardValues) {
    if (!this.isValid(values)) return;
    // The server keeps the rates to itself, and the work would be booked as free.
    if (!this.params.operationList.length) return tell(strings('no_access_add_contact'));
    const { clock } = this.held.get();
    const pausedAt = Date.now();
    const minutes = elapsedMinutes(secondsOf(this.card, clock, pausedAt).inProgress);
    if (minutes <= 0 || toAmount(values.actualTime) > 0) return this.changeJobCardStatus(values, 'COMPLETED');

    const actualTime = String(minutes);
    const resume = () => this.held.set({ clock: { since: clock.since + Date.now() - pausedAt } });
    const complete = () => {
      resume();
      this.applyStatusChange({ ...values, actualTime }, 'COMPLETED');
    };
    this.view.change({ actualTime });
    this.held.set({ clock: { ...clock, pausedAt } });
    confirm(strings('msg_confirm_cal_actual_time', { actualTime }), complete, resume);
  }

  private changeJobCardStatus(values: JobCardValues, status: JobCardsStatus) {
    if (status === 'COMPLETED') return values.actualTime.trim() ? this.saveJobCards(values, status) : tell(strings('warn_missing_actual_time'));
    const update = ({ dependentOprData: _dependentData, ...card }: JobCard) => this.repository.updateJobCard(card.id, { ...card, status });
    this.sendNewest({ status, values }, update, (saved) => this.takeCard(saved));
  }

  /** Only this card: a colleague may be finishing another one of the work order. */
  private saveJobCards(values: JobCardValues, status?: JobCardsStatus, notice?: string) {
    const shown = this.card;
    const save = async (card: JobCard) => {
      const changed = buildUpdatedJobCard(card, changedOn(card, shown, values, this.params), this.params, status);
      const result = await this.repository.updateBulkJobCards([changed]);
      return result.success ? answered(changed) : result;
    };
    this.sendNewest({ status, values }, save, () => (notice ? tell(notice, strings('alert'), this.view.close) : this.view.close()));
  }

  /**
   * Reads the card right before, or a colleague's work on it would be undone. If the colleague has changed the status
   * that the user saw, or the operator to whom the work would be booked, nothing is sent; a save without a new status only
   * minds a card that was closed. Nor is the same sent again that has arrived before, though its answer was lost.
   */
  private sendNewest(
    change: { status?: JobCardsStatus; values: JobCardValues },
    request: (card: JobCard) => Promise<Result<JobCard>>,
    then: (saved: JobCard) => void,
  ) {
    const { status, values } = change;
    const seen = this.card;
    const isReassigned = (card: JobCard) => !changesOperator(seen, values) && !hasSameOperator(card, seen);
    const save = async (): Promise<Result<JobCard>> => {
      const cards = noneIfRefused(await this.getCards(), []);
      if (!cards.success) return cards;
      const card = this.ownIn(cards.data);
      const isOutdated = status ? card.status !== seen.status || isReassigned(card) : isClosed(card.status);
      if (!isOutdated) {
        const result = await request(card);
        this.lost = result.error?.mayBeDone ? change : undefined;
        return result;
      }
      if (card.status === status && isSameInput(this.lost, change)) return answered(card);
      return outdated(() => {
        this.takeCards(cards.data);
        tellOfChange(card, seen);
      });
    };
    void this.send(() => this.showing(status, save), then);
  }

  /** The new status shows at once, and the card's own again after a refusal. */
  private async showing<Answer extends { success: boolean }>(sentStatus: JobCardsStatus | undefined, request: () => Promise<Answer>) {
    this.held.set({ sentStatus });
    const result = await request();
    if (!result.success) this.held.set({ sentStatus: undefined });
    return result;
  }

  /** Goes on if the saved predecessor is finished, perhaps since the cards were read. An unfinished one is told. */
  private async afterPredecessor(then: () => void) {
    if (this.unfinishedPredecessor) {
      // Of the card itself the user still sees the earlier state, by which a colleague's change is noticed.
      const isRead = await this.send(
        async () => noneIfRefused(await this.getCards(), undefined),
        (cards) => cards && this.held.set({ cards }),
      );
      if (!isRead || !this.isOpen) return;
    }
    const { unfinishedPredecessor: unfinished } = this;
    if (!unfinished) return then();
    tell(strings('job_card_dependency_err', { opr: unfinished.operationName || unfinished.documentSequenceCode }), strings('please_note'));
  }

  private get unfinishedPredecessor() {
    const { cards } = this.held.get();
    const predecessor = cards ? dependentDataOf(predecessorIn(cards, this.ownIn(cards))) : this.params.jobCard.dependentOprData;
    return predecessor?.isDependentJobFinished ? undefined : predecessor;
  }

  private isValid(values: JobCardValues) {
    const fault = validateJobCard(this.card, values);
    if (fault) tell(strings(fault));
    return !fault;
  }

  private getCards() {
    return this.repository.getJobCardByWOCode(this.card.workOrderCode ?? '');
  }

  private ownIn(cards: JobCard[]): JobCard {
    const own = cards.find(({ id }) => sameId(id, this.card.id));
    return own ? { ...own, workStationName: this.card.workStationName } : this.card;
  }

  private takeCards(cards: JobCard[]) {
    this.held.set({ cards });
    this.takeCard(this.ownIn(cards));
  }

  private takeCard(card: JobCard) {
    this.held.set({ card: { ...card, workStationName: this.card.workStationName }, clock: { since: Date.now() }, sentStatus: undefined });
    this.view.fill(valuesOf(card, this.params));
  }
}
