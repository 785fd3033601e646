/*
 * Holds the state of one document line while it is edited: the user picks a product or an account,
 * enters price, quantity, unit, discount and tax, and gets the line back with its amounts worked
 * out. Each change goes onto the line at once through `change`, and the amounts follow from
 * `taxed(recompute(...))`, dropped if the line has changed since. For products, the contact's
 * price list is read in the background and may replace the price or lead to a question. `finish`
 * runs the closing steps in order: wait for loads, settle the list price, calculate, check for
 * faults, hand back once.
 */
import type { Completion } from '@/component/customFields/customFieldsOf';
import { withEntered } from '@/component/customFields/data/inputs';
import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { CustomTaxInput } from '@/component/sheet/CustomTaxInputView';
import { AppConstants } from '@/core/constants/AppConstants';
import { AppModules } from '@/core/constants/AppModules';
import { askDialog } from '@/core/errors/showErrors';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import { findRows } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { hasPriceChangePermission } from '@/core/permissions/permissions';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { ownTaxes } from '@/core/session/ownTaxes';
import { COARepository } from '@/features/accounting/data/COARepository';
import type { DocumentLine, LineUnit } from '@/features/documents/data/DocumentLine';
import type { LineAccount, LineProduct } from '@/features/documents/data/embeddedRecords';
import type { LineChange } from '@/features/documents/data/lines/ItemDataProvider';
import { isSale, type LineContext } from '@/features/documents/data/lines/LineContext';
import { changeLine, isProduct, newLine, recompute, taxed } from '@/features/documents/data/lines/lines';
import { getDocumentDetails } from '@/features/documents/data/lines/lineTexts';
import { toBaseUnitPrice, toBaseUnits } from '@/features/documents/data/lines/quantities';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { DocProductRepository } from '@/features/product/data/DocProductRepository';
import { areBothTaxesSame, type CustomTaxRow, getTaxRequestData, prepareTaxList } from '@/features/product/data/productTaxes';
import { UnitOfMeasurementRepository } from '@/features/product/data/UnitOfMeasurementRepository';
import { alert } from '@/platform/alert';
import type { AddProductParams } from '../data/editorParams';
import { lineContextOf } from '../data/lineContextOf';
import { listedPrice, loadListPrices } from '../data/listPrices';
import { lineFault } from './lineFault';
import { chosenUnitId, unitFields } from './units';

export type Item = LineProduct | LineAccount;

export interface LineState {
  /** The working line: it has every change at once, and its amounts a moment later. */
  line?: DocumentLine;
  /** The line's amounts are still those before the last change; or stay so, because the tax service has failed. */
  amounts: 'calculated' | 'pending' | 'failed';
  /**
   * Starts as the product on the line and is replaced by the fuller record from
   * `getProductDetails`. Units and list prices depend on it.
   */
  product?: LineProduct | null;
  /** As typed. */
  description: string;
  /**
   * Kept as text so that half-typed numbers survive; `toAmount` turns it into a number where one
   * is needed.
   */
  price: string;
  quantity: string;
  customField: CustomFieldInput[];
  /** The same without the user's hand. */
  givenFields: CustomFieldInput[];

  /**
   * Undefined means not loaded yet; an empty list means loaded with nothing in it, and isn't asked
   * for again.
   */
  firstItems?: Item[];
  /** Empty while the typed text is too short to be searched for. */
  searchText?: string;
  /** The hits of the search, while there is one. */
  foundItems?: Item[];
  searching?: boolean;
  unitNames: { id: number; name: string }[];
  taxes: (Tax | CustomTaxRow)[];
  /**
   * One value for all three popups, so no two can be open together.
   */
  popup?: 'discount' | 'taxes' | 'customTax';
}

/** Of a product in a unit and a quantity, for the document's contact. */
interface ListPrice {
  /**
   * The value of `priced` at the time of asking. `offer` compares it with the current one to drop
   * an outdated answer.
   */
  subject?: string;
  price?: number | null;
}

/**
 * Counted after trimming: "Re " has two characters and shows the first items, "Ren" starts a
 * search.
 */
const shortestSearch = 3;

