import { CustomFieldRepository } from '@/component/customFields/data/CustomFieldRepository';
import { withMandatory } from '@/component/customFields/data/inputs';
import type { CustomFieldDimension, CustomFieldInput, LocationEntry } from '@/component/customFields/data/records';
import { AppModules } from '@/core/constants/AppModules';
import { displayError } from '@/core/errors/showErrors';
import { getDatePlusDays } from '@/core/format/dates';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import type { Clash } from '@/core/screen/replaceQuestion';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { Contact, StoredContact } from '@/features/contacts/data/Contact';
import { PaymentTermsRepository } from '@/features/contacts/data/PaymentTermsRepository';
import { usualTermDays } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { EditDataProviderUtils } from '@/features/documents/data/lines/EditDataProviderUtils';
import { chosenAddress, isSale } from '@/features/documents/data/lines/LineContext';
import { isPartialLine } from '@/features/documents/data/lines/partsOfLines';
import { isShippedElsewhere } from '@/features/documents/data/lines/purchaseAddress';
import type { ChosenCurrency } from '@/features/settings/data/ChosenCurrency';
import { DocumentCurrency } from '@/features/settings/data/DocumentCurrency';
import { pick } from '../data/bodies/DocumentBody';
import type { LineParams, OpenedDocument } from '../data/editorParams';
import type { Priced } from '../data/listPrices';
import { getDocumentItemKey } from '../form/viewProviders';
import { withoutTds } from '../indiaTaxes/vendorTds';
import { awaited, DocumentTaxesPresenter, needed } from './DocumentTaxesPresenter';
import { type EditorState, getOrgAddress, openingState, ownAddressIn } from './EditorState';
import { type FormerLines, loadPrices, newPrices, type Prices, priceChanges, withNewPrices } from './newPrices';
import { offerContactTax } from './offerContact';
import { isLocation, ontoNewestDocument } from './ontoNewestDocument';

/**
 * The third layer: what follows when the user chooses a contact, a date, a currency or a location. Opening a document changes
 * none of it, but that a copy or the next document takes the rates of its own date.
 */
export class DocumentContextPresenter<View extends object> extends DocumentTaxesPresenter<View> {
  protected readonly currency = new DocumentCurrency((now, before) => {
    this.changeAmounts({ ...now, ...(this.currency.isRated && this.converted(before, now)) });
  });
  protected fieldDefinitions?: CustomFieldDimension[];
  /** What the user has not changed yet: the form as it opened, or as a colleague has left the document since. */
  private start = this.state.get();
  /** What has gone out since, in a save that hasn't ended well, though the server may have taken it. */
  protected sent?: EditorState;
  /** The lines whose list prices are still to be asked for, by their keys. */
  private readonly unpriced = new Set<ReturnType<typeof getDocumentItemKey>>();
  private readonly formerLines: FormerLines = new Map();
  /** A page without any price may tell it, too. */
  private readonly printedTerm = this.params.paper ?? this.paper;
  private termDays = this.printedTerm?.termDays ?? usualTermDays;
  /** A printed due date stays. Any other is that of the contact's term once the contact or the date is changed, until the user chooses one. */
  private dueDateBy?: 'paper' | 'term' | 'user' = this.printedTerm?.due ? 'paper' : undefined;
  private locations?: LocationEntry[];

  open() {
    // What the app brings to the form by itself, such as the taxes of a draft's lines, is no change by the user.
    this.state.watch(() => {
      if (!this.state.get().changed) this.start = this.state.get();
    });
    super.open();
    const { contact, currencyCode, exchangeRate } = this.state.get();
    this.currency.start(currencyCode, exchangeRate);
    if (this.rules.canChangeCustomer) this.loadContacts('');
    if (this.taxes.byDate) this.loadTaxes();
    if (!contact) return;
    const { pricedOn } = this.params.document ?? {};
    if (pricedOn) this.rememberPrices({ ...this.state.get(), docDate: EditDataProviderUtils.parseDate(pricedOn) });
    // For the lines and dates that the user may still choose.
    this.loadPaymentTerm(contact);
    this.loadTaxOfToday(contact);
  }

