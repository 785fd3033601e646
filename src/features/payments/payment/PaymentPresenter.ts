import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { getCurrencyCode } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { AccountsRepository } from '@/features/contacts/data/AccountsRepository';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { CurrencyRepository } from '@/features/settings/data/CurrencyRepository';
import { PaymentEventsAnalyticsConstants } from '../data/PaymentEventsAnalyticsConstants';
import { PaymentRepository } from '../data/PaymentRepository';
import type { PaymentParams } from '../data/params';
import type { PaymentDesign } from './paymentDesigns';
import { getDueAfterwards, type PaymentValues, paymentBody, startValues } from './paymentValues';

export interface PaymentView {
  showPayment(payment: PaymentRecord): void;
  /** The currencies have come, and with them today's rates. */
  showRates(): void;
  showAccount(account: AccountName | undefined): void;
  close(): void;
}

const isForeign = ({ currency }: { currency?: string | null } = {}) => !!currency && currency !== getCurrencyCode();

const { Name, Action } = PaymentEventsAnalyticsConstants;

export class PaymentPresenter extends Presenter<PaymentView> {
  private readonly repository: PaymentRepository;
  private readonly accounts = new AccountsRepository();
  private payment?: PaymentRecord;

  constructor(
    view: PaymentView,
    private readonly design: PaymentDesign,
    private readonly params: PaymentParams,
  ) {
    super(view);
    this.repository = new PaymentRepository(design.side);
  }

  open() {
    if (this.design.hasFunnel) {
      MixPanelManager.shared().trackWithSessionTime(MixPanelAnalyticsConstant.FinishGetPaid);
      MixPanelManager.shared().trackWithInfo(MixPanelAnalyticsConstant.StartGetPaid);
    }
    const { isEdit, paymentId = '', invoiceData } = this.params;
    const needed = () => isForeign(invoiceData) || isForeign(this.payment);
    this.load(() => new CurrencyRepository().confirmCurrencies(), this.view.showRates, { loader: 'never', onError: 'silent', needed });
    if (isEdit) this.load(() => this.repository.getPaymentInfo(paymentId), this.paymentInfoFetched, { key: 'payment' });
  }

  private readonly paymentInfoFetched = ([payment]: PaymentRecord[]) => {
    if (!payment) return;
    this.payment = payment;
    this.view.showPayment(payment);
    const code = payment[this.design.side.accountKey]?.trim();
    if (!code) return;
    const show = (accounts: AccountName[]) => this.view.showAccount(accounts.find((account) => account.code === code));
    // Waited for, but the form can do without it.
    void this.send(() => this.accounts.getAccountDetailsByCodes([code]), show, { key: 'account' });
  };

  /** What else a colleague has changed in a stored payment stays. */
  save(values: PaymentValues) {
    const { design, repository, params } = this;
    const { invoiceData, paymentId, callbackPayment } = params;
    const sent = (held: PaymentValues) => paymentBody(design, invoiceData, held, paymentId);
    const saved = (amount = values.amount) => {
      callbackPayment(getDueAfterwards(invoiceData, { ...values, amount }));
      this.view.close();
    };
    const { stored } = values;
    if (!stored)
      return this.send(
        () => repository.savePayment(sent(values)),
        () => saved(),
      );

    const unchanged = (payment: PaymentRecord) => sent(startValues(design, invoiceData, payment));
    const read = async () => {
      const newest = await repository.getPaymentInfo(paymentId ?? '');
      return newest.success ? answered(newest.data[0] && unchanged(newest.data[0])) : newest;
    };
    let amount = 0;
    const update = (body: PaymentRecord) => {
      amount = toAmount(body.amount);
      return repository.savePayment(body);
    };
    const together = ['amount', 'currency', 'exchangeRate', design.side.linesKey] as const;
    return this.sendChange({ opened: unchanged(stored), changed: sent(values), read, update, together }, () => saved(String(amount)));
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
