/*
 * Loads, creates and updates TCS rates for the list and for the form of a single rate. The list
 * needs rates and natures together, because a rate holds just the id of its nature and the name is
 * joined on here.
 */
import { handleError, showRefusal } from '@/core/errors/showErrors';
import type { Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { Account } from '@/features/accounting/data/accounts';
import type { TcsNature, TcsRate, TcsRateBody } from '../data/indiaTaxes';
import { TcsRepository } from '../data/TcsRepository';

export interface TcsSetup {
  rates: TcsRate[];
  natures: TcsNature[];
}

/** Some rates hold their nature's id as text. */
const natureOf = (natures: TcsNature[], id: number | string) => natures.find((nature) => String(nature.id) === String(id));

export class TcsSetupPresenter extends Presenter<{ showSetup(setup: TcsSetup): void }> {
  private readonly repository = new TcsRepository();

  getTcsSetup() {
    this.load(() => this.readSetup(), this.view.showSetup, { loader: 'always' });
  }

  /**
   * Either failure ends the reading, and that of the rates is told first.
   */
  private async readSetup(): Promise<Result<TcsSetup>> {
    const [rates, natures] = await this.repository.getTcsSetup();
    if (!rates.success) return rates;
    if (!natures.success) return natures;
    // A rate with the id '5' gets the name of nature 5. An id that matches no nature leaves the
    // name undefined.
    const named = rates.data.map((rate) => ({ ...rate, tcsCollectionName: natureOf(natures.data, rate.tcsCollectionNatureId)?.name }));
    return { ...rates, data: { rates: named, natures: natures.data } };
  }
}

export class CreateTcsPresenter extends Presenter<{ showAccounts(accounts: Account[]): void; onSaved(): void }> {
  private readonly repository = new TcsRepository();

  getAccountGroups() {
    this.load(() => this.repository.getAccountGroups(), this.view.showAccounts, { onError: (error) => handleError(error) });
  }

  /**
   * `stored` decides the request: with it the rate is updated under `stored.id`, without it a new
   * one is created. The id travels apart from the body.
   */
  saveTcs(body: TcsRateBody, stored?: TcsRate) {
    const save = () => (stored ? this.repository.updateTcs(stored.id, body) : this.repository.saveTcs(body));
    return this.send<unknown>(save, this.view.onSaved, { onError: showRefusal, creates: !stored });
  }
}