  /**
   * Runs `then` once the document has its taxes and its rate, and its lines theirs. A line that was begun before would be priced
   * in the organisation's currency, and one that was opened would come back without its tax, or with the price of before.
   */
  readonly whenPriced = (then: () => unknown) => {
    const begin = () => this.isOpen && then();
    const withLineTaxes = () => (this.lacks.taxes ? this.send(() => this.readLineTaxes(), begin, { key: 'line' }) : begin());
    // The save asks again for the late ones, so without a connection a line can still be changed. A usual location comes with the fields.
    return this.whenLoaded(['contactTax', 'question', 'taxes', 'rate', 'rests'], withLineTaxes, ['prices', 'tds', 'customFields', 'locations']);
  };

  /** What the line editor and the scanner are told. */
  lineParams(): LineParams {
    const { contact, inclusive, currencyCode, currencySymbol, exchangeRate, docDate } = this.state.get();
    const taxes = { taxDetails: this.contactTax, allFilteredTaxes: this.filteredTaxes };
    return {
      documentType: this.params.type,
      contact,
      shippingAddressOrg: this.lineContext.orgAddress ?? undefined,
      isDocumentInclusiveTax: inclusive,
      currencyCode,
      currencySymbol,
      exchangeRate,
      docDate,
      ...taxes,
    };
  }

  /** All are asked for by the form itself, when it opens and after a search. */
  readonly loadContacts = (search: string) => {
    this.load(
      () => this.contactRepository.getContactsList(0, search.trim(), 50),
      ({ content }: Page<StoredContact>) => this.state.set({ contactList: content ?? [] }),
      { key: 'contacts', loader: 'never', onError: search.trim() ? undefined : 'silent', catchesUp: true },
    );
  };

  readonly setContact = (contact?: Contact) => {
    this.rememberPrices();
    this.awaitPrices();
    // Another customer has other prices.
    const lines = this.state.get().lines.map((line) => (line.offeredPrice === undefined ? line : { ...line, offeredPrice: undefined }));
    // No line could get rid of the TDS that was deducted from the vendor before.
    const deducts = !contact || contact.tdsInfoIndia?.deductionApplicable;
    this.changeAddresses({ contact, lines: deducts ? lines : lines.map(withoutTds) });
    if (!this.rules.edit) this.dueDateBy ??= 'term';
    this.loadPaymentTerm(contact);
    this.followTaxesOf(contact);
    if (!contact) return;
    void this.currency.followContact(!this.rules.edit && this.rules.canChangeCurrency ? contact : undefined);
    this.load(
      () => this.currency.confirmRate(),
      () => this.offerListPrices([]),
      this.currency.loading,
    );
  };

  /** A contact of which only the name is known; the rest is the organisation's. */
  readonly addNewContact = (name: string) => {
    const save = async () => {
      const accounts = await this.contactRepository.getDefaultAccountsForFinance(TokenManager.shared().getSelectedTenant()?.id ?? 0);
      if (!accounts.success) return accounts;
      const { payableAccountCode, receivableAccountCode } = accounts.data;
      // As in its form, a contact goes without them where they can't be loaded.
      const definitions = await new CustomFieldRepository().getActiveDimensionList('CONTACT', 'ERP');
      const customField = withMandatory([], definitions.data?.content ?? [], 'CONTACT');
      const [shipping, billing = shipping] = getOrgAddress();
      const { address1, address2, city, state, postalCode, country } = billing ?? {};
      const addresses = () => (billing ? [{ address1, address2, city, state, postalCode, country, preferred: true }] : []);
      return this.contactRepository.saveContact({
        name,
        payableAccountCode,
        receivableAccountCode,
        gstTreatment: 'CUSTOMER',
        customerType: 'NA',
        vendorType: 'NA',
        resident: true,
        currencyCode: this.state.get().currencyCode,
        paymentTermCode: '4',
        billingAddress: addresses(),
        shippingAddress: addresses(),
        ...(customField.length > 0 && { customField }),
      });
    };
    const show = (contact: StoredContact) => {
      this.setContact(contact);
      void this.whenPriced(() => offerContactTax(contact, this.setContact));
    };
    return this.send<StoredContact>(save, show, { key: 'contact', onError: (error) => displayError(error), creates: true });
  };

  readonly setDocDate = (docDate: Date) => {
    this.rememberPrices();
    if (this.dueDateBy !== 'paper') this.dueDateBy = 'term';
    this.changeAmounts({ docDate });
    this.followTerm();
    this.followDate();
    this.offerListPrices();
  };

  readonly setDueDate = (dueDate: Date) => {
    // Of a scan, it is that of the paper.
    this.dueDateBy = this.paper ? 'paper' : 'user';
    this.change({ dueDate });
  };

