import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { ReturnRepository } from '../data/returns/ReturnRepository';
import { type ReturnDetails, type ReturnFormData, returnBody } from '../data/returns/returns';
import type { ReturnsParams } from '../routes';

export class ReturnPresenter<View extends object = object> extends Presenter<View> {
  protected readonly repository: ReturnRepository;

  constructor(
    view: View,
    protected readonly source: ReturnsParams,
  ) {
    super(view);
    this.repository = new ReturnRepository(source.documentType);
  }

  createNew(form: ReturnFormData, onCreated: () => void) {
    const request = returnBody(form, this.source.document, this.source.documentType);
    return this.send(() => this.repository.createReturn(request), onCreated, { onError: displayError });
  }
}

export interface ReturnListView {
  showDetails(details: ReturnDetails): void;
  onDeleted(): void;
}

export class ReturnListPresenter extends ReturnPresenter<ReturnListView> {
  getReturns() {
    this.load(() => this.repository.getReturnDetails(this.source.documentCode), this.view.showDetails, { key: 'returns', loader: 'always', catchesUp: true });
  }

  deleteReturn(code: string) {
    const showRest = () => {
      this.view.onDeleted();
      this.getReturns();
    };
    return this.send(() => this.repository.deleteReturn(code), showRest, { onError: displayError });
  }
}
