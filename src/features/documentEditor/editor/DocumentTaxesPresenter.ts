import { outdated } from '@/core/errors/conflicts';
import { askDialog, showMessage } from '@/core/errors/showErrors';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import type { Contact } from '@/features/contacts/data/Contact';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';
import { isSale } from '@/features/documents/data/lines/LineContext';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { TaxesRepository } from '@/features/documents/data/tax/TaxesRepository';
import { contactTaxApplies } from '@/features/product/data/productTaxes';
import { comparePaper, otherTotal } from '../data/otherTotal';
import { loadTdsRates, type TdsRates, withFormerTds, withTdsOf } from '../indiaTaxes/vendorTds';
import { followingContact, followingOnRequest, followsFormer, hasOtherTaxes, loadUsualTaxes, taxQuestion, type UsualTaxes } from './contactTaxes';
import { DocumentTotalsPresenter } from './DocumentTotalsPresenter';
import type { EditorState } from './EditorState';
import { followingProducts, type LinesOfToday, loadLinesOfToday, productTaxQuestion } from './productTaxes';
import { taxesValidOn, withValidTaxes } from './taxesOfDate';

/** Quietly, since nothing goes wrong before the next line or the save, which ask again. */
export const needed = (key: string) => ({ key, loader: 'never', onError: 'silent', needed: true }) as const;
export const awaited = (key: string) => ({ key, loader: 'never', onError: 'silent', awaited: true }) as const;

/** The second layer: the taxes that the lines take from the contact, from their products and from the date, and the questions about them. */
export class DocumentTaxesPresenter<View extends object> extends DocumentTotalsPresenter<View> {
  /** Ends when the user has decided on all that has come up beside a save. */
  private decided: Promise<unknown> = Promise.resolve();
  /** By the question. A draft remembers a no. */
  private readonly taxAnswers = new Map([[(this.params.document?.cells ?? this.params.draftCells)?.keptTaxes, false]]);
  /** Those of its date, until the user chooses another. */
  protected keepsRates = this.rules.isStored || this.rules.isDraft;
  private allTaxes?: Tax[];
  /** What the user knows of how the document differs from its paper. */
  protected readonly told = new Set<string | undefined>([undefined]);
  /** Of the contact whom the lines follow. */
  private usualTaxes?: UsualTaxes;
  /** The code of the vendor from whom the lines withhold TDS, and the date whose rates they have. Those of a copy have its source's. */
  private tdsBy = {
    vendor: this.state.get().contact?.code,
    date: EditDataProviderUtils.parseDate(this.params.document?.pricedOn) ?? this.state.get().docDate,
  };

  open() {
    super.open();
    // Where the vendor brings the tax, that is still to come.
    if (this.params.paper && !this.taxes.ofContact) this.decide(() => this.tellOtherTotal());
  }

  /** Another contact is taxed otherwise. */
  protected followTaxesOf(contact?: Contact) {
    if (!contact) {
      this.contactTax = undefined;
      return;
    }
    this.loadContactTax(contact, (taxes) => this.followContactTax(taxes));
    this.followTds();
  }

  protected followDate() {
    this.keepsRates = false;
    this.followTaxDates();
    this.followTds();
  }

  private loadContactTax(contact: Contact, then: (taxes: UsualTaxes) => unknown, isOutdated = false) {
    if (!this.taxes.ofContact) return;
    const request = async (): Promise<Result<UsualTaxes>> => {
      const newest = isOutdated ? await this.readContact(contact) : answered(contact);
      return newest.success ? loadUsualTaxes(newest.data, this.params.isFromDocumentScanner ? [] : this.state.get().lines, this.lineContext) : newest;
    };
    const show = (taxes: UsualTaxes) => {
      if (this.state.get().contact?.code !== contact.code) return;
      this.contactTax = taxes.ofContact;
      then(taxes);
    };
    this.load<UsualTaxes>(request, show, needed('contactTax'));
  }

  /** Lines that stand out, such as one that was chosen to bear less, follow if the user agrees, or where nothing is due. */
  private followContactTax(taxes: UsualTaxes) {
    const former = this.usualTaxes;
    this.usualTaxes = taxes;
    const { paper } = this;
    const state = this.state.get();
    // A page without tax gets none from its vendor, and lines that bear what it says keep theirs.
    if (!paper || (paper.tax && !comparePaper(paper, state.lines, state).bearsTax)) {
      const isDue = !contactTaxApplies(taxes.ofContact) || Number(taxes.ofContact.percent) > 0;
      this.changeAmounts({ lines: followingContact(this.state.get().lines, taxes, (line) => !isDue || followsFormer(line, former)) });
      this.decide(() => this.offerTaxes(taxes));
    }
    if (paper) this.decide(() => this.tellOtherTotal());
  }

  private async tellOtherTotal() {
    const totals = await this.confirmTotals();
    // A save that waits for this stops by itself.
    if (!totals.success || !this.paper || this.work.get().sending) return;
    const state = this.state.get();
    const difference = otherTotal(this.paper, state.lines, state);
    if (this.isNew(difference)) showMessage(difference);
  }

  /** Whether the user hasn't been told of this difference, and so hears of it now. */
  protected readonly isNew = (difference?: string): difference is string => {
    const isNew = !this.told.has(difference);
    this.told.add(difference);
    return isNew;
  };

  private async offerTaxes(taxes: UsualTaxes) {
    const { contact, lines } = this.state.get();
    if (await this.agrees(taxQuestion(contact, lines, taxes))) this.changeAmounts({ lines: followingOnRequest(this.state.get().lines, taxes) });
  }