/** Without the noise of binary fractions, and never with an exponent. */
const textOf = (value: number) => (value ? Number(value.toPrecision(15)).toLocaleString('en-US', { useGrouping: false, maximumFractionDigits: 20 }) : '');

/**
 * Timers and answers can arrive after the user has moved on, so each checks that its line, text or
 * subject is still the current one before it writes to the state.
 */
export class AddProductPresenter extends Presenter<{ onFinished(line: DocumentLine): void }> {
  readonly state = new Store<LineState>({
    ...{ amounts: 'calculated', description: '', price: '', quantity: '1' },
    ...{ customField: [], givenFields: [], unitNames: [], taxes: [] },
  });
  readonly context: LineContext;
  private readonly repository = new DocProductRepository();
  private readonly coaRepository = new COARepository();
  private readonly uomRepo = new UnitOfMeasurementRepository();
  /**
   * Every type other than Accounts is handled as a product.
   */
  private readonly isProduct: boolean;
  private delayedPrice?: ReturnType<typeof setTimeout>;
  /**
   * Shared by typing a quantity and leaving its field, so the later of the two replaces the timer
   * of the other.
   */
  private quantityTyped?: ReturnType<typeof setTimeout>;
  private finished = false;
  /** An account line whose account was cleared: all but the account stays. */
  private cleared?: DocumentLine;
  /** The user has chosen or changed what a list price depends on. */
  private priceDue = false;
  /**
   * Holds the promise and not just its result, so a second caller with the same subject joins a
   * request that is still running.
   */
  private known?: { subject: string; answer: Promise<Result<ListPrice>> };
  /** The last list price that the user was asked about, for the line's unit. */
  private offered?: number;
  /**
   * Settles when the user has answered the dialog. `finish` waits for it through `offer`, so the
   * line isn't handed back under an open question.
   */
  private question?: Promise<void>;

  constructor(
    view: { onFinished(line: DocumentLine): void },
    private readonly params: AddProductParams,
  ) {
    super(view);
    this.context = lineContextOf(params);
    this.isProduct = params.type !== AppModules.Accounts;
    const { documentItem: line } = params;
    if (!line) return;
    // The line stores the offered price per base unit, and here it is turned into that of the
    // line's own unit. With it, a price that was already put to the user isn't asked about again
    // when the line is reopened.
    this.offered = line.offeredPrice && toBaseUnits(line.offeredPrice, line.documentUOMSchemaDefinition);
    this.show(line);
  }

  open() {
    // Falsy for accounts and for a new line; both begin with the list to pick from. A product line
    // that exists loads its full product instead, and the list waits until `search` or `clear`
    // needs it.
    const code = this.isProduct && this.params.documentItem?.productCode;
    if (code) this.getProductDetails(code);
    else this.loadFirstItems();
  }

  isPartialInvoiceItem() {
    return !!this.params.documentItem?.isPartialInvoice;
  }

  // The product or the account

  search(typed: string) {
    const text = typed.trim().length < shortestSearch ? '' : typed.trim();
    // An empty text also drops the old hits and stops the search indicator, since no request
    // follows that would do so.
    this.state.set({ searchText: text, ...(!text && { foundItems: undefined, searching: false }) });
    if (!text) return this.loadFirstItems();
    // The searched text serves as the mark of the newest request: when "rent" has become "rental",
    // the answer for "rent" changes nothing.
    const isNewest = () => this.state.get().searchText === text;
    const ask = () => {
      this.state.set({ searching: isNewest() });
      return this.findItems(text).finally(() => isNewest() && this.state.set({ searching: false }));
    };
    // The server finds "Rent" in "Current Account" too, and has that first.
    const ranked = (items: Item[]) => (this.isProduct ? items : [...new Set([...findRows(items, text, ({ name }) => [name]), ...items])]);
    // Ranking puts the matches by name first; the Set then keeps the first place of an item that
    // is in both lists.
    this.load(ask, ({ content }) => isNewest() && this.state.set({ foundItems: ranked(content ?? []) }), { key: 'search', loader: 'never' });
  }

