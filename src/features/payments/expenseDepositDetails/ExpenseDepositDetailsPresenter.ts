/*
 * Loads one expense or deposit by its code, then looks up the names of its accounts and the
 * details of its taxes. The record is one request chain, with its attachments merged in; the
 * look-ups run beside it and reach the view through their own methods. A reload first marks the
 * view as outdated, and the next record lifts that mark.
 */
import { getMixPanelTrackerFinishTag, getMixPanelTrackerStartTag } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import type { PickedFile } from '@/core/files/AttachmentApiClient';
import { answered, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import { AccountsRepository } from '@/features/contacts/data/AccountsRepository';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import type { MoneyRepository } from '@/features/documents/data/services/MoneyRepository';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { TaxesRepository } from '@/features/documents/data/tax/TaxesRepository';
import { getRepository } from '../data/expenseDeposits';
import type { DetailsDesign } from './detailsDesigns';
import { booksOnAccount } from './namedRecord';

export interface DetailsView {
  /** What is on view may have changed on the server, and must not be edited any more. */
  showOutdated(): void;
  /** Nothing where the server has no record of the code. */
  showRecord(record?: PaymentRecord): void;
  showAccounts(accounts: AccountName[]): void;
  showTaxes(taxes: Tax[]): void;
}

export class ExpenseDepositDetailsPresenter extends Presenter<DetailsView> {
  private readonly repository: MoneyRepository;

  constructor(
    view: DetailsView,
    private readonly design: DetailsDesign,
    private readonly code: string,
  ) {
    super(view);
    this.repository = getRepository(design.side);
  }

  /**
   * Loading comes first and does not depend on the tracking, which runs only for designs that
   * start a funnel.
   */
  open() {
    this.getRecord();
    const { startsFunnel, side } = this.design;
    if (!startsFunnel) return;
    MixPanelManager.shared().trackWithInfo(getMixPanelTrackerStartTag(side.type));
    MixPanelManager.shared().trackWithSessionTime(getMixPanelTrackerFinishTag(side.type));
  }

  /**
   * An arrow property, so that it keeps its `this` when the screen takes it out and passes it to
   * other screens as a callback.
   */
  readonly reload = () => {
    // Comes before the request, so that a failed load leaves the mark in place and the old record
    // is not taken for the current one.
    this.view.showOutdated();
    this.getRecord();
  };

  addAttachment(file: PickedFile, documentId?: number) {
    return this.repository.addAttachment(file, documentId);
  }

  /** `then` also runs when the screen was left meanwhile: the list behind it still shows the record. */
  remove(then: () => void) {
    return this.send(() => this.repository.delete(this.code), then);
  }

  private getRecord() {
    const request = async (): Promise<Result<PaymentRecord | undefined>> => {
      const answer = await this.repository.getRecord({ code: this.code });
      // Covers both a failed request and a code without a record; neither has an id to ask
      // attachments for.
      if (!answer.data) return answer;
      // Only the `data` of the second answer is used. The record counts as answered even if its
      // attachments could not be loaded.
      return answered({ ...answer.data, attachments: (await this.repository.getAttachments(answer.data.id)).data });
    };
    const show = (record?: PaymentRecord) => {
      // Not awaited: the record is shown while its names are still on their way.
      if (record) this.lookUpNames(record);
      this.view.showRecord(record);
    };
    this.load(request, show, { key: 'record', loader: 'always', catchesUp: true });
  }

  private lookUpNames(record: PaymentRecord) {
    const { side } = this.design;
    const lines = record[side.linesKey] ?? [];
    // Only on lines that book on an account is `documentCode` an account code.
    const booked = lines.filter((line) => booksOnAccount(side, line));
    // `flatMap` drops missing and empty codes. A record on account '1000' with booked lines '6100'
    // and null asks for '1000' and '6100'. Repeated codes stay in the list.
    const accountCodes = [record[side.accountKey], ...booked.map(({ documentCode }) => documentCode)].flatMap((code) => code || []);
    const taxCodes = lines.flatMap(({ taxCode }) => taxCode || []);
    this.load(() => new AccountsRepository().getAccountDetailsByCodes(accountCodes), this.view.showAccounts, { loader: 'never' });
    // Without a tax code on the lines there is nothing to ask, and `showTaxes` is not called.
    if (taxCodes.length) this.load(() => new TaxesRepository().getTaxDetailsForCodes(taxCodes), this.view.showTaxes, { loader: 'never' });
  }
}