  currencyChooserParams() {
    const onSetCurrency = (chosen: ChosenCurrency) => {
      const before = this.currency.ofAmounts;
      this.rememberPrices();
      this.currency.choose(chosen);
      // A rate alone brings no other prices.
      this.offerListPrices(before.currencyCode === this.currency.current.currencyCode ? [] : undefined);
    };
    return { ...this.currency.chooserParams(), onSetCurrency };
  }

  readonly setFieldDefinitions = (definitions: CustomFieldDimension[]) => {
    this.fieldDefinitions = definitions;
  };

  /** The fields report themselves once before their definitions, with their defaults: that is no change by the user. */
  readonly setCustomFields = (customField: CustomFieldInput[]) => {
    const before = this.location;
    const byUser = !!this.fieldDefinitions;
    if (!byUser) this.start = { ...this.start, customField };
    this.state.set({ customField, ...(byUser && { changed: true }) });
    if (byUser ? this.location !== before : !this.rules.isStored && !this.rules.isDraft) this.followLocation(byUser);
  };

  /** India's GST is split by the two states, and America's tax goes by both addresses. */
  protected changeAddresses(patch: Partial<EditorState>) {
    const state = { ...this.state.get(), ...patch };
    const addresses = [chosenAddress(state.contact?.shippingAddress), ownAddressIn(this.params.type, state)];
    const lines = this.dataProvider.reArrangeDocumentItem(state.lines, ...addresses);
    // At once, or the form would count as having opened with this contact.
    this.state.set({ ...patch, lines, ...('contact' in patch && { changed: true }) });
    this.recalculate();
  }

  private loadPaymentTerm(contact?: Contact) {
    const code = contact?.paymentTermCode;
    const request = async (): Promise<Result<number | undefined>> => {
      const printed = this.printedTerm?.termDays;
      if (!code || printed !== undefined) return answered(printed);
      const answer = noneIfRefused(await new PaymentTermsRepository().getPaymentTermById(code), undefined);
      return answer.success ? answered(answer.data?.content?.[0]?.termDays) : answer;
    };
    const show = (days = usualTermDays) => {
      this.termDays = days;
      this.followTerm();
    };
    this.load<number | undefined>(request, show, { ...needed('term'), needed: () => this.dueDateBy === 'term' });
  }

  private followTerm() {
    const { docDate } = this.state.get();
    if (docDate && this.dueDateBy === 'term') this.state.set({ dueDate: getDatePlusDays(docDate, this.termDays) });
  }

  /** Lines that were scanned: their prices are asked for together. */
  readonly addScannedLines = (scanned: DocumentLine[]) => {
    this.addLines(scanned);
    if (scanned.length) this.offerListPrices(this.state.get().lines.slice(-scanned.length));
  };

  /** Before another contact, date or currency comes, whose price lists may have no price for a line that has one by the lists before. */
  private rememberPrices(document: Priced = this.state.get()) {
    // What another document has agreed on holds.
    if (this.state.get().linkedDocument && !this.rules.isDropShip) return;
    for (const line of this.state.get().lines) {
      const key = getDocumentItemKey(line);
      const known = this.formerLines.get(key);
      // Another currency keeps what a price is worth, and another rate the price.
      const isSameIn = (name: 'unitPriceInBaseCurrency' | 'unitPrice') => known?.line[name] === line[name];
      const isSamePrice = isSameIn('unitPriceInBaseCurrency') || (known?.document.currencyCode === document.currencyCode && isSameIn('unitPrice'));
      if (!known || !isSamePrice) this.formerLines.set(key, { document, line });
    }
  }

  private awaitPrices(lines = this.state.get().lines) {
    for (const line of lines) if (!isPartialLine(line)) this.unpriced.add(getDocumentItemKey(line));
  }

  /** A save waits for the prices and for the user's answer. What another document has agreed on holds. */
  private offerListPrices(changed = this.state.get().lines) {
    if (!this.rules.canChangeItems && !this.rules.isDropShip) return;
    const document = this.state.get();
    const { contact, exchangeRate } = document;
    this.awaitPrices(changed);
    const lines = this.state.get().lines.filter((line) => this.unpriced.has(getDocumentItemKey(line)));
    if (!this.currency.isRated || !contact || !lines.length || !document.docDate || this.dataProvider.getItemType() !== AppModules.Product) return;
    const show = (answer: Prices) => {
      const now = this.state.get();
      if (now.contact?.code !== contact.code || now.exchangeRate !== exchangeRate) return;
      const asked = new Set(this.unpriced);
      this.unpriced.clear();
      this.decide(() => this.offerPrices(answer, asked));
    };
    this.load<Prices>(() => loadPrices(document, lines, this.formerLines, this.lineContext), show, awaited('prices'));
  }