  /** The quantity that was typed stays. An account line only changes its account, and the tax that it has from there. */
  choose(item: Item) {
    // A list price that is waiting to be taken belongs to the line before this choice and would
    // overwrite the price of the new one.
    clearTimeout(this.delayedPrice);
    const prepare = async () => {
      // After `clear` the state has no line, so an account line is taken from `cleared`, which
      // keeps its other values.
      const before = this.state.get().line ?? this.cleared;
      if (!isProduct(item) && before) {
        // The former account goes into `recompute` next to the new one, so it has to be complete.
        // If it can't be read, the choice fails and the line stays as it was.
        const former = await this.accountOf(before);
        if (!former.success) return former;
        const { price, description } = this.state.get();
        const entered = { price: toAmount(price), description: description || (item.description ?? '') };
        return taxed(recompute({ ...before, account: former.data }, { account: item, ...entered }, this.context));
      }
      // The new line gets its taxes first, and what the user has typed is then applied on top,
      // which needs a second calculation.
      const made = await taxed(newLine(item, this.context));
      if (!made.success) return made;
      const { price, quantity } = this.state.get();
      // A quantity that comes to 0 counts as 1, as it does in `calculateWithQuantity` and
      // `priced`.
      const typed = this.isProduct ? { quantity: toAmount(quantity) || 1 } : { price: toAmount(price) };
      return taxed(recompute(made.data, typed, this.context));
    };
    return this.send(prepare, (line) => {
      // The order matters: `show` puts the new product into the state, from which the calls for
      // units and list prices read it.
      this.show(line);
      this.search('');
      this.getUOMList();
      this.offered = undefined;
      this.getDocumentPrices(true);
    });
  }

  /** A draft's line only names it, and doesn't tell its tax. */
  private async accountOf({ account, accountCode }: DocumentLine): Promise<Result<LineAccount | undefined>> {
    // No request is needed where the account is there already, or where there is no code to look
    // it up by.
    if (account || !accountCode) return answered(account ?? undefined);
    // A refused request counts as an empty page, so the choice goes on without the former account;
    // another failure is passed on.
    const page = noneIfRefused(await this.coaRepository.getAccountDetails(`code=${accountCode}`), { content: [] });
    return mapped(page, ({ content }) => content?.find(({ code }) => code === accountCode));
  }

  clear() {
    clearTimeout(this.delayedPrice);
    const { line, description, price } = this.state.get();
    // Clearing twice must not lose the kept line, hence the fallback to the one from the first
    // time.
    this.cleared = this.isProduct ? undefined : (line ?? this.cleared);
    const kept = this.isProduct ? { description: '', price: '' } : { description, price };
    this.state.set({ ...kept, line: undefined, product: undefined, amounts: 'calculated', quantity: '1', customField: [], givenFields: [] });
    this.search('');
  }

  private show(line: DocumentLine) {
    // Reads the line's texts before the state is replaced, because the state still tells whether a
    // line was shown before this one.
    const { description, price, quantity } = getDocumentDetails(line, this.params.type);
    const before = this.state.get();
    // What was entered before any product was chosen stays.
    const entered = before.line ? undefined : before;
    // Comparing `customField` with `givenFields` tells the user's own entries from the given ones,
    // so that only the former are carried over to the line.
    const customField = entered ? withEntered(line.customField ?? [], entered.customField, entered.givenFields) : (line.customField ?? []);
    this.state.set({
      line,
      amounts: 'calculated',
      product: line.product,
      description: entered?.description || description || '',
      price: textOf(price),
      quantity: textOf(quantity),
      customField,
      givenFields: customField,
    });
  }

  private loadFirstItems() {
    // An empty array is truthy, so even an empty answer stops further requests. After a failure
    // the value is still undefined, and the next call tries again.
    if (this.state.get().firstItems) return;
    const show = ({ content }: { content?: Item[] }) => this.state.set({ firstItems: content ?? [] });
    this.load(() => this.findItems(''), show, { key: 'firstItems', loader: 'never' });
  }

  private findItems(query: string): Promise<Result<{ content?: Item[] }>> {
    const page = { query, limit: 20, page: 0 };
    if (!this.isProduct) return this.coaRepository.search(page);
    // Products with variants are left out, and only those for this document's side or for both
    // sides are asked for.
    return this.repository.getProducts({ ...page, productTypeQuery: `hasVariants=false&productTransactionType=${this.context.side},BOTH` });
  }

