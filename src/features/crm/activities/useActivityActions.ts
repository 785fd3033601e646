import { useNavigation } from '@react-navigation/native';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import { type OnError, Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { CRMRepository } from '../data/CRMRepository';
import type { Activity } from '../data/records';

/** A screen that lists activities. Without its own ways, failures go to `handleError`. */
interface ActivityHost {
  /** What a new activity starts from. */
  preset: Pick<RouteParams<'SaveDealActivity'>, 'isBrandNew' | 'contact' | 'isFromActivity'>;
  /** An activity was saved or deleted: `changed`, unless it is a new one. */
  reload(changed?: Activity): void;
  /** The server has taken the flag; `change` sets it in the rows held. */
  afterDone(change: (rows: Activity[]) => Activity[]): void;
  /** The server has taken a flag or a deletion after the screen had closed. */
  afterClosing?(): void;
  deleteTitle: string;
  onDoneError?: OnError;
  onDeleteError?: OnError;
}

class ActivityActionsPresenter extends Presenter<Pick<ActivityHost, 'reload' | 'afterDone'>> {
  private readonly repository = new CRMRepository();

  flipDone({ id, is_status: wasDone }: Activity, onError?: OnError, afterClosing?: () => void) {
    const is_status = !wasDone;
    const change = (rows: Activity[]) => rows.map((row) => (row.id === id ? { ...row, is_status } : row));
    const then = () => (this.isOpen ? this.view.afterDone(change) : afterClosing?.());
    return this.send(() => this.repository.updateContactActivities({ ids: [id], is_status }), then, { key: id, loader: 'never', onError });
  }

  remove(activity: Activity, onError?: OnError, afterClosing?: () => void) {
    const then = () => (this.isOpen ? this.view.reload(activity) : afterClosing?.());
    return this.send(() => this.repository.deleteContactActivity(activity.id), then, { onError });
  }
}

export type ActivityActions = ReturnType<typeof useActivityActions>;

/** What can be done with the rows of a `DealActivityList`. The screen covers itself while `deleting`. */
export function useActivityActions({ preset, reload, afterDone, afterClosing, deleteTitle, onDoneError, onDeleteError }: ActivityHost) {
  const navigation = useNavigation();
  const [presenter, work] = usePresenter(ActivityActionsPresenter, { reload, afterDone });
  return {
    deleting: work.sending,
    /** The activities whose flag is on its way. */
    busyIds: work.sendingKeys,
    add: () => navigation.navigate('SaveDealActivity', { isTypeCopy: false, ...preset, updateList: () => reload() }),
    onActivityDone: (activity: Activity) => presenter.flipDone(activity, onDoneError, afterClosing),
    onActivityCopy: ({ _id, ...activity }: Activity) => navigation.navigate('SaveDealActivity', { isTypeCopy: true, activity, updateList: () => reload() }),
    onActivityEdit: (activity: Activity) => navigation.navigate('SaveDealActivity', { isTypeCopy: false, activity, updateList: () => reload(activity) }),
    onActivityDelete: (activity: Activity) =>
      askToConfirm({
        title: deleteTitle,
        message: strings('are_you_sure_you_want_to_delete_this_activity'),
        onYes: () => presenter.remove(activity, onDeleteError, afterClosing),
      }),
  };
}