  private async offerPrices(answer: Prices, asked: Set<ReturnType<typeof getDocumentItemKey>>) {
    const { lines } = this.state.get();
    const prices = newPrices(
      lines.filter((line) => asked.has(getDocumentItemKey(line))),
      answer,
    );
    if (!prices.size) return;
    const message = strings(answer.usual.size ? 'update_foreign_price_msg' : 'update_unit_price_msg');
    const taken = await this.ask(strings('update_unit_price'), `${message}\n\n${priceChanges(lines, prices, this.lineContext)}`);
    const priced = withNewPrices(this.state.get().lines, prices, taken, this.lineContext);
    if (taken) this.changeAmounts({ lines: priced });
    else this.state.set({ lines: priced });
  }

  /** Puts the user's changes onto the document as it is now. Where a colleague has changed the same, only if `mayReplace` says so. */
  protected async moveOnto(document: OpenedDocument, mayReplace: (clashes: Clash[]) => Promise<boolean>) {
    const read = openingState({ ...this.params, document });
    // The form starts with more fields than the document has held, such as a location by default.
    const held = [...(this.params.document?.customField ?? []), ...(read.customField ?? [])];
    const added = (this.start.customField ?? []).filter(({ code }) => !held.some((field) => field.code === code));
    const newest = { ...read, customField: [...(read.customField ?? []), ...added] };
    const changed = this.state.get();
    const taken = ontoNewestDocument({ opened: this.start, sent: this.sent, changed, newest });
    if (taken?.clashes.length && !(await mayReplace(taken.clashes))) return false;
    this.start = newest;
    this.sent = undefined;
    if (!taken) return true;
    const { merged, ownAmounts } = taken;
    this.takeOver(merged, ownAmounts);
    this.currency.start(merged.currencyCode, merged.exchangeRate);
    const dateOfLines = (ownAmounts ? changed : newest).docDate;
    this.keepsRates &&= isSameInput(merged.docDate, dateOfLines);
    this.followTaxDates();
    return true;
  }

  /** Contact, currency, lines and memo of another beginning. What else the user has entered stays. */
  protected startFrom(opened: EditorState) {
    const { contact } = opened;
    const isOther = contact?.code !== this.state.get().contact?.code;
    const amounts = pick(
      opened,
      'currencyCode',
      'currencySymbol',
      'exchangeRate',
      'inclusive',
      'lines',
      'summary',
      'roundOff',
      'tcs',
      'tcsAmount',
      'extras',
      'memo',
    );
    this.takeOver({ ...this.state.get(), ...amounts, changed: true }, false);
    this.currency.start(opened.currencyCode, opened.exchangeRate);
    this.changeAddresses({ contact });
    this.followTaxDates();
    if (!contact) return;
    if (isOther) this.loadPaymentTerm(contact);
    this.loadTaxOfToday(contact);
  }

  private get location() {
    return this.state.get().customField?.find(isLocation)?.value;
  }

  /** The address of the chosen location takes the place of the organisation's own, which is back once the user has chosen none. */
  private followLocation(byUser: boolean) {
    const show = (locations: LocationEntry[]) => {
      const address = locations.find(({ label }) => label === this.location)?.locationDetails?.address;
      if (address) this.moveTo(address, address);
      else if (byUser) this.moveTo(...getOrgAddress());
    };
    if (!this.location || this.locations) return show(this.locations ?? []);
    const keep = (locations: LocationEntry[]) => {
      this.locations = locations;
      show(locations);
    };
    this.load<LocationEntry[]>(() => new CustomFieldRepository().getLocationDimension(), keep, { ...needed('locations'), needed: () => !!this.location });
  }

  /** A purchase that goes to a customer still does. */
  private moveTo(shipping?: Address, billing?: Address) {
    const { shippingAddressOrg, billingAddressOrg } = this.state.get();
    const staysAway = !isSale(this.lineContext) && isShippedElsewhere(shippingAddressOrg, billingAddressOrg);
    this.changeAddresses({ billingAddressOrg: billing, ...(!staysAway && { shippingAddressOrg: shipping }) });
  }
}
