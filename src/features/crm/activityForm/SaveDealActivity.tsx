/*
 * Shows the form for an activity and saves it as a new record or as a change to a stored one. The
 * presenter loads the lists of users, contacts, organisations and deals into the screen's state,
 * while the form's own values begin with `activityValues` and don't wait for those lists.
 * Schedule, note and deal are picked on other screens, which write back through callbacks that
 * call `change`. On submit the checked values pass through `activityBody` to `save`, and success
 * closes the screen and tells the opener to update its list.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { PickerRow } from '@/component/form/PickerRow';
import { SelectionRow } from '@/component/form/SelectionRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { TextRow } from '@/component/form/TextRow';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomSheetState } from '@/core/constants/AppModules';
import { showApiError } from '@/core/errors/showErrors';
import { getDisplayDate, getDisplayTime } from '@/core/format/dates';
import { getHtmlTagRemoved } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { answered, firstFound, mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { activityTypes } from '../data/activityTypes';
import { CRMRepository } from '../data/CRMRepository';
import type { Activity, ActivityBody, ActivityFormLists, Rows } from '../data/records';
import { ContactPickerRow } from '../form/ContactPickerRow';
import { userChoices } from '../form/choices';
import { useOffered } from '../form/useOffered';
import { activityBody, activityValues, typeChoice } from './activityValues';

/**
 * The link between the form and the repository: it keeps no values of its own and reports through
 * the two callbacks of its view.
 */
class ActivityFormPresenter extends Presenter<{ showLists(lists: ActivityFormLists): void; onSaved(): void }> {
  private readonly repository = new CRMRepository();

  /**
   * Runs when the screen opens and again on each retry. `showCached` is handed on to the
   * repository, and the answer goes to `showLists`.
   */
  open() {
    this.load((showCached) => this.repository.getCreateActivityFormResponse(showCached), this.view.showLists);
  }

  /**
   * Without `stored` a new record is created. With it, the activity as it was opened, the body
   * from the form and a way to read the current record all go to `sendChange`.
   */
  save(changed: ActivityBody, stored?: Activity) {
    if (!stored) return this.send(() => this.repository.createActivityNew(changed), this.view.onSaved, { creates: true });
    // Sends the stored activity through the same two functions as the form's values, so both
    // bodies are shaped alike and differ by what the user edited. A start at 14:05:42, for
    // instance, is cut to 14:05:00 on both sides and so doesn't look like an edit.
    const unchanged = (activity: Activity) => activityBody(activityValues({ activity, isTypeCopy: false }));
    const update = (body: ActivityBody) => this.repository.updateExistingActivityNew(stored.id, body);
    // `start` and `end` are named as a pair because the end is worked out from the start: moving a
    // two-hour activity from 10:00 to 11:00 also moves its end from 12:00 to 13:00. Taking one
    // without the other would alter the length.
    return this.sendChange({ stored, unchanged, changed, read: () => this.find(stored), update, together: ['start', 'end'] }, this.view.onSaved);
  }

  /** As it is now: among those of its deal or contact, else among what was changed last. Nothing where none of them holds it. */
  private find({ id, deal_details: deal, contact_details: persons, organization_details: organisations }: Activity) {
    const { repository } = this;
    // One contact is enough to look under. Persons come before organisations, and with neither of
    // them `contact` is undefined.
    const [contact] = [...(persons ?? []), ...(organisations ?? [])];
    // These are functions, so building the array requests nothing. Where there is no deal or
    // contact id, the function gives a falsy value instead of a request.
    const lists = [
      () => deal?.id && repository.getDealActivity(deal.id),
      () => contact?.id && repository.getContactActivities(contact.id),
      () => repository.getActivityList(1, 'all'),
    ];
    // A skipped lookup is turned into an answer without data, so it reads as "not in this list"
    // just like a list that lacks the id.
    return firstFound(lists, async (read) =>
      mapped((await read()) || answered<Rows<Activity>>({}), ({ data }) => data?.find((activity) => activity.id === id)),
    );
  }
}

