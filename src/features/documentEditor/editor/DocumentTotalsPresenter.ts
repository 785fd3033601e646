import { natureOf } from '@/core/constants/AppModules';
import { taxesIn } from '@/core/constants/countryRules';
import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { getRoundOffValue, roundToScale } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { answered, failed, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { TokenManager } from '@/core/session/TokenManager';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact, LineTax } from '@/features/documents/data/embeddedRecords';
import { convertEntered, type EnteredAmount, type Rated } from '@/features/documents/data/lines/enteredAmounts';
import { type LineContext, sideOf } from '@/features/documents/data/lines/LineContext';
import { calculateLines, loadLineTaxes } from '@/features/documents/data/lines/lines';
import { prepareAfterExchangeRateChange, prepareItems } from '@/features/documents/data/lines/prepareItems';
import { loadPurchaseRates } from '@/features/documents/data/lines/purchaseRates';
import type { Paper } from '@/features/documents/data/tables/draftPicture';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { type AddEditDataProvider, getAddEditDataProvider } from '../data/AddEditDataProvider';
import type { AddDocumentParams } from '../data/editorParams';
import type { TcsRate } from '../data/indiaTaxes';
import { comparePaper } from '../data/otherTotal';
import { TcsRepository } from '../data/TcsRepository';
import { getDocumentItemKey } from '../form/viewProviders';
import { type EditorState, openingState, ownAddressIn, paperOf, roundOffOf, rulesOf } from './EditorState';

const done: Result<unknown> = answered(null);

const roundOffByRule = (total: number) => String(getRoundOffValue(roundToScale(total))?.roundOff ?? '');

/** The first of the editor's five layers: the lines, and the totals that follow every change. */
export class DocumentTotalsPresenter<View extends object> extends Presenter<View> {
  readonly state: Store<EditorState>;
  readonly rules: ReturnType<typeof rulesOf>;
  readonly country = TokenManager.shared().getTaxComplianceCode();
  readonly taxes = taxesIn(this.country);
  protected readonly paper?: Paper;
  protected readonly dataProvider: AddEditDataProvider;
  protected readonly contactRepository = new ContactsRepository();
  protected contactTax?: LineTax;
  protected filteredTaxes?: Tax[];
  /** The totals are not those of the lines as they are now. */
  private stale = false;
  private turn = 0;
  private roundOffTyped: boolean;
  private enteredRoundOff?: EnteredAmount;
  /** What no calculation can do without: the taxes that a draft or an American purchase doesn't hold, and how the contact is taxed today. */
  protected lacks: { taxes: boolean; standing: boolean };

  constructor(
    view: View,
    protected readonly params: AddDocumentParams,
  ) {
    super(view);
    this.state = new Store(openingState(params));
    this.rules = rulesOf(params);
    this.paper = paperOf(params);
    this.dataProvider = getAddEditDataProvider(params.type);
    this.roundOffTyped = this.isRoundOffTyped();
    this.lacks = this.whatIsLacking();
  }

  /** As on the paper of a scan, or else by the organisation's rule. */
  private usualRoundOff(state: EditorState) {
    const printed = this.paper && comparePaper(this.paper, state.lines, state).roundOff;
    return printed === undefined ? roundOffByRule(state.summary.totalAmount) : String(printed || '');
  }

  /** A kept round-off that isn't the usual one was typed. The source of a new document may have had none. */
  private isRoundOffTyped() {
    const state = this.state.get();
    const isKept = this.rules.isDraft || this.rules.isStored || !!Number(state.roundOff);
    return isKept && state.roundOff !== this.usualRoundOff(state);
  }

  private whatIsLacking() {
    const { isDraft, isStored } = this.rules;
    const isSale = sideOf(this.params.type) === 'SALES';
    const { byService, splitByState } = this.taxes;
    return {
      taxes: byService ? !isSale && !!this.state.get().lines.length : isDraft,
      standing: !isStored && !!this.state.get().contact && (splitByState || (byService && isSale)),
    };
  }

  /** The document as a colleague has left it, with what the user has changed. Amounts that nobody has changed here stay as they are stored. */
  protected takeOver(merged: EditorState, ownAmounts: boolean) {
    this.state.set(merged);
    if (!ownAmounts) {
      this.roundOffTyped = this.isRoundOffTyped();
      this.lacks = this.whatIsLacking();
    }
    this.stale ||= this.turn > 0;
  }

