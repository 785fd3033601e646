import type { Result } from '@/core/network/result';
import { type OnError, Presenter } from '@/core/screen/Presenter';

export interface MasterDataFormView {
  onSaved(): void;
}

export class MasterDataFormPresenter<View extends MasterDataFormView = MasterDataFormView> extends Presenter<View> {
  /** The list is told also when the form has been left meanwhile. */
  save(isNew: boolean, request: () => Promise<Result<unknown>>, tellList?: () => void, onError?: OnError) {
    const finish = () => {
      tellList?.();
      this.view.onSaved();
    };
    return this.send(request, finish, { onError, creates: isNew });
  }
}
