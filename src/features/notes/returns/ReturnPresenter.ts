import { isSalesDocument } from '@/core/constants/AppModules';
import { outdated, toldIfDeleted } from '@/core/errors/conflicts';
import { displayError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import { checkWarehouses } from '@/features/product/data/checkWarehouses';
import { ReturnRepository } from '../data/returns/ReturnRepository';
import { returnSideOf } from '../data/returns/ReturnSide';
import { type CreationLine, creationLines, isCurrent, overReturns, type ReturnDetails, type ReturnFormData, returnBody } from '../data/returns/returns';
import type { ReturnsParams } from '../routes';

export class ReturnPresenter<View extends object = object> extends Presenter<View> {
  protected readonly repository: ReturnRepository;
  /** Nobody heard whether the last try was saved. */
  private isUnheard = false;

  constructor(
    view: View,
    protected readonly source: ReturnsParams,
  ) {
    super(view);
    this.repository = new ReturnRepository(source.documentType);
  }

  /** Some of it may have been returned meanwhile, by a colleague or by a try whose answer was lost: then nothing is sent, and the lines are renewed. */
  createNew(form: ReturnFormData, onCreated: () => void, renewLines: (lines: CreationLine[]) => void) {
    const { document, documentType, documentCode } = this.source;
    const create = async () => {
      const returns = await this.repository.getReturns(documentCode);
      if (!returns.success) return returns;
      const side = returnSideOf(documentType);
      if (!isCurrent(form.items, returns.data, side)) {
        const newest = await this.repository.getReturnDetails(documentCode);
        if (!newest.success) return newest;
        return outdated(() => {
          renewLines(overReturns(form.items, creationLines(newest.data, side), this.isUnheard));
          this.isUnheard = false;
          showMessage(strings('r_returned_meanwhile'));
        });
      }
      const checked = isSalesDocument(documentType) ? await checkWarehouses([form.warehouse?.code]) : returns;
      if (!checked.success) return checked;
      const created = toldIfDeleted(await this.repository.createReturn(returnBody(form, document, documentType)));
      this.isUnheard = !created.success && !!created.error.mayBeDone;
      return created;
    };
    return this.send(create, onCreated, { onError: displayError });
  }
}

export interface ReturnListView {
  showReturns(details: ReturnDetails): void;
  onDeleted(): void;
}

export class ReturnListPresenter extends ReturnPresenter<ReturnListView> {
  getReturns() {
    this.load(() => this.repository.getReturnDetails(this.source.documentCode), this.view.showReturns, { key: 'returns', loader: 'always', catchesUp: true });
  }

  deleteReturn(code: string) {
    const showRest = () => {
      this.view.onDeleted();
      this.getReturns();
    };
    return this.send(() => this.repository.deleteReturn(code), showRest, { onError: displayError });
  }
}