  open() {
    const { tcs, contact, lines } = this.state.get();
    const { isDraft, isPartialInvoice, isStored } = this.rules;
    if (tcs) this.load(() => this.readTcsRate(tcs.id), ignore, { key: 'tcs', loader: 'never', onError: 'silent' });
    // A copy, or what is made from another document, bears the taxes of today and not those of its source.
    const isMadeFromOther = isPartialInvoice || (!!contact && lines.length > 0 && !this.params.isFromDocumentScanner);
    if (isDraft || (isMadeFromOther && !isStored)) this.recalculate();
    else if (this.lacks.taxes) this.load(() => this.readLineTaxes(), ignore, { key: 'lineTaxes', loader: 'never', onError: 'silent' });
  }

  /** In the place of the line with the same key, or else as a new one. */
  readonly putLine = (line: DocumentLine) => {
    const { lines } = this.state.get();
    const key = getDocumentItemKey(line);
    const old = key && lines.find((other) => getDocumentItemKey(other) === key);
    if (!old) return this.addLines([line]);
    this.changeAmounts({ lines: lines.map((other) => (other === old ? { ...old, ...withoutError(line), id: old.id, _localId: old._localId } : other)) });
  };

  /** The line editor's answer for a line that it was opened with. Another product comes without a key, and inherits only its place. */
  replaceLine(opened: DocumentLine, line: DocumentLine) {
    if (getDocumentItemKey(line)) return this.putLine(line);
    const lines = this.state.get().lines.map((other) => (getDocumentItemKey(other) === getDocumentItemKey(opened) ? withoutError(line) : other));
    prepareItems(lines);
    this.changeAmounts({ lines });
  }

  readonly addLines = (added: DocumentLine[]) => {
    if (!added.length) return;
    const lines = [...this.state.get().lines, ...added.map((line) => ({ ...withoutError(line), _localId: undefined }))];
    prepareItems(lines);
    this.changeAmounts({ lines });
  };

  readonly removeLine = (line: DocumentLine) => {
    this.changeAmounts({ lines: this.state.get().lines.filter((other) => getDocumentItemKey(other) !== getDocumentItemKey(line)) });
  };

  readonly setInclusive = (inclusive: boolean) => this.changeAmounts({ inclusive });
  /** Without a rate, a stored one is taken out. */
  readonly setTcsRate = (tcs?: TcsRate) => this.changeAmounts({ tcs });

  /** No more than the sub-total. From now on the organisation's rule leaves it alone. */
  readonly setRoundOff = (typed: string) => {
    this.roundOffTyped = true;
    this.change({ roundOff: Number.parseFloat(typed) > this.state.get().summary.subTotal ? '0' : typed });
  };

  /** What the user enters that bears on no amount. Who confirms what was there, such as the date, has changed nothing. */
  readonly change = (patch: Partial<EditorState>) => {
    const before = this.state.get();
    const names = Object.keys(patch) as (keyof EditorState)[];
    const changed = before.changed || names.some((name) => name === 'lines' || !isSameInput(patch[name], before[name]));
    this.state.set({ ...patch, changed });
  };

  protected changeAmounts(patch: Partial<EditorState>) {
    this.change(patch);
    this.recalculate();
  }

  /** All that was entered, in another currency. A corrected rate changes none of it, and what stands on a paper is in its own. */
  protected converted(from: Rated, to: Rated): Partial<EditorState> {
    const { lines: before, ...state } = this.state.get();
    const lines = prepareAfterExchangeRateChange(before, from, to);
    if (this.paper) return { lines };
    this.enteredRoundOff = convertEntered(roundOffOf(state), from, to, this.enteredRoundOff);
    return { lines, roundOff: String(this.enteredRoundOff.shown || '') };
  }

  protected get lineContext(): LineContext {
    const { inclusive, contact, exchangeRate, docDate } = this.state.get();
    const orgAddress = ownAddressIn(this.params.type, this.state.get());
    const { contactTax, filteredTaxes } = this;
    return { side: sideOf(this.params.type), inclusive, contact, orgAddress, exchangeRate, docDate, contactTax, filteredTaxes };
  }

  protected recalculate() {
    this.stale = true;
    this.load(() => this.calculate(), ignore, { key: 'totals', loader: 'never' });
  }

  /** Succeeds once the totals are those of the lines. A calculation that has failed, or still runs, is made again. */
  protected async confirmTotals() {
    while (this.stale) {
      const calculated = await this.calculate();
      if (!calculated.success) return calculated;
    }
    return done;
  }

  private async calculate(): Promise<Result<unknown>> {
    const turn = ++this.turn;
    const completed = await this.readWhatIsLacking();
    if (turn !== this.turn) return done;
    if (!completed.success) return completed;

    const { lines, tcs, extras } = this.state.get();
    const {
      documentItems,
      summary,
      tcsAmount = 0,
      error,
    } = await calculateLines(this.dataProvider.getItemType(), lines, this.lineContext, tcs?.ratePercentage);
    if (turn !== this.turn) return done;
    this.stale = !!error;
    // A line that stays the same record is not drawn again.
    const kept = documentItems.map((line, place) => (isSame(line, lines[place]) ? (lines[place] ?? line) : line));
    const totalAmount = summary.totalAmount + extras.charges - extras.discount;
    const next = { ...this.state.get(), lines: kept, summary: { ...summary, totalAmount }, tcsAmount };
    this.state.set({ ...next, roundOff: this.roundOffFor(next) });
    return error ? failed(error) : done;
  }

