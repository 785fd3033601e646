import type { Result } from '@/core/network/result';
import { Presenter, type SendOptions } from '@/core/screen/Presenter';
import { ELeavesRepository } from '../data/ELeavesRepository';

export interface RegisterFormView {
  close(): void;
}

/** What the presenters of the registers' forms share. */
export class RegisterFormPresenter<View extends RegisterFormView = RegisterFormView> extends Presenter<View> {
  protected repository = new ELeavesRepository();

  setRepo(repository: ELeavesRepository) {
    this.repository = repository;
  }

  /** The list is told also when the form has been left meanwhile. */
  protected write(request: () => Promise<Result<unknown>>, reloadList?: () => void, options?: SendOptions) {
    const finish = () => {
      reloadList?.();
      this.view.close();
    };
    return this.send(request, finish, options);
  }
}