  private getProductDetails(code: string) {
    const show = (product: LineProduct) => {
      // The user may have cleared the line or chosen another product during the load; the late
      // record must not be joined to it.
      if (this.state.get().line?.productCode !== code) return;
      this.state.set({ product });
      this.getUOMList();
    };
    // The key `product` is one of those that `finish` waits for, since the units handed back come
    // from this record.
    this.load(() => this.repository.getProductsWithTaxAndAccount(code), show, { key: 'product', loader: 'never', awaited: true });
  }

  private getUOMList() {
    const { product, unitNames } = this.state.get();
    // Needs a product with a unit schema. The names aren't tied to one product, so a list once
    // filled is kept for later choices.
    if (!product?.uomSchemaDto || unitNames.length) return;
    const show = ({ content }: { content?: LineState['unitNames'] }) => this.state.set({ unitNames: content ?? [] });
    this.load((showCached) => this.uomRepo.getUOMList(0, showCached), show, { key: 'units', loader: 'never' });
  }

  // What is entered

  addDescription(description: string) {
    // Only the state changes here. `handBack` puts the text on the line, so typing it sets off no
    // calculation.
    this.state.set({ description });
  }

  addCustomField(customField: CustomFieldInput[]) {
    this.state.set({ customField });
  }

  startCustomFields(complete: Completion) {
    const { customField, givenFields } = this.state.get();
    // Both lists get the same completion, so preset values don't look like edits when the screen
    // compares the two.
    this.state.set({ customField: complete(customField), givenFields: complete(givenFields) });
  }

  calculateWithAmount(price: string) {
    // A price typed by the user wins over a list price that is still waiting in the timer.
    clearTimeout(this.delayedPrice);
    this.state.set({ price });
    this.change({ price: toAmount(price) }, true);
  }

  calculateWithQuantity(quantity: string) {
    // Has to come first, because `priced` and `listPrice` read the quantity from the state and not
    // from the line.
    this.state.set({ quantity });
    this.change({ quantity: toAmount(quantity) || 1 }, true);
    // Set at once and not in the timer: if "Add" is tapped before the timer fires, `finish` still
    // knows that a price is to be asked for.
    this.priceDue = true;
    clearTimeout(this.quantityTyped);
    this.quantityTyped = setTimeout(() => this.isOpen && !this.finished && this.getDocumentPrices(true), AppConstants.DebounceTimeout);
  }

  chooseUnit(unit: LineUnit | null) {
    const before = this.state.get().line;
    // Choosing the same unit again does nothing, and neither does null on a line without a unit.
    if (!before || before.documentUOMSchemaDefinition?.sinkUOM === unit?.sinkUOM) return;
    clearTimeout(this.delayedPrice);
    this.change({ unit });
    // `change` has already put the new line into the state, so this reads the price for the new
    // unit and not the old one.
    this.state.set({ price: textOf(getDocumentDetails(this.state.get().line ?? before, this.params.type).price) });
    // The offered price was one for the former unit and can't be compared with prices in the new
    // one.
    this.offered = undefined;
    this.getDocumentPrices(true);
  }

  showPopup(popup?: LineState['popup']) {
    // Closing works in any case; opening needs a line, since discount and tax have nothing to
    // apply to without one.
    if (!popup || this.state.get().line) this.state.set({ popup });
  }

  /** A discount or a tax, from its popup. */
  apply(change: LineChange) {
    this.showPopup(undefined);
    this.change(change);
  }

  private change(change: LineChange, typed = false) {
    const before = this.state.get().line;
    if (!before) return;
    const line = changeLine(before, change, this.context);
    // The line object itself marks the version: the next change puts another object into the
    // state, and the answer for this one is ignored.
    const isNewest = () => this.state.get().line === line;
    this.state.set({ line, amounts: 'pending' });

    const calculate = () => {
      if (!isNewest() || !this.isOpen) return;
      const show = (calculated: DocumentLine) => isNewest() && this.state.set({ line: calculated, amounts: 'calculated' });
      const onError = () => isNewest() && this.state.set({ amounts: 'failed' });
      this.load(() => this.calculateDocumentItem(line), show, { key: 'amounts', loader: 'never', onError });
    };
    // Only typing in a sale with the tax service is delayed. The timers aren't cancelled: of three
    // quick keystrokes all three fire, but the first two find that their line is no longer the
    // newest and stop.
    const asksTaxService = isSale(this.context) && ownTaxes().byService;
    if (typed && asksTaxService) setTimeout(calculate, AppConstants.DebounceTimeout);
    else calculate();
  }