  /** A copy that comes to the same total is rounded as its source was. A scanned page or a draft has no such source. */
  private roundOffFor(next: EditorState) {
    const { summary, roundOff } = this.state.get();
    const isCopy = !this.rules.isPartialInvoice && !this.rules.isDraft && !this.params.isFromDocumentScanner;
    if (isCopy && roundToScale(next.summary.totalAmount) === roundToScale(summary.totalAmount)) return roundOff;
    return !this.roundOffTyped && natureOf(this.params.type).roundsOff ? this.usualRoundOff(next) : roundOff;
  }

  /** The contact as it is now, or as it is known to who may not read it. */
  protected async readContact(known: DocumentContact): Promise<Result<DocumentContact>> {
    return known.code ? noneIfRefused(await this.contactRepository.getContactByCode(known.code), known) : answered(known);
  }

  private async readStanding(): Promise<Result<unknown>> {
    const { contact: known } = this.state.get();
    if (!known?.code) return done;
    const answer = await this.readContact(known);
    if (!answer.success) return answer;
    const { contact } = this.state.get();
    if (contact?.code !== known.code) return done;
    this.lacks.standing = false;
    this.state.set({ contact: { ...contact, ...standingOf(answer.data) } });
    return done;
  }

  /** A colleague may have changed how the contact is taxed while the form was open. Other totals are seen before they are saved. */
  protected async confirmStanding(): Promise<Result<unknown>> {
    if (!this.whatIsLacking().standing) return done;
    const { contact: known, summary } = this.state.get();
    const read = await this.readStanding();
    const { contact } = this.state.get();
    if (!read.success || isSameInput(standingOf(known), standingOf(contact))) return read;
    this.stale = true;
    const totals = await this.confirmTotals();
    if (!totals.success || roundToScale(this.state.get().summary.totalAmount) === roundToScale(summary.totalAmount)) return totals;
    return outdated(() => showMessage(strings('contact_taxed_otherwise', { contact: contact?.name ?? '' })));
  }

  private async readWhatIsLacking(): Promise<Result<unknown>> {
    const standing = this.lacks.standing ? await this.readStanding() : done;
    if (!standing.success) return standing;
    const taxes = await this.readLineTaxes();
    if (!taxes.success) return taxes;
    const { tcs } = this.state.get();
    return tcs && tcs.ratePercentage === undefined ? this.readTcsRate(tcs.id) : done;
  }

  /** The line as it is by now: it may have been read, or calculated, since it was drawn. */
  readonly newestOf = (line: DocumentLine) => this.state.get().lines.find((other) => getDocumentItemKey(other) === getDocumentItemKey(line)) ?? line;

  protected async readLineTaxes(): Promise<Result<unknown>> {
    while (this.lacks.taxes) {
      const { lines } = this.state.get();
      const answer = await (this.taxes.byService ? loadPurchaseRates : loadLineTaxes)(lines);
      if (!answer.success) return answer;
      if (lines !== this.state.get().lines) continue;
      this.lacks.taxes = false;
      this.state.set({ lines: answer.data });
    }
    return done;
  }

  /** Brings the name. The percentage stays the document's, where it has one. */
  private async readTcsRate(id: number) {
    const answer = await new TcsRepository().getTcsTaxById(id);
    const { tcs } = this.state.get();
    if (answer.success && tcs?.id === id) {
      this.state.set({ tcs: { id, taxName: answer.data.taxName, ratePercentage: tcs.ratePercentage ?? answer.data.ratePercentage } });
    }
    return answer;
  }
}

function ignore() {}

/** What of a contact decides on its taxes. */
const standingOf = ({ taxExempted, taxExemptionNo, gstTreatment, customerType, vendorType }: DocumentContact = {}) => ({
  taxExempted,
  taxExemptionNo,
  gstTreatment,
  customerType,
  vendorType,
});

/** The failure of one line's calculation says nothing of the document's, which follows. */
const withoutError = ({ error: _, ...line }: DocumentLine & { error?: unknown }): DocumentLine => line;

function isSame(line: DocumentLine, before: DocumentLine = {}) {
  const keys = Object.keys({ ...line, ...before }) as (keyof DocumentLine)[];
  return keys.every((key) => line[key] === before[key] || JSON.stringify(line[key]) === JSON.stringify(before[key]));
}
