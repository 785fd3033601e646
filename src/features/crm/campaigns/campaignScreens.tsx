/*
 * Two screens share one page here: the list of campaigns, and the list of people who were sent one
 * campaign's mail. Each screen connects a presenter to a paged list and hands it on with a
 * function that draws a row. The shared page picks title, icon and empty message by kind and
 * reports the tap on back before it closes. A tap on a campaign's row leads from the first screen
 * to the second, with the campaign's id.
 */
import type { ReactNode } from 'react';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { type ListOnView, usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import type { Campaign } from '../data/records';
import { track } from './events';
import { CampaignListScreenPresenter, ViewCampaignListScreenPresenter } from './presenters';
import { CampaignListItem, ViewCampaignListItem } from './rows';

const designs = {
  campaigns: { title: 'campaigns', icon: 'volume-2', none: 'no_Campaign_found' },
  tracking: { title: 'email_tracking', icon: 'file', none: 'no_document_found' },
} as const;

export function CampaignListScreen({ navigation }: ScreenProps<'CampaignListScreen'>) {
  const list = usePagedList(CampaignListScreenPresenter, {});
  // Only the id travels on, so the next screen must load the recipients itself. Whether a row can
  // be tapped at all is decided in the row.
  const onDocumentItemClick = ({ id }: Campaign) => {
    track('invoiceTableCellTapped');
    navigation.navigate('ViewCampaignListScreen', { campaignId: id });
  };
  return <ListPage of="campaigns" list={list} row={(campaign) => <CampaignListItem campaign={campaign} onOpen={() => onDocumentItemClick(campaign)} />} />;
}

/** Who was sent a campaign's mail, and who has read it. */
export function ViewCampaignListScreen({ route }: ScreenProps<'ViewCampaignListScreen'>) {
  const list = usePagedList(ViewCampaignListScreenPresenter, { campaignId: route.params.campaignId });
  return (
    <ListPage of="tracking" list={list} row={(recipient) => <ViewCampaignListItem recipient={recipient} onPress={() => track('invoiceTableCellTapped')} />} />
  );
}

interface ListPageProps<Row> {
  of: keyof typeof designs;
  list: Omit<ListOnView<Row>, 'ask' | 'renew' | 'changeRows'>;
  row(row: Row): ReactNode;
}

/**
 * The key of a row is its `id`, so ids must be unique across the pages of a list.
 */
function ListPage<Row extends { id: number }>({ of: kind, list, row }: ListPageProps<Row>) {
  const { title, icon, none } = designs[kind];
  const close = useCloseScreen();
  const goBack = () => {
    track('navBackButtonTapped');
    close();
  };
  return (
    <ScreenFrame title={strings(title)} onBack={goBack}>
      <RecordList list={list} keyOf={({ id }) => id} row={row} empty={<EmptyView icon={icon} message={strings(none)} />} onEndReachedThreshold={0.1} />
    </ScreenFrame>
  );
}