/** Plans an activity, or copies or edits a stored one. */
export function SaveDealActivity({ navigation, route: { params } }: ScreenProps<'SaveDealActivity'>) {
  const { activity, isTypeCopy, updateList } = params;
  const close = useCloseScreen();
  // A list is undefined until it has arrived, which is not the same as empty: only an empty one
  // disables the assignees or brings up the message about deals.
  const [{ userList, contactList, organisationList, dealList }, showLists] = useState<ActivityFormLists>({});
  // Shared by creating, copying and editing. `updateList` is optional, as an opener may have
  // nothing to refresh.
  const onSaved = () => {
    close();
    updateList?.();
  };
  const [presenter, work] = usePresenter(ActivityFormPresenter, { showLists, onSaved }, (opened) => opened.open());
  // While a load is running there is no retry to offer, so the rows can't start a second one.
  const retry = work.refreshing ? undefined : () => presenter.open();
  const deals = useOffered(dealList, retry);
  const persons = useOffered(contactList, retry);
  const organisations = useOffered(organisationList, retry);
  const form = useForm({
    // A function, so the starting values are computed from the route's parameters and not from the
    // lists, which may arrive later.
    start: () => activityValues(params),
    checks: { tag: (tag) => !tag && strings('activity_tag_missing'), activityName: required(strings('activity_name_missing')) },
    faults: 'alert',
    // A copy passes no stored activity, so it is created as a new record; the original has only
    // supplied the starting values.
    send: (checked) => presenter.save(activityBody(checked), isTypeCopy ? undefined : activity),
  });
  const { values, change } = form;
  const { startDateTime, duration, notes } = values;

  // `isSelected` is set on the length of a stored activity and on one that came back from the
  // schedule screen. There it means that picking a time alone is enough to return.
  const pickSchedule = () =>
    navigation.navigate('SelectDateTime', {
      date: startDateTime,
      duration,
      isEdit: !!duration.isSelected,
      // Start and length are set in one change, so the form never holds the new start with the old
      // length.
      onDateTimeSet: (date, picked) => change({ startDateTime: date, duration: picked }),
    });
  const writeNote = () =>
    navigation.navigate('AddEditNoteScreen', {
      edit: !!notes,
      crmNote: { note: notes },
      isWhileCreatingActivity: true,
      // An emptied note comes back as an empty text, which `activityBody` then leaves out of what
      // it sends.
      onNoteChanged: (text) => change({ notes: text }),
    });
  // Only a list that has arrived empty stops here with a message. While it is still undefined the
  // selection screen opens all the same, with what `useOffered` made of the list and the retry.
  const pickDeal = () =>
    dealList?.length === 0
      ? showApiError('', strings('deal_list_is_empty'))
      : navigation.navigate('SelectDeal', { dealList: deals, onItemSelected: (deal) => change({ deal }) });

  // Some picks are filtered before they reach the form: a tag sheet closed without an entry keeps
  // the old tag, and an empty choice of assignees keeps the old ones. Persons and organisations
  // are replaced by whatever is chosen, so they can be emptied.
  return (
    <ScreenFrame
      title={strings(activity ? (isTypeCopy ? 'copy_activity' : 'edit_activity') : 'add_activity')}
      work={work}
      rightButtonIconName="done"
      onRightButtonClick={form.submit}
    >
      <FormScroll form={form}>
        <FormBlock>
          <SelectionRow
            label={strings('tag')}
            filterType={BottomSheetState.TAGS}
            entries={activityTypes.map(typeChoice)}
            chosen={values.tag}
            onChoose={([tag]) => tag && change({ tag })}
            testID="tag"
          />
          <TextRow {...form.field('activityName')} label={strings('activity_name')} placeholder={strings('activity_name')} testID="activityName" />
          <PickerRow
            label={strings('schedule')}
            value={`${getDisplayDate(startDateTime)}, ${getDisplayTime(startDateTime)}, ${duration.value}`}
            onPress={pickSchedule}
            testID="schedule"
          />
          <PickerRow label={strings('NOTES')} value={getHtmlTagRemoved(notes)} placeholder={strings('Add Note')} lines={1} onPress={writeNote} testID="notes" />
        </FormBlock>
        <FormBlock>
          <SelectionRow
            label={strings('assign_to')}
            filterType={BottomSheetState.USER}
            several
            entries={userList && userChoices(userList)}
            retry={retry}
            chosen={values.user}
            disabled={userList?.length === 0}
            onChoose={(user) => user.length > 0 && change({ user })}
            testID="assignees"
          />
          <PickerRow label={strings('deal')} value={values.deal?.name} placeholder={strings('select')} onPress={pickDeal} testID="deal" />
          <ContactPickerRow
            label={strings('person')}
            kind="person"
            several
            list={persons}
            chosen={values.person}
            emptyMessage={strings('contacts_list_empty')}
            onChoose={(person) => change({ person })}
            testID="person"
          />
          <ContactPickerRow
            label={strings('organization')}
            kind="organization"
            list={organisations}
            chosen={values.organisation}
            emptyMessage={strings('organisation_list_is_empty')}
            onChoose={(organisation) => change({ organisation })}
            testID="organisation"
          />
        </FormBlock>
        <FormBlock last>
          <SingleTextSwitchView text={strings('mark_as_done')} isSwitched={values.is_status} onValueChange={(is_status) => change({ is_status })} />
          <SingleTextSwitchView
            text={strings('send_invites_to_attendee')}
            isSwitched={values.is_send_invitation}
            onValueChange={(is_send_invitation) => change({ is_send_invitation })}
          />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
