import { AppModules } from '@/core/constants/AppModules';
import { toAmount } from '@/core/format/quantity';
import { rememberScreen } from '@/core/navigation/navigation';
import { answered, type Failure, mapped, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import type { AddDocumentParams, OpenedDocument } from '@/features/documentEditor/data/editorParams';
import type { LineProduct } from '@/features/documents/data/embeddedRecords';
import type { Paper } from '@/features/documents/data/tables/draftPicture';
import { preferences } from '@/platform/preferences';
import { DocScannerAttachmentHelper } from '../data/DocScannerAttachmentHelper';
import { DocScannerProductSearch } from '../data/DocScannerProductSearch';
import { processKeyMappingDocument, type ScannedDocumentFields } from '../data/reading/documentFields';
import { buildDocumentItemListData, processTableMappingDocument } from '../data/reading/lineItems';
import { currencyOf, gstOf, isCredit, lacksTotal } from '../data/reading/paper';
import type { ReviewParams } from '../routes';
import { convertToPurchaseDocument, type PurchaseType, type ReviewLine } from './purchaseDocument';

export interface ReviewView {
  openEditor(params: AddDocumentParams): void;
  /** The document has its picture. The user may have gone on from it meanwhile. */
  leave(hasGoneOn: boolean): void;
}

/** How many products are looked for at once. All of a long page would hold up the screen, and whatever the user asks for meanwhile. */
const searches = 4;

export class ReviewPresenter extends Presenter<ReviewView> {
  readonly header: ScannedDocumentFields;
  readonly paper: Paper;
  readonly state: Store<{ lines: ReviewLine[]; changed: boolean; attaching: boolean }>;
  private readonly search = new DocScannerProductSearch();
  private readonly attachments = new DocScannerAttachmentHelper();
  /** The lines whose product the user has chosen. */
  private readonly chosen = new Set<number>();

  constructor(
    view: ReviewView,
    private readonly params: ReviewParams,
  ) {
    super(view);
    const items = processTableMappingDocument(params.tableMapping);
    this.header = processKeyMappingDocument(params.keyMapping, buildDocumentItemListData(items));
    const { total_amount, tax_amount, Due, termDays } = this.header;
    const total = toAmount(total_amount);
    this.paper = {
      // No bill comes to less than nothing, so the user is told.
      total: isCredit(params, total) ? -total : total,
      lacksTotal: lacksTotal(params, total),
      tax: toAmount(tax_amount),
      due: termDays === undefined ? Due : '',
      termDays,
      currency: currencyOf(params, total),
      gst: gstOf(params),
    };
    this.state = new Store({ lines: items.map((scanned): ReviewLine => ({ scanned })), changed: false as boolean, attaching: false as boolean });
  }

  /** The bill waits for it. What a search has found stays when another fails, and so does what the user has picked meanwhile. */
  matchProducts() {
    const answers: (LineProduct | null)[] = [];
    const findAll = async (): Promise<Result<unknown>> => {
      let failure: Failure | undefined;
      const waiting = this.state.get().lines.entries();
      const findNext = async () => {
        for (const [index, { scanned }] of waiting) {
          if (answers[index] !== undefined) continue;
          const found = await this.search.findProduct(scanned.productName);
          if (found.success) answers[index] = found.data;
          else failure ??= found;
        }
      };
      await Promise.all(Array.from({ length: searches }, findNext));
      this.state.set({ lines: this.state.get().lines.map((line, index) => (line.product ? line : { ...line, product: answers[index] ?? undefined })) });
      return failure ?? answered(undefined);
    };
    this.load(findAll, () => {}, { key: 'products', loader: 'never', onError: 'silent', awaited: true });
  }

  /** Also to the other lines that the page calls the same, since milk comes every day, but for those with a choice of their own, such as another size. */
  applyProduct(index: number, product: LineProduct) {
    const { lines } = this.state.get();
    // "Sales" may stand before every description.
    const names = lines.map(({ scanned }) => `${scanned.productName} ${scanned.productDescription}`.trim());
    this.chosen.add(index);
    const isMeant = (at: number) => at === index || (!!names[at] && names[at] === names[index] && !this.chosen.has(at));
    this.state.set({ lines: lines.map((line, at) => (isMeant(at) ? { ...line, product } : line)), changed: true });
  }

  create() {
    const build = async () => {
      const type = await storedType();
      const built = await convertToPurchaseDocument(type, this.header, this.state.get().lines);
      return mapped(built, (document) => this.editorParams(type, document));
    };
    return this.send(build, this.view.openEditor, { confirms: true });
  }

  private editorParams(type: PurchaseType, document: OpenedDocument) {
    return {
      type,
      document,
      isFromDocumentScanner: true,
      paper: this.paper,
      picture: this.params.imageFileObj,
      // A draft, or what waits for approval, has the picture in its row already. Where there is one, the editor tells it in the same step.
      callBackCreateNew: () => void Promise.resolve().then(() => this.state.get().attaching || this.view.leave(false)),
      callBackCreateNewWithId: ({ id }) => void this.attach(type, id),
    } satisfies AddDocumentParams;
  }

  private async attach(type: PurchaseType, id?: number) {
    this.state.set({ attaching: true });
    const isStillThere = rememberScreen();
    await this.attachments.addAttachment(type, this.params.imageFileObj, id);
    this.view.leave(!isStillThere());
  }
}

/** What the user has chosen on the home; a bill unless that says otherwise. */
async function storedType(): Promise<PurchaseType> {
  const stored = await preferences.get('DOC_SCANNER_MODULE');
  return !stored || stored === AppModules.PurchaseInvoiceProduct ? AppModules.PurchaseInvoiceProduct : AppModules.PurchaseOrder;
}
