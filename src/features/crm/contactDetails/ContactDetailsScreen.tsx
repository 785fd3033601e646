/*
 * Shows a contact in tabs for its facts and notes, its activities and its deals. The contact and
 * the activities are state that the presenter fills, while notes and deals come from hooks of
 * their own. A change reported by a form or an action marks the screen as changed and reloads the
 * part concerned. Leaving a changed screen first refreshes the lists of whoever opened it, and a
 * deletion takes that same way out.
 */
import { useState } from 'react';
import { CustomFieldShowComponentList } from '@/component/customFields/CustomFieldShowComponentList';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { displayError } from '@/core/errors/showErrors';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { retryOf } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { useActivityActions } from '../activities/useActivityActions';
import type { CrmContact } from '../data/CrmContact';
import { getDealStatusEnum } from '../data/common';
import type { Activity, Deal } from '../data/records';
import { type DetailsTab, DetailsTabs } from '../details/DetailsTabs';
import { useActivitiesTab } from '../details/useActivitiesTab';
import { NotesSection } from '../notes/NotesSection';
import { useNotes } from '../notes/useNotes';
import { ContactDeals } from './ContactDeals';
import { ContactDealsPresenter, ContactDetailsPresenter } from './ContactDetailsPresenter';
import { ContactFacts, ContactHead } from './ContactFacts';

/**
 * An organisation brings its first person along, or none if it has no people. A person brings
 * their own organisation, which can be missing too.
 */
const partiesOfNewDeal = (contact: CrmContact) =>
  contact.type === 'organization'
    ? { isTypeOrganizationToConsider: true, organizationToConsider: contact, contactToConsider: contact.persons?.[0] }
    : { isTypeOrganizationToConsider: false, organizationToConsider: contact.organization, contactToConsider: contact };

/** A person or an organisation with its notes, activities and deals. */
export function ContactDetailsScreen({ navigation, route }: ScreenProps<'ContactDetailsScreen'>) {
  const { contactDetails, refreshContacts, refreshContactList } = route.params;
  // The cast only satisfies the compiler: whoever opens this screen must hand over a contact that
  // has an id.
  const contactId = contactDetails.id as number;
  const close = useCloseScreen();
  // The contact that was handed over is on show at once, until the loaded one replaces it.
  const [contact, setContactData] = useState(contactDetails);
  // Undefined while they load, an empty list when there are none.
  const [activities, setActivityData] = useState<Activity[]>();
  const [refreshRequiredAtLastScreen, markChanged] = useState(false);

  // Both callbacks are optional, as not every opener has something to refresh.
  const closeChanged = () => {
    refreshContacts?.(true);
    refreshContactList?.();
    close();
  };
  // Chosen anew at each render, so the way out follows the mark as soon as it is set.
  const leave = refreshRequiredAtLastScreen ? closeChanged : close;

  const notes = useNotes('contact', contactId, displayError);
  // A deletion closes through `closeChanged` and not through `leave`: the mark may still be unset,
  // yet the opener must drop the contact.
  const [presenter, work] = usePresenter(ContactDetailsPresenter, { setContactData, setActivityData, contactDeleted: closeChanged }, (opened) =>
    opened.open(contactId),
  );
  const deals = usePagedList(ContactDealsPresenter, { contactId });

  const refreshContactData = (changed: boolean) => {
    // A form that was closed without a change reports false, which must cause neither a reload nor
    // a refresh of the opener.
    if (!changed) return;
    markChanged(true);
    presenter.fetchContact(contactId);
  };
  const refreshActivity = () => {
    markChanged(true);
    presenter.fetchActivities(contactId);
  };
  // Deals are reloaded through their list and not through the presenter, which knows nothing of
  // them.
  const refreshDeals = () => {
    markChanged(true);
    deals.reloadCovered();
  };
  const actions = useActivityActions({
    preset: { contact, isFromActivity: false },
    reload: refreshActivity,
    // Changes the rows in place without loading them again. While they are still undefined they
    // stay so, because a load is on its way.
    afterDone: (change) => setActivityData((rows) => rows && change(rows)),
    deleteTitle: strings('confirm'),
  });
  // The activities fail without an alert, so their tab is given the means to ask again.
  const activitiesTab = useActivitiesTab({ activities, actions, retry: retryOf(presenter, work, 'activities') });
  // The opener must learn of a deletion that is still under way.
  useOwnBack(true, () => work.sending || actions.deleting || leave());

  /** This contact can be edited above the deal, too. */
  const refreshAfterDeal = () => {
    refreshDeals();
    refreshContactData(true);
  };
  /** What is won or lost is only looked at, perhaps above the details of another deal. */
  const openDeal = useSingleTap((deal: Deal) =>
    getDealStatusEnum(deal.status)
      ? navigation.push('DealDetailsScreen', { pipeLineDeal: deal, onDealUpdate: refreshAfterDeal })
      : navigation.navigate('CreateNewDeal', { dealIdToConsider: deal.id, onDealUpdate: refreshDeals }),
  );
  // Takes the contact from the state and not from the route, so that a second edit starts from the
  // result of the first.
  const edit = () => navigation.navigate('CreateContactScreen', { isTypeCopy: false, contactDetails: contact, refreshContacts: refreshContactData });
  // Nothing is sent before the question is answered with yes.
  const remove = () => askToConfirm({ title: strings('confirm'), message: strings('delete_contact'), onYes: () => presenter.deleteContact(contactId) });

  // Built at each render from the current state. The `!!` before the custom fields matters: a bare
  // length of 0 would be rendered as a number, which React Native refuses outside a text element.
  const tabs: DetailsTab[] = [
    {
      label: strings('About'),
      content: (
        <>
          <ContactFacts contact={contact} />
          <NotesSection title={strings('Notes')} notes={notes} canAdd />
          {!!contact.custom_field?.length && <CustomFieldShowComponentList inputList={contact.custom_field} />}
        </>
      ),
    },
    activitiesTab,
    {
      label: strings('Deals'),
      scrolls: true,
      content: (
        <ContactDeals
          list={deals}
          onAdd={() => navigation.navigate('CreateNewDeal', { ...partiesOfNewDeal(contact), onDealUpdate: refreshDeals })}
          onOpen={openDeal}
        />
      ),
    },
  ];

  // A deletion under way, of the contact or of an activity, counts as loading just like the fetch
  // of the contact.
  return (
    <ScreenFrame
      onBack={leave}
      loading={work.loading || work.sending || actions.deleting}
      rightButtonIconName="edit"
      onRightButtonClick={edit}
      rightButton2IconName="delete"
      onRightButton2Click={remove}
    >
      <DetailsTabs head={<ContactHead contact={contact} />} tabs={tabs} />
    </ScreenFrame>
  );
}
