import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { findOwnOperatorId, isMRPOwnerOrAdmin } from '../data/access';
import { allPages } from '../data/allPages';
import type { ListParams } from '../data/apiClients';
import { dependentDataOf, predecessorCodeOf, withAddedFields } from '../data/dependencies';
import { MRPListPresenter } from '../data/MRPListPresenter';
import { type JobCard, type Operation, type Operator, sameId, type WorkOrder, type Workstation } from '../data/records';
import { hasSameOperator, tellOfChange } from '../data/tellOfChange';
import type { JobCardEditParams } from '../routes';

const noPredecessor = () => showMessage(strings('jc_predecessor_not_found'));

export class JobCardsPresenter extends MRPListPresenter<JobCard, { openEditor(params: JobCardEditParams): void }> {
  private operators?: Operator[];
  private operations?: Operation[];
  private workOrders?: WorkOrder[];
  private workstations: Workstation[] = [];

  protected async request(params: ListParams, showCached?: (page: Page<JobCard>) => void): Promise<Result<Page<JobCard>>> {
    const failure = params.pageNumber ? undefined : await this.loadMasterLists();
    if (failure) return failure;
    const query = isMRPOwnerOrAdmin() ? undefined : `operatorId=${findOwnOperatorId(this.operators ?? [])}`;
    const completed = (page: Page<JobCard>) => ({ ...page, content: withAddedFields(page.content, this.workstations) });
    const result = await this.repository.getJobCards({ ...params, query }, (page) => showCached?.(completed(page)));
    return result.success ? answered(completed(result.data)) : result;
  }

  /** A predecessor that wasn't on the card's page is looked up first. */
  readonly openJobCard = (card: JobCard) => {
    const code = predecessorCodeOf(card);
    if (!code || card.dependentOprData?.title?.trim()) return this.open(card, false);
    void this.send(
      () => this.find(`jobCardCode=${code}`),
      (predecessor) => this.openAfter(predecessor, card, false),
      { onError: noPredecessor },
    );
  };

  readonly openScanned = (number: string) =>
    this.send(
      () => this.find(`documentSequenceCode=${number}`),
      async (card) => {
        if (!card) return showMessage(strings('jc_card_not_found'));
        const code = predecessorCodeOf(card);
        if (!code) return this.open(card, true);
        const predecessor = await this.find(`jobCardCode=${code}`);
        if (predecessor.success) this.openAfter(predecessor.data, card, true);
      },
      { onError: 'silent' },
    );

  /**
   * The card stands in its new column at once, and goes back if the server refuses. It is read right before, since the row
   * lacks what colleagues have booked meanwhile. If they have moved it themselves, it stays where they put it; nor is work
   * booked for another operator than the one on the card that the user has moved.
   */
  readonly changeStatus = (moved: JobCard) => {
    const { id, jobCardCode, status, workStationName, dependentOprData } = moved;
    const show = (card?: JobCard) => this.changeRows((rows) => rows.map((row) => (card && sameId(row.id, id) ? card : row)));
    const before = this.held.find((row) => sameId(row.id, id)) ?? moved;
    const update = async (): Promise<Result<JobCard | undefined>> => {
      const found = noneIfRefused(await this.find(`jobCardCode=${jobCardCode}`), undefined);
      if (!found.success) return found;
      const newest = found.data && sameId(found.data.id, id) ? found.data : before;
      const card = { ...newest, workStationName, dependentOprData };
      if (card.status === before.status && hasSameOperator(card, before)) return this.repository.updateJobCard(id, { ...card, status });
      // As the user wants it, perhaps by an earlier try whose answer was lost.
      if (card.status === status) return answered(card);
      return outdated(() => {
        show(card);
        tellOfChange(card, before);
      });
    };
    return this.send(async () => {
      show(moved);
      const result = await update();
      if (!result.success) show(before);
      return result;
    }, this.reloadCovered);
  };

  /** The workstations anew, and the other lists until they have arrived once. Answers the first failure that leaves no cards to show. */
  private async loadMasterLists() {
    const { repository } = this;
    const [workstations, operators, operations, workOrders] = await Promise.all([
      allPages((params) => repository.getWorkStations(params)),
      this.operators ? answered(this.operators) : allPages((params) => repository.getOperatorsList(params)),
      this.operations ? answered(this.operations) : allPages((params) => repository.getOperationList(params)),
      this.workOrders ? undefined : repository.getWorkOrders({}),
    ]);
    if (workstations.success) this.workstations = workstations.data;
    if (operators.success) this.operators = operators.data;
    if (operations.success) this.operations = operations.data;
    // The editor can do without these: a card names its work order itself.
    if (workOrders?.success) this.workOrders = workOrders.data.content;
    const needed = [workstations, isMRPOwnerOrAdmin() ? noneIfRefused(operators, []) : operators, noneIfRefused(operations, [])];
    return needed.find((result) => !result.success);
  }

  private async find(query: string): Promise<Result<JobCard | undefined>> {
    const result = await this.repository.getJobCards({ query, noCache: true });
    return result.success ? answered(withAddedFields(result.data.content, this.workstations)[0]) : result;
  }

  private openAfter(predecessor: JobCard | undefined, card: JobCard, scanned: boolean) {
    if (predecessor) this.open({ ...card, dependentOprData: dependentDataOf(predecessor) }, scanned);
    else noPredecessor();
  }

  private open(jobCard: JobCard, isFromBarcodeScanner: boolean) {
    const { operators: operatorList = [], operations: operationList = [], workOrders: workOrderList = [], workstations: workStationList } = this;
    const onBackPressed = () => this.isOpen && this.reloadCovered();
    this.view.openEditor({ jobCard, operatorList, operationList, workStationList, workOrderList, isFromBarcodeScanner, onBackPressed });
  }
}
