/*
 * Draws the screen on which a user clocks in or out: a map behind, and in front of it a sheet with
 * the working hours, the clocking place and the button. What is shown of the day comes from the
 * presenter's store, so each change there draws the screen anew. Whether the button works is not
 * stored but derived at each render from the position and the places. A tap goes through
 * beforePunch, which may refuse it or ask first, and then either opens the camera or punches at
 * once.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { FactLine } from '@/component/text/FactLine';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { retryOf } from '@/core/screen/Presenter';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { useReturnToApp } from '@/core/screen/useReturnToApp';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { PlacesMap } from '@/platform/map';
import { type AttendanceDay, AttendancePresenter } from './AttendancePresenter';
import { ClockButton, RoundButton, TopButtons } from './attendanceButtons';
import { positionOf, standing } from './clocking';

/**
 * Centres the map as long as neither a fresh nor a stored position is known. It is no position of
 * the user: ClockingMap draws the own marker only from a real one.
 */
const nowhere = { latitude: 0, longitude: 0 };

export default function AttendanceDashboardScreen({ navigation }: ScreenProps<'attendanceDashboard'>) {
  const close = useCloseScreen();
  const insets = useContext(SafeAreaInsetsContext);
  // Opening reads the stored position and loads the day, but doesn't ask the device. That is left
  // to onMapReady, or to renew when the app comes back.
  const [presenter, work] = usePresenter(AttendancePresenter, {}, (opened) => opened.open());
  useReturnToApp(presenter.renew);
  const day = useStore(presenter.day);
  const { isClockIn, clockIn, clockOut } = day;
  // Only the fresh position counts here. The stored one goes to the map alone, since it may be
  // from another day and must not enable the button.
  const { allowed, outside, place } = standing(day.position, day.places);
  // Without the places nobody can clock in.
  const retry = day.places ? undefined : retryOf(presenter, work, 'day');
  // With a photo nothing is sent yet. The camera hands its picture to uploadPunchPhoto, which goes
  // through beforePunch a second time, because hours may lie between this tap and the picture.
  const punch = () => {
    if (day.needsPhoto) navigation.push('AttendanceCameraScreen', { useFrontCamera: true, isClockIn, onCaptureImage: presenter.uploadPunchPhoto });
    else presenter.punchAttendance();
  };
  // The punch is handed over as a callback, so beforePunch can run it at once, run it after a
  // "yes", or drop it.
  const clock = useSingleTap(() => presenter.beforePunch(punch), 1500);

  // The map is not mounted while the loader shows, so its onMapReady, which asks for the position,
  // comes later. With a shift the loader ends before the places are read, and the button is then
  // drawn disabled.
  if (work.loading) return <FullScreenLoader />;
  return (
    <View style={styles.page}>
      <ClockingMap position={day.position ?? day.storedPosition} places={day.places} onReady={presenter.onMapReady} />
      <TopButtons onBack={close}>
        {day.isAdmin && (
          <RoundButton name="insert-chart" label={strings('attendance_report_title')} onPress={() => navigation.navigate('attendanceReportScreen')} />
        )}
      </TopButtons>
      <View style={styles.locate}>
        <RoundButton name="near-me" label={strings('attendance_locate')} onPress={presenter.locate} />
      </View>
      <View style={[styles.sheet, { paddingBottom: dimension.verticalMedium + (insets?.bottom ?? 0) }]}>
        <View style={styles.handle} />
        <AppText kind="heading" style={styles.centred} testID="workingHours">{`${strings('working_hours')}: ${day.hours}`}</AppText>
        {!!day.shiftName && <AppText kind="detail" tone="secondary" style={styles.centred}>{`(${day.shiftName})`}</AppText>}
        <AppDivider />
        {place && (
          <AppText kind="detail" style={styles.centred}>
            {strings('clocking_place', { place: place.name })}
          </AppText>
        )}
        {outside && (
          <AppText kind="detail" tone="error" style={styles.centred}>
            {strings('clocking_elsewhere')}
          </AppText>
        )}
        {day.positionFailed && (
          <AppText kind="detail" tone="secondary" style={styles.centred}>
            {strings('attendance_no_position')}
          </AppText>
        )}
        {retry ? (
          <TryAgain message={strings('not_all_loaded')} onPress={retry} />
        ) : (
          <ClockButton isClockIn={isClockIn} disabled={!allowed} busy={work.sending} onPress={clock} />
        )}
        {!work.sending && !!clockIn && <FactLine name={strings('clock_in_time')} value={clockIn} />}
        {!work.sending && !!clockOut && isClockIn && <FactLine name={strings('clock_out_time')} value={clockOut} />}
      </View>
    </View>
  );
}

function ClockingMap({ position, places, onReady }: Pick<AttendanceDay, 'position' | 'places'> & { onReady(): void }) {
  // A place whose coordinates can't be read is left out here, once for both, so that each marker
  // has its circle and the other way round.
  const drawn = (places ?? []).flatMap((place) => {
    const centre = positionOf(place);
    return centre ? [{ centre, place }] : [];
  });
  // This may be the stored position, so the blue marker can stand where the user was earlier.
  const own = position ? [{ position, title: strings('clocking_own_place'), color: colors.blue }] : [];
  return (
    <PlacesMap
      centre={position ?? nowhere}
      markers={[...drawn.map(({ centre, place }) => ({ position: centre, title: place.name, color: colors.red })), ...own]}
      circles={drawn.map(({ centre, place }) => ({
        position: centre,
        radius: Number(place.radius) / 2 || 0,
        fill: colors.transparentGreen,
        outline: colors.green,
      }))}
      onReady={onReady}
      style={StyleSheet.absoluteFill}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end' },
  locate: { alignSelf: 'flex-end', margin: dimension.horizontalDefault },
  sheet: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 560,
    gap: dimension.verticalDefault,
    paddingTop: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalMedium,
    borderTopLeftRadius: dimension.border.extraMedium,
    borderTopRightRadius: dimension.border.extraMedium,
    backgroundColor: colors.white,
  },
  handle: { alignSelf: 'center', width: 40, height: 4, borderRadius: dimension.border.tiny, backgroundColor: colors.grey4 },
  centred: { textAlign: 'center' },
});
