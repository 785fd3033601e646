/*
 * Drives the form that creates or edits a deal: it loads the pick lists, fills in presets or the
 * stored deal, and saves. `open` starts the loads side by side, so their answers can arrive in any
 * order, and each goes to the view as lists or values. `stages` links loading and saving, because
 * the status that is sent is derived from it. `pipelineChosen` keeps an answer for the opening
 * pipeline from undoing a pick the user has made meanwhile. Before a save, a newly picked stage is
 * looked up once more on the server.
 */
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import { answered, failed, noneIfRefused, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { CRMRepository } from '../data/CRMRepository';
import type { CrmContact } from '../data/CrmContact';
import { getDealStatusEnum } from '../data/common';
import { readOpenDeal } from '../data/readOpenDeal';
import type { CrmUserEntry, Deal, DealBody, Named, Rows, Stage } from '../data/records';
import { type Choice, defaultOwner } from '../form/choices';
import { type DealValues, dealBody, namedChoice, openingContact, phoneOf, storedDealValues } from './dealValues';

/** Each is missing until it has arrived. */
export interface DealLists {
  contactList?: CrmContact[];
  organizationList?: CrmContact[];
  subOwnerList?: CrmUserEntry[];
  pipelineList?: Named[];
  pipelineStageList?: Stage[];
}

interface DealFormView {
  showLists(lists: DealLists): void;
  /** Defaults and answers. */
  fill(values: Partial<DealValues>): void;
  /** What follows from the user's choice. */
  change(values: Partial<DealValues>): void;
  onSaved(): void;
}

type PipelineLists = Required<Pick<DealLists, 'pipelineList' | 'pipelineStageList'>>;

const aside = { loader: 'never', onError: 'silent' } as const;
/**
 * Undefined for an empty list; `[{ id: 4, name: 'Sales' }]` gives `{ id: 4, title: 'Sales' }`.
 */
const firstOf = ([first]: Named[]) => first && namedChoice(first);

/** Somebody's phone number doesn't go with another person, so these count as one value. */
const withParty = ({ contact_id, contact_name, email, mobile, ...body }: DealBody) => ({ ...body, party: [contact_id, contact_name, email, mobile] as const });

export class DealFormPresenter extends Presenter<DealFormView> {
  private readonly repository = new CRMRepository();
  /** Those of the deal's pipeline: a stage tells whether the deal is won or lost. */
  private stages: Stage[] = [];
  /**
   * Set once the stages of a picked pipeline have arrived, and not reset afterwards.
   */
  private pipelineChosen = false;

  open(params: RouteParams<'CreateNewDeal'>) {
    const { dealIdToConsider, pipelineToConsider } = params;
    const isNew = dealIdToConsider === undefined;
    // The first pipeline is no preset for a stored deal, nor when the opener has handed one over:
    // it would replace theirs.
    this.getPipeLineList(isNew && !pipelineToConsider);
    this.getList('contactList', () => this.repository.getListOfContacts());
    this.getList('organizationList', () => this.repository.getListOfOrganizations());
    this.getUsersList(isNew);
    // An edited deal names its own pipeline, so the stages are requested after the deal itself has
    // arrived.
    if (!isNew) return this.fetchDealDetails(dealIdToConsider);
    if (pipelineToConsider) this.fetchPipelineDetail(pipelineToConsider.id);
    const phone = openingContact(params)?.phone;
    if (phone) void phoneOf(phone).then(this.view.fill);
  }

  /** Pipeline and stage change together, once the stages are known. */
  setPipeline(pipeline: Choice) {
    const then = ({ stages }: { stages?: Stage[] | null }) => {
      this.pipelineChosen = true;
      this.showStages(stages);
      // A pipeline without stages gives an undefined stage, so that no stage of the previous
      // pipeline goes along with the new one.
      this.view.change({ pipeline, pipelineStage: firstOf(stages ?? []) });
    };
    return this.send(() => this.repository.getPipelineStageList(pipeline.id), then);
  }

  /** E-mail and phone become those of the person or organisation that was picked last, unless the user has typed them. */
  async onContactSelected(picked: Partial<DealValues>, { email, phone }: CrmContact) {
    this.view.change(picked);
    // `dealBody` prefers `storedMobile` to the number in the form, so left in place it would send
    // the previous party's number.
    this.view.fill({ email: email ?? '', mobile: '', storedMobile: undefined });
    this.view.fill(await phoneOf(phone));
  }

  save(values: DealValues) {
    const { stored } = values;
    const changed = dealBody(values, this.stages);
    const inStage = async <Saved>(save: () => Promise<Result<Saved>>) => {
      const confirmed = await this.confirmStage(values);
      return confirmed.success ? save() : confirmed;
    };
    if (!stored) return this.send(() => inStage(() => this.repository.saveNewDeal(changed)), this.view.onSaved, { creates: true });
    // Built by the same `dealBody` as the form's values, so that `unchanged` and `changed` have
    // one shape. No phone is passed, so the stored number stands in it as it was read.
    const unchanged = (deal: Deal) => withParty(dealBody({ ...storedDealValues(deal), dueDateServer: deal.closing_date || values.dueDateServer }, this.stages));
    // What was closed already when it was opened isn't closed by this save.
    const outcome = getDealStatusEnum(stored.status) ? undefined : changed.status;
    return this.sendChange(
      {
        stored,
        unchanged,
        changed: withParty(changed),
        read: () => readOpenDeal(stored.id, outcome),
        // Takes the tuple apart in the order in which `withParty` packed it.
        update: ({ party: [contact_id, contact_name, email, mobile], ...body }) =>
          inStage(() => this.repository.updateExistingDeal(stored.id, { ...body, contact_id, contact_name, email, mobile })),
        together: ['pipeline_id', 'stage_id', 'status'],
      },
      this.view.onSaved,
    );
  }

  /** In a stage that was removed since the form was opened, the deal would stand on no board. */
  private async confirmStage({ stored, pipeline, pipelineStage }: DealValues): Promise<Result<unknown>> {
    // A deal that stays in its stage passes unchecked, even if that stage has been removed since.
    if (!pipeline || !pipelineStage || pipelineStage.id === stored?.stage?.id) return answered(true);
    const newest = noneIfRefused(await this.repository.getPipelineById(pipeline.id), null);
    const stages = newest.data?.stages;
    // With stages 1 and 3 on the server and 2 picked, the save stops below. Without a list there
    // is nothing to compare, and the answer itself decides: a failure stops the save, a success
    // lets it go on.
    if (!stages || stages.some(({ id }) => id === pipelineStage.id)) return newest;
    return outdated(() => {
      this.showStages(stages);
      showMessage(strings('deal_stage_gone', { stage: pipelineStage.title }));
    });
  }

  /**
   * `save` looks up the outcome in the field while the user picks from the view's list, so both
   * are replaced together.
   */
  private showStages(stages?: Stage[] | null) {
    this.stages = stages ?? [];
    this.view.showLists({ pipelineStageList: this.stages });
  }

  private getList(key: 'contactList' | 'organizationList', request: () => Promise<Result<Rows<CrmContact>>>) {
    this.load(request, ({ data }) => this.view.showLists({ [key]: data ?? [] }), { key, ...aside });
  }

  private getUsersList(presetsOwner: boolean) {
    const show = ({ data }: Rows<CrmUserEntry>) => {
      this.view.showLists({ subOwnerList: data ?? [] });
      if (presetsOwner) this.view.fill({ owner: defaultOwner(data ?? []) });
    };
    this.load(() => this.repository.getListOfUsers(), show, { key: 'users', awaited: presetsOwner, ...aside });
  }

  private getPipeLineList(presetsFirst: boolean) {
    const show = ({ pipelineList, pipelineStageList }: PipelineLists) => {
      this.view.showLists({ pipelineList });
      if (!presetsFirst) return;
      // The preset stage fits the preset pipeline as long as the stages that come along are those
      // of the first pipeline.
      this.showStages(pipelineStageList);
      this.view.fill({ pipeline: firstOf(pipelineList), pipelineStage: firstOf(pipelineStageList) });
    };
    // A deal without a pipeline would stand on no board.
    this.load(() => this.repository.getPipelineData(), show, { key: 'pipelines', ...(presetsFirst ? { needed: true } : aside) });
  }

  private fetchDealDetails(id: number) {
    const request = async (): Promise<Result<DealValues>> => {
      const deal = await this.repository.getDealById(id);
      if (!deal.success) return deal;
      // A successful answer without an id, such as `{}`, is treated as a deal that wasn't found.
      if (!deal.data?.id) return failed(getFallbackErrorMessageByCode(404));
      return answered(storedDealValues(deal.data as Deal, await phoneOf(deal.data.mobile)));
    };
    const show = (values: DealValues) => {
      this.view.fill(values);
      // The stored deal gives its pipeline's id but no name; this request brings the title along
      // with the stages.
      if (values.pipeline) this.fetchPipelineDetail(values.pipeline.id);
      else if (!this.pipelineChosen) this.showStages();
    };
    this.load(request, show, { key: 'deal' });
  }

  private fetchPipelineDetail(id: number) {
    this.load(
      () => this.repository.getPipelineById(id),
      ({ name, stages }) => {
        if (this.pipelineChosen) return;
        this.showStages(stages);
        this.view.fill({ pipeline: namedChoice({ id, name }) });
      },
      { key: 'stages', needed: () => !this.pipelineChosen },
    );
  }
}
