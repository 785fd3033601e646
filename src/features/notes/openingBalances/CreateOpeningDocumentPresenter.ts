/*
 * Keeps the currency of one opening document and saves the document through the repository that
 * its design names. Changes of currency or rate go through `currency`, which reports the new and
 * the former state to the view. On saving, the opener hears of the new document first, then the
 * view closes.
 */
import { Presenter } from '@/core/screen/Presenter';
import type { Contact } from '@/features/contacts/data/Contact';
import { type ConvertTyped, DocumentCurrency, type FormCurrency } from '@/features/settings/data/DocumentCurrency';
import type { OpeningDesign, OpeningDocumentForm } from './openingDesigns';

interface OpeningFormView {
  showCurrency(now: FormCurrency, before: FormCurrency): void;
  close(): void;
}

export class CreateOpeningDocumentPresenter extends Presenter<OpeningFormView> {
  readonly currency = new DocumentCurrency((now, before) => this.view.showCurrency(now, before));

  /** An organisation with one currency takes the contact's too, at the rate 1. */
  followContact(contact: Contact, convertTyped: (convert: ConvertTyped) => void) {
    const keepOne = (currencyCode: string) => this.currency.choose({ currencyCode, exchangeRate: 1 });
    void this.currency.followContact(contact, { keepOne, convertTyped });
    this.load(
      () => this.currency.confirmRate(),
      () => {},
      this.currency.loading,
    );
  }

  /** The opener is told even when the screen was left meanwhile. */
  create({ Repository, body }: OpeningDesign, latest: () => OpeningDocumentForm, onCreated: () => void) {
    // `latest` is called while the request is being built, so the body holds the form as it stands
    // then, not a copy from an earlier render.
    return this.send(
      () => new Repository().createOpening({ request: body(latest()) }),
      () => {
        onCreated();
        this.view.close();
      },
      { creates: true },
    );
  }
}