  private calculateDocumentItem(line: DocumentLine) {
    // The empty change recomputes the line from its own values before the taxes are fetched for
    // it.
    return taxed(recompute(line, {}, this.context));
  }

  // The contact's price lists

  /** What a list price depends on; nothing where none is asked for. */
  private get priced() {
    const { line, product, quantity } = this.state.get();
    if (!line || !product || !this.params.contact || this.isPartialInvoiceItem() || line.isPartialSalesOrder) return undefined;
    // Serves as the key for `known` and for outdated answers. Product code P1 with `sinkUOM` 7 and
    // quantity 0 gives "P1 7 1", the same as with quantity 1, so no second request is made.
    return `${line.productCode} ${line.documentUOMSchemaDefinition?.sinkUOM} ${toAmount(quantity) || 1}`;
  }

  /** Asks for the line as it is now, and puts the question. Until the user leaves the quantity it is only asked ahead, so that "Add" seldom has to wait. */
  getDocumentPrices(ahead = false) {
    this.priceDue = true;
    // When asked ahead and the user may keep the price, the answer just stays in `known`.
    // Otherwise it goes to `offer`, which takes over the price without a question.
    const show = (listed: ListPrice) => void (ahead && this.mayKeepPrice ? undefined : this.offer(listed));
    if (this.priced) this.load(this.listPrice, show, { key: 'prices', loader: 'never', onError: 'silent' });
  }

  /** The question comes a moment later: the tap that has left the field may be that on "Add", and must still meet its button. */
  leaveQuantity() {
    // Starts the request now, so its answer may already be there when the timer puts the question.
    this.getDocumentPrices(true);
    clearTimeout(this.quantityTyped);
    this.quantityTyped = setTimeout(() => this.isOpen && !this.finished && this.getDocumentPrices(), AppConstants.DebounceTimeout);
  }

  private get mayKeepPrice() {
    // An empty price is no price to keep, so the list price is then taken even by a user who may
    // change prices.
    return !!this.state.get().price && hasPriceChangePermission(this.params.documentType);
  }

  private readonly listPrice = async (): Promise<Result<ListPrice>> => {
    const { line, product, quantity } = this.state.get();
    const subject = this.priced;
    if (!subject || !line || !product) return answered({});
    if (this.known?.subject === subject) return this.known.answer;
    const item = { productId: product.productId, quantity: toAmount(quantity) || 1, uomId: chosenUnitId(line, product) ?? product.stockUom };
    const read = loadListPrices(this.params, this.context, [item]).then((result) => {
      if (!result.success) {
        // A failure must not be remembered, or the same subject would get it again on every later
        // try.
        this.known = undefined;
        return result;
      }
      // Takes the first price that isn't null or undefined; a listed price of 0 counts.
      return answered({ subject, price: result.data.map(listedPrice).find((price) => price != null) });
    });
    // Stored while the request is still running, so that callers in the meantime share it.
    this.known = { subject, answer: read };
    return read;
  };

  /** Ends with the user's answer, where there is a question. It comes once for the same price. */
  private offer({ subject, price }: ListPrice, atOnce = false): Promise<void> | undefined {
    const isOutdated = this.finished || !this.isOpen || subject !== this.priced;
    // Nothing new to ask, but an earlier question may still be open, and the caller has to wait
    // for that one.
    if (isOutdated || price == null || price === toAmount(this.state.get().price)) return this.question;
    const take = () => this.calculateWithAmount(textOf(price));
    if (!this.mayKeepPrice) {
      clearTimeout(this.delayedPrice);
      // `finish` goes on to calculate right after this, so it can't wait for the timer.
      if (atOnce) take();
      else this.delayedPrice = setTimeout(take, AppConstants.DebounceTimeout);
    } else if (this.offered === undefined || textOf(price) !== textOf(this.offered)) {
      // Noted before the answer, so a price that was declined isn't offered again. The comparison
      // by `textOf` ignores differences beyond 15 digits, such as those from converting units.
      this.offered = price;
      this.question = askDialog(strings('update_unit_price'), strings('update_unit_price_msg')).then((taken) => (taken ? take() : undefined));
    }
    return this.question;
  }

