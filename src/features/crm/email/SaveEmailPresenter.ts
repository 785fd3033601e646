import { displayError } from '@/core/errors/showErrors';
import type { Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { CRMEmailRepository } from './data/CRMEmailRepository';

export type EmailRequest = (repository: CRMEmailRepository) => Promise<Result<unknown>>;

/** Sends the composer's form or a mailbox's. A failure is told in the server's own words, and the form stays. */
export class SaveEmailPresenter extends Presenter<{ close(): void }> {
  private readonly repository = new CRMEmailRepository();

  save(request: EmailRequest, onRefresh?: () => void) {
    const onSaved = () => {
      onRefresh?.();
      this.view.close();
    };
    return this.send(() => request(this.repository), onSaved, { onError: displayError, creates: true });
  }
}
