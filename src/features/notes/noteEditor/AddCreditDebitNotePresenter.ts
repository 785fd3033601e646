/*
 * Carries a credit or debit note from opening to saving. On opening it looks up the accounts and
 * taxes that the stored lines name; later it follows the chosen contact's currency and fetches the
 * taxes to choose from. It holds no form values: the screen passes them in, and results go back
 * through the view. Saving creates a note if the params hold no document and otherwise sends a
 * change against the stored one. Both end in `onSaved`, which closes the screen.
 */
import { getMixPanelTrackerFinishTag, getMixPanelTrackerStartTag } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { displayError, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { CurrencyUtils, convertCurrency } from '@/core/format/money';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { mapped } from '@/core/network/result';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { TaxesRepository } from '@/features/documents/data/tax/TaxesRepository';
import { type ConvertTyped, DocumentCurrency, type FormCurrency } from '@/features/settings/data/DocumentCurrency';
import { lookUp, NotePresenter } from '../data/NotePresenter';
import { createBody, type NoteForm, type NoteFormLine, startValues, totalOf, updateBody } from '../data/noteForm';
import { type Note, type NoteListRow, noteDesigns, toRow } from '../data/notes';
import type { NoteEditorParams } from '../routes';

/**
 * The taxes on offer, together with the line they were asked for, so that the pick lands on that
 * line.
 */
export interface TaxChoice {
  line: NoteFormLine;
  taxes: Tax[];
}

export interface NoteEditorView {
  showAccounts(accounts: AccountName[]): void;
  /** Those that the stored lines name. */
  showLineTaxes(taxes: Tax[]): void;
  showCurrency(currency: FormCurrency): void;
  showTaxChoice(choice: TaxChoice): void;
  close(): void;
}

export class AddCreditDebitNotePresenter extends NotePresenter<NoteEditorView> {
  /**
   * The view is looked up at each call, so the currency can report a change at any time after
   * construction.
   */
  readonly currency = new DocumentCurrency((now) => this.view.showCurrency(now));
  /** The tax that the list was last opened on. */
  private highlightedTaxCode?: string | null;

  constructor(
    view: NoteEditorView,
    private readonly params: NoteEditorParams,
  ) {
    // The design comes from the bare `params`, since `this` cannot be used before `super` has run.
    super(view, noteDesigns[params.type]);
  }

  open() {
    MixPanelManager.shared().trackWithInfo(getMixPanelTrackerStartTag(this.design.type));
    // This is the same finish tag that `onSaved` tracks after a successful save.
    MixPanelManager.shared().trackWithSessionTime(getMixPanelTrackerFinishTag(this.design.type));
    const lines = this.params.document?.lineItems ?? [];
    // An empty or missing code becomes an empty array, which `flatMap` drops, so lines without a
    // tax ask for nothing.
    const taxCodes = lines.flatMap(({ taxCode }) => taxCode || []);
    this.lookUpAccounts(lines, this.view.showAccounts);
    // By which the tax of a changed amount is worked out.
    if (taxCodes.length) this.load(() => new TaxesRepository().getTaxDetailsForCodes(taxCodes), this.view.showLineTaxes, { ...lookUp, needed: true });
  }

  /**
   * The contact goes to the currency first and is not waited for; the rate is then confirmed on
   * the same `DocumentCurrency`. `convertTyped` lets the screen convert amounts that are already
   * typed.
   */
  followContact(contact: NoteForm['contact'], convertTyped: (convert: ConvertTyped) => void) {
    void this.currency.followContact(contact, { convertTyped });
    this.load(() => this.currency.confirmRate(), this.view.showCurrency, this.currency.loading);
  }

  /**
   * Asks for the taxes as of the note's date. An empty page brings up a message instead of a
   * dialog with nothing to pick.
   */
  getTaxList(line: NoteFormLine, date: Date) {
    this.highlightedTaxCode = line.taxCode;
    const show = ({ content: taxes }: Page<Tax>) => {
      if (taxes?.length) this.view.showTaxChoice({ line, taxes });
      else showSingleActionAlertDialog('', strings('msg_no_tax'), strings('ok'));
    };
    return this.send(() => this.repository.getTaxes(getDateInYYYYMMDDFormat(date)), show, { key: 'taxes', onError: displayError });
  }

  /** A refused note offers no retry: "Save" is the way to try again. What else a colleague has changed in a stored one stays. */
  save(form: NoteForm) {
    const { document } = this.params;
    const then = () => this.onSaved(form);
    const options = { onError: displayError };
    if (!document) return this.send(() => this.repository.create(createBody(this.design, form)), then, { ...options, creates: true });
    // Without a form, `held` is what the editor would start with for that row. An untouched note
    // and an edited one thus take the same path into a body, and differ only by what was edited.
    const sent = (row: NoteListRow, held = startValues(row)) => updateBody(this.design, held, row);
    // Reads the note again in the row form that `sent` takes. A missing note passes through
    // without being turned into a row.
    const read = async () => mapped(await this.repository.getNote(document), (note) => note && toRow(note, this.design));
    const update = (body: Note) => this.repository.update(document.id, body);
    // The lines' amounts mean little without their currency and rate, so the three are named as
    // one group.
    const together = ['lineItems', 'currency', 'currencyExchangeRate'] as const;
    return this.sendChange({ stored: document, unchanged: (row) => sent(row), changed: sent(document, form), read, update, together }, then, options);
  }

  /**
   * Runs only after a successful save, with the form as it was sent. The total is converted to the
   * base currency first, so the tracked values compare across currencies.
   */
  private onSaved({ currencyCode, exchangeRate, accountItems }: NoteForm) {
    MixPanelManager.shared().trackWithInfo(getMixPanelTrackerFinishTag(this.design.type), {
      currency: currencyCode,
      valueBaseCurrency: convertCurrency(CurrencyUtils.convertToBase(totalOf(accountItems), exchangeRate)),
      taxCode: this.highlightedTaxCode,
      account: accountItems,
    });
    this.params.callBackCreateNew?.();
    this.view.close();
  }
}
