import { AppModules, isSalesDocument } from '@/core/constants/AppModules';
import type { BaseException } from '@/core/errors/BaseException';
import { conflict, outdated, toldIfDeleted } from '@/core/errors/conflicts';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { typed } from '@/core/network/requests';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { documentDesigns, getDesignByServerType, getDocumentLines } from '@/features/documents/data/DocumentDesign';
import type { GoodsRecord } from '@/features/documents/data/GoodsSide';
import { wayOf } from '@/features/documents/data/lines/goodsWay';
import { getViewDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { type FRGRequest, getViewDataProvider } from '@/features/documentViewer/data/ViewDataProvider';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import { checkWarehouses } from '@/features/product/data/checkWarehouses';
import { FufillmentAndReceiveGoodsRepository } from '../data/FufillmentAndReceiveGoodsRepository';
import { type GoodsBody, warehousesIn } from '../data/goodsEntry';
import type { GoodsLine } from '../data/goodsLine';
import {
  type FulfillmentRequest,
  type GoodsRequest,
  getFulfilmentDetails,
  getGoodsReceiptDetails,
  hasMoved,
  isAllMoved,
  linkedTo,
  movedIn,
} from '../data/goodsRequest';
import type { WarehouseProducts } from '../data/PickPackShip';

interface FormDetails {
  request: GoodsRequest;
  warehouses: WarehouseProducts[];
}

interface Renewed {
  details: FormDetails;
  moved: ReturnType<typeof movedIn>;
}

interface GoodsFormView {
  displayFRGDetails(details: FormDetails): void;
  /** After a refusal or a lost answer: how the goods stand now, and whether an own try that nobody heard of has moved some. */
  displayRenewed(details: FormDetails, isOwn: boolean): void;
  /** Giving up on the load closes the form; giving up on a save or an assembly returns to it. */
  displayError(error: BaseException, retry: () => void, closesForm: boolean): void;
  displayStock(warehouses: WarehouseProducts[]): void;
  notifyFRGCreationSuccess(): void;
  /** Some of the goods have moved since the user was last told what is pending, or the document asks for others, so nothing was saved. */
  tellMoved(text: 'goods_moved_meanwhile' | 'goods_changed_meanwhile'): void;
  notifyBomAssembleCount(count: number, line: GoodsLine): void;
  renewBomAssembleCount(count: number): void;
  notifyBomAssemble(line: GoodsLine, warehouseCode: string, quantity: number): void;
}

type Warehouses = Promise<Result<WarehouseProducts[] | undefined>>;
type FormRequest = (history: GoodsRecord[], input: FRGRequest) => Promise<Result<GoodsRequest>>;

export class FulfillmentAndReceiveGoodsEntryFormPresenter extends Presenter<GoodsFormView> {
  allowsNegativeStock = TokenManager.shared().getSelectedTenant()?.allowNegativeInventory;
  private readonly frgRepository = new FufillmentAndReceiveGoodsRepository();
  private getLatest?: () => Promise<Result<FRGRequest>>;
  private getWarehouses: () => Warehouses = async () => answered([]);
  /** The sale's, when it was last read: a colleague may have ordered its goods from a vendor since the form was opened. */
  private way?: string | null;
  /** What had moved when the user was last told. */
  private moved: ReturnType<typeof movedIn> = [];
  /** The user has been told, but the form still counts on what has moved: a save would move it once more. */
  private isBehind = false;
  /** What had moved before the last try, if nobody heard how that ended. */
  private movedBeforeUnheard?: unknown;
  private readonly sending = {
    onError: (error: BaseException, retry: () => void) => this.view.displayError(error, retry, false),
  };

  /** Opens a fulfilment. */
  getWarehouseProductsAndFRGDetails(input: FRGRequest) {
    const getWarehouses = async ({ items }: FRGRequest) => {
      const productCodes = (items ?? []).flatMap(({ productCode }) => productCode || []);
      return productCodes.length ? this.frgRepository.getWarehousesByProducts(productCodes) : answered([]);
    };
    this.getFRGDetails(input, getWarehouses, (history, latest) => this.getFRGLinkedDetails(getFulfilmentDetails(history, latest)));
  }

  /** Opens a goods receipt. */
  getAllWarehouses(input: FRGRequest) {
    const formFRGData: FormRequest = async (history, latest) => answered(getGoodsReceiptDetails(history, latest));
    this.getFRGDetails(input, () => this.frgRepository.getWarehouseProducts(), formFRGData);
  }

  /**
   * Since the form was opened, colleagues may have moved goods: looks again before the user chooses where to take them from, or is
   * told that stock lacks. Only then it matters whether negative stock has been allowed. `then` follows also where nobody answers.
   */
  renewStock(then?: () => void) {
    const request = async () => {
      const [warehouses, organisation] = await Promise.all([this.getWarehouses(), then ? undefined : new TenantApiClient().readSelectedTenant()]);
      if (organisation?.success) this.allowsNegativeStock = organisation.data.allowNegativeInventory;
      return answered(warehouses.success ? warehouses.data : undefined);
    };
    const show = (warehouses?: WarehouseProducts[]) => {
      if (warehouses) this.view.displayStock(warehouses);
      if (this.isOpen) then?.();
    };
    return this.send(request, show, { onError: 'silent' });
  }

  createFulfillment(request: GoodsBody) {
    return this.create(async () => {
      const isOtherWay = this.way === 'DROP_SHIP' && 'fulfillmentType' in request && request.fulfillmentType !== this.way;
      return isOtherWay ? conflict(strings('goods_have_their_way')) : this.frgRepository.createFulfillment(request);
    });
  }

  createReceiveGoods(request: GoodsBody) {
    return this.create(async () => {
      const checked = await checkWarehouses(warehousesIn(request));
      return checked.success ? this.frgRepository.createReceiveGoods(request) : checked;
    });
  }

  getAssembleBomCount(line: GoodsLine, warehouseCode: string) {
    const read = () => this.frgRepository.getAssembleBomCount(line.productCode, warehouseCode);
    const show = (count: number) => {
      this.view.notifyBomAssembleCount(toAmount(count), line);
      // It tells whether a build whose answer was lost has been done.
      this.load(read, (latest) => this.view.renewBomAssembleCount(toAmount(latest)), { key: 'assembleCount', loader: 'never', catchesUp: 'only' });
    };
    return this.send(read, show, this.sending);
  }

  processAssembleBom(line: GoodsLine, warehouseCode: string, quantity: number) {
    const show = () => this.view.notifyBomAssemble(line, warehouseCode, quantity);
    return this.send(() => this.frgRepository.buildAssembleBom(line.productCode, warehouseCode, quantity), show, { ...this.sending, creates: true });
  }

  /** A colleague may have moved the goods meanwhile, or an earlier try whose answer was lost: they would go twice. */
  private create(request: () => Promise<Result<unknown>>) {
    const save = async () => {
      const latest = this.getLatest ? noneIfRefused(await this.getLatest(), undefined) : answered(undefined);
      if (!latest.success) return latest;
      const moved = latest.data ? movedIn(latest.data) : this.moved;
      if (!isSameInput(moved, this.moved)) {
        // By the last try, of which nobody heard.
        if (this.movedBeforeUnheard && isAllMoved(moved)) return answered(undefined);
        const text = hasMoved(this.moved, moved) ? 'goods_moved_meanwhile' : 'goods_changed_meanwhile';
        this.moved = moved;
        this.isBehind = true;
        return outdated(() => this.view.tellMoved(text));
      }
      const created = toldIfDeleted(await request(), latest.data);
      this.movedBeforeUnheard = created.error?.mayBeDone ? moved : undefined;
      return created;
    };
    return this.send(save, this.view.notifyFRGCreationSuccess, this.sending);
  }

  private getFRGDetails(input: FRGRequest, getWarehouses: (latest: FRGRequest) => Warehouses, formFRGData: FormRequest) {
    const getDetails = async (latest: FRGRequest): Promise<Result<FormDetails>> => {
      this.getWarehouses = () => getWarehouses(latest);
      const warehouses = await this.getWarehouses();
      if (!warehouses.success) return warehouses;
      const history = await this.getHistory(latest);
      if (!history.success) return history;
      const request = await formFRGData(history.data, latest);
      return request.success ? answered({ request: request.data, warehouses: warehouses.data ?? [] }) : request;
    };
    const getLatest = async () => {
      const { documentType = AppModules.SalesInvoice, code = '' } = input;
      const document = await getViewDocumentRepository(documentType).getNewest(code);
      if (document.success && isSalesDocument(documentType)) {
        const way = noneIfRefused(await wayOf(document.data), undefined);
        if (!way.success) return way;
        this.way = way.data;
      }
      return document.success ? answered(getViewDataProvider(documentType).getFRGRequestDetails(document.data)) : document;
    };
    const getDetailsAnew = async (): Promise<Result<Renewed>> => {
      const latest = await getLatest();
      if (!latest.success) return latest;
      return mapped(await getDetails(latest.data), (details) => ({ details, moved: movedIn(latest.data) }));
    };
    const showRenewed = ({ details, moved }: Renewed) => {
      this.isBehind = false;
      const isOwn = !!this.movedBeforeUnheard && !isSameInput(moved, this.movedBeforeUnheard);
      if (isOwn) this.movedBeforeUnheard = undefined;
      if (isOwn && isAllMoved(moved)) this.view.notifyFRGCreationSuccess();
      else this.view.displayRenewed(details, isOwn);
    };
    this.moved = movedIn(input);
    this.getLatest = getLatest;
    this.load(() => getDetails(input), this.view.displayFRGDetails, { onError: (error, retry) => this.view.displayError(error, retry, true) });
    this.load(getDetailsAnew, showRenewed, { key: 'renewed', loader: 'never', catchesUp: 'only', needed: () => this.isBehind, refusable: false });
  }

  /** The earlier movements, which also tell how a line is tracked and what it is linked to. */
  private async getHistory({ documentType = AppModules.SalesInvoice, code = '', documentSequenceCode }: FRGRequest) {
    return noneIfRefused(await getViewDocumentRepository(documentType).getFRGList(typed(documentSequenceCode ?? code)), []);
  }

  /** A partial invoice is fulfilled against the quotation or sales order that it was made from. */
  private async getFRGLinkedDetails(request: FulfillmentRequest): Promise<Result<FulfillmentRequest>> {
    const link = request.linkedPIDocument;
    if (!link?.documentCode) return answered(request);
    const { type, lineCodeKey } = getDesignByServerType(link.documentType) ?? documentDesigns[AppModules.Quotation];
    const source = noneIfRefused(await getViewDocumentRepository(type).getDocumentData(link.documentCode), null);
    if (!source.data) return mapped(source, () => request);
    const sourceLines = getDocumentLines(type, source.data).map((line) => ({ productCode: line.productCode, code: line[lineCodeKey] }));
    return answered(linkedTo(request, sourceLines));
  }
}
