/*
 * Shows the start page for leave: the user's name, the days per status of their own applications
 * and, for managers, a banner with the number of pending requests. The presenter fills the four
 * view states, and which buttons are there and work follows from the access flags and from how its
 * loads went. Lists and the application form are opened with `callbackRefresh`, the presenter's
 * `reload`, so that the figures can be loaded again after a change.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { DocumentDashboardRecordView } from '@/component/dashboard/DocumentDashboardRecordView';
import { dashboardStyles } from '@/component/dashboard/dashboardStyles';
import { TryAgain } from '@/component/feedback/TryAgain';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { SalesEventsAnalyticsConstants } from '@/core/analytics/SalesEventsAnalyticsConstants';
import { sumQuantities } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen, whenBack } from '@/core/navigation/navigation';
import type { RouteParams, ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { LeaveApplication } from '../data/leaveRecords';
import { daysText } from './daysText';
import { ELeavesDashboardPresenter, type LeaveAccess } from './ELeavesDashboardPresenter';
import { leaveStatuses } from './leaveStatuses';

export default function EleavesDashboard({ navigation }: ScreenProps<'EleavesDashboard'>) {
  const close = useCloseScreen();
  // Starts without any rights, so the banner and the settings button stay away until an account
  // has arrived.
  const [{ name, hasAdminAccess, hasManagerAccess }, showAccess] = useState<LeaveAccess>({ name: '', hasAdminAccess: false, hasManagerAccess: false });
  const [applications, showApplications] = useState<LeaveApplication[]>([]);
  // Undefined until the list has come, which keeps the badge away. An empty list is an answer and
  // shows 0.
  const [requests, showRequests] = useState<LeaveApplication[]>();
  const [isOffline, showOffline] = useState(false);
  // `reload` takes the name under which the routes expect it. It is an arrow function on the
  // presenter, so it keeps its `this` when it is taken out and passed on alone.
  const [{ reload: callbackRefresh, retryLoads }, work] = usePresenter(
    ELeavesDashboardPresenter,
    { showAccess, showApplications, showRequests, showOffline },
    (opened) => opened.reload(),
  );
  // One failed load is enough, also that of the requests. It brings up `TryAgain` and, through
  // `isLocked`, stops the banner and the add button.
  const isError = work.failedKeys.length > 0;
  // Leave is judged by the account, so nothing begins before that is there.
  const isLocked = isError || work.loading;

  // Replaces the frame's back action in order to record the tap before the screen closes.
  const onBack = () => {
    FirebaseAnalyticsUtil.trackActionEvent(SalesEventsAnalyticsConstants.Name.navBackButtonTapped, SalesEventsAnalyticsConstants.Action.navBackButtonTapped);
    close();
  };
  /** Others ask for leave and decide on it meanwhile, which the list has shown by then. */
  const openList = (params: Pick<RouteParams<'LeavesScreen'>, 'moduleName' | 'filter'>) => {
    // The list gets the refresh for changes made in it, and `whenBack` runs it on return even if
    // the user changed nothing there.
    navigation.navigate('LeavesScreen', { callbackRefresh, ...params });
    whenBack(navigation, callbackRefresh);
  };
  // A tile's days are summed by `row.status`, the word the applications carry, while the text on
  // it is the translated `row.label`.
  const rowItemUIDataList = leaveStatuses.map((row) => ({
    ...row,
    statusLabel: strings(row.label),
    statusValue: daysText(totalOf(applications, row.status)),
  }));

  // The frame gets no `retry` because the page draws its own `TryAgain` above the panel, where the
  // parts that did load stay visible. While locked, the add button is still drawn but a tap does
  // nothing. The tiles differ from it: offline they can be opened although the account failed to
  // load.
  return (
    <ScreenFrame
      title={strings('eleaves')}
      onBack={onBack}
      work={{ ...work, retry: undefined }}
      inScreenLoader
      rightButtonIconName="add"
      onRightButtonClick={() => isLocked || navigation.navigate('CreateLeaveScreen', { callbackRefresh })}
      rightButton2IconName={hasManagerAccess ? 'settings' : undefined}
      onRightButton2Click={() => navigation.navigate('EleavesSettingsScreen', { hasManagerAccess, hasAdminAccess })}
      rightButton3IconName="flight-takeoff"
      rightButton3Label={strings('leave_holidays')}
      onRightButton3Click={() => navigation.navigate('HolidayListScreen', { editable: false })}
      testIdPrefix="eleavesDashboardScreen"
    >
      <ScrollView contentContainerStyle={dashboardStyles.page}>
        <AppText kind="display" style={styles.name}>{`${name} `}</AppText>
        {isError && <TryAgain message={strings('not_all_loaded')} onPress={retryLoads} />}
        <View style={[styles.panel, hasManagerAccess && styles.belowBanner]}>
          {hasManagerAccess && (
            <Touchable style={styles.banner} disabled={isLocked} onPress={() => openList({ moduleName: 'requests' })} testID="approveLeavesAction">
              <AppText kind="heading" tone="inverse" style={styles.bannerText}>
                {strings('Approve Pending Leaves')}
              </AppText>
              {requests && (
                <AppText kind="label" tone="inverse" style={styles.badge} testID="requestCount">
                  {requests.length}
                </AppText>
              )}
              <Icon name="chevron-right" color={colors.white} />
            </Touchable>
          )}
          <DocumentDashboardRecordView
            uiData={{ rowItemUIDataList }}
            onRecordItemClick={
              // Offline the own leave of last time is there all the same.
              isLocked && !isOffline ? undefined : ({ statusLabel }) => openList({ moduleName: 'applications', filter: statusLabel })
            }
            testIdPrefix="leaveDashboard"
            tileTestID="leaveDashboardTile"
          />
        </View>
      </ScrollView>
    </ScreenFrame>
  );
}

/**
 * Sums the durations of the applications with exactly this status: approved ones of 1 and 0.5 days
 * give "1.5", and a pending one is left out. With no match it returns "0.0" without summing. An
 * application whose status has no tile is counted nowhere.
 */
function totalOf(applications: LeaveApplication[], status: string) {
  const group = applications.filter((application) => application.status === status);
  return group.length ? String(sumQuantities(group.map(({ duration }) => duration))) : '0.0';
}

/**
 * Half of this, 28, is used twice: the panel moves down by it and the banner moves up by it, so
 * the banner straddles the panel's upper edge without reaching the name above. Both margins must
 * change together. As it is a minimum height, larger text makes the banner grow downwards.
 */
const bannerHeight = 56;

/**
 * `bannerText` takes the free width and so pushes the badge and the arrow to the right. The badge
 * hides its overflow so that its background follows the rounded corners.
 */
const styles = StyleSheet.create({
  name: { paddingVertical: dimension.verticalSmall },
  /** A dashboard's card, which the banner overlaps. */
  panel: { borderRadius: dimension.border.large, backgroundColor: colors.purple },
  belowBanner: { marginTop: bannerHeight / 2 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    minHeight: bannerHeight,
    marginTop: -bannerHeight / 2,
    marginHorizontal: dimension.verticalDefault,
    paddingHorizontal: dimension.verticalDefault,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.orange,
  },
  bannerText: { flex: 1 },
  badge: { overflow: 'hidden', paddingVertical: 4, paddingHorizontal: 10, borderRadius: dimension.border.medium, backgroundColor: '#eea98b' },
});
