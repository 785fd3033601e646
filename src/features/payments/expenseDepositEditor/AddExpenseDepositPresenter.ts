/*
 * Does the loading and saving behind the form for an expense or a deposit, and reports to the form
 * through EditorView. Opening loads accounts and contacts; later a change of payee can bring a new
 * currency, and a change of date can bring successor taxes. Saving first asks the budgets, then
 * either creates a record or merges the user's changes into the newest stored one, and ends in
 * onSaved, which informs the callers and closes. The form's values are not kept here: they come in
 * as arguments or through a function that reads the latest ones.
 */
import type { AccountEntry } from '@/component/accountLines/AccountLine';
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { getMixPanelTrackerFinishTag } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import type { BaseException } from '@/core/errors/BaseException';
import { conflict } from '@/core/errors/conflicts';
import { handleError, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { type OnError, Presenter } from '@/core/screen/Presenter';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { Account } from '@/features/accounting/data/accounts';
import { COARepository } from '@/features/accounting/data/COARepository';
import { passesBudget } from '@/features/accounting/data/passesBudget';
import type { Contact, StoredContact } from '@/features/contacts/data/Contact';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import type { MoneyRepository } from '@/features/documents/data/services/MoneyRepository';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { TaxesRepository } from '@/features/documents/data/tax/TaxesRepository';
import { findSameTax } from '@/features/documents/data/tax/taxBreakdown';
import { DocumentCurrency, type FormCurrency } from '@/features/settings/data/DocumentCurrency';
import { ExpenseDepositEventsAnalyticsConstants } from '../data/ExpenseDepositEventsAnalyticsConstants';
import { appliedOf, getRepository } from '../data/expenseDeposits';
import type { AddExpenseDepositParams } from '../data/params';
import type { EditorDesign } from './editorDesigns';
import { type ExpenseDepositFormData, type ExpenseDepositLine, startValues, totalsOf } from './editorValues';
import { bodyOf, budgetRequestOf, namedLike } from './requests';

/** All accounts, in the order of each picker. */
export type OfferedAccounts = Record<'own' | 'lines', AccountEntry[]>;

/**
 * What the presenter can tell the form. Answers arrive whenever their requests finish, so an
 * implementation has to apply them to the values of that moment, not to those from when the
 * request began.
 */
export interface EditorView {
  showAccounts(accounts: OfferedAccounts): void;
  showContacts(contacts: StoredContact[]): void;
  /** The stored payee, with its addresses. */
  showPayee(payee: Contact): void;
  showCurrency(currency: FormCurrency): void;
  /**
   * The line travels with its taxes, so the tax picked later goes back to the line it was asked
   * for.
   */
  showTaxes(choice: { line: ExpenseDepositLine; taxes: Tax[] }): void;
  /** Those that take the places of others, by the codes of these. */
  replaceTaxes(successors: Map<string, Tax>): void;
  /** While the budget's question stands, no loader does. */
  showWarned(warned: boolean): void;
  close(): void;
}

const { Name, Action } = ExpenseDepositEventsAnalyticsConstants;

/**
 * Puts the accounts of the preferred groups on top, in the order of the groups, and the rest
 * behind in their given order. The Set keeps the first occurrence of each account, so none is
 * listed twice. With groups Bank, Cash and accounts Sales, Till (Cash), Current (Bank), the result
 * is Current, Till, Sales.
 */
function entriesOf(accounts: Account[], firstGroups: string[]): AccountEntry[] {
  const first = firstGroups.flatMap((group) => accounts.filter(({ accountGroup }) => accountGroup === group));
  return [...new Set([...first, ...accounts])].map(({ code, name, accountGroup }) => ({ id: code, title: name, description: accountGroup }));
}

export class AddExpenseDepositPresenter extends Presenter<EditorView> {
  /**
   * The callback looks up this.view when it runs, so currency changes made outside this class,
   * such as through the chooser that gets its parameters from here, also reach the form.
   */
  readonly currency = new DocumentCurrency((now) => this.view.showCurrency(now));
  private readonly repository: MoneyRepository;
  private readonly contacts = new ContactsRepository();
  /**
   * Stays empty until the custom fields component hands over its definitions; the budget request
   * is built with whatever is here at the time of saving.
   */
  private definitions: CustomFieldDimension[] = [];

  constructor(
    view: EditorView,
    private readonly design: EditorDesign,
    private readonly params: AddExpenseDepositParams,
  ) {
    super(view);
    this.repository = getRepository(design.side);
  }

  open() {
    this.loadAccounts();
    this.loadContacts('');
    const payeeCode = this.params.document?.contactCode;
    // A tax can be split by the payee's state, which the record doesn't hold.
    if (payeeCode && ownTaxes().splitByState) {
      // Runs in the background: the form is usable without the full payee, so there is neither a
      // loader nor an error message.
      this.load<Contact>(() => this.contacts.getContactByCode(payeeCode), this.view.showPayee, { loader: 'never', onError: 'silent', needed: true });
    }
  }

  /**
   * One or two letters start no request and leave the present suggestions standing. An emptied
   * field does load again, to bring back the unfiltered list: "ab" is ignored, "abc" is searched,
   * and "  " counts as empty after trimming.
   */
  readonly searchContacts = (text: string) => {
    const query = text.trim();
    if (!query || query.length >= 3) this.loadContacts(query);
  };

  readonly setFieldDefinitions = (definitions: CustomFieldDimension[]) => {
    this.definitions = definitions;
  };

  /** A new record takes its payee's currency, unless the user has chosen one or entered an amount, which stays what it is. */
  followPayee(payee: Contact, lines: ExpenseDepositLine[]) {
    // A line whose amount comes to zero counts as not entered, so the blank line of a new form
    // doesn't hold the currency back.
    if (this.params.document || this.currency.isChosen || lines.some(({ amount }) => toAmount(amount))) return;
    void this.currency.followContact(payee);
    this.load(() => this.currency.confirmRate(), this.view.showCurrency, this.currency.loading);
  }

  /**
   * Offers the taxes valid on the document's date. An empty answer leads to a message in place of
   * a picker with nothing in it.
   */
  getTaxList(line: ExpenseDepositLine, date: Date) {
    const show = ({ content: taxes }: Page<Tax>) => {
      if (taxes?.length) this.view.showTaxes({ line, taxes });
      else showSingleActionAlertDialog('', strings('msg_no_tax'), strings('ok'));
    };
    return this.send(() => this.repository.getTaxes(getDateInYYYYMMDDFormat(date)), show, { key: 'taxes' });
  }

  /** Singapore's rate has changed over the years, and each is a tax of its own. */
  followDate(lines: ExpenseDepositLine[], date: Date) {
    // Lines without a tax code drop out through the empty array, and the Set asks for each code
    // once: SR, none, SR becomes just SR.
    const codes = [...new Set(lines.flatMap(({ taxCode }) => taxCode || []))];
    if (!ownTaxes().byDate || !codes.length) return;
    // Fetches the taxes valid on the new date, then the details of those now on the lines, and
    // pairs them by findSameTax. A failure of the first request ends it before the second is sent.
    // A tax gets an entry only if its counterpart has another code, so the map is empty when the
    // date changes nothing.
    const request = async (): Promise<Result<Map<string, Tax>>> => {
      const valid = await this.repository.getTaxes(getDateInYYYYMMDDFormat(date));
      if (!valid.success) return valid;
      const successorOf = (tax: Tax): [string, Tax][] => {
        const successor = findSameTax(valid.data.content, tax);
        return successor && successor.code !== tax.code ? [[tax.code, successor]] : [];
      };
      return mapped(await new TaxesRepository().getTaxDetailsForCodes(codes), (taxes) => new Map(taxes.flatMap(successorOf)));
    };
    this.load(request, this.view.replaceTaxes, { loader: 'never', onError: 'silent', needed: true });
  }

  trackSave() {
    FirebaseAnalyticsUtil.trackActionEvent(Name.navSaveButtonTapped, Action[this.design.events.save]);
  }

  /** A retry repeats all of it, since what the budgets allow can have changed meanwhile. */
  save(latest: () => ExpenseDepositFormData): Promise<boolean> {
    const onError = (error: BaseException) => handleError(error, () => void this.save(latest));
    const { document } = this.params;
    // Runs with the budget's answer; a refusal ends here without an error and leaves the form
    // open. The values are read anew, since the question may have stood for a while. A document
    // without an id was never stored, so it is created like a new record, though its contents went
    // into the form.
    const store = async (agreed: boolean) => {
      if (!agreed) return;
      const values = latest();
      if (document?.id) return void (await this.change(document, values, onError));
      const request = bodyOf(this.design, this.params, values);
      const create = () => this.repository.create({ request });
      await this.send(create, (data) => this.onSaved(values, request, data), { key: 'create', onError, creates: true });
    };
    return this.send(() => this.mayBeSaved(latest), store, { onError });
  }

  /** What else a colleague has changed since the record was opened stays. */
  private change(document: PaymentRecord, values: ExpenseDepositFormData, onError: OnError) {
    const { design, params, repository } = this;
    const { side } = design;
    // Turns a record into the body that would be sent for it. Left without form values, it uses
    // those the form would start with, so the untouched record passes through the same conversion
    // as the edited one and a difference between the two bodies comes from the user's edits.
    const sent = (record: PaymentRecord, held = startValues(side, record)) => bodyOf(design, { ...params, document: record }, held);
    const read = async () => {
      const [newest, files] = await Promise.all([repository.getRecord(document), repository.getAttachments(document.id)]);
      if (!newest.data) return newest;
      // The payee counts as moved only if it is neither the one at opening nor the one stored now.
      // Opened with A and since changed to B by a colleague, both A and B pass, while C is a move.
      // A move is refused as a conflict if part of the newest record has already been applied.
      const isMoved = ![document.contactCode, newest.data.contactCode].includes(values.payee?.code);
      const applied = isMoved && appliedOf(side, newest.data);
      if (applied) return conflict(strings('applied_payee_message', { amount: applied }));
      // The attachments are fetched separately and put into the newest record here, and namedLike
      // gets the opened document as its model, so that both sides of the comparison have the same
      // shape.
      return mapped(noneIfRefused(files, document.attachments), (attachments) => namedLike(design, document, { ...newest.data, attachments }));
    };
    const update = (request: PaymentRecord) => repository.create({ request });
    // These depend on each other: an amount means little without its currency and rate, and the
    // total follows from the lines and from whether their prices include tax. Mixing one user's
    // lines with another's total would give a record that doesn't add up.
    const together = ['amount', 'currency', 'exchangeRate', 'unitPriceGstInclusive', side.linesKey] as const;
    const then = (data: PaymentRecord, request: PaymentRecord) => this.onSaved(values, request, data);
    return this.sendChange({ stored: document, unchanged: (record) => sent(record), changed: sent(document, values), read, update, together }, then, {
      key: 'change',
      onError,
    });
  }

  /** Asks an expense's budgets. */
  private async mayBeSaved(latest: () => ExpenseDepositFormData): Promise<Result<boolean>> {
    // A deposit spends nothing, so it passes without a request. For an expense the warning flag is
    // raised when the question appears and lowered once it is answered, whatever the answer, so
    // that the loader can return for the save itself.
    if (!this.design.spends) return answered(true);
    const values = latest();
    const onWarning = () => this.view.showWarned(true);
    const answer = await passesBudget(budgetRequestOf(values, this.definitions), { subject: 'expense', exchangeRate: values.exchangeRate, onWarning });
    this.view.showWarned(false);
    return answer;
  }

  /**
   * Shared end of creating and changing; the id in the request tells which of the two is tracked.
   * The callbacks run before the view closes, so the screen beneath has been told by the time it
   * shows again.
   */
  private onSaved(values: ExpenseDepositFormData, request: PaymentRecord, data: PaymentRecord) {
    const { side, events } = this.design;
    FirebaseAnalyticsUtil.trackEvent(Name[request.id ? events.updated : events.created]);
    const properties = { currency: values.currencyCode, baseValueCurrency: request.amount, account: totalsOf(values).accountItems };
    MixPanelManager.shared().trackWithInfo(getMixPanelTrackerFinishTag(side.type), properties);
    this.params.callBackCreateNew?.();
    this.params.callBack?.({ data, reqArgs: { request } });
    this.view.close();
  }

  /**
   * One request feeds both pickers, which differ only in the groups put first: Bank, then Cash for
   * the own account, and the design's groups for the lines.
   */
  private loadAccounts() {
    this.load<Page<Account>>(
      (cacheCallback) => new COARepository().search({ query: '', page: 0, limit: 1000, cacheCallback }),
      ({ content }) =>
        this.view.showAccounts({ own: entriesOf(content ?? [], ['Bank', 'Cash']), lines: entriesOf(content ?? [], this.design.lines.firstGroups) }),
      { key: 'accounts' },
    );
  }

  /**
   * The key is also the one by which the payee field looks up its retry, so the two have to stay
   * the same.
   */
  private loadContacts(query: string) {
    this.load<Page<StoredContact>>(
      () => this.contacts.getContacts({ query, limit: 50, page: 0 }),
      ({ content }) => this.view.showContacts(content ?? []),
      { key: 'contacts', loader: 'never' },
    );
  }
}
