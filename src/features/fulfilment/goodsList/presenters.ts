/*
 * Loads the four goods lists page by page and carries out the actions on their rows. The pick
 * lists and the packed documents each have a base class that says how a page is asked for and when
 * the last one is reached; the concrete presenters add their requests. Changes go through `send`,
 * which gets a follow-up for success and mostly its own error handling. Voiding first fetches the
 * newest state of the row, compares it with the one on screen and sends the request only if they
 * agree or no newer row was found.
 */
import { outdated } from '@/core/errors/conflicts';
import { displayError, showApiError, showMessage } from '@/core/errors/showErrors';
import { unexpected } from '@/core/errors/unexpected';
import { ShareUtils } from '@/core/files/ShareUtils';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { strings, type TextKey } from '@/core/localisation/strings';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Store } from '@/core/screen/Store';
import { alert } from '@/platform/alert';
import { type FilterValues, packAndShipFilter, packQuery, pendingFilter, pickingFilter, shipQuery } from '../data/listFilters';
import { type PendingSalesDocument, type PickList, type PPSDocument, referenceTo } from '../data/PickPackShip';
import { fetchLimitForPendingPickListPagination, packAndShipPageSize } from '../data/PickPackShipApiClient';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { pickedIn } from '../data/picking';

export interface GoodsQuestion {
  values: FilterValues;
}
type Asked = GoodsQuestion & PageQuery;

/** A contact or a warehouse. */
export interface Choice {
  code: string;
  name: string;
}

/** How long the service takes to drop a document from the pending ones. */
const pendingDelay = 2500;

/** Nobody waits for the print job. */
function print(address: string) {
  // The promise isn't returned to the caller, so a failure has to be caught here or it would stay
  // unhandled.
  new ShareUtils().printPDF(address).catch((thrown) => displayError(unexpected(thrown).error));
}

/**
 * What counts as progress when voiding: the status and what has been picked. Other changes to the
 * pick list don't stop it.
 */
const progressOfList = (pickList: PickList) => [pickList.picklistStatus, pickedIn(pickList)];
const progressOfDocument = ({ status, shipmentPackages }: PPSDocument) => [status, shipmentPackages];

interface Voiding<Row> {
  seen: Row;
  find(): Promise<Result<Row | undefined>>;
  progressOf(row: Row): unknown;
  /**
   * A function and not a promise, since the request may start only after the comparison.
   */
  request(): Promise<Result<unknown>>;
}

/** Takes back what the user saw, never what colleagues have picked, packed or shipped since. */
async function voidAsSeen<Row>({ seen, find, progressOf, request }: Voiding<Row>) {
  // A failed search ends here with its error and nothing is voided. A search that succeeds without
  // a row lets the request go out. If the user saw READY_TO_PICK and the newest row says
  // PICKING_IN_PROGRESS, the two differ and the result is `outdated` instead.
  const newest = noneIfRefused(await find(), undefined);
  if (!newest.success) return newest;
  if (!newest.data || isSameInput(progressOf(newest.data), progressOf(seen))) return request();
  // The list catches up by itself.
  return outdated(() => showMessage(strings('void_outdated')));
}

abstract class GoodsListPresenter<Row> extends ListPresenter<Row, GoodsQuestion> {
  /** The contacts or the warehouses that the filter offers. */
  readonly choices = new Store<{ offered: Choice[] }>({ offered: [] });
  protected readonly repository = new PickPackShipRepo();

  /**
   * Runs beside the page request and isn't awaited, so the rows don't depend on it. On failure an
   * empty offer replaces whatever was there.
   */
  protected loadChoices(request: () => Promise<Result<Choice[]>>) {
    const offer = (offered: Choice[]) => this.choices.set({ offered });
    this.load(request, offer, { key: 'choices', loader: 'never', onError: () => offer([]) });
  }
}

/** More follows a page that is full. */
abstract class PickListsPresenter<Row> extends GoodsListPresenter<Row> {
  protected readonly options: ListOptions = { limit: fetchLimitForPendingPickListPagination, fixedLimit: true };

  protected read({ content }: Page<Row>, { limit }: PageQuery) {
    // With a limit of 20, a page of 20 rows asks for more and one of 7 ends the list. If the rows
    // fill the last page exactly, one further, empty page is asked for.
    return { rows: content, last: content.length < limit };
  }
}

export class PendingPickListPresenter extends PickListsPresenter<PendingSalesDocument> {
  getPage({ values, page }: Asked, showCached: (page: Page<PendingSalesDocument>) => void) {
    this.loadChoices(async () => {
      // Contacts come wrapped in a page, so its content is unpacked into the plain array that the
      // choices need. Missing content counts as no contacts.
      const answer = await this.repository.getContactsList();
      return answer.success ? answered(answer.data.content ?? []) : answer;
    });
    return this.repository.getPendingList(page, pendingFilter(values), showCached);
  }

