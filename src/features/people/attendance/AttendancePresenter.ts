import { askToConfirm } from '@/core/errors/askToConfirm';
import { displayError, showMessage, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { getAttendanceDate, getAttendanceDateFromServer, getTodayPlusDays } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import { type OnError, Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { rememberSession } from '@/core/session/rememberSession';
import { PreferenceKeys } from '@/core/session/storedSession';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import type { Position } from '@/platform/mapTypes';
import { preferences } from '@/platform/preferences';
import { AttendanceRepository } from '../data/AttendanceRepository';
import type { Attendance, ClockingPlace, Punch, PunchPhoto } from '../data/attendanceRecords';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { EleaveUtils } from '../data/EleaveUtils';
import { PayrollRepository } from '../data/PayrollRepository';
import { hoursText, isAtWork, isForgotten, isLate, isOfToday, positionOf, shiftOf, standing, todayIn, workdayOf } from './clocking';

export interface AttendanceDay {
  isAdmin?: boolean;
  needsPhoto?: boolean;
  hours: string;
  /** How long these may last, in ms. */
  workday?: number;
  shiftName?: string;
  /** The next punch is a clock-in. */
  isClockIn: boolean;
  clockIn?: string;
  clockOut?: string;
  places?: ClockingPlace[];
  /** Where the user is. None from when the app comes back to the front until the device has answered. */
  position?: Position;
  /** An older one, which centres the map and opens no clock. */
  storedPosition?: Position;
  /** The device was asked, and has none. */
  positionFailed?: boolean;
}

/** In ms. From then on it no longer tells where somebody clocks in. */
const positionLasts = 60_000;

const { ATTENDANCE_LATITUDE, ATTENDANCE_LONGITUDE } = PreferenceKeys;

export class AttendancePresenter extends Presenter {
  readonly day = new Store<AttendanceDay>({ hours: hoursText('09:00 AM', '06:00 PM'), isClockIn: true });
  private repository = new AttendanceRepository();
  private readonly leaves = new ELeavesRepository();
  private readonly payroll = new PayrollRepository();
  private punches = 0;
  /** The clock-in of yesterday that the user has found never ended. */
  private forgotten?: string;
  /** The clock-in after which the user has worked on until now. */
  private workedOn?: string;
  private locatedAt = 0;
  private locating?: Promise<void>;

  open() {
    this.readStoredPosition().catch((failure) => console.debug('No stored position', failure));
    this.loadDay();
  }

  /** The map is given a moment to settle first. */
  readonly onMapReady = () => void setTimeout(() => this.isOpen && this.locate(), 500);

  /** Android's question for the permission sends the app to the back, and its return must not ask once more. */
  readonly locate = () => {
    this.locating ??= this.askForPosition().finally(() => {
      this.locating = undefined;
    });
    return this.locating;
  };

  /** While the app was away a day may have begun, and the user has moved on. What is shown of the day stays if that can't be asked. */
  readonly renew = () => {
    this.dropPosition();
    void this.locate();
    this.loadDay('silent');
  };

  /** Goes on to the punch, unless it is a clock-out that was forgotten long ago. Where it may have been, the user is asked. */
  beforePunch(punch: () => void) {
    const { isClockIn, clockIn, workday } = this.day.get();
    if (isClockIn || !clockIn) return punch();
    const forget = () => {
      showMessage(strings(isOfToday(clockIn) ? 'clock_out_first' : 'clock_out_forgotten', { time: clockIn }));
      if (isOfToday(clockIn)) return;
      this.forgotten = clockIn;
      this.loadDay();
    };
    const goOn = () => {
      this.workedOn = clockIn;
      punch();
    };
    if (isForgotten(clockIn)) forget();
    else if (!isLate(clockIn, workday) || this.workedOn === clockIn) punch();
    else askToConfirm({ title: strings('clock_out_late'), message: strings('clocked_in_since', { time: clockIn }), onYes: goOn, onNo: forget });
  }

  async punchAttendance() {
    await this.send(
      () => this.newPunch(),
      (punch) => punch && this.postPunch(punch),
      { key: 'position' },
    );
  }

  /**
   * Only the upload is offered again after a failure, so each step is a send of its own. What is punched, and when, stands from
   * the picture on, which may be taken long after the tap that opened the camera.
   */
  readonly uploadPunchPhoto = (picture: PunchPhoto) =>
    this.beforePunch(
      () =>
        void this.send(
          () => this.newPunch(),
          (punch) => punch && this.compress(picture, punch),
          { key: 'position' },
        ),
    );

  private compress(picture: PunchPhoto, punch: Punch) {
    const { fileName = 'picture.jpeg', fileSize = Number.POSITIVE_INFINITY } = picture;
    return this.send(
      async () => answered(await getCompressedImagePromise({ ...picture, fileName, fileSize }, FILE_SIZE_1MB).catch(() => undefined)),
      (file) => (file ? this.uploadFile(file, punch) : showSingleActionAlertDialog(strings('picture_unreadable'), '', strings('ok'))),
      { key: 'compression' },
    );
  }

  private uploadFile(file: PunchPhoto, punch: Punch) {
    return this.send(
      () => this.repository.uploadFile(file),
      (stored) => this.postPunch({ ...punch, ...(stored?.relativePath && { attachments: [stored.relativePath] }) }),
      { key: 'upload' },
    );
  }

  private postPunch(punch: Punch) {
    const showPunched = (record: Attendance) => {
      const { workPeriodStartTime: start, workPeriodEndTime: end } = record;
      this.punches += 1;
      this.day.set({
        ...timesOf({ ...record, clockIn: record.clockIn ?? punch.clockIn }),
        isClockIn: punch.type === 'CLOCK_OUT',
        ...(start && end && hoursOf(start, end)),
      });
      if (this.isOpen) this.loadDay();
    };
    return this.send(() => this.repository.postAttendance(punch), showPunched, { onError: displayError });
  }

  /** What was tapped, and when, from where the user is by then. None where that is no clocking place any more, which the screen then tells. */
  private async newPunch(): Promise<Result<Punch | undefined>> {
    const { isClockIn, clockIn } = this.day.get();
    const now = getAttendanceDate();
    // It keeps the token of now: that of the screen's opening may have expired since the morning.
    this.repository = new AttendanceRepository();
    if (this.isPositionOld()) await this.locate();
    const { position, places } = this.day.get();
    if (!position || !standing(position, places).allowed) return answered(undefined);
    return answered({
      punchAt: now,
      clockIn: (!isClockIn && clockIn) || now,
      type: isClockIn ? 'CLOCK_IN' : 'CLOCK_OUT',
      ...position,
      timeZone: device.timeZone(),
    });
  }

  private isPositionOld = () => Date.now() - this.locatedAt > positionLasts;

  private dropPosition() {
    const { position, storedPosition } = this.day.get();
    this.locatedAt = 0;
    this.day.set({ position: undefined, storedPosition: position ?? storedPosition });
  }

  private async askForPosition(): Promise<void> {
    const isSameSession = rememberSession();
    const askedAt = Date.now();
    try {
      const position = await location.current({ timeout: 10_000, maximumAge: 10_000 });
      // The phone was put away before the answer came.
      if (Date.now() - askedAt > positionLasts) return this.askForPosition();
      this.locatedAt = askedAt;
      this.day.set({ position, positionFailed: false });
      if (!isSameSession()) return;
      await Promise.all([preferences.set(ATTENDANCE_LATITUDE, String(position.latitude)), preferences.set(ATTENDANCE_LONGITUDE, String(position.longitude))]);
    } catch (failure) {
      console.debug('No position', failure);
      if (this.isPositionOld()) this.dropPosition();
      this.day.set({ positionFailed: !this.day.get().position });
    }
  }

  private async readStoredPosition() {
    const [latitude, longitude] = await Promise.all([preferences.get(ATTENDANCE_LATITUDE), preferences.get(ATTENDANCE_LONGITUDE)]);
    this.day.set({ storedPosition: positionOf({ latitude, longitude }) });
  }

  private loadDay(onError: OnError = displayError) {
    this.load(
      // What is shown before the answer ends the loader, as a cached copy would.
      (showEarly) => this.readDay(() => showEarly({})),
      () => {},
      { key: 'day', onError, catchesUp: true },
    );
  }

  /** Today's latest record. Past midnight it is yesterday's that whoever is still at work closes. */
  private async getLatest(): Promise<Result<Attendance | undefined>> {
    const latestOf = async (date: Date): Promise<Result<Attendance | undefined>> => {
      const answer = await this.repository.getAttendanceSelf(getAttendanceDateFromServer(date));
      return answer.success ? answered(answer.data.content?.[0]) : answer;
    };
    const todays = await latestOf(new Date());
    if (!todays.success || todays.data) return todays;
    const yesterdays = await latestOf(getTodayPlusDays(-1));
    if (!yesterdays.success) return yesterdays;
    const { data } = yesterdays;
    return answered(isAtWork(data) && getAttendanceDateFromServer(data?.clockIn) !== this.forgotten ? data : undefined);
  }

  /** Shows each answer as it comes, and ends at the first failure. */
  private async readDay(endLoader: () => void): Promise<Result<unknown>> {
    const { punches } = this;
    // What was asked before a punch must not undo it.
    const show = (patch: Partial<AttendanceDay>) => punches === this.punches && this.day.set(patch);

    const account = await this.leaves.getAccountInfo();
    if (!account.success) return account;
    show({ isAdmin: EleaveUtils.checkAdminOrOwner(account.data.user) });

    const settings = await this.payroll.getTenantInfo();
    if (!settings.success) return settings;
    const { tenant } = settings.data;
    show({ needsPhoto: !!tenant?.isAttendanceAttachmentsEnabled });

    const shifts = tenant?.enableShiftManagement ? await this.repository.getCurrentUserShifts() : undefined;
    if (shifts && !shifts.success) return shifts;
    const shift = shiftOf(shifts?.data.data ?? [], account.data.user?.userId);
    if (shift) {
      const today = todayIn(shift.shiftWorkWeek);
      show({ ...hoursOf(today?.inTime, today?.outTime), shiftName: shift.name });
      endLoader();
    } else {
      const week = await this.repository.getWorkingHours();
      if (!week.success) return week;
      const today = todayIn(week.data.workweek);
      show({ ...hoursOf(today?.startTime, today?.endTime), shiftName: undefined });
    }

    const own = await this.getLatest();
    if (!own.success) return own;
    const latest = own.data;
    show(latest ? { ...timesOf(latest), isClockIn: !!latest.clockOut } : { clockIn: undefined, clockOut: undefined, isClockIn: true });

    const places = await this.repository.getGeolocations();
    if (places.success) show({ places: places.data.geolocations ?? [] });
    return places;
  }
}

const hoursOf = (start?: string | null, end?: string | null) => ({ hours: hoursText(start, end), workday: workdayOf(start, end) });

const timesOf = ({ clockIn, clockOut }: Attendance) => ({
  clockIn: clockIn ? getAttendanceDateFromServer(clockIn) : undefined,
  clockOut: clockOut ? getAttendanceDateFromServer(clockOut) : undefined,
});
