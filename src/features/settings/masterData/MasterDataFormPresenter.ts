import type { Result } from '@/core/network/result';
import { type Change, type OnError, Presenter } from '@/core/screen/Presenter';

export interface MasterDataFormView {
  onSaved(): void;
}

export class MasterDataFormPresenter<View extends MasterDataFormView = MasterDataFormView> extends Presenter<View> {
  /** Of a new record. */
  save(request: () => Promise<Result<unknown>>, tellList?: () => void, onError?: OnError) {
    return this.send(request, () => this.finish(tellList), { onError, creates: true });
  }

  saveChange<Body extends object>(change: Change<Body, unknown>, tellList?: () => void, onError?: OnError) {
    return this.sendChange(change, () => this.finish(tellList), { onError });
  }

  /** The list is told also when the form has been left meanwhile. */
  private finish(tellList?: () => void) {
    tellList?.();
    this.view.onSaved();
  }
}
