/*
 * Creates, loads and deletes the returns of one document. Before creating, it reads the existing
 * returns again and compares them with the form, so that goods returned in the meantime aren't
 * returned twice. If an answer is lost, the lines sent are remembered in sentUnheard, and the next
 * read of the returns can show whether that try was saved. The list's presenter inherits creation
 * and adds loading and deletion.
 */
import { isSalesDocument } from '@/core/constants/AppModules';
import { outdated, toldIfDeleted } from '@/core/errors/conflicts';
import { displayError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { checkWarehouses } from '@/features/product/data/checkWarehouses';
import { ReturnRepository } from '../data/returns/ReturnRepository';
import { returnSideOf } from '../data/returns/ReturnSide';
import {
  type CreationLine,
  creationLines,
  isCurrent,
  isReturned,
  overReturns,
  type ReturnDetails,
  type ReturnFormData,
  type ReturnRecord,
  returnBody,
} from '../data/returns/returns';
import type { ReturnsParams } from '../routes';

export class ReturnPresenter<View extends object = object> extends Presenter<View> {
  protected readonly repository: ReturnRepository;
  /** What the last try sent, if nobody heard whether it was saved. */
  private sentUnheard?: CreationLine[];

  constructor(
    view: View,
    protected readonly source: ReturnsParams,
  ) {
    super(view);
    this.repository = new ReturnRepository(source.documentType);
  }

  /**
   * Some of it may have been returned meanwhile, by a colleague or by a try whose answer was lost: then nothing is sent, and the lines
   * are renewed. Where that try has done it all, the return is made.
   */
  createNew(form: ReturnFormData, onCreated: () => void, renewLines: (lines: CreationLine[]) => void) {
    const { document, documentType, documentCode } = this.source;
    const create = async () => {
      // A success may come without data. Both comparisons below are then skipped and the creation
      // goes on.
      const returns = noneIfRefused(await this.repository.getReturns(documentCode), undefined);
      if (!returns.success) return returns;
      const side = returnSideOf(documentType);
      // Must come before the isCurrent check, which would otherwise meet our own saved return as a
      // change. It applies to unchanged input only, and hasSaved stands last because it clears the
      // memory on a match.
      if (returns.data && isSameInput(this.sentUnheard, form.items) && this.hasSaved(returns.data)) return returns;
      if (returns.data && !isCurrent(form.items, returns.data, side)) {
        const newest = await this.repository.getReturnDetails(documentCode);
        if (!newest.success) return newest;
        return outdated(() => {
          // Has to read sentUnheard before the next line clears it.
          renewLines(overReturns(form.items, creationLines(newest.data, side), !!this.sentUnheard));
          this.sentUnheard = undefined;
          showMessage(strings('r_returned_meanwhile'));
        });
      }
      // Documents other than sales reuse the successful read as a passed check.
      const checked = isSalesDocument(documentType) ? await checkWarehouses([form.warehouse?.code]) : returns;
      if (!checked.success) return checked;
      const created = toldIfDeleted(await this.repository.createReturn(returnBody(form, document, documentType)), returns.data);
      // Any clear answer, good or bad, forgets the lines.
      this.sentUnheard = created.error?.mayBeDone ? form.items : undefined;
      if (!this.sentUnheard) return created;
      // Asks at once whether the lost try was saved. If so, this success replaces the error; if
      // not, the error stands and the lines stay remembered.
      const latest = await this.repository.getReturns(documentCode);
      return latest.success && this.hasSaved(latest.data) ? latest : created;
    };
    return this.send<unknown>(create, onCreated, { onError: displayError });
  }

  /** Whether the returns tell that a try whose answer was lost has been saved. It is found once. */
  private hasSaved(returns: ReturnRecord[]) {
    const isSaved = !!this.sentUnheard && isReturned(this.sentUnheard, returns, returnSideOf(this.source.documentType));
    if (isSaved) this.sentUnheard = undefined;
    return isSaved;
  }
}

export interface ReturnListView {
  showReturns(details: ReturnDetails): void;
  onDeleted(): void;
}

export class ReturnListPresenter extends ReturnPresenter<ReturnListView> {
  getReturns() {
    // ReturnListScreen looks for this key among the failed loads, so the two must match.
    this.load(() => this.repository.getReturnDetails(this.source.documentCode), this.view.showReturns, { key: 'returns', loader: 'always', catchesUp: true });
  }

  deleteReturn(code: string) {
    // Runs on success: the sheet goes first, then the list is read again. After a failure the
    // sheet stays open.
    const showRest = () => {
      this.view.onDeleted();
      this.getReturns();
    };
    return this.send(() => this.repository.deleteReturn(code), showRest, { onError: displayError });
  }
}
