import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { outdated, toldIfDeleted } from '@/core/errors/conflicts';
import { roundToScale } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { mapped, noneIfRefused, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { AccountsRepository } from '@/features/contacts/data/AccountsRepository';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { readSettled } from '@/features/documents/data/services/readSettled';
import { CurrencyRepository } from '@/features/settings/data/CurrencyRepository';
import { confirmCurrency, isForeign } from '@/features/settings/data/confirmCurrency';
import { PaymentEventsAnalyticsConstants } from '../data/PaymentEventsAnalyticsConstants';
import { PaymentRepository } from '../data/PaymentRepository';
import type { PaymentParams } from '../data/params';
import type { PaymentDesign } from './paymentDesigns';
import { getDueAfterwards, type PaymentValues, paymentBody, settledBy, startValues } from './paymentValues';

export interface PaymentView {
  /** The payment to edit, and what it settles, both as they are now. */
  showPayment(payment: PaymentRecord, document: BusinessDocument): void;
  /** After a refusal or a lost answer: what is due now. A new payment then offers all of it. */
  showDue(document: BusinessDocument): void;
  /** Others have settled some of it, or given it back, since the user was last told what is due. Nothing was saved. */
  tellDue(document: BusinessDocument): void;
  /** A payment whose answer was lost has arrived, and is not to be made again. */
  dropAmount(paid: string): void;
  /** The currencies have come, and with them today's rates. */
  showRates(): void;
  showAccount(account: AccountName | undefined): void;
  close(): void;
}

const { Name, Action } = PaymentEventsAnalyticsConstants;

const isSameDue = (one: BusinessDocument, other: BusinessDocument) => roundToScale(toAmount(one.dueAmount)) === roundToScale(toAmount(other.dueAmount));

export class PaymentPresenter extends Presenter<PaymentView> {
  private readonly repository: PaymentRepository;
  private readonly accounts = new AccountsRepository();
  private payment?: PaymentRecord;
  /** The invoice or the bill. */
  private document: BusinessDocument;
  /** A payment whose answer was lost, and what it settles once it has arrived, in the document's currency. */
  private lostPayment?: { amount: string; settled: number };

  constructor(
    view: PaymentView,
    private readonly design: PaymentDesign,
    private readonly params: PaymentParams,
  ) {
    super(view);
    this.repository = new PaymentRepository(design.side);
    this.document = params.invoiceData;
  }

  open() {
    if (this.design.hasFunnel) {
      MixPanelManager.shared().trackWithSessionTime(MixPanelAnalyticsConstant.FinishGetPaid);
      MixPanelManager.shared().trackWithInfo(MixPanelAnalyticsConstant.StartGetPaid);
    }
    const { isEdit } = this.params;
    const needed = () => isForeign(this.document.currency) || isForeign(this.payment?.currency);
    const readRates = async () => {
      const confirmed = await confirmCurrency(this.document.currency);
      return confirmed.success ? new CurrencyRepository().loadCurrencies() : confirmed;
    };
    this.load(readRates, this.view.showRates, { key: 'rates', loader: 'never', onError: 'silent', needed });
    const later = { key: 'document', loader: 'never', catchesUp: 'only' } as const;
    if (!isEdit)
      return this.load(
        () => this.readDocument(),
        (document) => this.view.showDue(this.takeDue(document)),
        later,
      );
    this.load(() => this.readStored(), this.showStored, { key: 'payment' });
    this.load(() => this.readStored(), this.showDueBesides, later);
  }

  private readDocument() {
    return readSettled(this.design.side.settles, this.document);
  }

  private takeDue({ dueAmount }: BusinessDocument) {
    const settled = toAmount(this.document.dueAmount) - toAmount(dueAmount);
    if (this.lostPayment && Math.abs(settled - this.lostPayment.settled) < 0.015) {
      this.view.dropAmount(this.lostPayment.amount);
      this.lostPayment = undefined;
    }
    this.document = { ...this.document, dueAmount };
    return this.document;
  }

  /** What is due goes with the payment: an earlier edit has changed both. */
  private async readStored(): Promise<Result<{ payment?: PaymentRecord; document: BusinessDocument }>> {
    const [payments, document] = await Promise.all([this.repository.getPaymentInfo(this.params.paymentId ?? ''), this.readDocument()]);
    if (!payments.success) return payments;
    return mapped(document, (newest) => ({ payment: payments.data[0], document: newest }));
  }

  /** The form counts with the payment as it was opened, which may have been saved since without an answer. */
  private readonly showDueBesides = ({ payment, document }: { payment?: PaymentRecord; document: BusinessDocument }) => {
    if (!this.payment) return;
    // A colleague has deleted it, which has given back what it had settled.
    if (!payment) return this.view.showDue(this.takeDue(document));
    const settled = (stored: PaymentRecord) => settledBy(this.design, document, stored);
    const dueAmount = roundToScale(toAmount(document.dueAmount) + settled(payment) - settled(this.payment));
    this.view.showDue(this.takeDue({ dueAmount }));
  };

  private readonly showStored = ({ payment, document }: { payment?: PaymentRecord; document: BusinessDocument }) => {
    if (!payment) return;
    this.takeDue(document);
    this.payment = payment;
    this.view.showPayment(payment, this.document);
    const code = payment[this.design.side.accountKey]?.trim();
    if (!code) return;
    const show = (accounts: AccountName[]) => this.view.showAccount(accounts.find((account) => account.code === code));
    // Waited for, but the form can do without it.
    void this.send(() => this.accounts.getAccountDetailsByCodes([code]), show, { key: 'account' });
  };

  /** What is due in another currency goes by today's rates. */
  chooseCurrency(choose: () => void) {
    return this.whenLoaded(['rates'], choose);
  }

  /** Before a new payment is refused for being too high: what is due may have changed since it was shown. If it can't be read, the form refuses by what it knows. */
  confirmDue(refuse: () => unknown) {
    const compare = (newest: BusinessDocument) => (isSameDue(newest, this.document) ? refuse() : this.view.tellDue(this.takeDue(newest)));
    return this.send(() => this.readDocument(), compare, { key: 'due', onError: refuse });
  }

  /** What else a colleague has changed in a stored payment stays. */
  save(values: PaymentValues) {
    const { design, repository, document } = this;
    const { paymentId, callbackPayment } = this.params;
    const sent = (held: PaymentValues) => paymentBody(design, document, held, paymentId);
    const saved = (amount = values.amount) => {
      callbackPayment(getDueAfterwards(document, { ...values, amount }));
      this.view.close();
    };
    const update = (body: PaymentRecord) => repository.savePayment(body);
    const { stored } = values;
    const create = async () => {
      // The form may have been open for long. Where today's rates don't come, those of its opening do.
      const [newest] = await Promise.all([this.readDocument(), isForeign(document.currency) && new CurrencyRepository().loadCurrencies()]);
      const due = noneIfRefused(newest, document);
      if (!due.success) return due;
      if (!isSameDue(due.data, document)) return outdated(() => this.view.tellDue(this.takeDue(due.data)));
      const created = await update(sent(values));
      this.lostPayment = created.error?.mayBeDone ? { amount: values.amount, settled: settledBy(design, document, sent(values)) } : undefined;
      // Without its invoice or bill nothing can be paid.
      return toldIfDeleted(created, newest.success);
    };
    if (!stored) return this.send(create, () => saved(), { creates: true });

    const unchanged = (payment: PaymentRecord) => sent(startValues(design, document, payment));
    const read = async () => mapped(await repository.getPaymentInfo(paymentId ?? ''), (payments) => payments.find(({ id }) => id === stored.id));
    const together = ['amount', 'currency', 'exchangeRate', design.side.linesKey] as const;
    return this.sendChange({ stored, unchanged, changed: sent(values), read, update, together }, (_, { amount }) => saved(String(toAmount(amount))));
  }

  trackTap(event: keyof typeof Name & keyof typeof Action) {
    FirebaseAnalyticsUtil.trackActionEvent(Name[event], Action[event]);
  }

  trackBack() {
    FirebaseAnalyticsUtil.trackActionEvent(Name.navBackButtonTapped, Action[this.design.leadsTo]);
  }

  trackSave({ amount, currencyItem, paymentType, stored }: PaymentValues) {
    FirebaseAnalyticsUtil.trackActionEvent(Name.navConfirmButtonTapped, Action[this.design.leadsTo]);
    if (!this.design.hasFunnel) return;
    const properties = { baseCurrency: amount, currency: currencyItem, paymentType, paymentTypeDetails: stored };
    MixPanelManager.shared().trackWithInfo(MixPanelAnalyticsConstant.FinishGetPaid, properties);
  }
}
