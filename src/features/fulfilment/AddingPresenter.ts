import { isMissing } from '@/core/errors/BaseException';
import { outdated } from '@/core/errors/conflicts';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter, type SendOptions } from '@/core/screen/Presenter';
import { voidedMeanwhile } from './data/voidedMeanwhile';

interface Adding<Stored> {
  opened: Stored;
  /** The record as it is now. Nothing where the server doesn't tell of it. */
  find(): Promise<Result<Stored | undefined>>;
  enteredIn(stored: Stored): unknown;
  showStored(newest: Stored): unknown;
  /** Saves what the user has added, on top of what is stored by now. */
  add(newest: Stored): Promise<Result<unknown>>;
}

/** For what two people enter side by side, and what adds up, such as the pieces that each has picked. */
export class AddingPresenter<View extends object> extends Presenter<View> {
  private isUnheard = false;

  /** After a lost answer the screen shows what is stored, since only the user knows whether theirs is in it. */
  protected sendAdded<Stored>({ opened, find, enteredIn, showStored, add }: Adding<Stored>, leave: () => void, options?: SendOptions) {
    const request = async () => {
      const found = noneIfRefused(await find(), undefined);
      if (!found.success) return found;
      const newest = found.data ?? opened;
      if (this.isUnheard && !isSameInput(enteredIn(newest), enteredIn(opened))) {
        this.isUnheard = false;
        showStored(newest);
        return outdated(() => showMessage(strings('shown_as_stored')));
      }
      const answer = await add(newest);
      this.isUnheard = !!answer.error?.mayBeDone;
      return answer.error && isMissing(answer.error) && !found.data ? voidedMeanwhile(leave) : answer;
    };
    return this.send<unknown>(request, leave, options);
  }
}