  readonly refreshPendingPickListOnUpdate = () => {
    // Whether the presenter is open is checked when the timer fires, as the list may have been
    // left during the delay.
    setTimeout(() => this.isOpen && this.reload(), pendingDelay);
  };
}

export class PickingPickListPresenter extends PickListsPresenter<PickList> {
  getPage({ values, page }: Asked, showCached: (page: Page<PickList>) => void) {
    this.loadChoices(() => this.repository.getWarehousesList());
    return this.repository.getPickingList(page, pickingFilter(values), showCached);
  }

  makeVoid(seen: PickList) {
    // Passes the row as the user saw it together with a fresh lookup; the service is given a list
    // holding this one code.
    const voiding = { seen, progressOf: progressOfList, find: () => this.repository.findPickList(seen), request: () => this.repository.makeVoid([seen.code]) };
    return this.send(() => voidAsSeen(voiding), this.reload, {
      onError: () => alert(strings('alert'), strings('could not perform action')),
    });
  }

  getPrintDocument({ code }: PickList) {
    return this.send(() => this.repository.getPrintDocument([code]), print);
  }
}

/** More follows until all that the service has counted are there. */
abstract class PackedDocumentsPresenter extends GoodsListPresenter<PPSDocument> {
  protected readonly options: ListOptions = { limit: packAndShipPageSize, fixedLimit: true, onError: displayError };
  private hasAskedForWarehouses = false;

  protected abstract getDocuments(asked: Asked): Promise<Result<Page<PPSDocument>>>;

  getPage(asked: Asked) {
    // Asked for once per presenter, unlike in the pick lists, where each page asks again. The flag
    // is set on asking and doesn't wait for the answer.
    if (!this.hasAskedForWarehouses) this.loadChoices(() => this.repository.getWarehouses(0));
    this.hasAskedForWarehouses = true;
    return this.getDocuments(asked);
  }

  protected read({ content, totalElements = 0 }: Page<PPSDocument>, { page, limit }: PageQuery) {
    // Pages count from 0. With a limit of 20, page 2 with 5 rows reaches 45, which ends a list of
    // 45. Without a total the count is 0, so that page is the last.
    return { rows: content, last: page * limit + content.length >= totalElements };
  }

  /**
   * Joins the check for colleagues' progress with the error display and reload of `change`.
   */
  protected takeBack(seen: PPSDocument, request: () => Promise<Result<unknown>>) {
    return this.change(() => voidAsSeen({ seen, progressOf: progressOfDocument, find: () => this.findNewest(seen), request }));
  }

  /** By the search, or among the first of the list, where the search doesn't know it. */
  private async findNewest(seen: PPSDocument): Promise<Result<PPSDocument | undefined>> {
    const searched = noneIfRefused(await this.repository.findPicked(seen), undefined);
    if (!searched.success || searched.data) return searched;
    // Asks with the filter now in use and for the first page only. A document beyond it comes back
    // as undefined, which `voidAsSeen` treats as not found.
    const listed = await this.getDocuments({ ...this.list.get().question, page: 0, limit: packAndShipPageSize });
    return mapped(listed, ({ content }) => content.find((document) => isSameInput(referenceTo(document), referenceTo(seen))));
  }

  /**
   * The shared way for requests that alter a document: the list is reloaded after success, and an
   * error is displayed.
   */
  protected change(request: () => Promise<Result<unknown>>) {
    return this.send(request, this.reloadCovered, { onError: displayError });
  }
}

export class PackListPresenter extends PackedDocumentsPresenter {
  protected getDocuments({ values, page }: Asked) {
    return this.repository.getPackList(packQuery(values), packAndShipFilter(values), page);
  }

  readyToShip(document: PPSDocument) {
    return this.change(() => this.repository.readyToShip([referenceTo(document)]));
  }

  voidPack(document: PPSDocument) {
    return this.takeBack(document, () => this.repository.voidPack([referenceTo(document)]));
  }
}

export class ShipListScreenPresenter extends PackedDocumentsPresenter {
  protected getDocuments({ values, page }: Asked) {
    return this.repository.getShipListData(shipQuery(values), packAndShipFilter(values), page);
  }

  voidShip(document: PPSDocument) {
    // Takes the whole document, where the other requests take only its reference.
    return this.takeBack(document, () => this.repository.voidShip([document]));
  }

  printPackingSlips(document: PPSDocument) {
    return this.print(() => this.repository.printPackingSlips([referenceTo(document)]), 'no_package_eligible_for_packing');
  }

  printShippingLabels(document: PPSDocument) {
    return this.print(() => this.repository.printShippingLabels([referenceTo(document)]), 'no_shipping_package_eligible_for_label');
  }

  private print(download: () => Promise<Result<string>>, failure: TextKey) {
    // `print` here is the function of the module, not this method. A failed download shows the
    // given text in place of the service's own error.
    return this.send(download, print, { onError: () => showApiError(strings('Error'), strings(failure)) });
  }
}
