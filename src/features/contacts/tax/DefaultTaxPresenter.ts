/*
 * Fetches taxes for a default tax row: one by its code, to show its name, and a list by direction,
 * to choose from. Results reach the view through callbacks, and errors are reported only while the
 * presenter is open.
 */
import { handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { alert } from '@/platform/alert';
import { TaxListPresenter } from '../data/TaxListPresenter';

interface DefaultTaxView {
  showStored(taxes: Tax[]): void;
  offer(taxes: Tax[]): void;
}

export class DefaultTaxPresenter extends Presenter<DefaultTaxView> {
  private readonly taxes = new TaxListPresenter();

  lookUp(code: string) {
    void this.taxes.getTaxDetailsByCode(
      code,
      ({ data }) => this.view.showStored(data),
      (error) => this.isOpen && handleError(error),
    );
  }

  /** Asks anew at every tap: taxes are switched on and off elsewhere. */
  choose(isSell: boolean) {
    // An empty list raises an alert instead of opening a sheet with nothing in it. A failed
    // request passes on its way to be repeated.
    void this.taxes.getTaxesByType(
      isSell,
      ({ data }) => (data.content?.length ? this.view.offer(data.content) : alert(strings('msg_no_tax'))),
      ({ error, onRepeat }) => this.isOpen && handleError(error, onRepeat),
    );
  }
}
