/*
 * Shows a deal in tabs for its details, activities and emails, and lets the user edit, delete,
 * move or close it while it is open. The presenter does the reading and sending and answers
 * through the state setters handed to usePresenter, so what it loads arrives here as state.
 * Activities can also change through useActivityActions, after which the presenter reads them
 * again. The ways out run through the presenter's leave or close, which tell the list below about
 * changes before the screen goes.
 */
import { useState } from 'react';
import { CustomFieldShowComponentList } from '@/component/customFields/CustomFieldShowComponentList';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { BottomSheetState } from '@/core/constants/AppModules';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { displayError, showApiError } from '@/core/errors/showErrors';
import { getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { retryOf } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { useActivityActions } from '../activities/useActivityActions';
import { ContactList, SelectionMode } from '../contacts/ContactList';
import type { CrmContact } from '../data/CrmContact';
import { DealStatus, fullNameOf, getDealStatusEnum, wordFor } from '../data/common';
import type { Activity, Deal, Pipeline, Stage } from '../data/records';
import { DetailRow, DetailsSection } from '../details/DetailsSection';
import { type DetailsTab, DetailsTabs } from '../details/DetailsTabs';
import { useActivitiesTab } from '../details/useActivitiesTab';
import { DealEmailComponent } from '../email/tab/DealEmailComponent';
import { NotesSection } from '../notes/NotesSection';
import { useNotes } from '../notes/useNotes';
import { DealDetailsPresenter } from './DealDetailsPresenter';
import { DealHead, valueOfDeal } from './DealHead';

export function DealDetailsScreen({ navigation, route }: ScreenProps<'DealDetailsScreen'>) {
  // Of the deal handed over only the id is used. What the screen shows is read from the server, so
  // an outdated row in the list does no harm here.
  const { pipeLineDeal, onDealUpdate } = route.params;
  const close = useCloseScreen();
  const [deal, setDealData] = useState<Deal>();
  const [pipeline, setPipeline] = useState<Pipeline>();
  const [activities, setActivityData] = useState<Activity[]>();
  // Doubles as the switch of the stage picker: undefined keeps it closed, and an array opens it,
  // even an empty one.
  const [stages, filterDealPipeline] = useState<Stage[]>();
  // Lets the reason screen open with the former text, for instance when a closing has failed and
  // is tried again.
  const [lostReason, keepLostReason] = useState<string>();
  const notes = useNotes('deal', pipeLineDeal.id, displayError);
  // The list is told first and only of a real change, so a mere look at the deal doesn't make it
  // load again.
  const leaveAfter = (changed: boolean) => {
    if (changed) onDealUpdate(true);
    close();
  };
  const [presenter, work] = usePresenter(
    DealDetailsPresenter,
    {
      setDealData,
      setPipeline,
      setActivityData,
      filterDealPipeline,
      // Those of another contact may lie below.
      showContactData: (contactDetails, refreshContactList) => navigation.push('ContactDetailsScreen', { contactDetails, refreshContactList }),
      close: leaveAfter,
      // onOk comes from the presenter and is missing for errors after which the screen stays.
      showApiError: ({ title, message }, onOk) => showApiError(title, message, undefined, onOk),
    },
    (opened) => opened.loadDealData(pipeLineDeal.id),
  );
  const leave = () => presenter.leave();
  const actions = useActivityActions({
    preset: { contact: deal, isFromActivity: true },
    // The old rows are dropped first, which puts the tab back into its state of not being loaded
    // until the answer comes.
    reload() {
      setActivityData(undefined);
      presenter.refreshActivity();
    },
    // The change is applied to the rows at hand, so it shows without waiting, and the read that
    // follows brings the server's state. Rows that were never loaded stay undefined.
    afterDone(change) {
      setActivityData((rows) => rows && change(rows));
      presenter.refreshActivity();
    },
    // Goes straight to the list, past the presenter, whose own mark isn't set by this.
    afterClosing: () => onDealUpdate(true),
    deleteTitle: strings('confirm'),
    onDoneError: displayError,
    onDeleteError: (error) => showApiError(error.title, error.message, undefined, leave),
  });
  // The key is the one the presenter loads the activities under. That read fails silently, so this
  // retry is how the user gets at it again.
  const activitiesTab = useActivitiesTab({ activities, actions, retry: retryOf(presenter, work, 'activities') });
  // The list must learn of a change that is still under way.
  useOwnBack(true, () => work.sending || actions.deleting || leave());

  // False until the deal has been read, so edit, delete and adding notes aren't offered before its
  // status is known.
  const isOpen = !!deal && getDealStatusEnum(deal.status) === DealStatus.NONE;
  // The form reports a save through onDealUpdate, and the deal is then read again and marked as
  // changed for the list.
  const edit = () =>
    navigation.navigate('CreateNewDeal', { dealIdToConsider: pipeLineDeal.id, onDealUpdate: (changed) => changed && presenter.refreshDealData() });
  const win = () => askToConfirm({ title: strings('deal_won_question'), onYes: () => void presenter.updateDealStatus(undefined, DealStatus.WON) });
  // Takes the place of the question that winning asks: only saving on that screen calls
  // onDealLost, and cancelling changes nothing.
  const lose = () =>
    navigation.navigate('DealLostReasonScreen', {
      reason: lostReason,
      onDealLost(reason) {
        keepLostReason(reason);
        void presenter.updateDealStatus(reason, DealStatus.LOST);
      },
    });
  const remove = () =>
    askToConfirm({ title: strings('confirm'), message: strings('are_you_sure_you_want_to_delete_this_deal'), onYes: () => presenter.deleteDeal() });
  // A contact without an id can't be read, so tapping it does nothing.
  const onContactItemClick = useSingleTap(({ id }: CrmContact) => void (id && presenter.onContactClick(id)));

  // Takes the loaded deal as an argument, so the contents needn't deal with a missing one. The
  // pipeline's name shows only if the pipeline held is the deal's own: when a refresh brings a
  // deal now in pipeline 7 while pipeline 4 is still held, the row stays blank until 7 has
  // arrived.
  const tabs = (shown: Deal): DetailsTab[] => [
    {
      label: strings('About'),
      content: (
        <>
          <DetailsSection title={strings('DEAL DETAILS')}>
            <DetailRow caption={strings('Current pipeline')} value={pipeline?.id === shown.pipeline_id ? pipeline?.name : ''} />
            <DetailRow caption={strings('deal_value')} value={valueOfDeal(shown)} />
            <DetailRow caption={strings('Visibility')} value={wordFor(shown.visibility_type)} />
            <DetailRow caption={strings('Owner')} value={fullNameOf(shown.owner_info)} />
            <DetailRow caption={strings('Created')} value={getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss(shown.created_at)} />
            <DetailRow caption={strings('closing_date')} value={getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss(shown.closing_date)} />
          </DetailsSection>
          <DetailsSection title={strings('Contacts')} empty={!shown.contact_info && { icon: 'contacts', text: strings('Contact list is empty') }}>
            {shown.contact_info && (
              <ContactList contacts={[shown.contact_info]} selectionMode={SelectionMode.NonExpandable} clickListener={{ onContactItemClick }} />
            )}
          </DetailsSection>
          <NotesSection title={strings('NOTES')} notes={notes} canAdd={isOpen} />
          {!!shown.custom_field?.length && <CustomFieldShowComponentList inputList={shown.custom_field} />}
        </>
      ),
    },
    activitiesTab,
    { label: strings('sales_emails_tab'), scrolls: true, content: <DealEmailComponent navigation={navigation} deal={shown} /> },
  ];

  // The frame stands from the start, and the head and tabs join it once there is a deal. Both
  // icons go away when the deal is closed, while their handlers stay in place.
  return (
    <ScreenFrame
      onBack={leave}
      work={work}
      loading={actions.deleting}
      inScreenLoader
      rightButtonIconName={isOpen ? 'edit' : undefined}
      onRightButtonClick={edit}
      rightButton2IconName={isOpen ? 'delete' : undefined}
      onRightButton2Click={remove}
    >
      {deal && <DetailsTabs tabs={tabs(deal)} head={<DealHead deal={deal} onWon={win} onLost={lose} onStage={() => presenter.changeDealPipeLineStage()} />} />}
      <FilterSelectionView
        visibility={!!stages}
        filterType={BottomSheetState.DEAL}
        titleText={strings('select_named', { what: strings('Pipeline Stage') })}
        selectionMode={FilterSelectionMode.Single}
        listData={(stages ?? []).map((stage) => ({ stage, value: stage.name ?? '' }))}
        delegate={{
          // Clearing the stages closes the picker before the move begins. Done without a choice
          // gives no row, and nothing is sent.
          onDoneClicked([row]) {
            filterDealPipeline(undefined);
            if (row) void presenter.updateDealPipelineStage(row.stage);
          },
          // Dismissing the picker only closes it. The deal keeps its stage.
          onFilterPickerClosed: () => filterDealPipeline(undefined),
        }}
      />
    </ScreenFrame>
  );
}