  // Taxes

  openTaxes() {
    if (!this.state.get().line) return;
    const { allFilteredTaxes, docDate } = this.params;
    const offer = (taxes?: Tax[]) => {
      if (taxes?.length) this.state.set({ taxes: this.isProduct ? prepareTaxList(taxes) : taxes, popup: 'taxes' });
      else alert('', strings('msg_no_tax'));
    };
    // Taxes that came with the screen's parameters save the request.
    if (allFilteredTaxes?.length) return offer(allFilteredTaxes);
    // Excludes the taxes of the opposite side and takes those in effect on the document's date, or
    // today where it has none.
    const query = `type!${isSale(this.context) ? 'PURCHASE' : 'SALES'},taxEffectiveDate=${getDateInYYYYMMDDFormat(docDate ?? new Date())}`;
    void this.send(
      () => this.repository.getTaxesByType(query),
      ({ content }) => offer(content),
    );
  }

  /** The form stays until the tax is made, so that a refusal loses nothing. */
  createTax({ name = '', percent = '' }: CustomTaxInput) {
    if (!name.trim()) return alert('', strings('name_is_empty_error'));
    // The blank check is needed beside the one for NaN, because `Number('')` is 0 and would pass
    // as a rate.
    if (!percent.trim() || Number.isNaN(Number(percent))) return alert('', strings('rate_is_empty_error'));
    void this.send(
      () => this.repository.createTax(getTaxRequestData(isSale(this.context), areBothTaxesSame(), name.trim(), Number(percent))),
      (tax) => this.apply({ tax }),
      { creates: true },
    );
  }

  /** Hands the line back, once its product's units and its mandatory fields are known, the price list was asked for it, and its amounts are those of what was entered. */
  finish() {
    // The steps below ask for the list price themselves; the timer would put the same question a
    // second time.
    clearTimeout(this.quantityTyped);
    void this.whenLoaded(['product', 'customFields'], () => this.priceAndHandBack());
  }

  private priceAndHandBack() {
    if (!this.priceDue || !this.priced) return this.calculateAndHandBack();
    // A line goes without a list price that can't be had.
    const listed = async () => answered((await this.listPrice()).data ?? {});
    // `offer` may return nothing or a promise, and `Promise.resolve` covers both. A failed read
    // arrives as an empty object, for which `offer` asks nothing. Only then are the amounts
    // calculated, as a price just taken changes them.
    void this.send(listed, (price) => void Promise.resolve(this.offer(price, true)).then(() => this.calculateAndHandBack()), { key: 'prices' });
  }

  private calculateAndHandBack() {
    const { line, amounts } = this.state.get();
    // Without a line there is nothing to calculate, and `handBack` then reports what is wrong.
    // Pending or failed amounts are calculated once more.
    if (!line || amounts === 'calculated') return this.handBack();
    void this.send(
      () => this.calculateDocumentItem(this.state.get().line ?? line),
      (calculated) => {
        // Has to precede `handBack`, which reads the line from the state.
        this.state.set({ line: calculated, amounts: 'calculated' });
        this.handBack();
      },
    );
  }

  private handBack() {
    const state = this.state.get();
    const { line, product, description, customField } = state;
    const fault = lineFault(state, this.params);
    if (fault) return alert('', fault);
    if (!line || this.finished) return;
    // Set before the callback, so a second run can't hand back the same line again and late timers
    // stop.
    this.finished = true;
    const described = changeLine(line, { description }, this.context);
    // Where no price was offered in this session, the line keeps its earlier one. Otherwise it is
    // stored per base unit, which the constructor turns back on reopening.
    const offeredPrice = this.offered === undefined ? line.offeredPrice : toBaseUnitPrice(this.offered, line.documentUOMSchemaDefinition);
    // Offered price, custom fields and units go only with products; an account line gets just its
    // description.
    this.view.onFinished(this.isProduct ? { ...described, offeredPrice, customField, ...unitFields(line, product) } : described);
  }
}
