/*
 * Shows the figures for deals, campaigns and contacts and the nearest activities, each on a card
 * that leads to its own screens. The presenter loads the data and delivers it through the three
 * state setters passed to it as its view. Screens opened from here get callbacks, through which
 * they ask for the figures or the activities to be loaded again.
 */
import { useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { checkForCameraPermission, requestStoragePermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Activity } from '../data/records';
import { Counts, DashboardCard } from './DashboardCard';
import { DashboardPresenter } from './DashboardPresenter';
import { UpcomingActivities } from './UpcomingActivities';

export function CRMDashboard({ navigation }: ScreenProps<'CRMDashboard'>) {
  // Zeros stand in until the first load delivers, so the cards keep their shape and need no
  // waiting state.
  const [counts, showCounts] = useState({ dealWon: 0, dealLost: 0, organisation: 0, person: 0 });
  const [campaigns, showCampaigns] = useState({ publishedCount: 0, scheduledCount: 0 });
  const [activities, showActivities] = useState<Activity[]>([]);
  // The setters' names must match the methods of the presenter's view. The opening callback uses
  // the presenter it is handed, because the constant is only being declared by this same
  // statement. The permission request isn't awaited, so loading starts whatever the user answers.
  const [presenter, work] = usePresenter(DashboardPresenter, { showCounts, showCampaigns, showActivities }, (opened) => {
    void requestStoragePermission();
    opened.loadAll();
  });

  // Reloads the deal, contact and campaign figures, but only if the other screen reports a change.
  // The activities are left out, as they have their own callback, `updateList`.
  const refreshDeal = (changed: boolean) => {
    if (changed) presenter.loadDashboardData();
  };
  const told = { onDealUpdate: refreshDeal };
  // The scanner's callback carries no flag of its own, so `true` is passed here to force the
  // reload.
  const scanCard = () => navigation.navigate('BusinessCardScreen', { contactCallback: () => refreshDeal(true) });
  // The camera screen is opened by the permission check, which gets `scanCard` as its callback,
  // not by the tap directly.
  const cameraButtonTapped = useSingleTap(() => void checkForCameraPermission(scanCard));

  // `refreshing` stays false, so the pull spinner doesn't last through a load; progress shows on
  // the activities card through `work.loading`. The camera button sits outside the scroll view and
  // so stays in place while the cards move.
  return (
    <ScreenFrame
      title={strings('Sales Dashboard')}
      rightButtonIconName="settings"
      onRightButtonClick={() => navigation.navigate('CRMSettingsScreen', { onUpdate: refreshDeal })}
    >
      <ScrollView contentContainerStyle={styles.page} refreshControl={<RefreshControl refreshing={false} onRefresh={() => presenter.loadAll()} />}>
        <DashboardCard title={strings('Deals')} testID="card_deals" onPress={() => navigation.navigate('DealStageListScreen', told)}>
          <Counts
            counts={[
              { id: 'won', value: counts.dealWon, label: strings('Deals Won'), icon: 'north-east', colour: colors.green },
              { id: 'lost', value: counts.dealLost, label: strings('Deals Lost'), icon: 'south-east', colour: colors.red },
            ]}
          />
        </DashboardCard>
        <DashboardCard title={strings('Campaign')} testID="card_campaigns" onPress={() => navigation.navigate('CampaignListScreen')}>
          <Counts
            counts={[
              { id: 'published', value: campaigns.publishedCount, label: strings('Published'), icon: 'mark-email-read', colour: colors.green },
              { id: 'scheduled', value: campaigns.scheduledCount, label: strings('Scheduled'), icon: 'email', colour: colors.red },
            ]}
          />
        </DashboardCard>
        <DashboardCard
          title={strings('Contacts')}
          testID="card_contacts"
          onPress={() => navigation.navigate('ContactListScreen', told)}
          onAdd={() => navigation.navigate('CreateContactScreen', told)}
        >
          <Counts
            counts={[
              { id: 'organisation', value: counts.organisation, label: strings('Organisation'), icon: 'business', colour: colors.blue },
              { id: 'person', value: counts.person, label: strings('crm_people'), icon: 'person', colour: colors.blue },
            ]}
          />
        </DashboardCard>
        <UpcomingActivities activities={activities} loading={work.loading} updateList={() => presenter.loadUpcomingActivity()} />
      </ScrollView>
      <IconButton
        name="photo-camera"
        color={colors.white}
        label={strings('scan_business_card')}
        onPress={cameraButtonTapped}
        testID="camera"
        style={styles.camera}
      />
    </ScreenFrame>
  );
}

/**
 * The camera button reaches 32 + 56 = 88 from the bottom, so the page's bottom padding of 104 lets
 * the last card scroll clear of it with 16 to spare. Its radius of 28 is half its width, which
 * makes it round.
 */
const styles = StyleSheet.create({
  page: { ...pageColumn, gap: dimension.verticalDefault, padding: dimension.horizontalDefault, paddingBottom: 104 },
  camera: {
    position: 'absolute',
    right: 20,
    bottom: 32,
    width: 56,
    height: 56,
    borderRadius: 28,
    backgroundColor: colors.buttonColor,
    elevation: dimension.elevation,
  },
});