  /** Asks once, if at all. */
  private async agrees(question: string | undefined) {
    if (!question) return false;
    const agreed = this.taxAnswers.get(question) ?? (await this.ask(strings('update_taxes'), question));
    this.taxAnswers.set(question, agreed);
    return agreed;
  }

  /** Another vendor has other rates, and so has another date. */
  private followTds() {
    const { contact, docDate } = this.state.get();
    const { vendor, date } = this.tdsBy;
    const isSameVendor = contact?.code === vendor;
    if (!contact || (isSameVendor && isSameInput(docDate, date))) return;
    const by = { vendor: contact.code, date: docDate };
    const linesOf = ({ lines }: EditorState) => (isSameVendor ? lines : withFormerTds(lines, contact));
    const lines = linesOf(this.state.get());
    const request = () => loadTdsRates(contact, lines, docDate, isSameVendor ? date : undefined);
    const show = (rates: TdsRates) => {
      const now = this.state.get();
      if (now.contact?.code !== contact.code || !isSameInput(now.docDate, docDate)) return;
      this.tdsBy = by;
      const before = linesOf(now);
      this.state.set({ lines: withTdsOf(contact, before, rates, this.params.type) });
      this.recalculate();
      const lost = before.filter(({ tdsInfoIndia }, place) => tdsInfoIndia && !this.state.get().lines[place]?.tdsInfoIndia);
      const names = lost.map(({ productName, account }) => productName || account?.name).join('\n');
      if (lost.length) showMessage(strings('tds_taken_away', { contact: contact.name ?? '', lines: names }));
    };
    if (lines.some(({ tdsInfoIndia }) => tdsInfoIndia)) this.load<TdsRates>(request, show, needed('tds'));
    else this.tdsBy = by;
  }

  /** For the next lines. Those that come from another document, or a draft, take it if the user agrees. */
  protected loadTaxOfToday(contact: Contact) {
    this.followTds();
    const isOffered = !this.rules.isStored && !this.params.isFromDocumentScanner && !this.paper;
    if (!this.taxes.ofContact) return isOffered && this.loadTaxesOfProducts();
    const show = (taxes: UsualTaxes) => {
      this.usualTaxes = taxes;
      if (isOffered && hasOtherTaxes(this.state.get().lines, taxes, this.lineContext)) this.decide(() => this.offerTaxes(taxes));
    };
    this.loadContactTax(contact, show, true);
  }

  /** The tax service looks up America's anew, and a drop shipment comes with the taxes of its sale. */
  private loadTaxesOfProducts() {
    const { lines } = this.state.get();
    if (this.taxes.byService || this.rules.isDropShip || !lines.some(({ productCode }) => productCode)) return;
    const request = async () => {
      // A draft's lines don't tell of which tax theirs is the rate of a year.
      const completed = this.taxes.byDate ? await this.readLineTaxes() : answered(null);
      return completed.success ? loadLinesOfToday(lines, this.lineContext) : completed;
    };
    const offer = async (today: LinesOfToday) => {
      if (!(await this.agrees(productTaxQuestion(this.state.get().lines, today, this.lineContext)))) return;
      this.changeAmounts({ lines: followingProducts(this.state.get().lines, today) });
      this.followTaxDates();
    };
    this.load<LinesOfToday>(request, (today) => this.decide(() => offer(today)), needed('contactTax'));
  }

  protected async confirmStanding(): Promise<Result<unknown>> {
    const { contact, lines } = this.state.get();
    if (!this.taxes.ofContact || this.rules.isStored || !contact?.code || !isSale(this.lineContext)) return super.confirmStanding();
    const newest = await this.readContact(contact);
    if (!newest.success) return newest;
    const taxes = await loadUsualTaxes(newest.data, lines, this.lineContext);
    if (!taxes.success || taxes.data.ofContact.code === this.usualTaxes?.ofContact.code) return taxes;
    return outdated(() => {
      this.contactTax = taxes.data.ofContact;
      this.followContactTax(taxes.data);
      showMessage(strings('contact_taxed_otherwise', { contact: contact.name ?? '' }));
    });
  }

  protected loadTaxes() {
    this.load<Page<Tax>>(
      (showCached) => new TaxesRepository().getAllActiveTaxes(showCached),
      ({ content }) => {
        this.allTaxes = content ?? [];
        this.followTaxDates();
      },
      needed('taxes'),
    );
  }

  protected followTaxDates() {
    if (!this.allTaxes) return;
    const { docDate, lines } = this.state.get();
    this.filteredTaxes = taxesValidOn(this.allTaxes, this.lineContext.side, docDate);
    if (this.keepsRates) return;
    const valid = withValidTaxes(lines, this.filteredTaxes);
    if (valid.some(({ taxCode }, place) => taxCode !== lines[place]?.taxCode)) this.changeAmounts({ lines: valid });
  }

  /** What may need a question that comes up beside a save: one after another, each for the lines as the one before has left them. The save waits. */
  protected decide(step: () => Promise<unknown>) {
    this.decided = this.decided.then(() => this.isOpen && step());
    this.load(
      () => this.decided.then(answered),
      () => {},
      awaited('question'),
    );
  }

  /** The question about other taxes to which the user has said no. */
  protected get keptTaxes() {
    return [...this.taxAnswers].filter(([, agreed]) => !agreed).at(-1)?.[0];
  }

  protected async ask(title: string, message: string, ...buttons: string[]) {
    this.awaitAnswer();
    const isAgreed = await askDialog(title, message, ...buttons);
    this.state.set({ warned: false });
    return isAgreed;
  }

  /** The loader of a save makes room for a question, whose answer can take a while. */
  protected awaitAnswer() {
    this.state.set({ warned: true });
  }
}
